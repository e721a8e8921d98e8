/** Lo que se le mandó decir a la voz. */
export interface Dicho {
  texto: string
  idioma: string
  velocidad: number
  /** Vacía si se dejó elegir al navegador. */
  voz: string
}

/** Una voz que no suena: dice lo que se le manda, y termina, avanza o falla cuando la prueba lo pide. */
export interface VozDePrueba {
  /** Todo lo que llegó a empezar, en orden. */
  dichos: Dicho[]
  /** Lo que está diciendo ahora. */
  ahora(): string | undefined
  /** Acaba lo que dice, y lo siguiente, tantas veces. */
  terminar(veces?: number): Promise<void>
  /** Llega a esta palabra de lo que dice. */
  palabra(cual: string): void
  fallar(error?: string): void
  /** Se calla sin avisar, como hace un teléfono con una página escondida. */
  enmudecer(): void
}

export interface VozDeNavegador {
  name: string
  lang: string
  localService: boolean
}

declare global {
  var vozDePrueba: VozDePrueba
}

/**
 * Pone en la página la voz de prueba, que queda en `vozDePrueba`. No usa nada de fuera de ella: así sirve también en
 * un navegador de verdad, con `page.addInitScript(ponerVozDePrueba, voces)`.
 */
export function ponerVozDePrueba(
  voces: VozDeNavegador[] = [{ name: 'Paulina', lang: 'es-MX', localService: true }],
): VozDePrueba {
  class Frase {
    lang = ''
    rate = 1
    voice: VozDeNavegador | null = null
    text: string
    onstart?: (suceso: object) => void
    onboundary?: (suceso: object) => void
    onend?: (suceso: object) => void
    onerror?: (suceso: object) => void
    constructor(texto: string) {
      this.text = texto
    }
  }

  let cola: Frase[] = []
  const dichos: Dicho[] = []
  const empezar = () => {
    const [frase] = cola
    if (!frase) return
    dichos.push({
      texto: frase.text,
      idioma: frase.lang,
      velocidad: frase.rate,
      voz: frase.voice?.name ?? '',
    })
    if (voces.length) queueMicrotask(() => frase.onstart?.({}))
  }
  const acabar = (aviso: 'onend' | 'onerror', datos = {}) => {
    const frase = cola.shift()
    if (!frase) throw new Error('La voz no está diciendo nada.')
    // Como en un navegador: primero pasa a lo que espera, y luego avisa.
    empezar()
    frase[aviso]?.(datos)
  }

  const servicio = Object.assign(new EventTarget(), {
    paused: false,
    getVoices: () => voces,
    speak(frase: Frase) {
      cola.push(frase)
      if (cola.length === 1) empezar()
    },
    cancel() {
      const calladas = cola
      cola = []
      queueMicrotask(() => {
        for (const frase of calladas) frase.onerror?.({ error: 'interrupted' })
      })
    },
  })
  Object.defineProperties(servicio, {
    speaking: { get: () => cola.length > 0 },
    pending: { get: () => cola.length > 1 },
  })
  Object.defineProperties(globalThis, {
    speechSynthesis: { value: servicio, configurable: true },
    SpeechSynthesisUtterance: { value: Frase, configurable: true },
  })

  globalThis.vozDePrueba = {
    dichos,
    ahora: () => cola[0]?.text,
    async terminar(veces = 1) {
      for (let i = 0; i < veces; i++) {
        acabar('onend')
        // El capítulo siguiente tarda un poco en llegar.
        await new Promise(seguir => setTimeout(seguir))
      }
    },
    palabra(cual) {
      const charIndex = cola[0].text.indexOf(cual)
      if (charIndex < 0) throw new Error(`«${cual}» no está en lo que dice.`)
      cola[0].onboundary?.({ name: 'word', charIndex, charLength: cual.length })
    },
    fallar: (error = 'synthesis-failed') => acabar('onerror', { error }),
    enmudecer() {
      cola = []
    },
  }
  return globalThis.vozDePrueba
}
