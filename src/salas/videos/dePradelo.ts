import { pedirAlPortero } from '../../nube/portero.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { sinTildes } from '../../shell/textos.ts'
import { tutorialesGrabados, type VideoTutorial } from '../../shell/tutoriales.ts'
import type { VideoElegido } from './poner.ts'

declare global {
  interface AlPortero {
    /** Sin claves, sólo pregunta. */
    '/escuela-social/para-todos': { pide: { claves?: string[]; si?: boolean }; da: { claves: string[] } }
  }
}

/** Los vídeos de Pradelo: las lecciones de su escuela que están grabadas, y los tutoriales de la aplicación. */

export interface VideoDePradelo extends VideoElegido {
  /** «Escuela · Lección 3.2» */
  etiqueta: string
  /** Cómo se titula el módulo de una lección. */
  tema?: string
}

const DURA_MS = 10 * 60_000

/** Todos los que hay. Mientras no se grabe ninguno, ninguno. */
export const candidatos = pregunta(
  async () => {
    const respuesta = await fetch('/escuela/indice.json').catch(() => undefined)
    const indice = respuesta?.ok ? await respuesta.json().catch(() => undefined) : undefined
    return [...leerIndice(indice), ...tutorialesGrabados(configuracion).map(deTutorial)]
  },
  { dura: DURA_MS },
)

const deTutorial = ({ seccion, titulo, mp4, portada }: VideoTutorial): VideoDePradelo => ({
  clave: `tutorial:${seccion}`,
  titulo,
  mp4,
  portada,
  etiqueta: 'Tutorial de la app',
})

interface Leccion {
  /** El módulo y la lección: «3.2». */
  id: string
  titulo: string
  imagen?: string
  /** Está acabada, y grabada. */
  lista?: boolean
  conVideo?: boolean
}

function leerIndice(indice: unknown): VideoDePradelo[] {
  const modulos: { titulo: string; lecciones: Leccion[] }[] = Object(indice).modulos ?? []
  return modulos.flatMap(({ titulo: tema, lecciones }) =>
    lecciones
      .filter(({ lista, conVideo }) => lista && conVideo)
      .map(({ id, titulo, imagen: portada }) => ({
        clave: `escuela:${id}`,
        titulo,
        mp4: `/escuela/escuela-${id.replace('.', '-')}.mp4`,
        portada,
        etiqueta: `Escuela · Lección ${id}`,
        tema,
      })),
  )
}

const APROBADAS = 'pradelo:para-todos'

/** Las claves de los que el dueño aprobó para todos. Sin vídeos no hay nada que preguntar; sin red, valen las últimas. */
export const verificados = pregunta(
  async () => {
    if ((await candidatos()).length === 0) return []
    const { claves = [], en = 0 } = leerLocalJson<{ claves?: string[]; en?: number }>(APROBADAS, {})
    return Date.now() - en < DURA_MS ? claves : pedirParaTodos({}).catch(() => claves)
  },
  { dura: DURA_MS },
)

export const marcarParaTodos = (clave: string, si: boolean) =>
  verificados.mientras(
    pedirParaTodos({ claves: [clave], si }),
    (antes, guardadas) => guardadas ?? (si ? [...antes, clave] : antes.filter(una => una !== clave)),
  )

async function pedirParaTodos(cambio: { claves?: string[]; si?: boolean }): Promise<string[]> {
  const { claves } = await pedirAlPortero('/escuela-social/para-todos', cambio, {
    credencial: cambio.claves ? 'cuenta' : 'pase',
    plazo: 6000,
  })
  const buenas = Array.isArray(claves) ? claves.filter(una => typeof una === 'string') : []
  guardarLocal(APROBADAS, JSON.stringify({ claves: buenas, en: Date.now() }))
  return buenas
}

const PALABRAS_VACIAS = 'los las del que una uno con por para como sobre videos video'.split(' ')

/** Los que llevan todas esas palabras, desde el que más tiene en su título. */
export function buscarVideos(videos: readonly VideoDePradelo[], texto: string): VideoDePradelo[] {
  const palabras = palabrasDe(texto)
    .split(/\s+/)
    .filter(una => una.length > 2 && !PALABRAS_VACIAS.includes(una))
    .map(una => (una.length > 4 ? una.replace(/e?s$/, '') : una.length > 3 ? una.replace(/s$/, '') : una))
  if (palabras.length === 0) return []
  const enTitulo = ({ titulo }: VideoDePradelo) =>
    palabras.filter(una => palabrasDe(titulo).includes(una)).length
  return videos
    .filter(({ titulo, tema, etiqueta }) => {
      const sitios = [palabrasDe(titulo), palabrasDe(`${tema ?? ''} ${etiqueta}`)]
      return palabras.every(una => sitios.some(sitio => sitio.includes(una)))
    })
    .sort((uno, otro) => enTitulo(otro) - enTitulo(uno))
}

const palabrasDe = (texto: string) => sinTildes(texto).replace(/[^a-z0-9 ]/g, ' ')

/** Como se enseñan: delante los aprobados para todos, después los tutoriales y los de cada módulo. */
export function gruposDeVideos(videos: readonly VideoDePradelo[], aprobados: readonly string[]) {
  const grupos = new Map([
    [APROBADOS, videos.filter(({ clave }) => aprobados.includes(clave))],
    [TUTORIALES, []],
  ])
  for (const video of videos) {
    const nombre = video.tema === undefined ? TUTORIALES : `Academia · ${video.tema || 'Academia'}`
    grupos.set(nombre, [...(grupos.get(nombre) ?? []), video])
  }
  return [...grupos].filter(([, suyos]) => suyos.length > 0)
}

export const APROBADOS = 'Aprobados para todos'
const TUTORIALES = 'Tutoriales de la app'
