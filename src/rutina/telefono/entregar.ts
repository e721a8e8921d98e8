import { create } from 'zustand'
import type { DatosLocales } from '../../documento/tipos.ts'
import { leerFallo } from '../../shell/errores.ts'
import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { leerLocal } from '../../shell/local.ts'
import { AlarmaExacta, type AlarmaNativa, hayDespertador } from '../alarmas/despertador.ts'
import { type Disparo, type Pospuesta, porSonar, textoDeAlarma } from '../alarmas/porSonar.ts'
import { ABRE_PRADELO, avisarDeAbrir } from './avisos.ts'
import { programarOfertas } from './cronometro.ts'
import { frenoDeAlarmas } from './freno.ts'
import { tieneCopiaEnReloj } from './reloj.ts'

const DIAS = 14
const COMO_MUCHO = 150
const COMO_MUCHO_CON_FRENO = 80
const UN_DIA = 86_400_000
const HORA_DE_ABRIR = 20

/** Cómo fue la última vez que el teléfono recibió las alarmas. */
export interface Entrega {
  programadas: number
  /** Por qué no las tomó, o no todas. */
  error: string | null
}

/** Nada, hasta que se le entregan. */
export const usarEntrega = create<Partial<Entrega>>(() => ({}))

/** Lo que el teléfono hará sonar por su cuenta: dos semanas, lo pospuesto también. */
export function paraElTelefono(datos: DatosLocales, pospuestas: Pospuesta[], ahora: Date): Disparo[] {
  const fin = fechaDeClave(sumarDiasAClave(claveDeFecha(ahora), DIAS)).getTime() - 1
  const todas = porSonar(datos, pospuestas, ahora.getTime(), fin).filter(esDelTelefono)
  return lasQueCaben(
    todas,
    frenoDeAlarmas(ahora.getTime()) ? COMO_MUCHO_CON_FRENO : COMO_MUCHO,
    ahora.getTime() + UN_DIA,
  )
}

/** Lo que sólo vibra se queda en la aplicación, salvo que esté en su reloj: ahí deja un aviso. */
const esDelTelefono = ({ tipo, suceso }: Disparo) =>
  tipo === 'previo' || suceso.timbre !== 'ninguno' || Boolean(suceso.enReloj)

/**
 * Un aviso previo no le quita el sitio a una alarma: a quien no abre Pradelo, cada una es un día más en que se despierta.
 * Quien la abre a diario no pierde ninguno: hasta `manana` están todos.
 */
function lasQueCaben(todas: Disparo[], cuantas: number, manana: number): Disparo[] {
  const puedeEsperar = ({ tipo, momento }: Disparo) => tipo === 'previo' && momento > manana
  const caben = new Set(
    [...todas.filter(una => !puedeEsperar(una)), ...todas.filter(puedeEsperar)].slice(0, cuantas),
  )
  return todas.filter(una => caben.has(una))
}

/**
 * La noche en que hay que abrir Pradelo para que el teléfono reciba más: la víspera de la última que tiene o, si ya pasó,
 * la de la primera que le falta. Nada, si no le falta ninguna.
 */
export function cuandoAbrir(datos: DatosLocales, entregadas: Disparo[], ahora: Date): Date | undefined {
  const ultima = entregadas.at(-1)?.momento ?? ahora.getTime()
  const falta = primeraDesde(datos, ultima)
  if (falta === undefined) return
  return [ultima, falta]
    .map(momento => {
      const noche = fechaDeClave(sumarDiasAClave(claveDeFecha(new Date(momento)), -1))
      noche.setHours(HORA_DE_ABRIR)
      return noche
    })
    .find(noche => noche > ahora)
}

/** En el año que viene. Casi siempre está en los primeros días. */
function primeraDesde(datos: DatosLocales, desde: number): number | undefined {
  const fin = desde + 366 * UN_DIA
  for (let dia = desde; dia < fin; dia += DIAS * UN_DIA) {
    const primera = porSonar(datos, [], dia, dia + DIAS * UN_DIA).find(esDelTelefono)
    if (primera) return primera.momento
  }
}

/** Cambia las alarmas que tenía el teléfono por las de ahora. Lo que no tome lo hace sonar la aplicación, si está abierta. */
export async function programarDespertador(
  datos: DatosLocales,
  pospuestas: Pospuesta[],
  ahora = new Date(),
): Promise<Entrega> {
  if (!hayDespertador()) return { programadas: 0, error: null }
  const disparos = paraElTelefono(datos, pospuestas, ahora)
  programarOfertas(disparos)
  const abrir = cuandoAbrir(datos, disparos, ahora)
  avisarDeAbrir(abrir)
  const alarmas = disparos.map(comoAlarmaNativa)
  const ultima = alarmas.at(-1)
  // También lo dice ella: con el freno de Android no sale ningún aviso.
  if (abrir && ultima) ultima.cuerpo += `\n${ABRE_PRADELO}.`
  const entrega = await AlarmaExacta.programar({
    alarmas,
    posponerMin: datos.ajustes.posponerMin ?? 10,
  }).then(
    ({ programadas, confirmadas }) =>
      confirmadas < programadas
        ? {
            programadas: confirmadas,
            error: `Android solo guardó ${confirmadas} de ${programadas} alarmas.`,
          }
        : { programadas, error: null },
    fallo => ({ programadas: 0, error: leerFallo(fallo).mensaje || 'El teléfono no dijo por qué.' }),
  )
  usarEntrega.setState(entrega)
  return entrega
}

/** Quien protege la aplicación con un código no quiere su porqué en la pantalla bloqueada del teléfono. */
export const hayCodigo = () => leerLocal('brisel.cerradura') !== null

function comoAlarmaNativa(disparo: Disparo): AlarmaNativa {
  const { momento, suceso, tipo } = disparo
  const textos = textoDeAlarma(hayCodigo() ? { tipo, suceso: { ...suceso, porque: '' } } : disparo)
  const alarma = { cuando: momento, ...textos, idSuceso: suceso.id }
  const enElReloj = tipo === 'inicio' && suceso.enReloj && tieneCopiaEnReloj(suceso.id, new Date(momento))
  return enElReloj ? { ...alarma, modo: 'fijo' } : alarma
}
