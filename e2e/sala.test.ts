import { mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Browser, Locator, Page } from 'playwright-core'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { encender, type Servidor } from '../servidor/encender.ts'
import { abrirEstaticos } from '../servidor/estaticos.ts'
import { DIAS_DEL_PLAN, diaDelPlan, PLAN } from '../src/devocional/plan.ts'
import { ponerTelefono } from '../src/rutina/pruebas/telefono.ts'
import { ponerGrabadora } from '../src/salas/pruebas/grabadora.ts'
import { yaInvitada } from './apoyo.ts'
import { grabarVideo } from './grabarVideo.ts'
import { abrirNavegador, TELEFONO } from './navegador.ts'
import { vozDeMentira } from './vozDeMentira.ts'

const carpeta = mkdtempSync(join(tmpdir(), 'pradelo-'))
const pagina = abrirEstaticos('dist')
/** Los vídeos que se graban aquí están donde los de la aplicación. */
const videos = abrirEstaticos(join(carpeta, 'videos'))
const opciones = {
  carpeta,
  pagina: {
    ...pagina,
    atender: (...peticion: Peticion) => videos.atender(...peticion) || pagina.atender(...peticion),
  },
}
type Peticion = Parameters<typeof pagina.atender>
let pradelo: Servidor
let navegador: Browser

beforeAll(async () => {
  pradelo = await encender(opciones)
  navegador = await abrirNavegador({ args: [vozDeMentira()] })
})
afterAll(async () => {
  await navegador?.close()
  await pradelo?.apagar()
  rmSync(carpeta, { recursive: true })
})

const SALA = 'salas/devocional-madrugada'
const boton = (pagina: Page, name: string | RegExp) => pagina.getByRole('button', { name, exact: true })

async function reiniciar() {
  const puerto = Number(new URL(pradelo.origen).port)
  await pradelo.apagar()
  pradelo = await encender({ ...opciones, puerto })
}

/** Con su propio teléfono y su cuenta, en la sala de la madrugada. */
async function llega(nombre: string, antes = ''): Promise<Page> {
  // Con el depurador que Playwright pone a los servicios, recargar en plena llamada puede colgar a Chromium.
  const telefono = await navegador.newContext({ ...TELEFONO, serviceWorkers: 'block' })
  await telefono.addInitScript(yaInvitada)
  await telefono.addInitScript(antes)
  const pagina = await telefono.newPage()
  // El enlace que manda un hermano: tras entrar en su cuenta, ya está en la sala.
  await pagina.goto(`${pradelo.origen}/sala/devocional-madrugada`)
  await pagina.getByRole('checkbox', { name: 'Confirmo que tengo 18 años o más' }).check()
  await boton(pagina, 'Entrar con Google').click()
  await boton(pagina, new RegExp(`^${nombre}`)).click()
  return pagina
}

/** Su luz encendida: se la oye de verdad, no basta con que tenga el micrófono abierto. */
const seOye = (pagina: Page, nombre: string) =>
  pagina
    .locator('li', { has: pagina.locator('.cara.habla') })
    .filter({ hasText: nombre })
    .waitFor()

/** Quien lee abre su micrófono y, al acabar, pasa el turno. */
async function lee(pagina: Page) {
  await boton(pagina, 'Abrir mi micro').click()
  await boton(pagina, 'Terminé ✓').click()
}

/** Marta contesta por el orden en que la pidieron, y calla a Samuel, que se entera de quién fue. */
async function pidenLaPalabra(marta: Page, rosa: Page, samuel: Page) {
  await boton(rosa, 'Pedir palabra').click()
  await boton(marta, 'Darle la palabra a Rosa').waitFor()
  await boton(samuel, 'Pedir palabra').click()
  await marta.getByText('Rosa pide la palabra · y 1 más').first().waitFor()
  await boton(marta, 'Darle la palabra a Rosa').click()
  await boton(marta, 'Bajarle la mano a Samuel').click()
  await boton(samuel, 'Pedir palabra').waitFor()

  await boton(marta, /^Ver quién está/).click()
  await boton(marta, 'Silenciar a Samuel Rojas').click()
  await boton(marta, '¿Silenciar a Samuel Rojas? Toca otra vez').click()
  await samuel.getByText('Quien dirige cerró tu micrófono.').first().waitFor()
  await boton(samuel, /^Abrir micro/).waitFor()
  await marta.keyboard.press('Escape')
}

