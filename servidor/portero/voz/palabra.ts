import { papelEn } from '../admision.ts'
import type { BaseDelPortero } from '../base.ts'
import type { Plaza } from './unidad.ts'

const ultimas = new WeakMap<Plaza, symbol>()

/**
 * Mira si esa persona puede hablar ahora, y su voz se atiene a ello. Si se mira varias veces seguidas, vale lo que se preguntó lo
 * último, aunque conteste antes.
 */
export async function mirarPalabra(base: Pick<BaseDelPortero, 'leer'>, plaza: Plaza): Promise<boolean> {
  const esta = Symbol()
  ultimas.set(plaza, esta)
  const { habla } = await papelEn(base, plaza.uid, plaza.canal)
  if (ultimas.get(plaza) === esta) plaza.voz.conPalabra = habla
  return habla
}
