import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'

interface Guardado<P> {
  clave: string
  /** Cuántos días se guardan: los últimos. */
  caben: number
  /** Lo que hay guardado de un día, que puede ser nada o estar dañado. */
  leer: (guardada: { [N in keyof P]?: unknown }) => P
}

/** Las partidas de un juego diario, cada una bajo el número de su día. */
export function partidasPorDia<P>({ clave, caben, leer }: Guardado<P>) {
  return {
    del: (dia: number): P => leer(Object(leerLocalMapa(clave)[dia])),
    guardar(dia: number, partida: P) {
      const todas = Object.entries({ ...leerLocalMapa(clave), [dia]: partida })
      const ultimas = todas.sort(([uno], [otro]) => Number(uno) - Number(otro)).slice(-caben)
      guardarLocal(clave, JSON.stringify(Object.fromEntries(ultimas)))
    },
  }
}
