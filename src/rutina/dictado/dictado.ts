/*
 * Turns speech into callbacks, through a Capacitor plugin on native platforms and through the
 * browser's speech recogniser elsewhere. Both routes take the same listeners and resolve to a
 * control for stopping or cancelling, or to null after reporting the failure and the end. Partial
 * text may still change, while final text is trimmed and delivered only if something remains. A
 * separate path collects alarms requested by voice on Android.
 */
import { Capacitor, registerPlugin } from '@capacitor/core'

const IDIOMA_DICTADO = 'es-ES'

export interface OyentesDictado {
  /** Un trozo ya entendido. */
  onTexto: (texto: string) => void
  /** Lo que se va oyendo, que aún puede cambiar. */
  onParcial?: (texto: string) => void
  /** De 0 a 1. */
  onNivel?: (nivel: number) => void
  /** Una frase para la persona. */
  onError?: (frase: string) => void
  /** Acabó, como sea: una vez por dictado. */
  onFin?: () => void
}

export interface ControlDictado {
  /** Deja de escuchar y entrega lo que oyó. */
  parar: () => Promise<void>
  /** Deja de escuchar y no entrega nada. */
  cancelar: () => Promise<void>
}

/**
 * One shape for all the plugin's events; each listener reads just its own field and supplies a
 * default where it needs one.
 */
type Evento = { texto?: string; nivel?: number; motivo?: string }

interface PluginDictado {
  disponible(): Promise<{ disponible: boolean }>
  empezar(opciones: { idioma: string }): Promise<void>
  parar(): Promise<void>
  cancelar(): Promise<void>
  tomarAlarmaPorVoz(): Promise<{ texto?: unknown; automatica?: unknown }>
  addListener(evento: string, avisar: (evento: Evento) => void): Promise<{ remove(): Promise<void> }>
}
const Dictado = registerPlugin<PluginDictado>('Dictado')

/**
 * A plugin call that fails counts as not available, so callers get a boolean instead of a
 * rejection.
 */
export async function dictadoDisponible(): Promise<boolean> {
  if (!Capacitor.isNativePlatform()) return reconocedor() !== undefined
  return Dictado.disponible().then(
    ({ disponible }) => disponible,
    () => false,
  )
}

/** Null si no llegó a empezar: ya se dijo por qué. */
export function empezarDictado(oyentes: OyentesDictado): Promise<ControlDictado | null> {
  return Capacitor.isNativePlatform() ? dictarNativo(oyentes) : dictarEnNavegador(oyentes)
}

/** Lo dictado va detrás de lo escrito, tal como se oyó. */
export function unirDictado(anterior: string, nuevo: string): string {
  const trozo = nuevo.trim()
  if (!trozo) return anterior
  const antes = anterior.trimEnd()
  // The first letter is raised only when nothing precedes it: '' and 'orar' give 'Orar', but 'Hoy
  // ' and 'orar' give 'Hoy orar'.
  return antes ? `${antes} ${trozo}` : trozo.charAt(0).toUpperCase() + trozo.slice(1)
}

const NO_EMPEZO = 'No se pudo empezar a dictar.'
const SIN_PERMISO = 'Hace falta el permiso del micrófono.'

async function dictarNativo(oyentes: OyentesDictado): Promise<ControlDictado | null> {
  const { onTexto, onParcial, onNivel, onError, onFin } = oyentes
  const escuchas: { remove(): Promise<void> }[] = []
  // Final text, an error, a failed start and a cancellation can all end the dictation. This flag
  // lets only the first of them remove the listeners and call `onFin`.
  let acabado = false
  function acabar() {
    if (acabado) return
    acabado = true
    for (const escucha of escuchas) escucha.remove().catch(() => {})
    onFin?.()
  }
  // Each registration is awaited before `empezar` runs, so early events find their listener. The
  // handle is kept for `acabar` to remove.
  const oir = async (evento: string, avisar: (evento: Evento) => void) =>
    void escuchas.push(await Dictado.addListener(evento, avisar))

  try {
    await oir('parcial', ({ texto = '' }) => onParcial?.(texto))
    await oir('nivel', ({ nivel = 0 }) => onNivel?.(nivel))
    // Final text closes the dictation even when blank; blank text is just not delivered.
    await oir('texto', ({ texto = '' }) => {
      if (texto.trim()) onTexto(texto.trim())
      acabar()
    })
    await oir('error', ({ motivo }) => {
      onError?.(motivo || 'No se pudo dictar.')
      acabar()
    })
    await Dictado.empezar({ idioma: IDIOMA_DICTADO })
  } catch (error) {
    const texto = String((error as Error)?.message ?? error)
    if (texto.includes('sin-permiso')) onError?.(SIN_PERMISO)
    else onError?.(texto.includes('sin-motor') ? 'Este móvil no trae dictado por voz.' : NO_EMPEZO)
    // Also removes the listeners registered before the failure, if it came halfway.
    acabar()
    return null
  }
  return {
    // A successful stop does not finish here: the listeners must survive to receive the final
    // text. Only a failed stop ends at once.
    parar: () => Dictado.parar().catch(acabar),
    // Ends whether or not the plugin call succeeds, since no text is awaited.
    cancelar: () =>
      Dictado.cancelar()
        .catch(() => {})
        .then(acabar),
  }
}

