import type { DocumentData } from 'firebase/firestore'
import { TODO_EL_DIA } from '../../nube/hacePoco.ts'
import { nube } from '../../nube/nube.ts'
import { preguntaMia } from '../../nube/preguntaMia.ts'
import { miUid, usarCuenta } from '../../nube/sesion.ts'
import { pregunta, usarPregunta } from '../../shell/cargar/pregunta.ts'
import { type Permiso, type PermisosModerador, permisosDeFicha } from './permisos.ts'

/** La ficha de alguien en `moderadores`, si la tiene. */
export const leerFicha = pregunta(traerFicha, { dura: 30_000 })

async function traerFicha(uid: string): Promise<DocumentData | undefined> {
  const { bd, doc, getDoc } = await nube()
  return (await getDoc(doc(bd, 'moderadores', uid))).data()
}

async function miFicha(): Promise<DocumentData | undefined> {
  const uid = await miUid()
  return uid ? leerFicha(uid) : undefined
}

/** Si la cuenta es la de quien lleva la aplicación. Falla si no se pudo preguntar: sin red no deja de serlo. */
export async function soyDueno(): Promise<boolean> {
  return (await miFicha())?.dueno === true
}

/** Lo que se pregunta al abrir la aplicación: casi nadie la tiene, y vale lo que se supo hoy. */
const miFichaDeHoy = preguntaMia(
  async (yo): Promise<DocumentData | undefined> => {
    const { bd, doc, getDoc } = await nube()
    return (await getDoc(doc(bd, 'moderadores', yo), { vale: TODO_EL_DIA, aunqueFalte: true })).data()
  },
  { sinCuenta: undefined },
)
export const eraDueno = async () => (await miFichaDeHoy())?.dueno === true
export const permisosDeHoy = async () => permisosDeFicha(await miFichaDeHoy())
export const moderaba = async () => (await permisosDeHoy()) !== null

export async function misPermisos(): Promise<PermisosModerador | null> {
  return permisosDeFicha(await miFicha().catch(() => undefined))
}

/** Sin decir qué, si modera de alguna manera. Lo que aquí se contesta decide qué se enseña; lo que se puede, la base. */
export async function puedoModerar(permiso?: Permiso): Promise<boolean> {
  const permisos = await misPermisos()
  return permisos !== null && (!permiso || permisos[permiso])
}

/** Lo mismo, para una pantalla: que no hasta que se sabe. */
export function usarPuedoModerar(permiso?: Permiso): boolean {
  const permisos = usarMisPermisos()
  return permisos !== null && (!permiso || permisos[permiso])
}

export const usarMisPermisos = () => permisosDeFicha(usarMiFicha())

/** El uid de quien mira, si lleva la aplicación: con él se pregunta lo que sólo se contesta a esa persona. */
export function usarDuenoDentro(): string | undefined {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const ficha = usarMiFicha()
  return ficha?.dueno === true ? yo : undefined
}

const usarMiFicha = () =>
  usarPregunta(
    leerFicha,
    usarCuenta(cuenta => cuenta?.uid),
  ).valor
