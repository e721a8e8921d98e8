import type { ApiDeVideo } from './reproductor.ts'

const GUION = 'https://www.youtube.com/iframe_api'
/** El que trae el suyo. */
const EL_QUE_TRAE = 'www-widgetapi-script'
const ESPERA_MS = 20_000

const pagina = window as unknown as { YT?: Partial<ApiDeVideo>; onYouTubeIframeAPIReady?: () => void }

let cargando: Promise<ApiDeVideo> | undefined

/** El reproductor de YouTube, que se trae la primera vez que hace falta. Si no se pudo, la siguiente empieza de nuevo. */
export function cargarYoutube(): Promise<ApiDeVideo> {
  const yaEsta = laApi()
  if (yaEsta) return Promise.resolve(yaEsta)
  cargando ??= traer().finally(() => {
    cargando = undefined
  })
  return cargando
}

const laApi = () => (pagina.YT?.Player ? (pagina.YT as ApiDeVideo) : undefined)

function traer(): Promise<ApiDeVideo> {
  return new Promise((bien, mal) => {
    const guion = document.createElement('script')
    const otroEspera = pagina.onYouTubeIframeAPIReady
    const plazo = setTimeout(acabar, ESPERA_MS)

    function acabar() {
      clearTimeout(plazo)
      pagina.onYouTubeIframeAPIReady = otroEspera
      const api = laApi()
      if (api) return bien(api)
      delete pagina.YT
      guion.remove()
      document.getElementById(EL_QUE_TRAE)?.remove()
      mal(new Error('sin-youtube'))
    }
    pagina.onYouTubeIframeAPIReady = () => {
      otroEspera?.()
      acabar()
    }
    guion.onerror = acabar
    guion.async = true
    guion.src = GUION
    document.head.append(guion)
  })
}
