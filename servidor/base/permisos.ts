import { contarCodigos } from '../codigos.ts'
import type { Busqueda } from './consultas.ts'
import type { Documentos } from './documentos.ts'
import type { Juez } from './escrituras.ts'
import { Fallo } from './protocolo.ts'
import type { Credencial, Peticion, Reglas } from './reglas/tipos.ts'

export type Permisos = ReturnType<typeof crearPermisos>

/** Pregunta a las reglas, y falla con PERMISSION_DENIED si dicen que no. */
export function crearPermisos(reglas: Reglas, documentos: Documentos) {
  const puedeAbrir = contarCodigos()

  function exigir(peticion: Peticion) {
    if (!puedeAbrir(peticion.credencial?.sub ?? '', peticion.ruta) || !reglas.permite(peticion))
      throw new Fallo('PERMISSION_DENIED', 'Missing or insufficient permissions.')
  }

  return {
    /** Para leer lo que se busca. `mirar` oye de qué documentos dependió: si cambian, hay que volver a pedirlo. */
    leer(
      { ruta, coleccion, consulta }: Busqueda,
      credencial: Credencial | null,
      mirar: (ruta: string) => void = () => {},
    ) {
      if (ruta) mirar(ruta)
      exigir({
        operacion: ruta ? 'get' : 'list',
        ruta: ruta ?? coleccion,
        credencial,
        momento: Date.now() * 1000,
        antes: ruta ? documentos.campos(ruta) : undefined,
        consulta,
        leer(otra) {
          mirar(otra)
          return documentos.campos(otra)
        },
      })
    },

    /** Para escribir un lote a esa hora. */
    juezDe(credencial: Credencial | null, momento: number): Juez {
      const delLote = { credencial, momento, consultados: new Set<string>() }
      return (operacion, ruta, versiones, leerDespues) =>
        exigir({
          ...delLote,
          ...versiones,
          operacion,
          ruta,
          leer: (otra, despues) => (despues ? leerDespues(otra) : documentos.campos(otra)),
        })
    },
  }
}
