import { huella } from '../../../shell/huella.ts'
import { guardarLocal, leerLocalJson } from '../../../shell/local.ts'
import { textoFelicitacion } from '../bendiciones/elegir.ts'

/** El cumpleaños de un ser querido. Sólo está en este teléfono: ni se manda, ni va en ninguna copia. */
export interface CumplePropio {
  /** Cuándo se añadió, en milisegundos. */
  id: string
  nombre: string
  dia: number
  mes: number
}

const CLAVE = 'pradelo.cumples.propios'

export function leerCumplesPropios(): CumplePropio[] {
  const lista = leerLocalJson<unknown>(CLAVE, [])
  return Array.isArray(lista) ? lista : []
}

/** Dice si se pudo. */
export const guardarCumplesPropios = (lista: CumplePropio[]): boolean =>
  guardarLocal(CLAVE, JSON.stringify(lista))

export function cumplesPropiosDeHoy(hoy = new Date()): CumplePropio[] {
  return leerCumplesPropios().filter(({ dia, mes }) => dia === hoy.getDate() && mes === hoy.getMonth() + 1)
}

/** La misma todo el año para cada uno. */
export const bendicionDe = ({ id, nombre }: CumplePropio, anio = new Date().getFullYear()): string =>
  textoFelicitacion(nombre, huella(`${id}|${nombre}|${anio}`) >>> 0)
