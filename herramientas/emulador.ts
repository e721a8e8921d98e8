import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { createServer } from 'node:net'
import { setTimeout as esperar } from 'node:timers/promises'
import { medirVelocidad } from '../servidor/base/comportamiento/velocidad.ts'

/**
 * Compara el servidor propio con el emulador de Google: las mismas pruebas de comportamiento y de derechos
 * contra los dos, y después lo que tarda cada uno.
 */
const emulador = await arrancarEmulador()
try {
  const fallos = (await probar({ EMULADOR: emulador.direccion })) + (await probar({}))
  const deGoogle = await medirVelocidad(emulador.direccion)
  const nuestra = await medirVelocidad()
  const enTexto = ({ p50, p95 }: { p50: number; p95: number }) => `${p50.toFixed(1)} / ${p95.toFixed(1)}`
  console.log('\nMilisegundos, p50 / p95')
  console.table(
    Object.fromEntries(
      Object.entries(nuestra).map(([que, medida]) => [
        que,
        {
          Pradelo: enTexto(medida),
          Emulador: enTexto(deGoogle[que]),
          'veces más rápido': (deGoogle[que].p50 / medida.p50).toFixed(1),
        },
      ]),
    ),
  )
  process.exitCode = fallos ? 1 : 0
} finally {
  emulador.parar()
}
process.exit()

async function probar(entorno: Record<string, string>): Promise<number> {
  console.log(`\n${entorno.EMULADOR ? 'El emulador de Google' : 'Pradelo'}`)
  const orden = ['node_modules/vitest/vitest.mjs', 'run', 'comportamiento', 'reglas/pruebas']
  const proceso = spawn(process.execPath, orden, { stdio: 'inherit', env: { ...process.env, ...entorno } })
  const [codigo] = await once(proceso, 'exit')
  return codigo
}

async function arrancarEmulador() {
  const direccion = `127.0.0.1:${await puertoLibre()}`
  const orden = ['emulators', 'firestore', 'start', `--host-port=${direccion}`, '--quiet']
  // `gcloud` lanza otros procesos: en un grupo propio se paran todos juntos.
  const proceso = spawn('gcloud', orden, { stdio: 'ignore', detached: true })
  const parar = () => void (proceso.pid && proceso.exitCode === null && process.kill(-proceso.pid))
  let caido = false
  proceso
    .on('error', () => {
      caido = true
    })
    .on('exit', () => {
      caido = true
    })
  for (const senal of ['SIGINT', 'SIGTERM'] as const)
    process.once(senal, () => {
      parar()
      process.exit(1)
    })

  while (!(await fetch(`http://${direccion}`).catch(() => undefined))?.ok) {
    if (caido) {
      console.error(
        'No arranca el emulador de Google: necesita Java y `gcloud components install cloud-firestore-emulator`.',
      )
      process.exit(1)
    }
    await esperar(200)
  }
  return { direccion, parar }
}

async function puertoLibre(): Promise<number> {
  const prueba = createServer().listen(0, '127.0.0.1')
  await once(prueba, 'listening')
  const { port } = prueba.address() as { port: number }
  prueba.close()
  return port
}
