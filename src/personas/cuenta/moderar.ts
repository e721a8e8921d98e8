import type { DocumentData } from 'firebase/firestore'
import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { type Permiso, type PermisosModerador, permisosDeFicha } from './permisos.ts'

const VIGENCIA_MS = 30_000
let leida: { uid: string; en: number; ficha: Promise<DocumentData | undefined> } | undefined

/** Mi ficha de `moderadores`, si la tengo. Todo el que pregunta en medio minuto comparte la respuesta. */
async function miFicha(): Promise<DocumentData | undefined> {
  const uid = await miUid()
  if (!uid) return undefined
  if (leida?.uid !== uid || Date.now() - leida.en >= VIGENCIA_MS) {
    const esta = { uid, en: Date.now(), ficha: traerFicha(uid) }
    leida = esta
    esta.ficha.catch(() => {
      if (leida === esta) leida = undefined
    })
  }
  return leida.ficha
}

async function traerFicha(uid: string) {
  const { bd, doc, getDoc } = await nube()
  return (await getDoc(doc(bd, 'moderadores', uid))).data()
}

export function olvidarMiFicha() {
  leida = undefined
}

/** Si la cuenta es la de quien lleva la aplicación. Falla si no se pudo preguntar: sin red no deja de serlo. */
export async function soyDueno(): Promise<boolean> {
  return (await miFicha())?.dueno === true
}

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
  return usarCarga(() => puedoModerar(permiso), [permiso]).valor ?? false
}
