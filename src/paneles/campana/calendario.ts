import { sumarDiasAClave } from '../../shell/fechas.ts'
import { conMayuscula } from '../../shell/textos.ts'
import { fechaLargaDelDia } from '../cifras/formatos.ts'
import { type PiezaCampana, piezasDeHoy } from './catalogo.ts'
import type { DecisionCampana } from './pedir.ts'

export interface MedioPublicacion {
  /** «video» o una imagen. */
  tipo: string
  url: string
  mini: string
  /** La versión que sólo va a YouTube. */
  soloPara?: string
}

export interface PublicacionRedes {
  id: string
  titulo: string
  pilar: string
  formato: string
  /** «por-producir», si aún no está hecha. */
  estado?: string
  falta?: string
  nota?: string
  medios: MedioPublicacion[]
  /** Cuándo sale, en Venezuela. */
  fecha: string
  hora: string
  youtube?: string
  texto: string
}

export interface SemanaCampana {
  id: string
  titulo: string
  tema: string
  /** Vuelve siempre: tiene una publicación por pieza, con su id, y cada una sale el día en que toca. */
  vuelve?: boolean
  publicaciones: PublicacionRedes[]
}

export interface CalendarioRedes {
  semanas: SemanaCampana[]
  /** Las que vienen después, sin detallar. */
  plan: { semana: string; tema: string; producir: string }[]
}

/**
 * La semana que vuelve, con los siete días que empiezan hoy: cada uno sale lo mismo que toca compartir. Lo que se decide de un día
 * vale sólo para él.
 */
export function ponerAlDia(semana: SemanaCampana, hoy: string, piezas: PiezaCampana[]): SemanaCampana {
  if (!semana.vuelve) return semana
  const dias = Array.from({ length: 7 }, (_, faltan) => sumarDiasAClave(hoy, faltan))
  const publicaciones = dias.flatMap(fecha => {
    const { manana, noche } = piezasDeHoy(piezas, fecha)
    const sale = (pieza: PiezaCampana | null, hora: string) =>
      semana.publicaciones
        .filter(({ id }) => id === pieza?.id)
        .map(publicacion => ({ ...publicacion, id: `${publicacion.id}-${fecha}`, fecha, hora }))
    return [...sale(manana, '10:00'), ...sale(noche, '18:00')]
  })
  return { ...semana, publicaciones }
}

export const cuando = ({ fecha, hora }: PublicacionRedes) => `${fecha} ${hora}`

export type Decisiones = Record<string, DecisionCampana>

export function contar(publicaciones: PublicacionRedes[], decisiones: Decisiones) {
  const con = (estado: string) => publicaciones.filter(({ id }) => decisiones[id]?.estado === estado).length
  const [aprobadas, cambios] = [con('aprobada'), con('cambiar')]
  return { aprobadas, cambios, porRevisar: publicaciones.length - aprobadas - cambios }
}

/** «Miércoles, 3 de febrero, 6:00 p. m.» */
export const fechaDePublicacion = (fecha: string, hora: string) =>
  `${conMayuscula(fechaLargaDelDia(fecha))}, ${enDoce(hora)}`

export function enDoce(hora: string): string {
  const [horas, minutos] = hora.split(':')
  const h = Number(horas)
  return `${h > 12 ? h - 12 : h}:${minutos} ${h >= 12 ? 'p. m.' : 'a. m.'}`
}

export const nombreDelMedio = ({ tipo, soloPara }: MedioPublicacion, indice: number) =>
  soloPara
    ? 'la versión en vídeo para YouTube'
    : `${tipo === 'video' ? 'el vídeo' : 'la imagen'} ${indice + 1}`
