import { spawn } from 'node:child_process'
import { once } from 'node:events'
import { rmSync } from 'node:fs'
import { createInterface } from 'node:readline'
import { buscarChromium } from '../herramientas/chromium.ts'
import { sitioPropio } from './apoyo.ts'

/**
 * Chromium como lo tiene la gente, con nadie mirando sus servicios. Playwright les pone siempre un depurador, y con él
 * Chromium no acaba de dar paso a un servicio nuevo: la página siguiente se queda esperando, a veces para siempre.
 */
export async function abrirSinDepurador(alNacer: () => void) {
  const perfil = sitioPropio('perfil-suelto')
  rmSync(perfil, { recursive: true, force: true })
  const chromium = spawn(
    buscarChromium()!,
    [
      '--headless=new',
      '--no-sandbox',
      '--no-first-run',
      '--disable-background-networking',
      '--remote-debugging-port=0',
      `--user-data-dir=${perfil}`,
      'about:blank',
    ],
    { stdio: ['ignore', 'ignore', 'pipe'] },
  )
  const puerto = await new Promise(listo => {
    createInterface(chromium.stderr).on('line', renglon => {
      const [, puerto] = /DevTools listening on ws:\/\/[^:]+:(\d+)/.exec(renglon) ?? []
      if (puerto) listo(puerto)
    })
  })
  const pestanas: { type: string; webSocketDebuggerUrl: string }[] = await (
    await fetch(`http://127.0.0.1:${puerto}/json/list`)
  ).json()
  const enchufe = new WebSocket(pestanas.find(({ type }) => type === 'page')!.webSocketDebuggerUrl)
  await once(enchufe, 'open')

  let ultima = 0
  const oyen = new Set<(aviso: { id?: number; method?: string; result?: unknown }) => void>()
  enchufe.addEventListener('message', ({ data }) => {
    const aviso = JSON.parse(data)
    for (const oir of oyen) oir(aviso)
  })
  const esperar = (esEste: (aviso: { id?: number; method?: string }) => boolean) =>
    new Promise<{ result?: unknown }>(listo => {
      const oir = (aviso: { id?: number; method?: string; result?: unknown }) => {
        if (!esEste(aviso)) return
        oyen.delete(oir)
        listo(aviso)
      }
      oyen.add(oir)
    })
  async function mandar(method: string, params = {}) {
    const id = ++ultima
    enchufe.send(JSON.stringify({ id, method, params }))
    return (await esperar(aviso => aviso.id === id)).result
  }
  async function cargar(method: string, params = {}) {
    const cargada = esperar(aviso => aviso.method === 'Page.loadEventFired')
    await mandar(method, params)
    await cargada
  }
  await mandar('Page.enable')
  await mandar('Page.addScriptToEvaluateOnNewDocument', { source: `(${alNacer})()` })

  return {
    abrir: (url: string) => cargar('Page.navigate', { url }),
    recargar: () => cargar('Page.reload'),
    async evaluar<T>(funcion: () => T | Promise<T>): Promise<T> {
      const expression = `(${funcion})()`
      const { result, exceptionDetails } = (await mandar('Runtime.evaluate', {
        expression,
        awaitPromise: true,
        returnByValue: true,
      })) as { result: { value: T }; exceptionDetails?: { text: string } }
      if (exceptionDetails) throw new Error(exceptionDetails.text)
      return result.value
    },
    async cerrar() {
      const fin = once(chromium, 'exit')
      chromium.kill('SIGKILL')
      await fin
    },
  }
}
