import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { leerPerfil } from './perfil.ts'

/** Las fotos que ya se vieron, hasta que se cierre la página; vacía la de quien no tiene. */
const fotos = new Map<string, string>()

/** La foto de perfil de una persona. Se lee una sola vez, la enseñen cuantas pantallas la enseñen. */
export async function fotoDe(uid: string): Promise<string> {
  const foto = fotos.get(uid) ?? (await leerPerfil(uid))?.foto ?? ''
  fotos.set(uid, foto)
  return foto
}

/** La que acaba de ponerse, o de quitarse, se ve ya en todas partes. */
export function recordarFoto(uid: string, foto = '') {
  fotos.set(uid, foto)
}

/** La misma, para pintarla: `<Cara uid={uid} nombre={nombre} foto={usarFoto(uid)} />`. */
export function usarFoto(uid: string): string | undefined {
  const { valor } = usarCarga(() => fotoDe(uid), [uid])
  return fotos.get(uid) ?? valor
}
