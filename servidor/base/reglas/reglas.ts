import type { Bloque } from './arbol.ts'
import { condicionesPara } from './caminos.ts'
import { documentosPrometidos } from './consulta.ts'
import { type Ambito, comoLogico, evaluar, type Juicio, SinPasos } from './evaluacion.ts'
import { entender } from './gramatica.ts'
import { comoRequest, comoResource, consultorDe } from './peticion.ts'
import type { Peticion, Reglas } from './tipos.ts'
import { ErrorDeRegla, rutaDe } from './valores.ts'

/** Lee un archivo firestore.rules una vez, para juzgar después con él cada petición. */
export function leerReglas(texto: string): Reglas {
  const raiz = entender(texto)
  return { permite: peticion => intentar(() => juzgar(raiz, peticion), SinPasos) }
}

function juzgar(raiz: Bloque, peticion: Peticion): boolean {
  const { ruta, operacion, consulta, antes } = peticion
  // Buscar a la vez en todas las colecciones que se llaman igual no lo hace nadie, y no hay regla que lo prevea.
  if (consulta?.from.some(({ allDescendants }) => allDescendants)) return false

  const general: Ambito = { variables: new Map() }
  const tramos = [...rutaDe(ruta).tramos, ...(consulta ? [undefined] : [])]
  const condiciones = condicionesPara(raiz, tramos, operacion, general)
  if (!condiciones.length) return false

  const juicio: Juicio = { pasos: 0, llamadas: 0, consultar: consultorDe(peticion) }
  const request = comoRequest(peticion)
  general.variables.set('request', () => request)
  // Basta con que un `allow` lo permita; pero de una consulta hay que permitir todo lo que puede devolver.
  return (consulta ? documentosPrometidos(consulta) : [comoResource(ruta, antes)]).every(resource => {
    general.variables.set('resource', () => resource)
    return condiciones.some(({ condicion, ambito }) =>
      intentar(() => comoLogico(evaluar(condicion, ambito, juicio))),
    )
  })
}

/** Lo que no tiene respuesta no está permitido. */
function intentar(juicio: () => boolean, tambien: new () => Error = ErrorDeRegla): boolean {
  try {
    return juicio()
  } catch (error) {
    if (error instanceof ErrorDeRegla || error instanceof tambien) return false
    throw error
  }
}
