import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Browser, Page } from 'playwright-core'
import { afterEach, beforeEach } from 'vitest'
import { encender, type Servidor } from '../servidor/encender.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { DIAS_DEL_PLAN, diaDelPlan, PLAN } from '../src/devocional/plan.ts'
import { siFalla, yaInvitada } from './apoyo.ts'
import { yaDentro } from './dentro.ts'
import { abrirNavegador, TELEFONO_QUIETO } from './navegador.ts'
import { vozDeMentira } from './vozDeMentira.ts'

export const SALA = 'salas/devocional-madrugada'
const ORDEN = 'comunidad/voz/lectura/orden'

export const boton = (pagina: Page, name: string | RegExp) =>
  pagina.getByRole('button', { name, exact: true })

/** La sala de la madrugada, donde hoy se leen cinco trozos. Cada prueba, y cada intento, estrena servidor y navegador. */
export function ponerSala() {
  const sala = {} as { pradelo: Servidor; navegador: Browser; carpeta: string }
  const pagina = abrirEstaticos('dist')
  type Peticion = Parameters<typeof pagina.atender>
  async function abrir(puerto?: number) {
    // Los vídeos que se graban aquí están donde los de la aplicación.
    const videos = abrirEstaticos(join(sala.carpeta, 'videos'))
    const atender = (...peticion: Peticion) => videos.atender(...peticion) || pagina.atender(...peticion)
    sala.pradelo = await encender({ carpeta: sala.carpeta, pagina: { ...pagina, atender }, puerto })
  }

  beforeEach(async () => {
    sala.carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
    await abrir()
    // A quién le toca comentar cambia con el día, y ve otra cosa cuando le dan la palabra: aquí, siempre a Marta.
    const orden = sala.pradelo.base.leer(ORDEN)!
    const lista = (orden.lista as { nombre: string }[]).map(uno =>
      uno.nombre.startsWith('Marta') ? uno : { ...uno, sinComentario: true },
    )
    sala.pradelo.base.escribir({ [ORDEN]: { ...orden, lista } })
    sala.navegador = await abrirNavegador({ args: [vozDeMentira()] })
    const trozos = [1, 2, 3, 4, 5].map(n => ({
      tipo: 'reflexion',
      ref: `Punto ${n}`,
      texto: `El punto ${n}. `.repeat(50),
    }))
    for (const dia of DIAS_DE_HOY) {
      const devocional = { dia, fecha: '', tema: 'Prueba', capitulos: [], trozos, subido: 1 }
      sala.pradelo.base.escribir({ [`devocionales/${PLAN}/dias/${dia}`]: devocional })
    }
  })
  afterEach(async ({ task }) => {
    await siFalla(task, sala.navegador)
    await sala.navegador?.close()
    await sala.pradelo?.apagar()
    rmSync(sala.carpeta, { recursive: true })
  })

  return Object.assign(sala, {
    async reiniciar() {
      const puerto = Number(new URL(sala.pradelo.origen).port)
      await sala.pradelo.apagar()
      await abrir(puerto)
    },
    llega: (nombre: string, antes?: string) => llega(sala, nombre, antes),
    /** Marta abre la reunión, y entran los otros dos. */
    async seReunen() {
      const marta = await llega(sala, 'Marta Rivas')
      await boton(marta, 'Abrir la reunión y entrar').click()
      const [samuel, rosa] = await Promise.all([llega(sala, 'Samuel Rojas'), llega(sala, 'Rosa Méndez')])
      for (const pagina of [samuel, rosa]) {
        // Hasta que entra quien la abrió, no se puede entrar.
        await boton(pagina, /^Ver quién está en la sala: [1-9]/).waitFor()
        await boton(pagina, 'Unirme a la llamada').click()
      }
      await boton(marta, /^Ver quién está en la sala: 3\./).waitFor()
      return { marta, samuel, rosa }
    },
  })
}

/** El de hoy y el de mañana, por si llega la medianoche. */
export const DIAS_DE_HOY = [diaDelPlan(), (diaDelPlan() % DIAS_DEL_PLAN) + 1]

/** Con su propio teléfono y su cuenta, en la sala de la madrugada. */
async function llega(
  { navegador, pradelo }: { navegador: Browser; pradelo: Servidor },
  nombre: string,
  antes = '',
): Promise<Page> {
  const storageState = await yaDentro(pradelo.origen, nombre)
  // Con el depurador que Playwright pone a los servicios, recargar en plena llamada puede colgar a Chromium.
  const telefono = await navegador.newContext({ ...TELEFONO_QUIETO, storageState, serviceWorkers: 'block' })
  await telefono.addInitScript(yaInvitada)
  await telefono.addInitScript(antes)
  const pagina = await telefono.newPage()
  await pagina.goto(`${pradelo.origen}/sala/devocional-madrugada`)
  return pagina
}

/** Su luz encendida: se la oye de verdad, no basta con que tenga el micrófono abierto. */
export const seOye = (pagina: Page, nombre: string) =>
  pagina
    .locator('li', { has: pagina.locator('.cara.habla') })
    .filter({ hasText: nombre })
    .waitFor()
