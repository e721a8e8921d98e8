import { leeEste, usarLector } from './estado.ts'

/** Lo que la voz lee, visto desde un capítulo: `suya` si es el que se lee, suene o esté en pausa. */
export function usarLectura(cod: string, cap: number) {
  const estado = usarLector(({ estado }) => estado)
  const suya = leeEste(estado, cod, cap)
  return { estado, suya, suena: suya && estado.leyendo }
}

/** De 0 a 1, lo leído del capítulo que suena. */
export const parteLeida = ({
  caracteresQuedan,
  caracteresTotal,
}: Record<'caracteresQuedan' | 'caracteresTotal', number>) =>
  caracteresTotal > 0 ? 1 - caracteresQuedan / caracteresTotal : 0
