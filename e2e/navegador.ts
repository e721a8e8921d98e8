import { type Browser, chromium, type LaunchOptions } from 'playwright-core'
import { buscarChromium } from '../herramientas/chromium.ts'

const SIN_RED = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--disable-quic',
]

/** Lo que se espera a que algo se vea o se deje tocar. En una máquina ocupada todo tarda, y eso no es un fallo. */
const PACIENCIA_MS = 90_000

/** Un navegador con micrófono de mentira que suena y sin pedir permisos. */
export async function abrirNavegador(opciones: LaunchOptions = {}): Promise<Browser> {
  const voz = [
    '--use-fake-device-for-media-stream',
    '--use-fake-ui-for-media-stream',
    // Para que se oigan también en una máquina sin red.
    '--allow-loopback-in-peer-connection',
  ]
  const navegador = await chromium.launch({
    ...opciones,
    executablePath: buscarChromium(),
    args: [...SIN_RED, ...voz, '--autoplay-policy=no-user-gesture-required', ...(opciones.args ?? [])],
  })
  navegador.on('context', telefono => telefono.setDefaultTimeout(PACIENCIA_MS))
  return navegador
}

/** El teléfono con el que se mira todo. */
export const TELEFONO = { viewport: { width: 412, height: 915 }, locale: 'es-ES', hasTouch: true }

/** El de quien pide menos movimiento: Playwright no toca nada hasta que está quieto, y así no espera. */
export const TELEFONO_QUIETO = { ...TELEFONO, reducedMotion: 'reduce' } as const
