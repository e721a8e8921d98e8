import { direccionDe } from '../../shell/direccion.ts'
import { recortar } from '../../shell/textos.ts'
import { ID_DE_YOUTUBE } from '../formas.ts'

/** Los vídeos de YouTube, por su id de once letras. */

export const TITULO_MAX = 150

const CARPETAS = /^\/(?:shorts|embed|live|v)\/([\w-]{11})/

/** De un enlace de los muchos que tiene cada vídeo, o del id mismo. */
export function idDeYoutube(texto: string): string | undefined {
  const escrito = texto.trim()
  if (ID_DE_YOUTUBE.test(escrito)) return escrito
  const enlace = direccionDe(/^http/i.test(escrito) ? escrito : `https://${escrito}`)
  if (!enlace) return undefined
  const { hostname, pathname, searchParams } = enlace
  const sitio = hostname.replace(/^(www|m)\./, '')
  if (sitio === 'youtu.be') return /^\/([\w-]{11})/.exec(pathname)?.[1]
  if (!/youtube(-nocookie)?\.com$/.test(sitio)) return undefined
  const v = searchParams.get('v') ?? ''
  return ID_DE_YOUTUBE.test(v) ? v : CARPETAS.exec(pathname)?.[1]
}

export const enlaceYoutube = (id: string) => `https://www.youtube.com/watch?v=${id}`
export const enlaceCorto = (id: string) => `https://youtu.be/${id}`
export const miniaturaYoutube = (id: string) => `https://i.ytimg.com/vi/${id}/mqdefault.jpg`

/** Quiénes dicen cómo se titula un vídeo, por si el primero no contesta a una página de fuera. */
const QUIEN_LO_SABE = ['https://www.youtube.com/oembed?format=json&url=', 'https://noembed.com/embed?url=']
const ESPERA_MS = 5000

/** Vacío si nadie lo dice. Nunca falla. */
export async function tituloDeYoutube(id: string): Promise<string> {
  for (const quien of QUIEN_LO_SABE) {
    try {
      const respuesta = await fetch(quien + encodeURIComponent(enlaceYoutube(id)), {
        signal: AbortSignal.timeout(ESPERA_MS),
      })
      const { title } = respuesta.ok ? Object(await respuesta.json()) : {}
      if (typeof title === 'string' && title.trim()) return recortar(title.trim(), TITULO_MAX)
    } catch {}
  }
  return ''
}