/** Marta enseña un pasaje a todos, y pasa la página; Rosa responde con un toque. */
async function compartenUnPasaje(marta: Page, rosa: Page, samuel: Page) {
  await boton(marta, 'Más en la sala').click()
  await boton(marta, 'Proyectar un versículo a todos').click()
  await marta.getByLabel('Cita o palabras').fill('Jn 3:16-18')
  await boton(marta, 'Proyectar Juan 3:16-18').click()
  await boton(marta, 'Siguiente ›').click()
  for (const pagina of [rosa, samuel])
    await pagina.getByText('Porque todo aquel que hace lo malo').first().waitFor()

  await boton(rosa, 'Más en la sala').click()
  await boton(rosa, 'Reaccionar').click()
  await boton(rosa, 'Reaccionar con «Amén»').click()
  await samuel.locator('.reaccion', { hasText: 'Amén' }).waitFor()
  await boton(marta, 'Quitar').click()
}

/** Samuel y Rosa van solos a su grupo, allí se oyen, y Marta los reúne. */
async function vanAUnGrupo(marta: Page, rosa: Page, samuel: Page) {
  // Repartir se puede desde cuatro personas; con dos basta para ir y volver.
  const desde = Date.now()
  const miembros = ['ejemplo-rosa', 'ejemplo-samuel']
  const grupo = { letra: 'A', canal: 'devocional-madrugada~a123456', miembros }
  const hasta = desde + 3_600_000
  pradelo.base.escribir({
    [`salas/${grupo.canal}`]: {
      ...{ nombre: 'Grupo A', anfitrion: 'ejemplo-marta', abierta: true, desde, tipo: 'subgrupo' },
      ...{ micLibre: true, padre: 'devocional-madrugada', miembros, hasta },
    },
    'salas/devocional-madrugada': {
      ...pradelo.base.leer('salas/devocional-madrugada'),
      subgrupos: { desde, hasta, grupos: [grupo], nombres: {} },
    },
  })
  await boton(rosa, 'Volver a la sala principal').waitFor()
  await boton(samuel, 'Volver a la sala principal').waitFor()
  await boton(samuel, /^Abrir micro/).click()
  await seOye(rosa, 'Samuel')
  await boton(marta, 'Reunir a todos en la sala principal').click()
  await boton(marta, 'Ver quién está en la sala: 3').waitFor()
}

/** Marta lleva el taller: cada paso suyo lo dan los demás teléfonos, también el de quien lo había minimizado. */
async function hacenElTaller(marta: Page, rosa: Page, samuel: Page) {
  await boton(marta, 'Más en la sala').click()
  await boton(marta, 'Taller Conversaciones').click()
  await boton(marta, '▶ Empezar el taller').click()
  await boton(rosa, 'Minimizar').click()
  await boton(marta, 'Siguiente ›').click()
  await boton(marta, /Empezar el reloj · 2 min$/).click()
  for (const pagina of [rosa, samuel]) {
    await pagina.getByText('ACTIVIDAD 1 DE 6').waitFor()
    await pagina.getByText('Practica tu testimonio (2 minutos)').first().waitFor()
  }
  await boton(marta, 'Terminar el taller').click()
  await rosa.getByText('ACTIVIDAD 1 DE 6').waitFor({ state: 'detached' })
  await boton(marta, 'Cerrar').click()
}

/** Marta, que lleva la aplicación, ve la sala en tres páginas y vuelve: se la sigue oyendo, y lo que escribía sigue ahí. */
async function pasaPorLaDeAntes(marta: Page, samuel: Page) {
  await boton(marta, 'Abrir micro').click()
  await boton(marta, 'Más en la sala').click()
  await marta.getByRole('dialog', { name: 'En la sala' }).getByRole('button', { name: 'Chat' }).click()
  const mensaje = marta.getByPlaceholder('Escribe un mensaje')
  await mensaje.fill('Buenos días')
  await marta.keyboard.press('Escape')
  await boton(marta, 'Más en la sala').click()
  await boton(marta, 'Volver a la de antes').click()
  await expect.poll(() => mensaje.inputValue()).toBe('Buenos días')
  await boton(marta, 'Ver lectura').click()
  await marta.getByText('1. Punto 1').first().waitFor()
  await boton(marta, 'Minimizar lectura').click()
  await seOye(samuel, 'Marta')

  await boton(marta, '🎛️ Control').click()
  await boton(marta, '✦ Usar Pradela').click()
  await boton(marta, /^Micro abierto/).click()
}

