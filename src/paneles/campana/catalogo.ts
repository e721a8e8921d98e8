import { diasEntre } from '../../shell/fechas.ts'

/** Dónde puede ir una pieza. */
export type RedDePieza = 'estado' | 'instagram' | 'facebook' | 'tiktok' | 'anuncio'

export interface PiezaCampana {
  /** Con él se llaman sus tres imágenes. */
  id: string
  titulo: string
  categoria: string
  /** «lucha», «beneficio» y «versiculo» dan lo que toca cada día. */
  serie: string
  redes: Record<RedDePieza, boolean> & { porQue: string }
  /** El texto que la acompaña. */
  organico: string
  hashtags: string
  pagado?: { titular: string; texto: string }
}

export interface CategoriaCampana {
  id: string
  nombre: string
  emoji: string
}

export interface CatalogoCampana {
  piezas: PiezaCampana[]
  categorias: CategoriaCampana[]
}

export const textoDePieza = ({ organico, hashtags }: PiezaCampana) => `${organico}\n\n${hashtags}`

/** Las dos que tocan el día `hoy`: por la mañana, dos luchas y un beneficio cada tres días; de noche, un versículo. */
export function piezasDeHoy(piezas: PiezaCampana[], hoy: string) {
  const dia = diasEntre('1970-01-01', hoy)
  const laQueToca = (serie: string) => {
    const lista = piezas.filter(pieza => pieza.serie === serie)
    return lista.length ? lista[dia % lista.length] : null
  }
  return { manana: laQueToca(dia % 3 === 2 ? 'beneficio' : 'lucha'), noche: laQueToca('versiculo') }
}
