/** Lo que a la sala se le dice de cada estado de la conexión. */
const ESTADOS: Record<RTCPeerConnectionState, number> = {
  closed: 1,
  new: 2,
  connecting: 2,
  connected: 3,
  disconnected: 4,
  failed: 4,
}
const SE_RINDIO = 5
/** El servidor contesta, pero la voz nunca llegó a pasar: hay redes que la cierran. */
const SIN_PASO = 6

/** Una conexión que se pierde suele volver sola; pasado esto, se rehace. */
const PACIENCIA_MS = 10_000
const REINTENTO_MS = 3000
const ABANDONO_MS = 3 * 60_000
const SIN_PASO_MS = 20_000
/** Lo que se le da a la conexión nueva para conectarse, y lo que tarda en saberse si tiene algo que llevar. */
const ESTRENO_MS = 30_000
const ARRANQUE_MS = 5000

const RECIENTE_MS = 60_000
const ESPERAS_MS = [0, 2000, 5000, 15_000]

/** Cuánto falta para poder rehacer la voz: la primera vez, nada; si en un minuto no dura, cada vez más. */
export function esperaParaRehacer(rehechas: number[], ahora: number): number {
  const recientes = rehechas.filter(cuando => ahora - cuando < RECIENTE_MS)
  const espera = ESPERAS_MS[Math.min(recientes.length, ESPERAS_MS.length - 1)]
  return Math.max(0, Math.max(0, ...recientes) + espera - ahora)
}

export interface OpcionesDelCuidado {
  /** Pone otra conexión. Falla si no se llega al servidor. */
  rehacer(motivo: string): Promise<void>
  /** Por la conexión de ahora va, o debería ir, alguna voz. Sin ninguna no llega a conectarse, y no está rota. */
  llevaVoz(): boolean
  avisar(estado: number): void
}

/** Hace que la voz vuelva sola cuando se pierde, y se rinde si no lo consigue en tres minutos. */
export function cuidarVoz({ rehacer, llevaVoz, avisar }: OpcionesDelCuidado) {
  const rehechas: number[] = []
  let rotaDesde = 0
  let motivo = ''
  let rehaciendo = false
  let reloj: ReturnType<typeof setTimeout> | undefined
  let arranque: ReturnType<typeof setTimeout> | undefined
  /** Alguna vez llegó a pasar. */
  let paso = false
  let esperaDePaso: ReturnType<typeof setTimeout> | undefined

  function alCambiar(estado: RTCPeerConnectionState) {
    avisar(ESTADOS[estado])
    // Firefox falla sin haberlo intentado, si no hay por dónde.
    if (!paso && (estado === 'connecting' || estado === 'failed'))
      esperaDePaso ??= setTimeout(noPasa, SIN_PASO_MS)
    if (estado === 'connected') {
      paso = true
      sanar()
    }
    if (estado === 'disconnected') romper('se cortó la conexión', PACIENCIA_MS)
    if (estado === 'failed') romper('se cortó la conexión')
  }

  function romper(porque: string, paciencia = 0) {
    // Si ya se está rehaciendo, no se empieza a tener paciencia.
    if (rotaDesde && paciencia) return
    clearTimeout(arranque)
    rotaDesde ||= Date.now()
    motivo = porque
    intentarTras(paciencia)
  }

  function noPasa() {
    avisar(SIN_PASO)
    romper('la voz no llega a pasar', PACIENCIA_MS)
  }

  function sanar() {
    rotaDesde = 0
    clearTimeout(reloj)
    clearTimeout(arranque)
    olvidarElPaso()
  }

  function olvidarElPaso() {
    clearTimeout(esperaDePaso)
    esperaDePaso = undefined
  }

  const seAcabo = () => Date.now() - rotaDesde >= ABANDONO_MS
  function rendirse() {
    sanar()
    avisar(SE_RINDIO)
  }

  function intentarTras(ms: number) {
    clearTimeout(reloj)
    reloj = setTimeout(intentar, ms)
  }

  async function intentar() {
    if (!rotaDesde || rehaciendo) return
    const falta = esperaParaRehacer(rehechas, Date.now())
    if (falta > 0) return intentarTras(falta)
    if (seAcabo() && rehechas.some(cuando => cuando > rotaDesde)) return rendirse()
    rehaciendo = true
    try {
      await rehacer(motivo)
      rehechas.push(Date.now())
      // El servidor contestó; que la voz pase lo dirá la conexión nueva.
      arranque = setTimeout(() => {
        if (llevaVoz()) return
        sanar()
        avisar(ESTADOS.connected)
      }, ARRANQUE_MS)
      intentarTras(ESTRENO_MS)
    } catch {
      // Sin llegar al servidor no se sabe si la voz pasaría.
      olvidarElPaso()
      // Mientras tanto pudo volver sola.
      if (!rotaDesde) return
      if (seAcabo()) rendirse()
      else intentarTras(REINTENTO_MS)
    } finally {
      rehaciendo = false
    }
  }

  return {
    alCambiar,
    /** La voz ya no sirve, diga lo que diga su conexión. */
    romper: (porque: string) => romper(porque),
    /** Vuelve a haber red: si la voz está rota, no hay que esperar más. */
    alVolverLaRed: intentar,
    cerrar: sanar,
  }
}
