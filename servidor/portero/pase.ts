import { canalValido } from '../../src/salas/canales.ts'
import type { Base } from '../tipos.ts'
import { impedimento, papelEn } from './admision.ts'
import { firmar } from './firma.ts'
import { LIMITES } from './limites.ts'
import { Negativa, SIN_CUENTA } from './negativa.ts'

/** Lo que el portero concede a una persona en una sala. */
export interface Pase {
  uid: string
  canal: string
  /** Segundos en que caducan el pase y el permiso de hablar; la aplicación pide otro antes del primero. */
  x: number
  hx: number
}

export interface OpcionesDelPase {
  base: Pick<Base, 'leer' | 'personaDe' | 'existe'>
  clave: Buffer
  /** Se llama con cada pase que se da: la voz que la persona ya tuviera en esa sala se atiene a él. */
  alRenovar(pase: Pase, habla: boolean): void
}

/** La puerta de las salas: quién es lo dice el token; lo demás, la propia sala. */
export function peticionDePase({ base, clave, alRenovar }: OpcionesDelPase) {
  return ({ canal, token }: Record<string, unknown>, llegada: number) => {
    const uid = typeof token === 'string' ? base.personaDe(token)?.uid : undefined
    if (!uid) throw SIN_CUENTA
    if (!canalValido(canal)) throw new Negativa(400, 'canal-invalido', 'Esa sala no existe.')
    const negativa = impedimento(base, uid, canal)
    if (negativa) throw negativa

    const papel = papelEn(base, uid, canal)
    const segundos = Math.floor((Date.now() + LIMITES.paseMs) / 1000)
    const pase: Pase = { uid, canal, x: segundos, hx: segundos }
    alRenovar(pase, papel.habla)
    return {
      motor: 'cf',
      pase: firmar(clave, 'pase', pase),
      canal,
      cuenta: uid,
      ...papel,
      // Sólo los lee el otro motor de voz, que este servidor no ofrece.
      appId: '',
      token: '',
      llegada,
      ahora: Date.now(),
    }
  }
}
