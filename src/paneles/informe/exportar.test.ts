/*
 * Checks what comes out of the panel on export: the text that reaches a chat, what stays out of
 * it, the name of the file and the message afterwards. Opening links, the clipboard and the click
 * that downloads are replaced by spies, so the tests look at what each one received. The real
 * reports and the real conversion to text do run.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { NOCHE, PRIMER_DIA } from '../pruebas/primerDia.ts'
import type { SeccionInforme } from './bloques.ts'
import { exportar } from './exportar.ts'
import { informeDeVista } from './informeDeVista.ts'

const abrir = vi.fn(async (_enlace: string) => true)
const copiar = vi.fn(async (_texto: string) => {})
const descargado = vi.fn()
// Vitest lifts this call above the imports, so `abrir` is wrapped in a function: it is looked up
// when a link opens, once it already exists.
vi.mock('../../shell/compartir/abrirEnlace.ts', () => ({ abrirEnlace: (enlace: string) => abrir(enlace) }))

beforeEach(() => {
  vi.clearAllMocks()
  vi.stubGlobal('navigator', { clipboard: { writeText: copiar } })
  // Needs `function` and not an arrow, because `this` is the link whose file name is noted down.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    descargado(this.download)
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

const seccion = (id: SeccionInforme['id'], texto: string): SeccionInforme => ({
  id,
  titulo: id,
  emoji: '✨',
  bloques: [{ t: 'nota', texto }],
})
const exportable = (...secciones: SeccionInforme[]) => ({
  informes: () => secciones,
  nombre: 'informe-completo',
  titulo: 'Informe completo',
})

// The long text has 5400 characters, more than the 4000 that fit in a link even before encoding.
// That is why it is copied and the only opening is that of the empty chat.
test.each([
  ['corto, va en el enlace', 'Todo en calma', true, '', 0],
  ['si no se abre, queda copiado', 'Todo en calma', false, 'Copiado: pégalo en WhatsApp', 1],
  [
    'largo, va copiado y el chat se abre sin él',
    'calma '.repeat(900),
    true,
    'Copiado: pégalo en WhatsApp',
    1,
  ],
])('a WhatsApp: %s', async (_caso, texto, seAbre, dice, copias) => {
  abrir.mockResolvedValue(seAbre)
  // An empty text is a success with nothing left to say; a failure would also bring `fallo`.
  expect(await exportar('whatsapp', exportable(seccion('resumen', texto)))).toEqual({ texto: dice })
  expect(copiar).toHaveBeenCalledTimes(copias)
  expect(abrir).toHaveBeenCalledOnce()
  expect(abrir.mock.lastCall![0].length).toBeLessThanOrEqual(4000)
})

test('el informe completo va a un chat sin lo que la gente escribió; el buzón solo, sí', async () => {
  const escrito = { uid: 'ana', nombre: 'Ana', en: NOCHE }
  const reportes = [{ ...escrito, automatico: false, texto: 'Se me cierra' }]
  const preguntas = [{ ...escrito, pregunta: 'Duda', respuesta: 'Respuesta' }]
  const datos = { ...PRIMER_DIA, reporteDia: { ...PRIMER_DIA.reporteDia!, reportes, preguntas } }
  const dia = informeDeVista('dia', datos, { ahora: NOCHE })
  const buzon = seccion('buzon', 'Se me cierra')
  await exportar('whatsapp', exportable(dia, buzon, seccion('preguntas', 'Duda')))
  // The `s` flag lets the dot cross lines, so the negative lookahead covers the whole message. The
  // name at the end proves that the rest of the day did travel.
  expect(decodeURIComponent(abrir.mock.lastCall![0])).toMatch(/^(?!.*(Se me cierra|Duda)).*Rosa Méndez/s)
  // A section on its own is sent whole, even with blocks marked `escrito`.
  for (const sola of [buzon, dia]) {
    await exportar('whatsapp', exportable(sola))
    expect(decodeURIComponent(abrir.mock.lastCall![0])).toContain('Se me cierra')
  }
})

test('el archivo lleva el día de Caracas, y lo que falla se dice', async () => {
  // At 23:30 in Caracas it is already the 26th in UTC, so the name with the 25th proves which zone
  // is used. Only `Date` is faked; real timers keep running.
  vi.useFakeTimers({ now: Date.parse('2026-10-25T23:30:00-04:00'), toFake: ['Date'] })
  const que = exportable(seccion('resumen', 'Calma'))
  expect(await exportar('texto', que)).toEqual({ texto: 'Texto listo' })
  expect(descargado).toHaveBeenCalledWith('pradelo-informe-completo-2026-10-25.txt')
  // Aquí no hay dónde dibujar.
  expect(await exportar('pdf', que)).toEqual({ texto: 'No se pudo crear el PDF', fallo: true })
})
