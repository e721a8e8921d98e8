import { spawnSync } from 'node:child_process'
import { existsSync } from 'node:fs'
import { instalar } from './chromium.ts'
import { prepararPagina } from './preparar.ts'

// `npm run safari`: lo que más se usa, en el motor de Safari. Se pasa antes de publicar una versión.
const CONDUCTOR = '/usr/bin/WebKitWebDriver'
const PAQUETES = ['webkit2gtk-driver', 'xvfb', 'gstreamer1.0-plugins-good', 'gstreamer1.0-plugins-bad']

if (!existsSync(CONDUCTOR)) instalar(...PAQUETES)
if (!existsSync(CONDUCTOR)) {
  console.error(`Hace falta el motor de Safari. En Debian: sudo apt install ${PAQUETES.join(' ')}`)
  process.exit(1)
}
await prepararPagina()
const { status } = spawnSync(
  process.execPath,
  ['node_modules/vitest/vitest.mjs', 'run', '--project', 'safari'],
  { stdio: 'inherit', env: { ...process.env, SAFARI: 'si' } },
)
process.exit(status ?? 1)
