import type { EntradaOrden, OrdenLectura } from '../orden.ts'
import { reanclar } from '../rueda.ts'

/** Lo que se le hace al orden de lectura a mano. A quien le tocaba comentar hoy le sigue tocando. */
export type Cambio = (orden: OrdenLectura, hoy: string) => OrdenLectura

const conLista =
  (cambiar: (lista: EntradaOrden[]) => EntradaOrden[]): Cambio =>
  (orden, hoy) => {
    const lista = cambiar(orden.lista)
    return { ...orden, lista, ancla: reanclar(orden, lista, hoy) }
  }

export const mover = (id: string, paso: 1 | -1): Cambio =>
  conLista(lista => {
    const puesto = lista.findIndex(entrada => entrada.id === id)
    if (!lista[puesto] || !lista[puesto + paso]) return lista
    return lista.with(puesto, lista[puesto + paso]).with(puesto + paso, lista[puesto])
  })

export const quitar = (id: string): Cambio => conLista(lista => lista.filter(entrada => entrada.id !== id))

export const agregar = (nombre: string): Cambio =>
  conLista(lista => [...lista, { id: `e${Date.now().toString(36)}`, nombre }])

export const alternarComentario = (id: string): Cambio =>
  conLista(lista =>
    lista.map(entrada => {
      if (entrada.id !== id) return entrada
      const { sinComentario, ...comenta } = entrada
      return sinComentario ? comenta : { ...comenta, sinComentario: true }
    }),
  )

/** Una cuenta es de un solo nombre: si la tenía otro, la pierde. */
export const enlazar =
  (id: string, cuenta?: string): Cambio =>
  orden => ({
    ...orden,
    lista: orden.lista.map(entrada => {
      const { uid, ...suelta } = entrada
      if (entrada.id === id) return cuenta ? { ...suelta, uid: cuenta } : suelta
      return cuenta && uid === cuenta ? suelta : entrada
    }),
  })

/** Y desde ahí sigue la rueda. */
export const queComenteHoy =
  (id: string): Cambio =>
  (orden, hoy) => ({
    ...orden,
    ancla: { fecha: hoy, puesto: orden.lista.findIndex(entrada => entrada.id === id) },
  })

/** Sin las entradas dañadas, que sólo guardaban el sitio. */
export const sinHuecos: Cambio = conLista(lista => lista.filter(({ id }) => id))
