import type { Bloque, Expresion } from './arbol.ts'
import type { Ambito } from './evaluacion.ts'
import type { Operacion } from './tipos.ts'
import { ErrorDeRegla } from './valores.ts'

/** Un tramo de la ruta que se pide; en una consulta, el del documento no se sabe. */
export type Pedido = string | undefined

/** Las condiciones de los `allow` que hablan de una ruta y una operación, cada una con lo que se ve desde ella. */
export function condicionesPara(raiz: Bloque, ruta: Pedido[], operacion: Operacion, fuera: Ambito) {
  const condiciones: { condicion: Expresion; ambito: Ambito }[] = []

  function entrar(bloque: Bloque, desde: number, fuera: Ambito) {
    const ambito: Ambito = { bloque, variables: new Map(), fuera }
    let hasta = desde
    for (const tramo of bloque.tramos) {
      if (tramo === '**') hasta = ruta.length
      else if (hasta === ruta.length) return
      else {
        const pedido = ruta[hasta++]
        if ('fijo' in tramo && tramo.fijo !== pedido) return
        if ('variable' in tramo) ambito.variables.set(tramo.variable, () => pedido ?? desconocido())
      }
    }
    if (hasta === ruta.length)
      for (const { operaciones, condicion } of bloque.permisos)
        if (operaciones.includes(operacion)) condiciones.push({ condicion, ambito })
    for (const dentro of bloque.hijos) entrar(dentro, hasta, ambito)
  }

  entrar(raiz, 0, fuera)
  return condiciones
}

function desconocido(): never {
  throw new ErrorDeRegla('la consulta no fija el documento')
}
