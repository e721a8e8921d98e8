import type { DestinoBiblia } from '../../shell/estado/abrirBiblia.ts'
import { type Cita, leerCita, referencia } from '../citas/citas.ts'
import { LIBROS, type Libro } from '../libros.ts'
import { plano } from '../texto/versos.ts'

export interface Filtrado {
  libros: readonly Libro[]
  /** Lo que se puede buscar en toda la Biblia. */
  consulta?: string
  cita?: DestinoBiblia & { nombre: string }
}

/** Lo que ofrece el selector para lo que alguien lleva escrito. */
export function filtrar(escrito: string): Filtrado {
  const texto = escrito.trim()
  const libros = librosQueContienen(texto)
  if (texto.length < 2) return { libros }
  const cita = leerCita(texto)
  return { libros, consulta: texto, cita: cita && destinoDe(cita) }
}

function librosQueContienen(texto: string): readonly Libro[] {
  const sinEspacios = (texto: string) => plano(texto).replace(/\s/g, '')
  const buscado = sinEspacios(texto.replace(/[\d:\s]+$/, ''))
  return buscado ? LIBROS.filter(({ nombre }) => sinEspacios(nombre).includes(buscado)) : LIBROS
}

/** Un solo versículo se va a ver; varios, o el capítulo, se leen desde arriba. */
function destinoDe({ libro, cap, versos }: Cita) {
  const v = versos.length === 1 ? versos[0] : undefined
  return { cod: libro.cod, cap, v, nombre: referencia(libro, cap, v ? [v] : []) }
}
