/*
 * Turns the per-person results of a call, and the receipts that phones send back, into sorted rows
 * and a one-line summary. comoFue settles one outcome from the send state, the receipt and the
 * time passed; filasDelInforme runs it on each result and adds what pegasDelMovil finds wrong with
 * the phone; resumenDeLlamada counts a list of outcomes. No state is kept and the clock is not
 * read: the caller passes ahora, so asking again later can turn 'esperando' into a final outcome.
 */
import type { AcuseDeLlamada, EstadoDelMovil, ResultadoDeUno, ResultadoLlamada } from './llamar.ts'

/** Qué pasó con la llamada en el teléfono de cada uno. */

/** Lo que se espera a que un teléfono diga si sonó. */
export const ESPERA_ACUSE_MS = 60_000
/** Quien tiene Pradelo abierto contesta en seguida, conste o no su teléfono. */
const ESPERA_PAGINA_MS = 10_000

/** Lo que toca resolver, delante. */
const ORDEN = [
  'sin-respuesta',
  'no-esta',
  'fallo',
  'frenado',
  'app-vieja',
  'esperando',
  'sin-confirmar',
  'sono',
  'hace-un-momento',
  'no-quiere',
  'quitada',
] as const
/**
 * Derived from ORDEN, so a new outcome needs a place in the sort order first, and QUE_PASO then
 * won't compile until it has a text.
 */
export type ComoFue = (typeof ORDEN)[number]

/** A estos no se les llamó. */
const SIN_LLAMAR: readonly ComoFue[] = ['hace-un-momento', 'no-quiere', 'quitada']

/**
 * Keyed by send state. A state that is not listed gives undefined, which comoFue takes as a phone
 * that may still answer.
 */
const SIN_ACUSE: Record<string, ComoFue> = {
  'sin-token': 'app-vieja',
  'no-registrado': 'no-esta',
  fallo: 'fallo',
  'solo-tema': 'sin-confirmar',
}

type Enviada = Extract<ResultadoLlamada, { enviado: true }>

export function comoFue(
  { estado }: Pick<ResultadoDeUno, 'estado'>,
  { vuelta, en }: Pick<Enviada, 'vuelta' | 'en'>,
  ahora: number,
  acuse?: Pick<AcuseDeLlamada, 'estado'>,
): ComoFue {
  // A receipt outranks the send state and the clock: one that comes after the minute still turns
  // 'sin-respuesta' into 'sono' or 'frenado'.
  if (acuse) return acuse.estado.sono ? 'sono' : 'frenado'
  const sinLlamar = SIN_LLAMAR.find(como => como === estado)
  if (sinLlamar) return sinLlamar
  const sinTelefono = SIN_ACUSE[estado]
  // Without vuelta there is no waiting: 'sin-token' is 'app-vieja' at once, and an unlisted state
  // is 'sin-confirmar'.
  if (!vuelta) return sinTelefono ?? 'sin-confirmar'
  // With en = 0 and ahora = 10_000, 'fallo' stops waiting and is returned as it is, while an
  // unlisted state stays 'esperando' until 60_000.
  if (ahora - en < (sinTelefono ? ESPERA_PAGINA_MS : ESPERA_ACUSE_MS)) return 'esperando'
  return sinTelefono ?? 'sin-respuesta'
}

/**
 * No full stop at the end: filasDelInforme may append the seconds and the phone's problems.
 */
const QUE_PASO: Record<ComoFue, string> = {
  sono: 'Le sonó',
  frenado: 'Le llegó, pero su móvil frenó el timbre',
  esperando: 'Esperando a que conteste…',
  'sin-respuesta': 'No contestó en un minuto',
  'app-vieja': 'No le suena: su teléfono no está apuntado',
  'no-esta': 'No le suena: cambió de teléfono',
  fallo: 'No le sonó: el aviso no salió',
  'sin-confirmar': 'Enviada, sin confirmación',
  'hace-un-momento': 'Ya le llamaron hace un momento',
  'no-quiere': 'No se le llama a esta hora: lo eligió así',
  quitada: 'No se le llama a esta hora: se le quitó',
}

export interface FilaInforme {
  uid: string
  nombre: string
  como: ComoFue
  texto: string
}

