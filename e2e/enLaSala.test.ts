import { mkdirSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { grabarVideo } from './grabarVideo.ts'
import { boton, ponerSala, SALA, seOye } from './ponerSala.ts'

const sala = ponerSala()

/** Marta enseña un pasaje a todos, y pasa la página; Rosa responde con un toque. */
async function compartenUnPasaje(marta: Page, rosa: Page, samuel: Page) {
  await boton(marta, 'Más en la sala').click()
  await boton(marta, 'Proyectar un versículo a todos').click()
  await marta.getByLabel('Cita o palabras').fill('Jn 3:16-18')
  await boton(marta, 'Proyectar Juan 3:16-18').click()
  // Con el teclado: al llegar, lo que dice el pie lo tapa un rato.
  await boton(marta, 'Siguiente ›').press('Enter')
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
  sala.pradelo.base.escribir({
    [`salas/${grupo.canal}`]: {
      ...{ nombre: 'Grupo A', anfitrion: 'ejemplo-marta', abierta: true, desde, tipo: 'subgrupo' },
      ...{ micLibre: true, padre: 'devocional-madrugada', miembros, hasta },
    },
    'salas/devocional-madrugada': {
      ...sala.pradelo.base.leer('salas/devocional-madrugada'),
      subgrupos: { desde, hasta, grupos: [grupo], nombres: {} },
    },
  })
  await boton(rosa, 'Volver a la sala principal').waitFor()
  await boton(samuel, 'Volver a la sala principal').waitFor()
  await boton(samuel, /^Abrir micro/).click()
  await seOye(rosa, 'Samuel')
  await boton(marta, 'Reunir a todos en la sala principal').click()
  await boton(marta, /^Ver quién está en la sala: 3\./).waitFor()
}

/** Marta lleva el taller: cada paso suyo lo dan los demás teléfonos, también el de quien lo había minimizado. */
async function hacenElTaller(marta: Page, rosa: Page, samuel: Page) {
  await boton(marta, 'Más en la sala').click()
  await boton(marta, 'Avanzado').click()
  await boton(marta, 'Taller Conversaciones').click()
  await boton(marta, '▶ Empezar el taller').click()
  await boton(rosa, 'Minimizar').click()
  await boton(marta, 'Siguiente ›').click()
  await boton(marta, /Empezar el reloj · 2 min$/).click()
  for (const pagina of [rosa, samuel]) {
    await pagina.getByText('ACTIVIDAD 1 DE 6').waitFor()
    // En una máquina ocupada puede haberse acabado ya.
    await pagina
      .getByText(/Practica tu testimonio \(2 minutos\)|¡Tiempo!/)
      .first()
      .waitFor()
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
  await boton(marta, 'Avanzado').click()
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
  mkdirSync(join(sala.carpeta, 'videos/video'), { recursive: true })
  writeFileSync(join(sala.carpeta, 'videos/video/prueba.mp4'), await grabarVideo(marta))
  const video = { id: 't-prueba', mp4: '/video/prueba.mp4', estado: 'pausa', pos: 0, en: Date.now() }
  sala.pradelo.base.escribir({ [SALA]: { ...sala.pradelo.base.leer(SALA), video } })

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

test('quien dirige enseña a todos un pasaje, un taller y un vídeo, y los reparte en grupos', async () => {
  const { marta, samuel, rosa } = await sala.seReunen()
  await compartenUnPasaje(marta, rosa, samuel)
  await vanAUnGrupo(marta, rosa, samuel)
  await hacenElTaller(marta, rosa, samuel)
  await pasaPorLaDeAntes(marta, samuel)
  await venUnVideo(marta, rosa, samuel)
})
