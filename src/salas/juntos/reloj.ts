import { type De, numero, siNo } from '../../shell/forma.ts'
import { entero, parte } from '../../shell/formaDeDentro.ts'

/** Una cuenta atrás que llega a cero a la vez en todos los teléfonos. */
export const RELOJ = parte({
  /** Cuándo acaba, según el servidor. */
  hasta: numero,
  seg: entero,
  /** A la mitad le toca a la otra persona. */
  cambio: siNo(false),
})
export type RelojDeTodos = De<typeof RELOJ>

/** Cómo va en ese momento: cuánto queda, en milisegundos, y qué toca. */
export function comoVa({ hasta, seg, cambio }: RelojDeTodos, ahora: number) {
  const quedan = Math.max(0, hasta - ahora)
  const toca = quedan === 0 ? 'fin' : cambio && quedan <= mitadDe(seg) ? 'cambio' : 'sigue'
  return { quedan, toca, parte: Math.min(1, quedan / (seg * 1000)) } as const
}

const mitadDe = (seg: number) => seg * 500

/** Lo que hay que hacer oír entre dos miradas al reloj; nada, si el teléfono dormía y ya es tarde. */
export function senalDe(
  { hasta, seg, cambio }: RelojDeTodos,
  antes: number,
  ahora: number,
): 'cambio' | 'fin' | undefined {
  const acabaDePasar = (momento: number, margen: number) =>
    antes < momento && momento <= ahora && ahora - momento < margen
  if (acabaDePasar(hasta, 1500)) return 'fin'
  return cambio && acabaDePasar(hasta - mitadDe(seg), 900) ? 'cambio' : undefined
}
