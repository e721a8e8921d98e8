import { useLayoutEffect } from 'react'
import { create } from 'zustand'
import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, meToca } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { type Cosa, usarALaVista } from '../aLaVista.ts'

/** En el orden en que se pasan con el dedo. */
export const PAGINAS = ['chat', 'hoy', 'sala'] as const
export type Pagina = (typeof PAGINAS)[number]

/** Lo que, al cambiar, lleva la vista a otro sitio. */
export type Momento = 'nada' | `leo-${number}` | 'se-lee' | `se-ensena-${Cosa}` | 'acabo' | 'ya-se-leyo'

interface Vista {
  pagina: Pagina
  /** Lo que pasa en la sala llena la pantalla, y las páginas esperan. */
  enGrande: boolean
  momento?: Momento
}

const AL_ABRIR: Vista = { pagina: 'chat', enGrande: false }

export const usarVista = create<Vista>(() => AL_ABRIR)
usarCapas.subscribe(({ sala }, antes) => {
  if (sala?.canal !== antes.sala?.canal) usarVista.setState(AL_ABRIR, true)
})

export const irAPagina = (pagina: Pagina) => usarVista.setState({ pagina, enGrande: false })
export const verEnGrande = (enGrande: boolean) => usarVista.setState({ enGrande })

/** Lo que hay en grande, con una palabra. */
export function usarQueSeVe() {
  const aLaVista = usarALaVista()
  const hayTexto = usarEnSala(sala => hayLectura(sala) && Boolean(sala.dia))
  return hayTexto && ['sala', 'lectura'].includes(aLaVista) ? 'lectura' : 'sala'
}

function momentoDe(sala: EnSala, aLaVista: Cosa): Momento {
  const { lectura } = sala.ficha ?? {}
  if (meToca(sala)) return `leo-${lectura!.trozo}`
  if (aLaVista === 'lectura') return 'se-lee'
  if (aLaVista !== 'sala') return `se-ensena-${aLaVista}`
  if (terminada(lectura)) return 'acabo'
  return sala.diaLeido === undefined ? 'nada' : 'ya-se-leyo'
}

/** Lo que se lee o se enseña a todos se abre solo; leído el día, lo que queda de él está en «Hoy». */
export function alPasar(vista: Vista, momento: Momento): Vista {
  if (momento === vista.momento) return vista
  const nueva = { ...vista, momento }
  if (momento === 'nada') return { ...nueva, enGrande: false }
  if (momento === 'ya-se-leyo') {
    return { pagina: vista.momento ? 'hoy' : vista.pagina, enGrande: false, momento }
  }
  // A quien dirige desde «Control» la lectura de otro no se lo quita de las manos.
  const loVe = vista.pagina !== 'sala' || momento.startsWith('se-ensena') || momento.startsWith('leo')
  return { ...nueva, enGrande: loVe }
}

export function usarLoQuePasa() {
  const aLaVista = usarALaVista()
  const momento = usarEnSala(sala => momentoDe(sala, aLaVista))
  useLayoutEffect(() => usarVista.setState(vista => alPasar(vista, momento), true), [momento])
}

const DEDO_PX = 70

/** A qué página lleva un dedo que se movió así. */
export function alArrastrar(pagina: Pagina, dx: number, dy: number): Pagina {
  if (Math.abs(dx) < DEDO_PX || Math.abs(dx) < 1.5 * Math.abs(dy)) return pagina
  return PAGINAS[PAGINAS.indexOf(pagina) - Math.sign(dx)] ?? pagina
}
