import { type Azar, unoDe } from '../../../shell/azar.ts'

const VERDADES = ['Verdad', 'Fe', 'Amor', 'Gracia', 'Esperanza', 'Paz', 'Perdón', 'Oración', 'Palabra']
const VANIDADES = ['Fama', 'Riquezas', 'Orgullo', 'Envidia', 'Mentira', 'Lujo', 'Chisme', 'Avaricia']

export interface EnVenta {
  /** Distinto para cada vez que sale una palabra. */
  n: number
  palabra: string
  esVerdad: boolean
}

/** Un puesto de nueve sitios. */
export interface Feria {
  puesto: (EnVenta | null)[]
  salieron: number
  verdades: number
  vanidades: number
}

const VIDAS = 4
const SITIOS = 9

export const abrirFeria = (): Feria => ({
  puesto: Array(SITIOS).fill(null),
  salieron: 0,
  verdades: 0,
  vanidades: 0,
})

/** Una palabra más, en un sitio libre. Con el puesto lleno, ninguna. */
export function sacarPalabra(feria: Feria, azar: Azar): Feria {
  const libres = feria.puesto.flatMap((hay, sitio) => (hay ? [] : [sitio]))
  if (libres.length === 0) return feria
  const sitio = unoDe(libres, azar)
  const esVerdad = azar() < 0.55
  const nueva = { n: feria.salieron, palabra: unoDe(esVerdad ? VERDADES : VANIDADES, azar), esVerdad }
  return { ...feria, salieron: feria.salieron + 1, puesto: feria.puesto.with(sitio, nueva) }
}

/** Se va la que salió con ese número, si nadie la tocó. */
export function retirarPalabra(feria: Feria, n: number): Feria {
  const sitio = feria.puesto.findIndex(hay => hay?.n === n)
  return sitio < 0 ? feria : { ...feria, puesto: feria.puesto.with(sitio, null) }
}

export function tomarPalabra(feria: Feria, sitio: number): Feria {
  const tomada = feria.puesto[sitio]
  if (!tomada) return feria
  const { verdades, vanidades } = feria
  return {
    ...feria,
    puesto: feria.puesto.with(sitio, null),
    verdades: verdades + (tomada.esVerdad ? 1 : 0),
    vanidades: vanidades + (tomada.esVerdad ? 0 : 1),
  }
}

export const vidasDeFeria = ({ vanidades }: Feria) => VIDAS - vanidades

/** Sin ellas, aún se está jugando. */
export function estrellasDeFeria({ verdades, vanidades }: Feria, meta: number): number | undefined {
  if (vanidades >= VIDAS) return 0
  return verdades >= meta ? estrellasPorFallos(vanidades) : undefined
}

/** De los juegos que perdonan tres fallos. */
export const estrellasPorFallos = (fallos: number) => (fallos === 0 ? 3 : fallos <= 2 ? 2 : 1)
