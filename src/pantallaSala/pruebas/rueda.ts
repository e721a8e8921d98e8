import type { EntradaOrden } from '../../devocional/orden.ts'

/** El orden de lectura, con lo justo para las pruebas: así no traen la base de documentos. */

type Vale = (entrada: EntradaOrden) => boolean

const buscar = (paso: 1 | -1) => (lista: EntradaOrden[], desde: number, vale: Vale) => {
  for (let i = 1; i <= lista.length; i++) {
    const puesto = (desde + i * paso + 2 * lista.length) % lista.length
    if (vale(lista[puesto])) return { puesto, lector: lista[puesto] }
  }
  return null
}
export const siguienteLector = buscar(1)
export const anteriorLector = buscar(-1)

export function puestoVivo(lista: EntradaOrden[], lectura: { lector: string; puesto: number }) {
  const suyo = lista.findIndex(({ id }) => id === lectura.lector)
  return suyo < 0 ? lectura.puesto : suyo
}
