import type { DocumentData } from 'firebase/firestore'
import { nube } from '../nube/nube.ts'

/** Lo que los demás saben de una persona: su documento de `usuarios`. */
export interface PerfilUsuario {
  uid: string
  nombre: string
  usuario: string
  foto?: string
  ciudad?: string
  pais?: string
  versiculo?: string
  cita?: string
  desde?: number
  mayorDeEdad?: number
  muestraRachas: boolean
  amigosOcultos: boolean
  racha?: number
  diasEnPie?: number
  cumplidos?: number
}

const VIGENCIA_MS = 15_000
const leidos = new Map<string, { en: number; perfil: Promise<PerfilUsuario | null> }>()

/** El perfil de una persona, o null si no lo tiene. Lo que se acaba de leer no se pide otra vez. */
export async function leerPerfil(uid: string): Promise<PerfilUsuario | null> {
  let leido = leidos.get(uid)
  if (!leido || Date.now() - leido.en >= VIGENCIA_MS) {
    leido = { en: Date.now(), perfil: traerPerfil(uid) }
    leidos.set(uid, leido)
    leido.perfil.catch(() => olvidarPerfil(uid))
  }
  const perfil = await leido.perfil
  return perfil && { ...perfil }
}

export function olvidarPerfil(uid: string) {
  leidos.delete(uid)
}

async function traerPerfil(uid: string): Promise<PerfilUsuario | null> {
  const { bd, doc, getDoc } = await nube()
  const datos = (await getDoc(doc(bd, 'usuarios', uid))).data()
  return datos ? perfilDe(uid, datos) : null
}

export function perfilDe(uid: string, datos: DocumentData): PerfilUsuario {
  const texto = (campo: string) => (typeof datos[campo] === 'string' && datos[campo]) || undefined
  const numero = (campo: string) => (typeof datos[campo] === 'number' ? datos[campo] : undefined)
  return {
    uid,
    nombre: texto('nombre') ?? '',
    usuario: texto('usuario') ?? '',
    foto: texto('foto'),
    ciudad: texto('ciudad'),
    pais: texto('pais'),
    versiculo: texto('versiculo'),
    cita: texto('cita'),
    desde: numero('desde'),
    mayorDeEdad: numero('mayorDeEdad'),
    muestraRachas: datos.muestraRachas !== false,
    amigosOcultos: datos.amigosOcultos === true,
    racha: numero('racha'),
    diasEnPie: numero('diasEnPie'),
    cumplidos: numero('cumplidos'),
  }
}
