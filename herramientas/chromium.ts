import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'

const NOMBRES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable']
const EN_MAC = '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome'

/** El Chromium de la máquina: el de la variable CHROMIUM o el primero que esté en el PATH. */
export function buscarChromium(): string | undefined {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  for (const nombre of NOMBRES) {
    try {
      return execFileSync('which', [nombre], { encoding: 'utf8', stdio: ['ignore', 'pipe', 'ignore'] }).trim()
    } catch {}
  }
  return existsSync(EN_MAC) ? EN_MAC : undefined
}

/** Donde se puede sin preguntar: con apt y siendo root. */
export function instalar(...paquetes: string[]) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return
  console.log(`Instalando ${paquetes.join(' y ')} para las pruebas…`)
  const apt = (...argumentos: string[]) =>
    spawnSync('apt-get', ['-qq', ...argumentos], {
      stdio: 'ignore',
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    })
  apt('update')
  apt('install', '-y', '--no-install-recommends', ...paquetes)
}

/** Lo instala donde puede. Si no, dice qué hacer. */
export function asegurarChromium(): boolean {
  if (!buscarChromium()) instalar('chromium')
  if (buscarChromium()) return true
  console.error(
    'Las pruebas necesitan Chromium: instálalo (en Debian, `sudo apt install chromium`) o di dónde está con CHROMIUM=/ruta.',
  )
  return false
}
