import { cargarLibro } from '../texto/cargar.ts'
import { sinCorchetes } from '../texto/versos.ts'
import type { IdVersion } from '../versiones.ts'
import type { Cita } from './citas.ts'

/** Los caracteres que caben en el texto de una cita. */
export const MAX_TEXTO = 9000

/**
 * Las palabras de una cita, un versículo numerado por línea. No depende de la traducción que prefiera cada uno:
 * quien la proyecta y quien la oye leen lo mismo. Falla si el libro no llega.
 */
export async function textoDeCita({ libro, cap, versos }: Cita, version: IdVersion = 'nbv'): Promise<string> {
  const capitulo = (await cargarLibro(libro.cod, version))[cap - 1] ?? []
  return versos
    .filter(verso => capitulo[verso - 1])
    .map(verso => `${verso} ${sinCorchetes(capitulo[verso - 1]).trim()}`)
    .join('\n')
    .slice(0, MAX_TEXTO)
}

/** Aparta los números de un texto como el de `textoDeCita`, para pintarlos a su manera. */
export function lineasDe(texto: string): { v: string; t: string }[] {
  return texto
    .split(/\r?\n/)
    .filter(Boolean)
    .map(linea => {
      const [, v = '', t = linea] = /^(\d+)\s+(.*)$/.exec(linea) ?? []
      return { v, t }
    })
}
