import { execFileSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { type Browser, chromium, type LaunchOptions } from 'playwright-core'

/** El Chromium de la máquina: el de la variable CHROMIUM o el primero que esté en el PATH. */
export function buscarChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  const conocidos = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome']
  for (const nombre of ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']) {
    try {
      return execFileSync('which', [nombre], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
    } catch {}
  }
  return conocidos.find(existsSync)
}

const SIN_RED = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--disable-quic',
]

/** Un navegador con micrófono de mentira que suena y sin pedir permisos. */
export function abrirNavegador(opciones: LaunchOptions = {}): Promise<Browser> {
  const voz = ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream']
  return chromium.launch({
    ...opciones,
    executablePath: buscarChromium(),
    args: [...SIN_RED, ...voz, '--autoplay-policy=no-user-gesture-required', ...(opciones.args ?? [])],
  })
}

/** El teléfono con el que se mira todo. */
export const TELEFONO = { viewport: { width: 412, height: 915 }, locale: 'es-ES', hasTouch: true }
