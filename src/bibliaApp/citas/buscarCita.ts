import { recortar } from '../../shell/textos.ts'
import { cargarLibro } from '../texto/cargar.ts'
import { sinCorchetes, unirVersos } from '../texto/versos.ts'
import { leerCita, nombreDeCita } from './citas.ts'

const MAX_VERSOS = 6
const MAX_LETRAS = 700

/** Unos pocos versículos, por su cita escrita a mano, para ponerlos en un mensaje. Null si no dice ninguno que exista. */
export async function buscarCita(escrita: string): Promise<{ ref: string; texto: string } | null> {
  const cita = /\d\s*[:.]\s*\d/.test(escrita) ? leerCita(escrita) : undefined
  if (!cita) return null
  const versos = cita.versos.slice(0, MAX_VERSOS)
  const capitulo = (await cargarLibro(cita.libro.cod))[cita.cap - 1] ?? []
  const texto = sinCorchetes(unirVersos(versos.map(verso => capitulo[verso - 1] ?? '')))
    .replace(/\s+/g, ' ')
    .trim()
  return texto ? { ref: nombreDeCita({ ...cita, versos }), texto: recortar(texto, MAX_LETRAS) } : null
}
