/*
 * Finds the recorded tutorial of a section, remembers which ones were hidden, and downloads or
 * shares them. The list is derived from the configuration, while hiding lives in local storage
 * under a key per section. Sharing first tries the whole video on a phone and otherwise sends the
 * text with its link.
 */
import { abrirEnlace } from '../shell/compartir/abrirEnlace.ts'
import { compartirTexto, type ResultadoCompartir } from '../shell/compartir/compartir.ts'
import { SITIO_DESCARGA } from '../shell/compartir/firma.ts'
import { configuracion } from '../shell/configuracion.ts'
import { enTelefono } from '../shell/enTelefono.ts'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import { tutorialesGrabados, type VideoTutorial } from '../shell/tutoriales.ts'

/**
 * A function and not a constant, so a configuration that changes while the app runs is picked up
 * at the next call.
 */
export const videosTutoriales = () => tutorialesGrabados(configuracion)
export const videoDeSeccion = (seccion: string) => videosTutoriales().find(video => video.seccion === seccion)

/** Las partes de la aplicación, en el orden en que se ofrecen sus vídeos. */
export const SECCIONES = [
  { seccion: 'hoy', nombre: 'Hoy' },
  { seccion: 'biblia', nombre: 'Biblia' },
  { seccion: 'planes', nombre: 'Planes' },
  { seccion: 'comunidad', nombre: 'Juntos' },
  { seccion: 'diario', nombre: 'Diario' },
  { seccion: 'mensaje', nombre: 'Mensajes' },
  { seccion: 'mas', nombre: 'Más' },
]

/**
 * The key names the section and the value stored there is the version. Hiding version 6 therefore
 * has no effect on version 7, and nothing needs deleting.
 */
const claveCerrado = ({ seccion }: VideoTutorial) => `pradelo.video.${seccion}.cerrado`

/** Quien lo escondió no lo ve hasta que se grabe otra vez. */
export const videoCerrado = (video: VideoTutorial) => leerLocal(claveCerrado(video)) === video.version
export const cerrarVideo = (video: VideoTutorial) => guardarLocal(claveCerrado(video), video.version)

/**
 * Resolves a path against the configured site, so links remain absolute when sent to someone else.
 */
const direccion = (camino: string) => new URL(camino, configuracion.sitio).href

export const descargarVideo = ({ mp4 }: VideoTutorial) => abrirEnlace(direccion(`${mp4}?descargar=1`))

/**
 * Lowercases the first letter so the title reads on inside the sentence: «Tutorial: la sala…»
 * becomes «Mira en 2 min tutorial: la sala…». The title must have at least one character.
 */
export const textoDelTutorial = ({ titulo, dura, pagina }: VideoTutorial) =>
  `🙏 Pradelo: la app para vivir la ${configuracion.lema} en comunidad. Gratis.

🎬 Mira en ${dura} ${titulo[0].toLowerCase()}${titulo.slice(1)}:
${direccion(pagina)}

📲 Descárgala y regístrate aquí:
${SITIO_DESCARGA}`

/** En el teléfono va el vídeo entero; si no se puede, y en un navegador, el enlace. */
export async function compartirTutorial(
  video: VideoTutorial,
  avanza: (porciento?: number) => void,
): Promise<ResultadoCompartir> {
  const texto = textoDelTutorial(video)
  if (enTelefono()) {
    const { compartirVideo } = await import('../shell/compartir/video.ts')
    // Only 'fallo' goes on to the text below; any other outcome is reported as shared, so the
    // person is not asked twice.
    if ((await compartirVideo(video.mp4, texto, video.titulo, avanza)) !== 'fallo') return 'compartido'
  }
  return compartirTexto(texto, 'Compartir el vídeo', false)
}
