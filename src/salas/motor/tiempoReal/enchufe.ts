import { tokenDeSesion } from '../../../nube/sesion.ts'
import { enchufeDeSala, leerMensaje } from '../../enchufe.ts'

/** Cortas: sin enchufe no se sabe quién llega, quién se va ni si la propia voz sigue en pie. */
const ESPERAS_MS = [1000, 2000, 3000]
const PLAZO_ABRIR_MS = 8000
const PULSO_MS = 10_000
const SILENCIO_MS = 20_000

export interface AvisosDelEnchufe {
  alAbrir(): void
  alOir(mensaje: Record<string, unknown>): void
}

/** Por donde los de una sala se dicen qué voz es de quién. Si se corta, se abre otra vez solo. */
export function abrirEnchufe(canal: string, { alAbrir, alOir }: AvisosDelEnchufe) {
  let ws: WebSocket | undefined
  let turno = 0
  let fallidos = 0
  let espera: ReturnType<typeof setTimeout> | undefined
  let pulso: ReturnType<typeof setInterval> | undefined
  let sinRespuestaDesde = 0

  async function abrir() {
    soltar()
    const este = turno
    const token = await tokenDeSesion().catch(() => '')
    if (este !== turno) return
    if (!token) return abrirLuego()

    ws = enchufeDeSala(canal, token)
    espera = setTimeout(abrir, PLAZO_ABRIR_MS)
    ws.onclose = abrirLuego
    ws.onopen = () => {
      clearTimeout(espera)
      fallidos = 0
      sinRespuestaDesde = 0
      pulso = setInterval(latir, PULSO_MS)
      alAbrir()
    }
    ws.onmessage = ({ data }) => {
      sinRespuestaDesde = 0
      alOir(leerMensaje(data))
    }
  }

  function abrirLuego() {
    soltar()
    espera = setTimeout(abrir, ESPERAS_MS[fallidos] ?? ESPERAS_MS.at(-1))
    fallidos += 1
  }

  /** Una red que cambia deja enchufes que parecen abiertos y no llevan a ningún sitio. */
  function latir() {
    if (sinRespuestaDesde && Date.now() - sinRespuestaDesde > SILENCIO_MS) return abrir()
    sinRespuestaDesde ||= Date.now()
    ws?.send('ping')
  }

  /** Deja el enchufe que haya y lo que se estuviera esperando de él. */
  function soltar() {
    turno += 1
    clearTimeout(espera)
    clearInterval(pulso)
    if (!ws) return
    ws.onopen = ws.onmessage = ws.onclose = null
    ws.close(1000, 'adiós')
    ws = undefined
  }

  abrir()
  return {
    decir(mensaje: object) {
      if (ws?.readyState === WebSocket.OPEN) ws.send(JSON.stringify(mensaje))
    },
    reabrir: abrir,
    cerrar: soltar,
  }
}
