import { type ChildProcess, spawn } from 'node:child_process'
import { globSync } from 'node:fs'
import { createServer } from 'node:net'
import { expect } from 'vitest'

/** El motor de Safari, tal como lo trae Debian: se le habla con WebDriver, que es HTTP. */

const [MINI] = globSync('/usr/lib/*/webkit2gtk-4.*/MiniBrowser')
const ANCHO = 412
const ALTO = 915
/** Cómo llama WebDriver a un elemento. */
const ELEMENTO = 'element-6066-11e4-a52e-4f735466cecf'

export type Safari = Awaited<ReturnType<typeof abrirSafari>>

/** Un Safari con la forma de un teléfono, sin nada guardado y con un micrófono de mentira. */
export async function abrirSafari() {
  const puerto = await puertoLibre()
  const pantalla = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1200x1200x24'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  })
  const DISPLAY = `:${await primeraLinea(pantalla)}`
  const conductor = spawn('WebKitWebDriver', [`--port=${puerto}`], {
    // Para root, y dentro de un contenedor, no hay cárcel posible.
    env: { ...process.env, DISPLAY, WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1' },
    stdio: 'ignore',
  })

  async function pedir<T>(metodo: string, ruta: string, cuerpo?: object): Promise<T> {
    const respuesta = await fetch(`http://127.0.0.1:${puerto}${ruta}`, {
      method: metodo,
      body: cuerpo && JSON.stringify(cuerpo),
    })
    const { value } = (await respuesta.json()) as { value: T & { error?: string; message?: string } }
    if (!respuesta.ok) throw new Error(`${value.error}: ${value.message}`)
    return value
  }

  await expect
    .poll(() =>
      pedir('GET', '/status').then(
        () => true,
        () => false,
      ),
    )
    .toBe(true)
  const args = ['--automation', '--enable-media-stream=true', '--enable-mock-capture-devices=true']
  const { sessionId } = await pedir<{ sessionId: string }>('POST', '/session', {
    capabilities: { alwaysMatch: { 'webkitgtk:browserOptions': { binary: MINI, args } } },
  })
  const sesion = `/session/${sessionId}`
  await pedir('POST', `${sesion}/window/rect`, { width: ANCHO, height: ALTO })

  /** Corre en la página. */
  const evaluar = <Pide extends unknown[], Da>(funcion: (...pide: Pide) => Da, ...args: Pide) =>
    pedir<Awaited<Da>>('POST', `${sesion}/execute/sync`, {
      script: `return (${funcion}).apply(null, arguments)`,
      args,
    })

  /** Espera a que se vea algo así y hace eso con ello; si entretanto la página lo cambió por otro, con el otro. */
  function con(selector: string, nombre: RegExp, hacer: (ruta: string) => Promise<unknown> = async () => {}) {
    let antes = ''
    async function probar() {
      const hallado = await evaluar(buscar, selector, nombre.source)
      if (!hallado) return 'no se ve'
      // Lo que aún se mueve ya no estará donde se toque.
      const quieto = hallado.sitio === antes
      antes = hallado.sitio
      if (!quieto) return 'se mueve'
      const { [ELEMENTO]: id } = hallado.elemento as unknown as Record<string, string>
      return hacer(`${sesion}/element/${id}`).then(
        () => 'bien',
        (fallo: Error) => fallo.message,
      )
    }
    return expect.poll(probar, { message: `${nombre}` }).toBe('bien')
  }

  return {
    ir: (url: string) => pedir('POST', `${sesion}/url`, { url }),
    evaluar,
    ver: (texto: RegExp) => con('*', texto),
    tocar: (nombre: RegExp, selector = 'button, label, [role=button]') =>
      con(selector, nombre, ruta => pedir('POST', `${ruta}/click`, {})),
    escribir: (nombre: RegExp, text: string) =>
      con('input, textarea', nombre, ruta => pedir('POST', `${ruta}/value`, { text })),
    foto: async () => Buffer.from(await pedir<string>('GET', `${sesion}/screenshot`), 'base64'),
    async cerrar() {
      await pedir('DELETE', sesion).catch(() => {})
      conductor.kill()
      pantalla.kill()
    },
  }
}

/** Corre en la página: el último que se ve con ese nombre, que es el de más adentro y el de la capa de delante. */
function buscar(selector: string, nombre: string) {
  function textoDe(nodo: Node): string {
    if (nodo instanceof Element && nodo.matches('[aria-hidden=true], script, style')) return ''
    return nodo instanceof Text ? nodo.data : [...nodo.childNodes].map(textoDe).join('')
  }
  function nombreDe(elemento: Element): string {
    const { labels, placeholder } = elemento as HTMLInputElement
    const suyo = elemento.getAttribute('aria-label') ?? (labels?.[0] && textoDe(labels[0])) ?? placeholder
    return (suyo || textoDe(elemento)).replace(/\s+/g, ' ').trim()
  }
  const vistos = [...document.querySelectorAll(selector)].filter(
    elemento =>
      elemento.getClientRects().length > 0 &&
      !elemento.closest('[inert]') &&
      !elemento.matches(':disabled, [aria-disabled=true]') &&
      new RegExp(nombre, 'i').test(nombreDe(elemento)),
  )
  const elemento = vistos.at(-1)
  if (!elemento) return null
  const { x, y, width } = elemento.getBoundingClientRect()
  return { elemento, sitio: `${x} ${y} ${width}` }
}

async function puertoLibre(): Promise<number> {
  const servidor = createServer().listen(0, '127.0.0.1')
  await new Promise(listo => servidor.once('listening', listo))
  const { port } = servidor.address() as { port: number }
  await new Promise(listo => servidor.close(listo))
  return port
}

function primeraLinea(proceso: ChildProcess): Promise<string> {
  return new Promise((cumplir, fallar) => {
    proceso.once('error', fallar)
    proceso.stdio[3]!.once('data', dicho => cumplir(`${dicho}`.trim()))
  })
}
