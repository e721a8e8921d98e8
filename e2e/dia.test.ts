import type { BrowserContext, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { ponerTelefono } from '../src/rutina/pruebas/telefono.ts'
import { encenderPrueba, recargar, yaInvitada } from './apoyo.ts'
import { abrirNavegador, TELEFONO } from './navegador.ts'

let pradelo: Awaited<ReturnType<typeof encenderPrueba>>
let telefono: BrowserContext
beforeAll(async () => {
  pradelo = await encenderPrueba()
  telefono = await (await abrirNavegador()).newContext(TELEFONO)
  await telefono.clock.install({ time: '2026-03-09T07:00' })
  await telefono.addInitScript(yaInvitada)
  await telefono.addInitScript(escucharAltavoz)
})
afterAll(async () => {
  await telefono?.browser()?.close()
  await pradelo?.apagar()
})

/** Corre en la página, antes que ella. Con `seOye()` dice si ahora mismo sale algo por el altavoz. */
function escucharAltavoz() {
  const conectar: (this: AudioNode, destino: AudioNode) => AudioNode = AudioNode.prototype.connect
  const muestras = new Float32Array(2048)
  let oido: AnalyserNode | undefined
  Object.assign(AudioNode.prototype, {
    connect(this: AudioNode, destino: AudioNode) {
      if (destino instanceof AudioDestinationNode && this.context instanceof AudioContext) {
        oido ??= new AnalyserNode(this.context)
        conectar.call(this, oido)
      }
      return conectar.call(this, destino)
    },
  })
  Object.assign(globalThis, {
    seOye() {
      oido?.getFloatTimeDomainData(muestras)
      return muestras.some(muestra => muestra !== 0)
    },
  })
}

/** Pone el reloj a esa hora y espera a que suene; un segundo después ya se puede contestar. */
async function suenaALas(pagina: Page, hora: string, nombre: string) {
  await pagina.clock.pauseAt(`2026-03-09T${hora}`)
  await pagina.getByRole('alertdialog', { name: nombre }).first().waitFor()
  await pagina.clock.runFor(1000)
}

test('una alarma suena a su hora, se pospone, se contesta, y el día queda ganado', async () => {
  let pagina = await telefono.newPage()
  const boton = (nombre: string | RegExp) => pagina.getByRole('button', { name: nombre })
  const contestar = async (respuesta: string) => {
    await boton(respuesta).click()
    await pagina.clock.runFor(100)
  }
  const seOye = () => expect.poll(() => pagina.evaluate('seOye()'))
  await pagina.goto(pradelo.origen)
  await pagina.getByText('lo siguiente · 07:05').first().waitFor()

  await boton('+ Crear una').click()
  await pagina.getByLabel('Qué hay que hacer').fill('Orar')
  await pagina.getByLabel(/^Hora/).fill('08:00')
  await boton('Añadir al día').click()
  await pagina.getByText('¡Tu primera alarma! «Orar» te sonará hoy a las 08:00.').first().waitFor()

  await suenaALas(pagina, '07:05', 'Alarma de prueba')
  await contestar('Empiezo ahora')

  await suenaALas(pagina, '08:00', 'Orar')
  await seOye().toBe(true)
  await contestar('10 minutos más')
  await seOye().toBe(false)

  await recargar(pagina)
  await boton(/Tu día.* 1 de 2/).waitFor()
  await suenaALas(pagina, '08:10', 'Orar')
  await contestar('Empiezo ahora')
  await boton('Hoy suma a tu racha').waitFor()

  // Cada toque queda enseguida en el teléfono.
  await pagina.clock.runFor(100)
  await pagina.close()
  pagina = await telefono.newPage()
  await pagina.goto(pradelo.origen)
  await boton('2 de 2 cumplidos. ✓ Hoy suma a tu racha').waitFor()
})

test('en un teléfono, la primera alarma se le entrega a su despertador', async () => {
  const movil = await telefono.browser()!.newContext(TELEFONO)
  await movil.addInitScript(`(${ponerTelefono})()`)
  const pagina = await movil.newPage()
  // De noche la de prueba calla.
  await pagina.clock.setSystemTime(new Date().setHours(12))
  await pagina.goto(pradelo.origen)
  const entregada = () => pagina.evaluate(`telefono.ultimo('AlarmaExacta.programar')?.alarmas[0].idSuceso`)
  await expect.poll(entregada).toBe('alarma-de-prueba')
  await movil.close()
})
