import { ahoraServidor } from '../../nube/reloj.ts'
import { recortar } from '../../shell/textos.ts'
import type { VideoDeSala } from '../tipos.ts'

/** Un vídeo de Pradelo, elegido entre los suyos. */
export interface VideoElegido {
  /** «escuela:» o «tutorial:», y cuál: «escuela:3.2». */
  clave: string
  titulo: string
  /** El camino a su archivo, en nuestro sitio. */
  mp4: string
  portada?: string
}

const TITULO_MAX = 120

/** Cómo se llama en la sala: «escuela:1.2» es «e-1-2». */
export function claveDeVideoDeApp(clave: string): string {
  const cual = clave.split(':')[1] ?? ''
  const tipo = clave.startsWith('tutorial:') ? 't' : 'e'
  return `${tipo}-${cual.replace(/[^a-z0-9]+/gi, '-').toLowerCase()}`.slice(0, 26)
}

export const dePradelo = ({ clave, mp4, titulo }: VideoElegido) => ({
  id: claveDeVideoDeApp(clave),
  mp4,
  titulo: recortar(titulo, TITULO_MAX),
})

/** Desde el principio. En pausa lo pone en marcha quien dirige, cuando ya lo ven todos. */
export const alPrincipio = (
  video: Pick<VideoDeSala, 'id' | 'mp4' | 'titulo'>,
  { aviso, estado = 'pausa' }: { aviso: boolean; estado?: VideoDeSala['estado'] },
): VideoDeSala => ({
  ...video,
  estado,
  pos: 0,
  en: ahoraServidor(),
  ...(aviso && { aviso }),
})
