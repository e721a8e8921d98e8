import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer } from 'node:net'
import { setTimeout as esperar } from 'node:timers/promises'
import { type Medida, medirVelocidad } from '../servidor/base/comportamiento/velocidad.ts'

/**
 * Compara el servidor propio con el emulador de Google: pasa las pruebas de comportamiento y de derechos
 * contra los dos, y mide lo que tarda cada uno.
 */
const emulador = await arrancarEmulador()
console.log('\nEl emulador de Google')
// Corta a veces una conexión que el SDK iba a usar: una prueba que falla se repite.
const bienGoogle = await probar(emulador, '--retry=2')
console.log('\nPradelo')
const bienNuestro = await probar('')
compararVelocidad(await medirVelocidad(emulador), await medirVelocidad())
process.exit(bienGoogle && bienNuestro ? 0 : 1)

async function arrancarEmulador(): Promise<string> {
  const direccion = `127.0.0.1:${await puertoLibre()}`
  const orden = ['emulators', 'firestore', 'start', `--host-port=${direccion}`, '--quiet']
  // `gcloud` lanza otros procesos: en un grupo propio se paran todos juntos.
  const proceso = spawn('gcloud', orden, { stdio: 'ignore', detached: true })
  let caido = false
  proceso.on('error', () => {})
  proceso.on('close', () => {
    caido = true
  })
  process.on('exit', () => {
    if (!caido && proceso.pid) process.kill(-proceso.pid)
  })
  for (const senal of ['SIGINT', 'SIGTERM']) process.on(senal, () => process.exit(1))

  while (!(await fetch(`http://${direccion}`).catch(() => undefined))?.ok) {
    if (caido) {
      console.error(
        'No arranca el emulador de Google. Pide Java y `gcloud components install cloud-firestore-emulator`.',
      )
      process.exit(1)
    }
    await esperar(200)
  }
  return direccion
}

async function puertoLibre(): Promise<number> {
  const prueba = createServer().listen(0, '127.0.0.1')
  await once(prueba, 'listening')
  const { port } = prueba.address() as { port: number }
  prueba.close()
  return port
}

async function probar(EMULADOR: string, ...opciones: string[]): Promise<boolean> {
  const vitest = ['node_modules/vitest/vitest.mjs', 'run', 'comportamiento', 'reglas/pruebas']
  const proceso = spawn(process.execPath, [...vitest, '--testTimeout=60000', ...opciones], {
    stdio: 'inherit',
    env: { ...process.env, EMULADOR },
  })
  const [codigo] = await once(proceso, 'exit')
  return codigo === 0
}

function compararVelocidad(deGoogle: Record<string, Medida>, nuestra: Record<string, Medida>) {
  const enTexto = ({ p50, p95 }: Medida) => `${p50.toFixed(1)} / ${p95.toFixed(1)}`
  const filas = Object.entries(nuestra).map(([que, medida]) => ({
    'p50 / p95, en ms': que,
    Pradelo: enTexto(medida),
    Emulador: enTexto(deGoogle[que]),
    'Veces más rápido': Number((deGoogle[que].p50 / medida.p50).toFixed(1)),
  }))
  console.table(filas)
}
