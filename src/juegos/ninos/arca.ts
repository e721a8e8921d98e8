import { type Azar, barajar } from '../../shell/azar.ts'
import type { ANIMALES } from '../dibujos/animales.ts'

export type Animal = keyof typeof ANIMALES

/** Cómo se dice cada uno. */
export const ANIMALES_ARCA: Record<Animal, string> = {
  leon: 'León',
  elefante: 'Elefante',
  jirafa: 'Jirafa',
  oveja: 'Oveja',
  vaca: 'Vaca',
  caballo: 'Caballo',
  camello: 'Camello',
  oso: 'Oso',
  cebra: 'Cebra',
  mono: 'Mono',
  conejo: 'Conejo',
  tortuga: 'Tortuga',
  zorro: 'Zorro',
  gallo: 'Gallo',
  paloma: 'Paloma',
}

/** Las del primer nivel, las del segundo y las del último. */
export const PAREJAS_ARCA = [6, 8, 10]

export interface Arca {
  nivel: number
  cartas: Animal[]
  /** Los puestos de las que están boca arriba: dos como mucho. */
  arriba: number[]
  /** Los que ya subieron, en orden. */
  abordo: Animal[]
  intentos: number
}

export function repartir(nivel: number, azar: Azar): Arca {
  const parejas = barajar(Object.keys(ANIMALES_ARCA) as Animal[], azar).slice(0, PAREJAS_ARCA[nivel - 1])
  return { nivel, cartas: barajar([...parejas, ...parejas], azar), arriba: [], abordo: [], intentos: 0 }
}

/** Da la vuelta a una carta. Si ahora no se puede, el arca queda como estaba. */
export function voltear(arca: Arca, carta: number): Arca {
  const { cartas, arriba, abordo, intentos } = arca
  if (arriba.length === 2 || arriba.includes(carta) || abordo.includes(cartas[carta])) return arca
  return { ...arca, arriba: [...arriba, carta], intentos: intentos + arriba.length }
}

export const sonPareja = ({ cartas, arriba: [una, otra] }: Arca) =>
  otra !== undefined && cartas[una] === cartas[otra]

/** Vistas las dos: la pareja sube al barco, y las que no lo son vuelven boca abajo. */
export function recoger(arca: Arca): Arca {
  const sube = sonPareja(arca) ? [arca.cartas[arca.arriba[0]]] : []
  return { ...arca, arriba: [], abordo: [...arca.abordo, ...sube] }
}

export const estaCompleta = ({ cartas, abordo }: Arca) => 2 * abordo.length === cartas.length

export function estrellasDelArca({ nivel, intentos }: Arca): number {
  const porPareja = intentos / PAREJAS_ARCA[nivel - 1]
  return porPareja <= 1.5 ? 3 : porPareja <= 2.2 ? 2 : 1
}
