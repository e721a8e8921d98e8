import { fechaDeClave, NOMBRES_MESES } from '../../shell/fechas.ts'
import type { ModuloDelIndice, Versiculo } from '../contenido/formas.ts'
import type { ProgresoEscuela } from '../progreso/registro.ts'
import { aciertosDe } from '../progreso/reglas.ts'
import { FIRMA } from '../social/textos.ts'

export interface DatosCertificado {
  nombre: string
  nivel: number
  emoji: string
  modulo: string
  lecciones: number
  /** A la primera. */
  aciertos: { bien: number; de: number }
  versiculo: Versiculo
  /** «3 de marzo de 2027» */
  fecha: string
  codigo: string
}

/** Todo menos su versículo, que llega con el archivo del módulo. `escrito`: el nombre, como está en el campo. */
export function datosDe(
  { n, nivel, emoji, titulo, lecciones }: ModuloDelIndice,
  progreso: ProgresoEscuela,
  hoy: string,
  escrito: string,
): Omit<DatosCertificado, 'versiculo'> {
  const nombre = escrito.trim()
  const dia = progreso.sellos[n] ?? hoy
  const fecha = fechaDeClave(dia)
  return {
    nombre: nombre || 'Hermano en Cristo',
    nivel,
    emoji,
    modulo: titulo,
    lecciones: lecciones.length,
    aciertos: aciertosDe(
      progreso,
      lecciones.map(({ id }) => id),
    ),
    fecha: `${fecha.getDate()} de ${NOMBRES_MESES[fecha.getMonth()]} de ${fecha.getFullYear()}`,
    codigo: codigoCertificado(nombre || 'hermano', n, dia),
  }
}

/** Sin las que se confunden al copiarlas a mano. */
const LETRAS = '23456789ABCDEFGHJKMNPQRSTUVWXYZ'

/** El mismo para el mismo nombre, módulo y día, en todos los teléfonos. */
export function codigoCertificado(nombre: string, modulo: number, dia: string): string {
  const texto = `${nombre.trim().toLowerCase()}|${modulo}|${dia}`
  // FNV-1a, como `huella`, pero un signo que ocupa dos letras cuenta como una.
  let resto = [...texto].reduce(
    (suma, letra) => Math.imul(suma ^ letra.codePointAt(0)!, 16777619),
    2166136261,
  )
  resto >>>= 0
  let codigo = ''
  for (let i = 0; i < 4; i++) {
    codigo += LETRAS[resto % LETRAS.length]
    resto = Math.floor(resto / LETRAS.length)
  }
  return `${codigo}-M${modulo}`
}

export const textoCertificado = (titulo: string) =>
  `¡Terminé el módulo «${titulo}» de la Escuela de discipulado de Pradelo! 🎓 Todo para la gloria de Dios.\n\n${FIRMA}`
