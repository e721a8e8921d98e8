import { diaDelAnio } from '../../shell/fechas.ts'
import { sinTildes } from '../../shell/textos.ts'
import { CITADOS } from './banco/citados.ts'

/** Un mensaje de madrugada, listo para pegar en un grupo. */
export interface MensajeDelBanco {
  tema: string
  titulo: string
  emoji: string
  cuerpo: string
  versiculo: string
  cita: string
  conAyuda?: boolean
}

export interface AreaDeMensajes {
  id: string
  nombre: string
  emoji: string
  descripcion: string
  mensajes: MensajeDelBanco[]
}

const SERIES: MensajeDelBanco[][] = Object.values(CITADOS).map(serie =>
  serie.map(({ texto, fuente, ...mensaje }) => ({ ...mensaje, versiculo: texto, cita: fuente })),
)
const series = (...cuales: number[]) => cuales.flatMap(n => SERIES[n - 1])

export const BANCO_MENSAJES: MensajeDelBanco[] = SERIES.flat()

export const AREAS_MENSAJES: AreaDeMensajes[] = [
  {
    id: 'madrugada',
    nombre: 'La madrugada',
    emoji: '🌅',
    descripcion: 'Levantarse, esforzarse y sostenerlo día tras día',
    mensajes: series(1),
  },
  {
    id: 'dentro',
    nombre: 'La batalla de dentro',
    emoji: '🛡️',
    descripcion: 'El carácter y lo que nadie ve pero a todos derriba',
    mensajes: series(2, 10),
  },
  {
    id: 'oracion',
    nombre: 'Oración y fe',
    emoji: '🙏',
    descripcion: 'Cómo orar, y qué hacer cuando no llega respuesta',
    mensajes: series(3, 11),
  },
  {
    id: 'trabajo',
    nombre: 'Trabajo y propósito',
    emoji: '🛠️',
    descripcion: 'Lo que se hace con las manos, y responder de lo tuyo',
    mensajes: series(4, 8),
  },
  {
    id: 'hermanos',
    nombre: 'Los hermanos',
    emoji: '🤝',
    descripcion: 'El testimonio, la vida compartida y el trato de cada día',
    mensajes: series(5, 12),
  },
  {
    id: 'dolor',
    nombre: 'El dolor y el consuelo',
    emoji: '🕯️',
    descripcion: 'Para el que está lejos, enfermo o empezando de cero',
    mensajes: series(6, 15),
  },
  {
    id: 'casa',
    nombre: 'La casa',
    emoji: '🏡',
    descripcion: 'El matrimonio, los hijos y el dinero',
    mensajes: series(7),
  },
  {
    id: 'quien-es',
    nombre: 'Quién es Él',
    emoji: '✝️',
    descripcion: 'Cuando el ánimo no viene de uno, viene de acordarse de Él',
    mensajes: series(9, 14),
  },
  {
    id: 'cada-dia',
    nombre: 'La vida de cada día',
    emoji: '⏳',
    descripcion: 'El cuerpo, el tiempo y las decisiones pequeñas',
    mensajes: series(13),
  },
]

/** El 1 de enero toca el segundo del banco; el primero, el 31 de diciembre. */
export function mensajeDelDia(fecha = new Date()): MensajeDelBanco {
  return BANCO_MENSAJES[diaDelAnio(fecha) % BANCO_MENSAJES.length]
}

export function textoMensaje({ emoji, titulo, cuerpo, versiculo, cita }: MensajeDelBanco): string {
  return `${emoji} ${titulo} ${emoji}\n\n${cuerpo}\n\n📖 "${versiculo}" ${cita}`
}

/** Lo que habla de algo, lo que más primero. */
export function buscarMensajes(consulta: string): MensajeDelBanco[] {
  const buscado = sinTildes(consulta.trim())
  if (!buscado) return []
  const palabras = buscado.split(/\s+/).filter(palabra => palabra.length > 2)
  return BANCO_MENSAJES.map(mensaje => ({ mensaje, puntos: puntosDe(mensaje, buscado, palabras) }))
    .filter(({ puntos }) => puntos > 0)
    .sort((a, b) => b.puntos - a.puntos)
    .map(({ mensaje }) => mensaje)
}

function puntosDe(mensaje: MensajeDelBanco, buscado: string, palabras: string[]): number {
  const tema = sinTildes(mensaje.tema)
  if (tema === buscado) return 100
  const titulo = sinTildes(mensaje.titulo)
  const resto = sinTildes(`${mensaje.cuerpo} ${mensaje.versiculo} ${mensaje.cita}`)
  const si = (texto: string, parte: string, puntos: number) => (texto.includes(parte) ? puntos : 0)
  return palabras.reduce(
    (suma, palabra) => suma + si(tema, palabra, 10) + si(titulo, palabra, 6) + si(resto, palabra, 2),
    si(tema, buscado, 50) + si(titulo, buscado, 30),
  )
}
