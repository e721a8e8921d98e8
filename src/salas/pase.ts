import { pedirAlPortero } from '../nube/portero.ts'
import { tokenDeSesion } from '../nube/sesion.ts'
import { quitarLaDeAntes } from './miFicha.ts'
import type { PaseDeSala } from './tipos.ts'

declare global {
  interface AlPortero {
    /** El permiso para estar en la voz de una sala. */
    '/': { pide: { canal: string }; da: Required<Omit<PaseDeSala, 't0' | 't3'>> }
  }
}

/** Pregunta si puedo estar en la voz de una sala, y hablar en ella. Si el portero se niega, el fallo dice por qué. */
export async function pedirPermiso(canal: string): Promise<PaseDeSala> {
  // Renovar el token puede tardar. Con él ya a mano, `t0` y `t3` miden sólo el viaje, del que sale la hora del servidor.
  await tokenDeSesion()
  const t0 = Date.now()
  const pase = await pedirAlPortero('/', { canal }, { plazo: 15_000, siNo: 'No se pudo entrar en la sala.' })
  return { ...pase, t0, t3: Date.now() }
}

/** El permiso con el que se entra. Lo que quedara de mí en la sala se quita a la vez, para no esperar dos veces. */
export async function pedirEntrada(canal: string, uid: string): Promise<PaseDeSala> {
  const [pase, antes] = await Promise.all([
    pedirPermiso(canal),
    quitarLaDeAntes(canal, uid).catch(() => undefined),
  ])
  // El portero pudo contar con la palabra que me dieron entonces, y ya no la tengo.
  return antes?.palabra ? pedirPermiso(canal) : pase
}
