import { olvidarPagina } from '../servicio.ts'
import { hayTextoAMedias } from './aMedias.ts'

const MARCA = 'pradelo.recargado'

let enCurso: Promise<boolean> | undefined

/** El código que llega aparte también lo piden otros, como la base de datos: su fallo se ve aquí. */
export function vigilarVersion() {
  addEventListener('vite:preloadError', recargarUnaVez)
}

/**
 * Un trozo de código no llegó. Si es porque ya hay publicada otra versión, la página se recarga para usarla, una
 * vez por sesión. Responde false si se queda como está.
 */
export function recargarUnaVez(): Promise<boolean> {
  enCurso ??= recargarSiHaceFalta().finally(() => {
    enCurso = undefined
  })
  return enCurso
}

async function recargarSiHaceFalta(): Promise<boolean> {
  if (!(await hayOtraVersion()) || escribiendo() || !marcar()) return false
  // La guardada es la que falla: sin ella, la página se pide.
  await olvidarPagina().catch(() => {})
  location.reload()
  return true
}

/** La página publicada ya no nombra el código con el que arrancó ésta. Sin red no se sabe. */
async function hayOtraVersion(): Promise<boolean> {
  try {
    const respuesta = await fetch(location.pathname, { cache: 'no-store' })
    const publicada = await respuesta.text()
    return (
      respuesta.ok &&
      [...document.scripts].some(({ src }) => src && !publicada.includes(new URL(src).pathname))
    )
  } catch {
    return false
  }
}

/**
 * Recargar perdería lo que la persona tiene a medias; el próximo fallo lo volverá a mirar. Lo que se abrió y aún no
 * llega no cuenta: para eso se recarga.
 */
function escribiendo(): boolean {
  return document.querySelector('[aria-modal]') !== null || hayTextoAMedias()
}

/** Responde false si ya estaba marcada o no se puede: sin marca, la página se recargaría sin fin. */
function marcar(): boolean {
  try {
    if (sessionStorage.getItem(MARCA) === '1') return false
    sessionStorage.setItem(MARCA, '1')
    return true
  } catch {
    return false
  }
}
