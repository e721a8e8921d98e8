import { type ChildProcess, spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'

const enCasa = (archivo: string) => JSON.stringify(new URL(`../servidor/${archivo}`, import.meta.url))

/** Pradelo en su propio proceso: se le puede matar de golpe y encender otra vez donde estaba, con los mismos datos. */
export async function encenderAparte(pagina: string) {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const guion = `
    const { encender } = await import(${enCasa('encender.ts')})
    const { abrirEstaticos } = await import(${enCasa('estaticos.ts')})
    const [pagina, carpeta, puerto] = process.argv.slice(1)
    const { origen } = await encender({ pagina: abrirEstaticos(pagina), carpeta, puerto: Number(puerto) })
    console.log(origen)
    // Si las pruebas mueren, él también.
    process.stdin.on('end', () => process.exit()).resume()`
  let proceso: ChildProcess

  async function encender(puerto = '0') {
    proceso = spawn(process.execPath, ['--input-type=module', '-e', guion, pagina, carpeta, puerto], {
      stdio: ['pipe', 'pipe', 'inherit'],
    })
    const [dicho] = await once(proceso.stdout!, 'data')
    return String(dicho).trim()
  }
  async function matar() {
    const fin = once(proceso, 'exit')
    proceso.kill('SIGKILL')
    await fin
  }

  const origen = await encender()
  return {
    origen,
    matar,
    revivir: () => encender(new URL(origen).port),
    /** Como si se cortara la red de todos. */
    parar: () => proceso.kill('SIGSTOP'),
    seguir: () => proceso.kill('SIGCONT'),
    async apagar() {
      await matar()
      rmSync(carpeta, { recursive: true })
    },
  }
}
