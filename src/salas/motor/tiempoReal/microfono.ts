import type { Medidor, Sonido } from './sonido.ts'

export interface OpcionesDelMicrofono {
  medir: Sonido['medir']
  /** Lo quitó el aparato: se desenchufó, se retiró el permiso… */
  alCortarse(): void
}

/** El micrófono propio. Se pide una vez y sirve aunque la conexión se rehaga; recién tomado está cerrado. */
export function crearMicrofono({ medir, alCortarse }: OpcionesDelMicrofono) {
  let haceFalta = false
  let abierto = false
  let pidiendo: Promise<void> | undefined
  let pista: MediaStreamTrack | undefined
  let medidor: Medidor | undefined

  function usar(nueva: MediaStreamTrack) {
    if (!haceFalta) return nueva.stop()
    pista = nueva
    pista.enabled = abierto
    pista.onended = () => {
      olvidar()
      alCortarse()
    }
    medidor = medir(nueva)
  }

  function olvidar() {
    medidor?.soltar()
    medidor = undefined
    pista = undefined
  }

  return {
    /** Nada, si lo soltaron mientras se pedía. */
    async tomar(): Promise<MediaStreamTrack | undefined> {
      haceFalta = true
      if (!pista) {
        pidiendo ??= pedirMicrofono()
          .then(usar)
          .finally(() => {
            pidiendo = undefined
          })
        await pidiendo
      }
      return pista
    },
    get abierto(): boolean {
      return abierto
    },
    abrir(si: boolean) {
      abierto = si
      if (pista) pista.enabled = si
    },
    soltar() {
      haceFalta = false
      abierto = false
      pista?.stop()
      olvidar()
    },
    /** Cuánto suena; nada, si está cerrado o no se puede medir. */
    nivel: () => (pista?.enabled ? medidor?.nivel() : undefined),
  }
}

async function pedirMicrofono(): Promise<MediaStreamTrack> {
  const audio = { echoCancellation: true, noiseSuppression: true, autoGainControl: true }
  try {
    return (await navigator.mediaDevices.getUserMedia({ audio })).getAudioTracks()[0]
  } catch (causa) {
    throw new Error('sin-microfono', { cause: causa })
  }
}
