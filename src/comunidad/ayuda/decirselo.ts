import { create } from 'zustand'
import { conPlazo, hayRed, INSISTIR_MS, insistir } from '../../nube/conexion.ts'
import { pedirAlPortero } from '../../nube/portero.ts'
import {
  alCambiarDeCuenta,
  guardarHastaSalir,
  huboSesion,
  miUid,
  recordar,
  usarCuenta,
} from '../../nube/sesion.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import type { ResumenChat } from '../../personas/privados/registros.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { UN_RATO_MS } from './rato.ts'

declare global {
  interface AlPortero {
    /** `hace`, los milisegundos que lleva esperando. */
    '/pedir-ayuda': { pide: { hace: number }; da: { quien: Quien | undefined; push: boolean } }
    '/quien-lleva': { da: { quien?: Quien } }
  }
}

/** Quien lleva la aplicación. Sin nombre, si aún no tiene perfil. */
export interface Quien {
  uid: string
  nombre: string
}

interface Recado {
  /** Cuándo lo pidió. */
  en: number
  /** Desde cuándo consta en un buzón, y en cuál; sin esto, nadie se ha enterado. */
  llego?: { en: number; quien: Quien }
}

interface Decirselo {
  quien?: Quien
  /** Se preguntó, y ahora no la lleva nadie. */
  nadie?: boolean
  recado?: Recado
  /** Se está en ello. */
  avisando?: boolean
  /** Cuándo le llegó una petición de oración con palabras que preocupan. */
  porPeticion?: number
}

const CLAVE = { quien: 'pradelo.ayuda.quien', recado: 'pradelo.ayuda.recado' }
/** Lo que dura «ya tiene tu aviso». Después se puede volver a pedir, y vuelve a estar sin leer. */
const RECIENTE_MS = 30 * 60_000

const deEsteTelefono = (): Decirselo => ({
  quien: leerLocalJson<Quien | undefined>(CLAVE.quien, undefined),
  recado: leerLocalJson<Recado | undefined>(CLAVE.recado, undefined),
})

/** El aviso a quien lleva la aplicación, tal como está: también después de cerrarla y de estar sin red. */
export const usarDecirselo = create<Decirselo>(deEsteTelefono)
alCambiarDeCuenta(() => usarDecirselo.setState(deEsteTelefono(), true))

export const esReciente = ({ llego }: Recado, ahora = Date.now()) =>
  llego !== undefined && ahora - llego.en < RECIENTE_MS

/** En qué quedó lo que pidió: si quien lo recibió le escribió, si hay mensajes desde entonces y si sirve avisar otra vez. */
export function queRespondio(
  { recado, quien, porPeticion }: Decirselo,
  chats: Pick<ResumenChat, 'otro' | 'ultimo' | 'sinLeer'>[] = [],
  ahora = Date.now(),
) {
  const aQuien = recado?.llego?.quien ?? quien
  const { ultimo, sinLeer = false } = chats.find(({ otro }) => otro === aQuien?.uid) ?? {}
  const desde = recado?.en ?? porPeticion ?? ahora
  const hablan = ultimo !== undefined && ahora - desde < RECIENTE_MS && ultimo.cuando > desde
  const escribio = ultimo !== undefined && ultimo.uid === aQuien?.uid && (sinLeer || hablan)
  const hace = recado?.llego ? ahora - recado.llego.en : 0
  return { aQuien, hablan, escribio, otraVez: !escribio && hace >= UN_RATO_MS }
}

/** Le deja un aviso. Si no llega queda apuntado, y sale en cuanto se pueda: `avisarSiFalta`. */
export function decirselo(): Promise<void> {
  const { recado } = usarDecirselo.getState()
  // El que no llegó sigue siendo de cuando se pidió.
  const nuevo = recado && !recado.llego ? recado : { en: Date.now() }
  guardarHastaSalir(CLAVE.recado, JSON.stringify(nuevo))
  usarDecirselo.setState({ recado: nuevo })
  return avisar(nuevo)
}

async function avisar(recado: Recado) {
  if (usarDecirselo.getState().avisando) return
  usarDecirselo.setState({ avisando: true })
  // Si llega pasado el plazo, también consta.
  await conPlazo(entregar(recado), INSISTIR_MS).catch(() => {})
  usarDecirselo.setState({ avisando: false })
}

async function entregar(recado: Recado) {
  const yo = await miUid()
  const quien = await dejarAviso(recado)
  const completo = quien && { ...recado, llego: { en: Date.now(), quien } }
  // Quien salió de su cuenta mientras tanto se llevó lo suyo.
  if (!completo || yo !== usarCuenta.getState()?.uid) return
  recordar(CLAVE.recado, JSON.stringify(completo), yo)
  usarDecirselo.setState({ recado: completo, quien })
}

async function dejarAviso({ en }: Recado): Promise<Quien | undefined> {
  const pedir = (plazo: number) => pedirAlPortero('/pedir-ayuda', { hace: Date.now() - en }, { plazo })
  return (await insistir(pedir, hayRed)).quien
}

/** Al abrir la aplicación y al volver la red: el aviso que no llegó, y saber a quién se le daría. */
export async function avisarSiFalta() {
  const { recado } = usarDecirselo.getState()
  if (!recado || recado.llego) return
  await avisar(recado)
  const { llego } = usarDecirselo.getState().recado ?? {}
  // Con la hoja delante ya se ve.
  if (llego && !usarCapas.getState().ayuda)
    mostrarAviso(`${comoSeLlama(llego.quien)} ya tiene el aviso que le dejaste.`, { ms: 8000 })
}

/** Se pregunta mientras hay red, para cuando no la haya. */
export async function saberQuienLleva() {
  if (!huboSesion()) return
  const yo = await miUid()
  const { quien } = await pedirAlPortero('/quien-lleva', {}, { plazo: INSISTIR_MS })
  if (recordar(CLAVE.quien, quien ? JSON.stringify(quien) : null, yo))
    usarDecirselo.setState({ quien, nadie: !quien })
}

/** «Marta», o lo que es, si aún no tiene nombre. */
export const comoSeLlama = (quien?: Quien) => primerNombre(quien?.nombre ?? '') || 'Quien lleva tu comunidad'
