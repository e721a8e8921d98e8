/*
 * Turns the phone's alarm state into a plain text report. parteDelDespertador sets the order of
 * the sections and leaves the long ones to helpers that return lines, joined at the end. Queue and
 * diary come as JSON text and are parsed apart, so one being unreadable does not spoil the rest.
 * Whether names appear is decided once, in nombre, which is handed to the helpers that print
 * titles.
 */
import {
  type AlarmaEnCola,
  deTexto,
  type EntradaDiarioAlarma,
  type EstadoDespertador,
  estadoDespertador,
} from '../../rutina/alarmas/despertador.ts'
import { alarmasEsperadas } from '../../rutina/telefono/despertador.ts'
import { dosCifras, horaDe } from '../../shell/minutos.ts'
import { nombreInstalado, versionInstalada, versionWeb } from '../identidad.ts'

/**
 * Lo que el móvil sabe de sus alarmas, para quien tenga que averiguar por qué una no sonó: «←» señala lo que está mal. Los
 * nombres de las alarmas los escribió la persona, y sólo van en el que copia ella.
 */
export function parteDelDespertador(
  estado: EstadoDespertador,
  { conNombres = true, ahora = Date.now() } = {},
): string {
  const nombre = (titulo?: string) => (conNombres && titulo ? `  ${titulo}` : '')
  // The stumble's text may carry an alarm's name, so without names it is left out whole.
  const tropiezo = conNombres && estado.ultimoFallo
  // The form is «moment|reason», and the reason may hold more bars: «…|sin permiso | para Orar»
  // splits in three, and joining the rest with «|» gives back «sin permiso | para Orar».
  const [cuando, ...resto] = (tropiezo || '').split('|')
  return [
    '── PARTE DEL DESPERTADOR ──',
    `Pradelo ${nombreInstalado} (${versionInstalada}) · código ${versionWeb}`,
    `${estado.fabricante} ${estado.modelo} · Android ${estado.android} (API ${estado.sdk})`,
    `Ahora: ${fechaDelFallo(ahora)}`,
    '',
    'PERMISOS Y ESTADO',
    ...lineasDePermisos(estado),
    '',
    'ALARMAS',
    ...lineasDeAlarmas(estado),
    ...siguientes(estado.cola, ahora, nombre),
    '',
    'LO QUE SONÓ DE VERDAD (últimos disparos)',
    ...disparos(estado.diario, nombre),
    ...(tropiezo
      ? ['', `ÚLTIMO TROPIEZO AL SONAR: ${fechaDelFallo(Number(cuando))} ${resto.join('|')}`]
      : []),
    '─'.repeat(26),
  ].join('\n')
}

/** El de ahora, si el teléfono lo sabe. */
export async function leerParteDelDespertador(opciones?: { conNombres: boolean }): Promise<string | null> {
  const estado = await estadoDespertador()
  return estado && parteDelDespertador(estado, opciones)
}

/** «05/03 05:30» */
export function fechaDelFallo(momento: number): string {
  const fecha = new Date(momento)
  return `${dosCifras(fecha.getDate())}/${dosCifras(fecha.getMonth() + 1)} ${horaDe(fecha)}`
}

const siNo = (bien: boolean) => (bien ? 'SÍ' : 'NO ←')
/**
 * Gives an empty string when all is well, « ←» for trouble without a reason and « ← reason» with
 * one, so it can be glued straight to the value.
 */
const malSi = (mal: boolean, porque = '') => (mal ? ` ←${porque && ` ${porque}`}` : '')

function lineasDePermisos(estado: EstadoDespertador): string[] {
  const { filtroNoMolestar, cajon, inicioAutomatico, volumenAlarma, volumenAlarmaMaximo } = estado
  const apartada = ['RESTRINGIDA', 'NUNCA'].includes(cajon)
  // Notices need both the permission and the channel: with one true and the other false it says
  // NO. In the last two lines SÍ is the bad answer, so siNo, which marks NO, does not serve.
  const lineas = [
    `Alarmas exactas: ${siNo(estado.puedeExactas)}`,
    `Fuera del ahorro de batería: ${siNo(estado.exentaDeBateria)}`,
    `Avisos permitidos: ${siNo(estado.avisosActivos && estado.canalActivo)}`,
    `Acceso a No molestar: ${siNo(estado.accesoNoMolestar)}`,
    `Puede encender la pantalla: ${siNo(estado.puedePantallaCompleta)}`,
    `No molestar: ${filtroNoMolestar}${malSi(filtroNoMolestar === 'SILENCIO TOTAL', 'ninguna alarma puede sonar')}`,
    `Cajón de reposo: ${cajon}${malSi(apartada, 'el sistema nos tiene apartados')}`,
    `Restringida en segundo plano: ${estado.restringidaEnSegundoPlano ? 'SÍ ←' : 'no'}`,
    `Ahorro de energía activo: ${estado.ahorroDeEnergia ? 'SÍ ←' : 'no'}`,
  ]
  // Shown only where the phone gives a value that applies, and only «NO» gets the mark.
  if (inicioAutomatico && inicioAutomatico !== 'no aplica') {
    const falta = malSi(inicioAutomatico === 'NO', 'de madrugada el sistema no deja arrancar la app')
    lineas.push(`Inicio automático (Xiaomi): ${inicioAutomatico}${falta}`)
  }
  lineas.push(`Volumen de alarma: ${volumenAlarma}/${volumenAlarmaMaximo}${malSi(volumenAlarma === 0)}`)
  return lineas.map(linea => `  ${linea}`)
}

