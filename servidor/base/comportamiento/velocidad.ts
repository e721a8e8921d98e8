import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { ABIERTO, abrirBanco, conectarA } from './banco.ts'
import { firestore } from './sdk.ts'

const { doc, getDoc, onSnapshot, setDoc } = firestore

quitarEsperaMinima()

export interface Medida {
  p50: number
  p95: number
}

/**
 * En un navegador, `setTimeout` con cero no espera; en Node espera un milisegundo, y el SDK lo llama en cada
 * mensaje. Sin esto se mediría sobre todo esa espera.
 */
function quitarEsperaMinima() {
  const { setTimeout, clearTimeout } = globalThis
  const inmediatos = new WeakSet<object>()
  const esperar = (hacer: (...datos: unknown[]) => void, ms?: number, ...datos: unknown[]) => {
    if (ms) return setTimeout(hacer, ms, ...datos)
    const inmediato = setImmediate(hacer, ...datos)
    inmediatos.add(inmediato)
    return inmediato
  }
  const olvidar = (espera?: never) => {
    if (espera && inmediatos.has(espera)) clearImmediate(espera)
    else clearTimeout(espera)
  }
  Object.assign(globalThis, { setTimeout: esperar, clearTimeout: olvidar })
}

/** Milisegundos, ya en caliente, de las dos esperas que más nota la gente. */
export async function medirVelocidad(emulador?: string): Promise<Record<string, Medida>> {
  const banco = emulador ? await abrirBanco(ABIERTO, emulador) : await abrirAparte()
  const ana = await banco.conectar('ana')
  const beto = await banco.conectar('beto')
  const propio = doc(ana, 'medidas/propio')
  const compartido = doc(ana, 'medidas/compartido')

  let avisar = (_n: unknown) => {}
  onSnapshot(doc(beto, compartido.path), foto => avisar(foto.get('n')))

  const medidas = {
    'escribir y leer': await repetir(async n => {
      await setDoc(propio, { n })
      await getDoc(propio)
    }),
    'escribir y que otra persona lo vea': await repetir(async n => {
      const visto = new Promise<void>(cumplir => {
        avisar = ultimo => ultimo === n && cumplir()
      })
      await Promise.all([setDoc(compartido, { n }), visto])
    }),
  }
  await banco.cerrar()
  return medidas
}

/** El servidor propio en su proceso, como el emulador en el suyo: aquí trabajan los dos clientes. */
async function abrirAparte() {
  const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
  const guion = `const { ABIERTO, servir } = await import(${JSON.stringify(new URL('./banco.ts', import.meta.url))})
    console.log((await servir(${JSON.stringify(carpeta)}, ABIERTO)).puerto)`
  const proceso = spawn(process.execPath, ['--input-type=module', '-e', guion], {
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const [puerto] = await once(proceso.stdout, 'data')
  return {
    conectar: (persona: string) => conectarA(`127.0.0.1:${String(puerto).trim()}`, persona),
    async cerrar() {
      proceso.kill()
      await once(proceso, 'exit')
      rmSync(carpeta, { recursive: true })
    },
  }
}

async function repetir(hacer: (n: number) => Promise<void>): Promise<Medida> {
  for (let n = 0; n < 200; n++) await hacer(n)
  const tiempos: number[] = []
  for (let n = 200; n < 600; n++) {
    const antes = performance.now()
    await hacer(n)
    tiempos.push(performance.now() - antes)
  }
  tiempos.sort((a, b) => a - b)
  return { p50: tiempos[200], p95: tiempos[380] }
}
