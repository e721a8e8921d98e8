import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import { ponerTelefono } from '../src/rutina/pruebas/telefono.ts'
import { ponerGrabadora } from '../src/salas/pruebas/grabadora.ts'
import { boton, ponerSala } from './ponerSala.ts'

const sala = ponerSala()

/** Un teléfono que sabe grabar, como el de la aplicación; lo que graba es siempre lo mismo. */
function queGraba() {
  const sonido = readFileSync('src/grabaciones/pruebas/tono.aac').toString('base64')
  // La aplicación del teléfono trae dentro cuándo se reúnen.
  const comunidad = readFileSync('publico/comunidad.json', 'utf8')
  return `localStorage.setItem('brisel.comunidad', ${JSON.stringify(comunidad)});
    (${ponerTelefono})(); (${ponerGrabadora})(${JSON.stringify({ base64: sonido, segundos: 3 })})`
}

test('mientras se graba lo leen todos; quien no vino la oye después, y no la deja al salir de su cuenta', async () => {
  const marta = await sala.llega('Marta Rivas', queGraba())
  await boton(marta, 'Abrir la reunión y entrar').click()
  const samuel = await sala.llega('Samuel Rojas')
  await boton(marta, 'Grabar').click()
  const seGraba = samuel.getByRole('dialog').getByText('Se está grabando para los que no pudieron venir')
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
