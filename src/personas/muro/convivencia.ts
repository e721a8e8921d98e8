import { nube } from '../../nube/nube.ts'
import { miUid } from '../../nube/sesion.ts'
import { recortar } from '../../shell/textos.ts'
import { leerPerfil } from '../cuenta/perfil.ts'

declare global {
  interface WindowEventMap {
    'pradelo:bloqueo': Event
  }
}

/** Se avisa así de que se dejó de ver a alguien: lo suyo se va de todo lo que haya en la pantalla. */
export const BLOQUEO = 'pradelo:bloqueo'

/** Avisa de una nota que no debería estar. La mira una persona, fuera de la aplicación. */
export async function denunciarNota(nota: string, motivo: string) {
  const de = await miUid()
  if (!de) throw new Error('sin-cuenta')
  const { addDoc, bd, collection, serverTimestamp } = await nube()
  await addDoc(collection(bd, 'denuncias'), {
    nota,
    de,
    motivo: recortar(motivo, 200),
    cuando: serverTimestamp(),
  })
}

/** Deja de ver lo que alguien escribe. A él no se le dice. */
export async function bloquear(otro: string) {
  const uid = await miUid()
  if (!uid) throw new Error('sin-cuenta')
  const { bd, doc, setDoc } = await nube()
  await setDoc(doc(bd, 'usuarios', uid, 'bloqueados', otro), { cuando: Date.now() })
  dispatchEvent(new Event(BLOQUEO))
}

export async function desbloquear(otro: string) {
  const uid = await miUid()
  if (!uid) return
  const { bd, deleteDoc, doc } = await nube()
  await deleteDoc(doc(bd, 'usuarios', uid, 'bloqueados', otro))
}

/** A quiénes no quiere ver. Si no se puede saber, a nadie. */
export async function leerBloqueados(): Promise<Set<string>> {
  try {
    const uid = await miUid()
    if (!uid) return new Set()
    const { bd, collection, getDocs } = await nube()
    const { docs } = await getDocs(collection(bd, 'usuarios', uid, 'bloqueados'))
    return new Set(docs.map(({ id }) => id))
  } catch {
    return new Set()
  }
}

export interface Bloqueado {
  uid: string
  nombre: string
  usuario: string
}

export async function listarBloqueados(): Promise<Bloqueado[]> {
  return Promise.all(
    [...(await leerBloqueados())].map(async uid => {
      const perfil = await leerPerfil(uid).catch(() => null)
      return perfil ?? { uid, nombre: 'Alguien que ya no tiene perfil', usuario: '' }
    }),
  )
}
