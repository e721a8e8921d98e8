import type { Configuracion } from './configuracion.ts'

/** Un vídeo corto que enseña a usar una parte de la aplicación. */
export interface VideoTutorial {
  /** La pantalla de la que habla, o «volumen», el de la sala. */
  seccion: string
  titulo: string
  /** «3 min» */
  dura: string
  /** Los caminos, en nuestro sitio, a su archivo, a su portada y a la página suelta que lo enseña. */
  mp4: string
  portada: string
  pagina: string
  version: string
}

const POR_GRABAR = [
  { seccion: 'hoy', nombre: 'hoy', titulo: 'Tutorial: cómo usar la pantalla de inicio', dura: '3 min' },
  { seccion: 'biblia', nombre: 'biblia', titulo: 'Tutorial: cómo usar la Biblia', dura: '3 min' },
  { seccion: 'comunidad', nombre: 'sala', titulo: 'Tutorial: la sala del devocional', dura: '2 min' },
  { seccion: 'volumen', nombre: 'volumen', titulo: 'Tutorial: el volumen de la sala', dura: '1 min' },
]

/** De las que hay vídeo, o lo habrá. */
export const SECCIONES_CON_TUTORIAL = POR_GRABAR.map(({ seccion }) => seccion)

/** Los que hay. Mientras no haya ninguno, no se habla de ellos en ninguna parte. */
export const tutorialesGrabados = ({ tutoriales = {} }: Partial<Configuracion>): VideoTutorial[] =>
  POR_GRABAR.filter(({ nombre }) => tutoriales[nombre]).map(({ nombre, ...video }) => {
    const version = tutoriales[nombre]
    const archivo = `/tutorial/tutorial-${nombre}-${version}`
    return { ...video, version, mp4: `${archivo}.mp4`, portada: `${archivo}.jpg`, pagina: `/video/${nombre}` }
  })