function lineasDeAlarmas(estado: EstadoDespertador): string[] {
  const { enCola, ventana, confirmadas, proxima, proximaDelSistema } = estado
  const esperadas = alarmasEsperadas(estado)
  // With 120 in the list and a window of 50, it explains why only 50 are expected. If they all
  // fit, or there is no window, nothing is added.
  const porTandas = ventana && enCola > ventana ? ` (se arman de ${ventana} en ${ventana})` : ''
  const hora = (momento: number) => (momento ? fechaDelFallo(momento) : 'ninguna ←')
  const lineas = [
    `En la lista: ${enCola}`,
    `Armadas con Android: ${confirmadas} de ${esperadas}${porTandas}${malSi(confirmadas < esperadas)}`,
    `Nuestra próxima: ${hora(proxima)}`,
    `La siguiente del sistema, sea de quien sea: ${hora(proximaDelSistema)}`,
  ]
  // Zero means none. If ours is at 06:00 and the system's next is at 07:00, the system does not
  // have ours; an earlier one is no trouble, as it may belong to another app.
  if (proxima && !proximaDelSistema) lineas.push('⚠ El sistema no tiene NINGUNA alarma puesta. Nos las tiró.')
  else if (proxima && proximaDelSistema > proxima)
    lineas.push('⚠ La nuestra debería sonar antes y el sistema no la tiene.')
  return lineas.map(linea => `  ${linea}`)
}

type Nombrar = (titulo?: string) => string

function siguientes(cola: string, ahora: number, nombre: Nombrar): string[] {
  // The null fallback tells an unreadable list from an empty one, which simply adds no lines.
  const enCola = deTexto<AlarmaEnCola[] | null>(cola, null)
  if (!enCola) return ['  (lista ilegible)']
  const proximas = enCola
    .filter(({ cuando }) => cuando > ahora)
    .sort((una, otra) => una.cuando - otra.cuando)
    .slice(0, 6)
    .map(({ cuando, titulo }) => `    ${fechaDelFallo(cuando)}${nombre(titulo)}`)
  return proximas.length ? ['  Las siguientes:', ...proximas] : []
}

function disparos(diario: string, nombre: Nombrar): string[] {
  const entradas = deTexto<EntradaDiarioAlarma[] | null>(diario, null)
  if (!entradas) return ['  (diario ilegible)']
  if (entradas.length === 0) return ['  Ninguno. Ninguna alarma ha llegado a dispararse. ←']
  return entradas.slice(-12).map(entrada => {
    const { prevista, real, titulo, noLlego, sono } = entrada
    // It did not go off, so the planned moment is printed, with no delay or notes.
    if (noLlego)
      return `  NO LLEGÓ ←  ${fechaDelFallo(prevista)}${nombre(titulo)}  — el sistema no despertó a la app`
    // An entry without sono gets «·»: whether it sounded is not known, which is not the same as
    // MUDA.
    const marca = sono === undefined ? '·' : sono ? 'SONÓ' : 'MUDA ←'
    // Milliseconds to whole seconds: 4400 gives 4. A negative figure means it went off early.
    const tarde = Math.round((real - prevista) / 1000)
    const prevision = prevista && real ? `  (prevista ${fechaDelFallo(prevista)}, ${tarde} s)` : ''
    const notas = notasDe(entrada)
    return `  ${marca}  ${fechaDelFallo(real)}${prevision}${notas.length ? `  — ${notas.join(', ')}` : ''}`
  })
}

/**
 * The filter keeps the notes that came out as text. Comparing with false leaves out fields the
 * entry lacks, and volumen defaults to -1 so that a real 0 still prints as «volumen 0%».
 */
function notasDe(entrada: EntradaDiarioAlarma): string[] {
  const { servicio, sinPrimerPlano, reintento, ultimoRecurso, confirmado, volumen = -1, noMolestar } = entrada
  return [
    servicio === false && 'el servicio no arrancó',
    sinPrimerPlano && 'sin primer plano',
    reintento && 'hubo que reintentar',
    ultimoRecurso && 'sonó por el último recurso',
    confirmado === false && 'se apagó solo',
    volumen >= 0 && `volumen ${volumen}%`,
    noMolestar !== 'todo pasa' && noMolestar,
  ].filter(nota => typeof nota === 'string')
}
