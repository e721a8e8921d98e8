// La puerta de `npm start`, `npm run dev` y `npm test`. Es JavaScript llano porque todavía la abre el Node
// de la máquina, que puede ser antiguo: instala lo que falte y sigue con el Node del proyecto, que entiende
// TypeScript y trae SQLite.
import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const [tarea, ...resto] = process.argv.slice(2)
const windows = process.platform === 'win32'
const nodo = `node_modules/node/bin/node${windows ? '.exe' : ''}`
const marca = 'node_modules/.instalado'
const huella = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')

if (!existsSync(nodo) || !existsSync(marca) || readFileSync(marca, 'utf8') !== huella) {
  console.log('Instalando lo que hace falta (sólo la primera vez)…')
  // Con NODE_ENV=production, npm dejaría fuera las herramientas, y con ellas el Node del proyecto.
  const orden = ['ci', '--include=dev', '--loglevel=error']
  const { status } = spawnSync('npm', orden, { stdio: 'inherit', shell: windows })
  if (status !== 0 || !existsSync(nodo)) {
    console.error('No se pudo instalar. Revisa la conexión y vuelve a intentarlo.')
    process.exit(1)
  }
  writeFileSync(marca, huella)
}

const hijo = spawn(nodo, [`herramientas/${tarea}.ts`, ...resto], { stdio: 'inherit' })
// Ctrl+C llega a los dos; quien decide cuándo se acaba es el hijo, que apaga con orden.
for (const aviso of ['SIGINT', 'SIGTERM']) process.on(aviso, () => hijo.kill(aviso))
hijo.on('exit', (codigo, aviso) => process.exit(codigo ?? (aviso === 'SIGINT' ? 0 : 1)))