/** Uno por uno, y primero los que necesitan algo. */
export function filasDelInforme(
  llamada: Pick<Enviada, 'resultados' | 'vuelta' | 'en'>,
  acuses: Map<string, AcuseDeLlamada>,
  ahora: number,
): FilaInforme[] {
  const filas = (llamada.resultados ?? []).map(uno => {
    const acuse = acuses.get(uno.uid)
    const como = comoFue(uno, llamada, ahora, acuse)
    const pegas = acuse ? pegasDelMovil(acuse.estado) : []
    // tarda is in milliseconds and shows as at least one second: 300 rounds to 0 and reads 1 s,
    // 2600 reads 3 s.
    const tarda = acuse ? ` (a los ${Math.max(1, Math.round(acuse.tarda / 1000))} s)` : ''
    const pero = pegas.length > 0 ? `. Pero ${pegas.join('; ')}.` : ''
    return { uid: uno.uid, nombre: uno.nombre, como, texto: `${QUE_PASO[como]}${tarda}${pero}`, pegas }
  })
  // Ties in ORDEN go first to phones with problems, then by name in Spanish order. pegas is there
  // only for that comparison and is dropped from the rows returned.
  return filas
    .sort(
      (una, otra) =>
        ORDEN.indexOf(una.como) - ORDEN.indexOf(otra.como) ||
        Number(otra.pegas.length > 0) - Number(una.pegas.length > 0) ||
        una.nombre.localeCompare(otra.nombre, 'es'),
    )
    .map(({ pegas: _, ...fila }) => fila)
}

/** Lo que a ese teléfono le falta para que la llamada se oiga y se vea. */
export function pegasDelMovil(estado: EstadoDelMovil): string[] {
  const { noMolestar, avisos, canal, pantalla, cajon = '', ahorro, bateria, fabricante } = estado
  // The conditions are independent, so several can apply at once, and they are told in this order.
  const pegas: [boolean, string][] = [
    [
      noMolestar === 'SILENCIO TOTAL',
      'tiene «No molestar» en silencio total: su móvil calla hasta las alarmas',
    ],
    [!avisos || !canal, 'tiene los avisos de Pradelo apagados: puede sonar sin que vea nada en la pantalla'],
    [!pantalla, 'no se le enciende la pantalla: le falta «pantalla completa»'],
    [['RESTRINGIDA', 'NUNCA'].includes(cajon), 'Android tiene la app restringida en segundo plano'],
    [ahorro, 'tiene el ahorro de energía puesto'],
    [
      !bateria && /xiaomi|redmi|poco/i.test(fabricante),
      'su Xiaomi no tiene Pradelo fuera del ahorro de batería: con la app cerrada puede no llegarle',
    ],
  ]
  return pegas.flatMap(([hay, pega]) => (hay ? pega : []))
}

/** Lo que hay que saber antes de mirar uno por uno. */
export function resumenDeLlamada(como: ComoFue[], soloAlgunos = false): string {
  if (como.length === 0) return `No hay nadie más ${soloAlgunos ? '' : 'en la comunidad '}a quien llamar.`
  const hay = (...cuales: ComoFue[]) => como.filter(uno => cuales.includes(uno)).length
  const llamados = como.length - hay(...SIN_LLAMAR)
  // Without the first check, a list of only 'quitada' would compare 0 with 0 and claim that
  // nobody's phone rang, when nobody was called.
  if (llamados > 0 && hay('app-vieja', 'no-esta', 'fallo') === llamados)
    return 'No le sonó a nadie. Mándales el enlace de la sala.'
  const partes: [number, string][] = [
    [hay('esperando'), 'esperando'],
    [hay('sin-respuesta'), 'sin contestar'],
    [hay('frenado'), 'con el timbre frenado'],
    [hay('app-vieja'), 'sin teléfono apuntado'],
    [hay('no-esta'), 'con otro teléfono'],
    [hay('sin-confirmar'), 'sin confirmar'],
    [hay('fallo'), 'sin aviso'],
    [hay('hace-un-momento'), 'con una llamada de hace un momento'],
    [hay('no-quiere', 'quitada'), 'sin llamar a esta hora'],
  ]
  // Left out when each person called is 'sin-confirmar', or none was called. ['sono', 'esperando',
  // 'no-quiere'] gives «Sonó en 1 de 2 · 1 esperando · 1 sin llamar a esta hora.»
  const sono = llamados > hay('sin-confirmar') ? [`Sonó en ${hay('sono')} de ${llamados}`] : []
  const dichas = partes.flatMap(([cuantos, que]) => (cuantos > 0 ? `${cuantos} ${que}` : []))
  return `${[...sono, ...dichas].join(' · ')}.`
}
