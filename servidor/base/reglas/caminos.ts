import type { Bloque, Expresion, Tramo } from './arbol.ts'
import type { Ambito } from './evaluacion.ts'
import type { Operacion } from './tipos.ts'
import { type Dato, ErrorDeRegla } from './valores.ts'

/** Un tramo de la ruta que se pide; en una consulta, el del documento no se sabe. */
export type Pedido = string | undefined

/** Las condiciones de los `allow` que hablan de una ruta y una operación, cada una con lo que se ve desde ella. */
export function condicionesPara(raiz: Bloque, ruta: Pedido[], operacion: Operacion, fuera: Ambito) {
  const condiciones: { condicion: Expresion; ambito: Ambito }[] = []

  function entrar(bloque: Bloque, desde: number, fuera: Ambito) {
    encajar(bloque.tramos, ruta, desde, (hasta, variables) => {
      const ambito = { bloque, variables, fuera }
      if (hasta === ruta.length)
        for (const { operaciones, condicion } of bloque.permisos)
          if (operaciones.includes(operacion)) condiciones.push({ condicion, ambito })
      for (const dentro of bloque.hijos) entrar(dentro, hasta, ambito)
    })
  }

  entrar(raiz, 0, fuera)
  return condiciones
}

type Variables = Map<string, () => Dato>

/** Llama a `seguir` por cada manera de que los tramos de un `match` cubran la ruta desde un punto. */
function encajar(
  tramos: Tramo[],
  ruta: Pedido[],
  desde: number,
  seguir: (hasta: number, variables: Variables) => void,
) {
  const [tramo, ...demas] = tramos
  if (!tramo) return seguir(desde, new Map())
  const llegar = (hasta: number) =>
    encajar(demas, ruta, hasta, (fin, variables) => {
      if ('variable' in tramo)
        variables.set(tramo.variable, () => valor(ruta.slice(desde, hasta), tramo.resto))
      seguir(fin, variables)
    })

  if ('variable' in tramo && tramo.resto) for (let hasta = ruta.length; hasta >= desde; hasta--) llegar(hasta)
  else if (desde < ruta.length && ('variable' in tramo || tramo.fijo === ruta[desde])) llegar(desde + 1)
}

function valor(tramos: Pedido[], resto: boolean): Dato {
  if (!tramos.every(tramo => tramo !== undefined)) throw new ErrorDeRegla('la consulta no fija el documento')
  return resto ? { clase: 'path', tramos } : tramos[0]
}