/** Marta pone un vídeo en marcha y lo adelanta, y los demás lo ven a la par, callados. */
async function venUnVideo(marta: Page, rosa: Page, samuel: Page) {
  mkdirSync(join(carpeta, 'videos/video'), { recursive: true })
  writeFileSync(join(carpeta, 'videos/video/prueba.mp4'), await grabarVideo(marta))
  const video = { id: 't-prueba', mp4: '/video/prueba.mp4', estado: 'pausa', pos: 0, en: Date.now() }
  pradelo.base.escribir({ [SALA]: { ...pradelo.base.leer(SALA), video } })

  const peliculas = [marta, rosa, samuel].map(pagina => pagina.locator('.pelicula video'))
  /** El segundo en que empezó cada uno, si no hubiera saltado. */
  const desde = () =>
    Promise.all(
      peliculas.map(una => una.evaluate((video: HTMLVideoElement) => Date.now() / 1000 - video.currentTime)),
    )
  const aLaPar = async () => {
    const [suyo, ...otros] = await desde()
    return Math.max(...otros.map(otro => Math.abs(otro - suyo)))
  }
  await peliculas[0].evaluate((video: HTMLVideoElement) => video.play())
  for (const pagina of [rosa, samuel]) await boton(pagina, 'Cerrado').waitFor()
  await expect.poll(aLaPar).toBeLessThan(0.5)
  await peliculas[0].evaluate((video: HTMLVideoElement) => {
    video.currentTime = 20
  })
  await expect
    .poll(() => peliculas[1].evaluate((video: HTMLVideoElement) => video.currentTime))
    .toBeGreaterThan(20)
  await expect.poll(aLaPar).toBeLessThan(0.5)
  await boton(marta, 'Quitar el video').click()
  for (const pagina of [rosa, samuel]) await boton(pagina, /^Abrir micro/).waitFor()
}

/** Corre en la página: en este teléfono falla, una vez, lo que pinta el paso del turno. */
function romperLaLectura() {
  const { animate } = Element.prototype
  Element.prototype.animate = function (...movimiento) {
    if (!this.closest('.turnos')) return animate.apply(this, movimiento)
    Element.prototype.animate = animate
    throw new Error('roto')
  }
}

/** Lo que se lee no se mueve de su sitio al cambiar la letra. */
async function seSigueViendo(lectura: Locator, letra: Locator) {
  const alto = async () => (await lectura.boundingBox())!.y
  const antes = await alto()
  await letra.click()
  // El texto se recoloca con el fotograma siguiente.
  await expect.poll(async () => Math.abs((await alto()) - antes)).toBeLessThan(10)
}

/** Con otro nombre, y desde Juntos: quien la abre ya está dentro, y los demás la encuentran allí. */
async function abreOtra(marta: Page, samuel: Page) {
  await boton(marta, 'Volver').click()
  await boton(marta, 'Abrir un devocional').click()
  await marta.getByPlaceholder('Devocional de la mañana').fill('Vigilia de jóvenes')
  await marta.keyboard.press('Enter')
  await boton(samuel, 'Volver').click()
  await boton(samuel, /^Vigilia de jóvenes/).click()
  await boton(samuel, 'Ver quién está en la sala: 1').waitFor()
}

