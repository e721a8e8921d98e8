/*
 * Lists the recorded tutorials on one page, tagging each section with its data-pagina path so that
 * the browser script can move the one matching the current address to the top.
 */
import { tutorialesGrabados } from '../../../src/shell/tutoriales.ts'
import type { Ajustes } from '../ajustes.ts'
import type { Pagina } from '../sitio.ts'

/** Adonde lleva un tutorial que se manda a alguien: /video/hoy. Sin ninguno grabado, no hay página. */
export function video(ajustes: Ajustes): Pagina | undefined {
  const videos = tutorialesGrabados(ajustes)
  // Returning undefined makes armar produce nothing, so the build emits no video.html.
  if (videos.length === 0) return undefined
  return {
    titulo: 'Cómo se usa Pradelo',
    descripcion: 'Vídeos cortos, uno por cada parte de la aplicación.',
    guion: 'video',
    cuerpo: `
<h1>Cómo se usa Pradelo</h1>
${videos
  .map(
    ({ titulo, mp4, portada, pagina }) => `<section data-pagina="${pagina}">
<h2>${titulo}</h2>
<video src="${mp4}" poster="${portada}" controls playsinline preload="none"></video>
</section>`,
  )
  .join('\n')}
<a class="boton fuerte" href="/descargar">Instalar Pradelo</a>`,
  }
}
