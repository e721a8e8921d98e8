import type { Browser, Page } from 'playwright-core'
import { yaInvitada } from './apoyo.ts'
import type { Servidor } from './contar.ts'
import { yaDentro } from './dentro.ts'
import { TELEFONO_QUIETO } from './navegador.ts'
import { ponerEnHora } from './reloj.ts'
import { suDocumento, YO } from './unAno.ts'

export const pedir = async (direccion: string, cuerpo: object) =>
  (await fetch(direccion, { method: 'POST', body: JSON.stringify(cuerpo) })).json()

export async function estrenarCuenta(origen: string, nombre: string, correo: string) {
  const { credencial } = await pedir(`${origen}/cuentas`, { nombre, correo })
  return pedir(`${origen}/identitytoolkit.googleapis.com/v1/accounts:signInWithIdp`, {
    postBody: `id_token=${credencial}&providerId=google.com`,
  })
}

/** El teléfono de Samuel, con su año de alarmas. Su reloj se puede mover. */
export async function entraSamuel(navegador: Browser, origen: string, hora = Date.now()): Promise<Page> {
  const storageState = await yaDentro(origen, YO.nombre)
  const suyo = { name: 'brisel.datos', value: JSON.stringify(suDocumento(new Date(hora))) }
  storageState.origins[0].localStorage.push(suyo)
  const telefono = await navegador.newContext({ ...TELEFONO_QUIETO, storageState })
  await ponerEnHora(hora, telefono)
  await telefono.addInitScript(yaInvitada)
  const pagina = await telefono.newPage()
  await pagina.goto(origen)
  return pagina
}

/** Hasta que deja de llegar. Cuanto más tarda la página en contestar, más se la espera. */
export async function callado({ octetos }: Servidor, pagina: Page) {
  for (let antes = -1; antes !== octetos(); ) {
    antes = octetos()
    const inicio = performance.now()
    await pagina.evaluate(() => document.readyState)
    await espera(200 + 20 * (performance.now() - inicio))
  }
}

/** Trae también lo que la aplicación deja para luego. */
export async function dejarQuePase(ms: number, pagina: Page, servidor: Servidor) {
  await callado(servidor, pagina)
  await pagina.clock.runFor(ms)
  await callado(servidor, pagina)
}

export const espera = (ms: number) => new Promise(seguir => setTimeout(seguir, ms))