test('se abre la reunión, se oyen, leen por turnos pase lo que pase, y termina para todos', async () => {
  const trozos = [1, 2, 3, 4, 5].map(n => ({
    tipo: 'reflexion',
    ref: `Punto ${n}`,
    texto: `El punto ${n}. `.repeat(50),
  }))
  // El de hoy y el de mañana, por si llega la medianoche.
  const dias = [diaDelPlan(), (diaDelPlan() % DIAS_DEL_PLAN) + 1]
  for (const dia of dias) {
    const devocional = { dia, fecha: '', tema: 'Prueba', capitulos: [], trozos, subido: 1 }
    pradelo.base.escribir({ [`devocionales/${PLAN}/dias/${dia}`]: devocional })
  }

  const marta = await llega('Marta Rivas')
  await boton(marta, 'Abrir la reunión y entrar').click()
  const [samuel, rosa] = await Promise.all([llega('Samuel Rojas'), llega('Rosa Méndez')])
  for (const pagina of [samuel, rosa]) {
    // Hasta que entra quien la abrió, no se puede entrar.
    await boton(pagina, /^Ver quién está en la sala: [1-9]/).waitFor()
    await boton(pagina, 'Unirme a la llamada').click()
  }
  await boton(marta, 'Ver quién está en la sala: 3').waitFor()

  await boton(samuel, /^Abrir micro/).click()
  await seOye(marta, 'Samuel')
  await seOye(rosa, 'Samuel')

  await pidenLaPalabra(marta, rosa, samuel)
  await compartenUnPasaje(marta, rosa, samuel)
  await vanAUnGrupo(marta, rosa, samuel)
  await hacenElTaller(marta, rosa, samuel)
  await pasaPorLaDeAntes(marta, samuel)
  await venUnVideo(marta, rosa, samuel)

  await boton(marta, new RegExp(`^Empezar la lectura del día (${dias.join('|')})$`)).click()
  await rosa.evaluate(romperLaLectura)
  await lee(marta)
  // A quien se le rompe un panel sigue en la llamada, y lee como los demás.
  await rosa.getByText('Esta parte no se pudo mostrar. La sala sigue.').first().waitFor()
  await boton(samuel, 'Abrir mi micro').click()
  await rosa.locator('.panel-perdido').getByRole('button', { name: 'Reintentar' }).click()
  for (const pagina of [marta, rosa]) await seOye(pagina, 'Samuel')
  await seSigueViendo(samuel.getByText('2. Punto 2 · ahora'), boton(samuel, 'Letra más grande'))
  await boton(samuel, 'Terminé ✓').click()

  // A quien le toca se le apaga el teléfono: el turno pasa solo.
  await boton(rosa, 'Abrir mi micro').waitFor()
  await rosa.context().close()
  await lee(marta)

  // El servidor se reinicia a media lectura, y nadie tiene que tocar nada para seguir.
  await samuel.getByText('4. Punto 4 · ahora').first().waitFor()
  await reiniciar()
  await boton(samuel, 'Abrir mi micro').click()
  await seOye(marta, 'Samuel')
  await boton(samuel, 'Terminé ✓').click()
  await lee(marta)
  for (const pagina of [marta, samuel]) await pagina.getByText('Terminó la lectura').first().waitFor()

  await boton(marta, 'Salir').click()
  await boton(marta, 'Finalizar para todos').click()
  await boton(marta, '¿Finalizar para todos? Toca otra vez').click()
  await samuel.getByText('La reunión terminó').first().waitFor()
  expect(pradelo.base.leer(SALA)).toMatchObject({ abierta: false })
  // La lista se vacía después de cerrar.
  await expect.poll(() => pradelo.base.listar(`${SALA}/dentro`)).toEqual([])
  await abreOtra(marta, samuel)
})

/** Un teléfono que sabe grabar, como el de la aplicación; lo que graba es siempre lo mismo. */
function queGraba() {
  const sonido = readFileSync('src/grabaciones/pruebas/tono.aac').toString('base64')
  // La aplicación del teléfono trae dentro cuándo se reúnen.
  const comunidad = readFileSync('publico/comunidad.json', 'utf8')
  return `localStorage.setItem('brisel.comunidad', ${JSON.stringify(comunidad)});
    (${ponerTelefono})(); (${ponerGrabadora})(${JSON.stringify({ base64: sonido, segundos: 3 })})`
}

test('mientras se graba lo leen todos; quien no vino la oye después, y no la deja al salir de su cuenta', async () => {
  const marta = await llega('Marta Rivas', queGraba())
  await boton(marta, 'Abrir la reunión y entrar').click()
  const samuel = await llega('Samuel Rojas')
  await boton(marta, 'Grabar').click()
  const seGraba = samuel.getByText('Se está grabando para los que no pudieron venir')
  await seGraba.waitFor()
  // Al salir quien graba se acaba, y la sala deja de decirlo.
  await boton(marta, 'Salir').click()
  await boton(marta, /^Salir yo/).click()
  await seGraba.waitFor({ state: 'detached' })

  await boton(marta, /^Juntos/).click()
  await boton(marta, /^Moderar/).click()
  await boton(marta, /^grabaciones del devocional/i).click()
  await boton(marta, 'Subir para que los hermanos la escuchen').click()
  await marta.getByText('✓ Subida').waitFor()

  await boton(samuel, 'Volver').click()
  await boton(samuel, /^Juntos/).click()
  await boton(samuel, /^escuchar lo que te perdiste/i).click()
  await boton(samuel, /^Escuchar Devocionales 5/).click()
  const suena = () => samuel.locator('audio').evaluate((audio: HTMLAudioElement) => audio.currentTime)
  await expect.poll(suena).toBeGreaterThan(0)
  await samuel.getByText('en tu teléfono', { exact: false }).first().waitFor()

  const seQueda = () => samuel.evaluate(() => caches.has('pradelo-grabaciones'))
  expect(await seQueda()).toBe(true)
  await boton(samuel, 'Más').click()
  await boton(samuel, /^Mi cuenta/).click()
  await boton(samuel, /^cerrar/i).click()
  await boton(samuel, 'Salir de la cuenta').click()
  await boton(samuel, 'Entrar con Google').waitFor()
  await expect.poll(seQueda).toBe(false)
})
