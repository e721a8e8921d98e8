/** Un comentario, o una respuesta, como los ve quien pregunta. */
export interface ComentarioEscuela {
  /** Va por orden de llegada. */
  id: string
  nombre: string
  /** Su dirección, ya mirada: `<Cara foto={foto} mirada>`. */
  foto?: string
  texto: string
  en: number
  /** Sólo en las respuestas: el comentario que abrió su hilo. */
  padre?: string
  /** Lo escribió quien lleva Pradelo. */
  dueno: boolean
  /** Lo escribió quien pregunta. */
  mio: boolean
  /** Los demás no lo ven mientras se revisa. */
  oculto: boolean
  /** Le gusta a quien pregunta. */
  yo: boolean
  /** A cuántos les gusta. */
  mg: number
  /** De quien abre un hilo: las respuestas que ya se tienen, la más vieja primero, y cuántas son en total. */
  resp?: ComentarioEscuela[]
  nresp?: number
}

export interface MasComentarios {
  lista: ComentarioEscuela[]
  mas: boolean
}

/** Lo que la gente dejó en un vídeo; los comentarios, desde el más nuevo. */
export interface SocialEscuela extends MasComentarios {
  megusta: number
  yo: boolean
  /** Todos los comentarios, con las respuestas. */
  total: number
}

export interface GustosEscuela {
  lista: { uid: string; nombre: string; en: number }[]
  total: number
}

export type MotivoDenuncia = (typeof MOTIVOS)[number]['clave']

export interface CasoModeracion {
  l: string
  id: string
  padre?: string
  estado: 'visible' | 'oculto' | 'borrado'
  nombre: string
  en: number
  texto: string
  denuncias: number
  /** De quién es cada una no se dice nunca. */
  motivos: { motivo: MotivoDenuncia | ''; detalle?: string; en: number }[]
  /** Quien pregunta, quien lo escribió, quien modera; o se fue con su hilo. */
  borradoPor?: 'tu' | 'autor' | 'modera' | 'hilo'
}

/** Lo que alguien quitó de lo suyo se revisa, pero no vuelve. */
export const puedeVolver = (borradoPor: CasoModeracion['borradoPor']) =>
  borradoPor !== 'autor' && borradoPor !== 'hilo'

export interface ModeracionEscuela {
  casos: CasoModeracion[]
  denunciados: number
  borrados: number
}

export const MOTIVOS = [
  { clave: 'ofende', texto: 'Ofende o falta el respeto', emoji: '😠' },
  { clave: 'spam', texto: 'Spam o publicidad', emoji: '📢' },
  { clave: 'falso', texto: 'Enseñanza falsa', emoji: '⚠️' },
  { clave: 'otro', texto: 'Otro motivo', emoji: '💬' },
] as const

/** Lo que cabe en un comentario, contado en letras: un emoji es una. */
export const MAX_TEXTO = 500
export const MAX_DETALLE = 140

/** Lo que denuncia una cuenta más nueva se revisa igual, pero no esconde nada. */
export const CUENTA_NUEVA_DIAS = 3

interface MeGusta {
  megusta: number
  yo: boolean
}
interface MeGustaComentario {
  mg: number
  yo: boolean
}

declare global {
  /** `l` es el vídeo: «2.4», una lección; «t-hoy», un tutorial; «h3», la historia de un módulo. */
  interface AlPortero {
    /** Con `antes`, los que siguen a ese. */
    '/escuela-social/leer': { pide: { l: string; antes?: string }; da: SocialEscuela | MasComentarios }
    '/escuela-social/megusta': { pide: { l: string; si: boolean; nombre: string }; da: MeGusta }
    '/escuela-social/megustas': { pide: { l: string }; da: GustosEscuela; solo: 'dueno' }
    '/escuela-social/comentar': {
      pide: { l: string; texto: string; nombre: string; padre?: string }
      da: { comentario: ComentarioEscuela; total: number }
    }
    /** `despues` es la última que se tiene; 0, ninguna. */
    '/escuela-social/respuestas': {
      pide: { l: string; padre: string; despues: string | 0 }
      da: MasComentarios
    }
    '/escuela-social/megusta-comentario': {
      pide: { l: string; id: string; si: boolean }
      da: MeGustaComentario
    }
    '/escuela-social/borrar': { pide: { l: string; id: string }; da: { total: number } }
    '/escuela-social/denunciar': {
      pide: { l: string; id: string; motivo: MotivoDenuncia | ''; detalle: string }
      da: object
    }
    '/escuela-social/moderacion': { da: ModeracionEscuela; solo: 'dueno' }
    '/escuela-social/moderar': {
      pide: { l: string; id: string; accion: 'restaurar' | 'purgar' }
      da: object
      solo: 'dueno'
    }
  }
}
