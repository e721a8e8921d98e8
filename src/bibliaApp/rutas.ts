import type { DestinoBiblia } from '../shell/estado/abrirBiblia.ts'
import { porCodigo } from './libros.ts'

export type Vista =
  | {
      tipo: 'lector'
      cod: string
      cap: number
      /** El que se vino a ver. */
      v?: number
      /** Por donde se iba leyendo. */
      seguir?: number
    }
  | { tipo: 'marcas' }
  | { tipo: 'busqueda'; consulta: string }

export interface Ruta {
  vista: Vista
  /** Cada vista que se abre es nueva, aunque enseñe lo mismo que la anterior. */
  vez: number
  /** Lo que hay sobre el lector: el selector de capítulo («escribir», con el teclado listo), la hoja, el plan o «Leer conmigo». */
  encima?: 'elegir' | 'escribir' | 'hoja' | 'plan' | 'conmigo'
  /** El lector tiene algo a medias. */
  ocupado: boolean
  /** El último capítulo que se oyó leer. */
  voz?: Capitulo
}

type Capitulo = Pick<DestinoBiblia, 'cod' | 'cap'>

export type Paso =
  | { tipo: 'abrir'; lugar: DestinoBiblia }
  /** Al lector, por donde se iba. */
  | { tipo: 'volver'; posicion?: DestinoBiblia }
  | { tipo: 'marcas' }
  | { tipo: 'buscar'; consulta: string }
  | { tipo: 'poner'; encima?: Ruta['encima'] }
  | { tipo: 'ocupar'; ocupado: boolean }
  /** La voz lee este capítulo. */
  | { tipo: 'suena'; capitulo: Capitulo }

const AL_EMPEZAR: Capitulo = { cod: 'JOH', cap: 1 }

const existe = ({ cod, cap }: Capitulo) => porCodigo(cod)?.versos[cap - 1] !== undefined
const esElMismo = (uno: Capitulo, otro: Capitulo) => uno.cod === otro.cod && uno.cap === otro.cap

function dondeSeQuedo(posicion: DestinoBiblia | undefined): Vista {
  const { cod, cap, v } = posicion ?? { ...AL_EMPEZAR, v: undefined }
  return { tipo: 'lector', cod, cap, seguir: v }
}

export function rutaInicial(destino: DestinoBiblia | undefined, posicion: DestinoBiblia | undefined): Ruta {
  const vista: Vista = destino && existe(destino) ? { tipo: 'lector', ...destino } : dondeSeQuedo(posicion)
  return { vista, vez: 0, ocupado: false }
}

export function andar(ruta: Ruta, paso: Paso): Ruta {
  const ver = (vista: Vista): Ruta => ({ vista, vez: ruta.vez + 1, ocupado: false, voz: ruta.voz })
  switch (paso.tipo) {
    case 'abrir':
      return existe(paso.lugar) ? ver({ tipo: 'lector', ...paso.lugar }) : ruta
    case 'volver':
      return ver(dondeSeQuedo(paso.posicion))
    case 'marcas':
      return ver({ tipo: 'marcas' })
    case 'buscar':
      return ver({ tipo: 'busqueda', consulta: paso.consulta })
    case 'poner':
      return { ...ruta, encima: paso.encima }
    case 'ocupar':
      return paso.ocupado === ruta.ocupado ? ruta : { ...ruta, ocupado: paso.ocupado }
    case 'suena':
      return seguirLaVoz(ruta, paso.capitulo)
  }
}

/** La página pasa con la voz si enseña justo el capítulo que se oía y no hay en ella nada a medias. */
function seguirLaVoz(ruta: Ruta, capitulo: Capitulo): Ruta {
  const { vista, voz, ocupado, encima } = ruta
  if (voz && esElMismo(voz, capitulo)) return ruta
  const oidoAqui = voz && vista.tipo === 'lector' && esElMismo(vista, voz)
  if (!oidoAqui || ocupado) return { ...ruta, voz: capitulo }
  return { vista: { tipo: 'lector', ...capitulo }, vez: ruta.vez + 1, encima, ocupado, voz: capitulo }
}
