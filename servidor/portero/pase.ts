import { canalValido } from '../../src/salas/canales.ts'
import { impedimento, papelEn } from './admision.ts'
import { type Atiende, conCuenta } from './atender.ts'
import type { BaseDelPortero } from './base.ts'
import { firmar } from './firma.ts'
import { LIMITES } from './limites.ts'
import { Negativa } from './negativa.ts'

/** Lo que el portero concede a una persona en una sala. */
export interface Pase {
  uid: string
  canal: string
  /** Segundos en que caducan el pase y el permiso de hablar; la aplicación pide otro antes del primero. */
  x: number
  hx: number
}

export interface OpcionesDelPase {
  base: Pick<BaseDelPortero, 'leer' | 'existe'>
  clave: Buffer
  /** Se llama con cada pase que se da: la voz que la persona ya tuviera en esa sala se atiene a él. */
  alRenovar(pase: Pase): Promise<unknown>
}

/** La puerta de las salas: quién es lo dice el token; lo demás, la propia sala. */
export const peticionDePase = ({ base, clave, alRenovar }: OpcionesDelPase): Atiende<'/'> =>
  conCuenta({
    async '/'({ canal }, { persona: { uid }, en: llegada }) {
      if (!canalValido(canal)) throw new Negativa(400, 'canal-invalido', 'Esa sala no existe.')
      const [negativa, papel] = await Promise.all([impedimento(base, uid, canal), papelEn(base, uid, canal)])
      if (negativa) throw negativa

      const segundos = Math.floor((Date.now() + LIMITES.paseMs) / 1000)
      const pase: Pase = { uid, canal, x: segundos, hx: segundos }
      await alRenovar(pase)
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
    },
  })
