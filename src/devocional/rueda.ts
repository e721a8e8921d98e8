import { diasEntre, sumarDiasAClave } from '../shell/fechas.ts'
import type { EntradaOrden, OrdenLectura } from './orden.ts'

/** De quién es el turno de leer y el día de comentar. */

type Turno = { puesto: number; lector: EntradaOrden } | null
type Vale = (entrada: EntradaOrden) => boolean

/** El primero que vale después de ese puesto, dando la vuelta a la lista; el de ese puesto, el último. */
export const siguienteLector = (lista: EntradaOrden[], puesto: number, vale: Vale): Turno =>
  buscarLector(lista, puesto, 1, vale)

/** Lo mismo, hacia atrás. */
export const anteriorLector = (lista: EntradaOrden[], puesto: number, vale: Vale): Turno =>
  buscarLector(lista, puesto, -1, vale)

function buscarLector(lista: EntradaOrden[], desde: number, paso: 1 | -1, vale: Vale): Turno {
  for (let i = 1; i <= lista.length; i++) {
    const puesto = resto(desde + i * paso, lista.length)
    if (vale(lista[puesto])) return { puesto, lector: lista[puesto] }
  }
  return null
}

/** El sitio de quien lee, aunque la lista cambiara después de darle el turno. */
export function puestoVivo(lista: EntradaOrden[], { lector, puesto }: { lector: string; puesto: number }) {
  const suyo = lista.findIndex(({ id }) => id && id === lector)
  return suyo < 0 ? puesto : suyo
}

/** Quién comenta ese día: quien lo cambió por otro o, si nadie, a quien le toca. */
export function comentaristaDe(
  orden: OrdenLectura,
  fecha: string,
): Pick<EntradaOrden, 'id' | 'nombre' | 'uid'> | null {
  const { lista, cambio } = orden
  if (cambio?.fecha !== fecha) return deLaRueda(orden, fecha)
  return lista.find(({ id }) => id && id === cambio.id) ?? { id: cambio.id, nombre: cambio.nombre }
}

/** El próximo día que comenta alguien de la lista, desde ése; ninguno, si no comenta. */
export function cuandoComenta(orden: OrdenLectura, desde: string, id: string): string | undefined {
  const dias = Array.from({ length: orden.lista.length + 1 }, (_, dias) => sumarDiasAClave(desde, dias))
  return dias.find(dia => comentaristaDe(orden, dia)?.id === id)
}

/** A quién le toca comentar ese día. Cada día pasa al siguiente que comenta: los demás no gastan ninguno. */
export function deLaRueda({ lista, ancla }: OrdenLectura, fecha: string): EntradaOrden | null {
  const primero = siguienteLector(lista, ancla.puesto - 1, comenta)
  if (!primero) return null
  const comentan = lista.filter(comenta)
  const dias = diasEntre(ancla.fecha, fecha)
  return comentan[resto(comentan.indexOf(primero.lector) + dias, comentan.length)] ?? null
}

const comenta = ({ id, sinComentario }: EntradaOrden) => id !== '' && !sinComentario

/**
 * El ancla para una lista nueva: a quien le tocaba comentar ese día le sigue tocando y, si ya no está, al que iba detrás.
 */
export function reanclar(antes: OrdenLectura, lista: EntradaOrden[], fecha: string): OrdenLectura['ancla'] {
  const toca = deLaRueda(antes, fecha)
  const sitio = (entrada: EntradaOrden) => lista.findIndex(({ id }) => id && id === entrada.id)
  const sigue = toca && siguienteLector(antes.lista, antes.lista.indexOf(toca) - 1, otro => sitio(otro) >= 0)
  return { fecha, puesto: sigue ? sitio(sigue.lector) : 0 }
}

/** Siempre entre 0 y `total`, también hacia atrás. */
const resto = (numero: number, total: number) => ((numero % total) + total) % total
