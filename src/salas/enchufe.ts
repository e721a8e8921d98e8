import { dondeEstaElPortero } from '../nube/portero.ts'
import { tokenDeSesion } from '../nube/sesion.ts'

/** Al principio se insiste mucho: sin enchufe no se sabe quién llega, quién se va ni si la propia voz sigue en pie. */
const ESPERAS_MS = [1000, 2000, ...Array(20).fill(3000), 15_000]
const PLAZO_ABRIR_MS = 8000
const PULSO_MS = 10_000
const SILENCIO_MS = 20_000

export type Mensaje = Record<string, unknown>

export interface UsoDelEnchufe {
  /** Se puede hablar: ahora, o otra vez tras un corte. */
  alAbrir?(): void
  alOir(mensaje: Mensaje): void
  alCortarse?(): void
}

export type Enchufe = ReturnType<typeof enchufarse>
type Compartido = ReturnType<typeof abrirEnchufe>

const abiertos = new Map<string, Compartido>()

/**
 * Por donde los de una sala se dicen cosas al momento. Hay uno por sala, lo usen cuantos lo usen: lo abre el primero, si se
 * corta vuelve solo, y se cierra con el último.
 */
export function enchufarse(canal: string, uso: UsoDelEnchufe) {
  const enchufe = abiertos.get(canal) ?? abrirEnchufe(canal)
  abiertos.set(canal, enchufe)
  enchufe.unir(uso)
  return {
    estaAbierto: enchufe.estaAbierto,
    decir: enchufe.decir,
    llego: enchufe.llego,
    cerrar() {
      if (enchufe.quitar(uso)) abiertos.delete(canal)
    },
  }
}

function abrirEnchufe(canal: string) {
  const usos = new Set<UsoDelEnchufe>()
  /** Qué voz anuncia cada uno: el portero sólo lo dice al conectar, y alguien puede unirse después. */
  const voces = new Map<unknown, unknown>()
  let ws: WebSocket | undefined
  let turno = 0
  let fallidos = 0
  let espera: ReturnType<typeof setTimeout> | undefined
  let pulso: ReturnType<typeof setInterval> | undefined
  let sinRespuestaDesde = 0
  /** El portero contesta a todo por su orden. */
  const preguntas: ((contesto: boolean) => void)[] = []
  /** Los que lo usan cuentan con él: al que se cierra solo hay que notárselo antes de olvidarlo. */
  let servia = false

  const estaAbierto = () => ws?.readyState === WebSocket.OPEN

  async function abrir() {
    soltar()
    const este = turno
    const token = await tokenDeSesion().catch(() => '')
    if (este !== turno) return
    if (!token) return abrirLuego()

    ws = new WebSocket(direccionDe(canal), ['pradelo-reacciones', token])
    espera = setTimeout(abrir, PLAZO_ABRIR_MS)
    ws.onclose = abrirLuego
    ws.onopen = () => {
      clearTimeout(espera)
      fallidos = 0
      sinRespuestaDesde = 0
      servia = true
      pulso = setInterval(latir, PULSO_MS)
      for (const uso of usos) uso.alAbrir?.()
    }
    ws.onmessage = ({ data }) => {
      sinRespuestaDesde = 0
      if (data === 'pong') preguntas.shift()?.(true)
      const mensaje = leerMensaje(data)
      recordarVoces(mensaje)
      for (const uso of usos) uso.alOir(mensaje)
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
    void llego()
  }

  /** Si lo que se dijo antes ya lo tiene el portero. */
  function llego(): Promise<boolean> {
    if (!estaAbierto()) return Promise.resolve(false)
    ws?.send('ping')
    return new Promise(contestar => preguntas.push(contestar))
  }

  /** Deja el enchufe que haya y lo que se estuviera esperando de él. */
  function soltar() {
    const seCorta = servia
    servia = false
    turno += 1
    clearTimeout(espera)
    clearInterval(pulso)
    voces.clear()
    for (const contestar of preguntas.splice(0)) contestar(false)
    if (!ws) return
    ws.onopen = ws.onmessage = ws.onclose = null
    ws.close(1000, 'adiós')
    ws = undefined
    if (seCorta) for (const uso of usos) uso.alCortarse?.()
  }

  function recordarVoces({ vs, uid, v }: Mensaje) {
    if (Array.isArray(vs)) for (const una of vs) voces.set(una?.uid, una?.v)
    else if (v) voces.set(uid, v)
    else if (v === null) voces.delete(uid)
  }

  abrir()
  // Vuelve a haber red: no hay que esperar más.
  addEventListener('online', abrir)

  return {
    estaAbierto,
    llego,
    unir(uso: UsoDelEnchufe) {
      usos.add(uso)
      if (!estaAbierto()) return
      queueMicrotask(() => {
        if (!usos.has(uso) || !estaAbierto()) return
        uso.alAbrir?.()
        if (voces.size > 0) uso.alOir({ vs: [...voces].map(([uid, v]) => ({ uid, v })) })
      })
    },
    /** Dice si era el último. */
    quitar(uso: UsoDelEnchufe): boolean {
      if (!usos.delete(uso) || usos.size > 0) return false
      removeEventListener('online', abrir)
      soltar()
      return true
    },
    /** Lo que se dice sin enchufe se pierde: quien lo necesite lo repite al abrirse. */
    decir(mensaje: object) {
      if (estaAbierto()) ws?.send(JSON.stringify(mensaje))
    },
  }
}

function direccionDe(canal: string): string {
  const portero = dondeEstaElPortero().replace(/^http/, 'ws')
  return `${portero}/sala/reacciones?canal=${encodeURIComponent(canal)}`
}

/** Lo que trae un mensaje; nada, si no es de los que llevan algo. */
function leerMensaje(texto: unknown): Mensaje {
  try {
    return Object(JSON.parse(String(texto)))
  } catch {
    return {}
  }
}