/** Lo que usamos del reconocedor del navegador, que TypeScript no conoce. */
interface Reconocedor {
  lang: string
  continuous: boolean
  interimResults: boolean
  onresult: (evento: { results: ArrayLike<ArrayLike<{ transcript: string }> & { isFinal: boolean }> }) => void
  onerror: (evento: { error: string }) => void
  onend: () => void
  start(): void
  stop(): void
  abort(): void
}

/**
 * Looks at the window on each call and prefers the standard name over the prefixed one.
 */
function reconocedor(): (new () => Reconocedor) | undefined {
  const { SpeechRecognition, webkitSpeechRecognition } = window as unknown as Record<
    string,
    (new () => Reconocedor) | undefined
  >
  return SpeechRecognition ?? webkitSpeechRecognition
}

const FALLOS: Record<string, string> = {
  'not-allowed': SIN_PERMISO,
  'no-speech': 'No te oí. Prueba otra vez.',
}

/**
 * `onNivel` is not used on this route, so the level is not reported in a browser.
 */
async function dictarEnNavegador(oyentes: OyentesDictado): Promise<ControlDictado | null> {
  const { onTexto, onParcial, onError, onFin } = oyentes
  const noEmpezo = (frase: string) => {
    onError?.(frase)
    onFin?.()
    return null
  }
  const Motor = reconocedor()
  if (!Motor) return noEmpezo('Este navegador no sabe dictar. En la app de Android sí funciona.')
  try {
    const motor = new Motor()
    Object.assign(motor, { lang: IDIOMA_DICTADO, continuous: false, interimResults: true })
    motor.onresult = ({ results }) => {
      // Interim pieces are joined into one partial: 'mañana a' and ' las 6' become 'mañana a las
      // 6'.
      let oyendo = ''
      for (const resultado of Array.from(results)) {
        const texto = resultado[0].transcript
        if (!resultado.isFinal) oyendo += texto
        else if (texto.trim()) onTexto(texto.trim())
      }
      if (oyendo) onParcial?.(oyendo)
    }
    // Cancelling produces 'aborted', which is no failure to tell the person about. `onFin` is left
    // to `onend`, which follows an error too.
    motor.onerror = ({ error }) => error !== 'aborted' && onError?.(FALLOS[error] ?? 'No se pudo dictar.')
    motor.onend = () => onFin?.()
    motor.start()
    return { parar: async () => motor.stop(), cancelar: async () => motor.abort() }
  } catch {
    return noEmpezo(NO_EMPEZO)
  }
}

export interface AlarmaPorVoz {
  texto: string
  /** Se guarda sin que nadie toque nada. */
  automatica: boolean
}

/** En Android se puede pedir una alarma al teléfono, hablando, sin abrir la aplicación: aquí llega. */
export function escucharAlarmaPorVoz(avisar: (alarma: AlarmaPorVoz) => void): () => void {
  if (Capacitor.getPlatform() !== 'android') return () => {}
  // The plugin's answer is untyped, so only a string counts as text and only a literal true allows
  // saving unattended.
  const tomar = () =>
    Dictado.tomarAlarmaPorVoz().then(
      ({ texto, automatica }) =>
        typeof texto === 'string' && avisar({ texto, automatica: automatica === true }),
      () => {},
    )
  // Asks once at the start, for a request made before the listener existed; later ones arrive
  // through the event.
  void tomar()
  const escucha = Dictado.addListener('alarmaPorVoz', tomar)
  // Waits for the registration to finish before removing it, so it can be called straight away.
  return () => void escucha.then(({ remove }) => remove()).catch(() => {})
}
