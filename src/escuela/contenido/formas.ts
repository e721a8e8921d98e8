import type { IdeaTarea } from '../../rutina/ideas/catalogo.ts'

/** «/escuela/indice.json»: todo lo que se puede aprender, en orden. */
export interface IndiceEscuela {
  niveles: { n: number; titulo: string }[]
  modulos: ModuloDelIndice[]
}

export interface ModuloDelIndice {
  n: number
  nivel: number
  titulo: string
  emoji: string
  /** Están todas sus lecciones: ya se puede ganar su sello. */
  listo: boolean
  historia?: { titulo: string }
  lecciones: LeccionDelIndice[]
}

export interface LeccionDelIndice {
  /** «2.4»: módulo y lección. */
  id: string
  titulo: string
  /** Se puede abrir; si no, sale como «muy pronto». */
  lista: boolean
  minutos?: number
  imagen?: string
  citas: string[]
  /** Lleva una nota para la iglesia de cada uno. */
  sensible?: boolean
  conVideo?: boolean
}

/** «/escuela/modulo-2.json». */
export interface ModuloEscuela {
  titulo: string
  versiculoClave: Versiculo
  historia?: { video?: string; imagen?: string; resumen?: string }
  lecciones: LeccionEscuela[]
}

export interface Versiculo {
  cita: string
  texto: string
}

export interface LeccionEscuela {
  id: string
  titulo: string
  gancho: string
  video?: string
  imagen?: string
  versiculos: Versiculo[]
  /** Un párrafo cada uno. Leída entera, tras cada uno de los primeros va su versículo. */
  lectura: string[]
  ideaClave: string
  /** En qué difieren las iglesias. */
  nota?: string
  paraHoy: { texto: string; alarma?: IdeaTarea }
  preguntas: [PreguntaEscuela, PreguntaEscuela, PreguntaEscuela]
}

export interface PreguntaEscuela {
  texto: string
  opciones: string[]
  correcta: number
  /** En lugar de «Casi», donde creerse una de las otras respuestas puede hacer daño: «No. Nadie tiene que…». */
  siFalla?: string
  explicacion: string
  cita?: string
}
