import type { Bloque } from './arbol.ts'
import { condicionesPara } from './caminos.ts'
import { documentosPrometidos } from './consulta.ts'
import { type Ambito, comoLogico, evaluar, intentar, type Juicio } from './evaluacion.ts'
import { entender } from './gramatica.ts'
import { comoRequest, comoResource, consultorDe } from './peticion.ts'
import type { Peticion, Reglas } from './tipos.ts'
import { type Dato, SinJuicio } from './valores.ts'

/** Lee un archivo firestore.rules una vez, para juzgar después con él cada petición, que puede dar menos pasos. */
export function leerReglas(texto: string, pasosDeMenos = 0): Reglas {
  const raiz = entender(texto)
  return {
    permite(peticion) {
      try {
        return juzgar(raiz, peticion, pasosDeMenos)
      } catch (error) {
        if (error instanceof SinJuicio) return false
        throw error
      }
    },
  }
}

/** De donde salen las fechas: `timestamp.date(2027, 1, 4)`. */
const TIMESTAMP: Dato = { clase: 'cerrado', valor: 'timestamp' }

function juzgar(raiz: Bloque, peticion: Peticion, pasosDeMenos: number): boolean {
  const { ruta, operacion, consulta, antes } = peticion
  // Nadie busca a la vez en todas las colecciones que se llaman igual, y ninguna regla lo prevé.
  if (consulta?.from.some(({ allDescendants }) => allDescendants)) return false

  const general: Ambito = { variables: new Map([['timestamp', () => TIMESTAMP]]) }
  const tramos = ['databases', '(default)', 'documents', ...ruta.split('/'), ...(consulta ? [undefined] : [])]
  const condiciones = condicionesPara(raiz, tramos, operacion, general)
  if (!condiciones.length) return false

  const consultar = consultorDe(peticion)
  const request = comoRequest(peticion)
  general.variables.set('request', () => request)
  const documentos = consulta ? documentosPrometidos(consulta) : [comoResource(antes)]
  // Un «o» de nada no promete nada, y sin nada que juzgar parecería permitido.
  if (!documentos.length) return false
  // Basta con que un `allow` lo permita; pero hay que permitir todo lo que una consulta puede devolver.
  return documentos.every(resource => {
    general.variables.set('resource', () => resource)
    const juicio: Juicio = { pasos: pasosDeMenos, llamadas: 0, consultar }
    return condiciones.some(
      ({ condicion, ambito }) => intentar(() => comoLogico(evaluar(condicion, ambito, juicio))) === true,
    )
  })
}
