/*
 * Checks the opening video on a fake clock: first the reckoning of its day and hour, then the
 * periodic look of abrirConVideo, with cambiarSala and avisarVideo mocked. Storage is emptied
 * before each test because the chosen video, its hour and the last day done are kept there and
 * change the day that comes out.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { avisarVideo } from '../avisoDeVideo.ts'
import { cambiarSala } from '../cambiarSala.ts'
import { SIN_DERECHOS } from '../enSala/estado.ts'
import { LECTURA } from '../pruebas/lecturaDePrueba.ts'
import { enLaSala, pasan, SALA } from '../pruebas/salaDePrueba.ts'
import type { FichaSala } from '../tipos.ts'
import { abrirConVideo } from './alAmanecer.ts'
import {
  cambiarHoraDeApertura,
  cuandoApertura,
  esHoraDeApertura,
  guardarApertura,
  leerApertura,
} from './apertura.ts'
import { claveDeVideoDeApp } from './poner.ts'

vi.mock('../cambiarSala.ts')
vi.mock('../avisoDeVideo.ts')

const LECCION = { clave: 'escuela:1.2', titulo: 'Orar sin cesar', mp4: '/escuela/escuela-1-2.mp4' }
/**
 * Without an offset the string is read as local time, like the one apertura.ts parses, so the gap
 * between the two does not depend on the time zone of the machine.
 */
const alas = (hora: string) => new Date(`2026-03-09T${hora}`)

beforeEach(() => {
  localStorage.clear()
  vi.useFakeTimers()
})

test.each([
  ['escuela:10.3', 'e-10-3'],
  ['tutorial:hoy', 't-hoy'],
  [`tutorial:${'seccion larga '.repeat(3)}`, 't-seccion-larga-seccion-la'],
])('%s se llama en la sala %s', (clave, id) => expect(claveDeVideoDeApp(clave)).toBe(id))

// The window lasts 30 minutes from 04:55: at 05:20 only 25 have passed and it can still start; at
// 05:26 it is 31, so the day moves to tomorrow.
test.each([
  ['la noche antes', '20:00', 'mañana a las 04:55', false],
  ['antes de su hora', '04:10', 'hoy a las 04:55', false],
  ['con el devocional recién empezado', '05:20', 'hoy a las 04:55', true],
  ['cuando ya no es hora', '05:26', 'mañana a las 04:55', false],
])('elegido %s, se proyecta %s', (_caso, hora, cuando, ya) => {
  const apertura = guardarApertura(LECCION, alas(hora))
  expect(cuandoApertura(apertura, alas(hora))).toBe(cuando)
  expect(esHoraDeApertura(apertura, alas(hora))).toBe(ya)
})

test('el que no se pudo proyectar queda para el día siguiente, y con otra hora se cuenta otra vez', () => {
  guardarApertura(LECCION, alas('04:00'))
  // The 9th was stored, but reading reckons the day again, and by noon the window has long closed.
  expect(leerApertura(alas('12:00'))).toMatchObject({ dia: '2026-03-10', hora: '04:55' })
  // At 05:28 only 27 minutes have passed since 05:01, so today counts again; from 04:55 it would
  // be 33.
  expect(cambiarHoraDeApertura('05:01', alas('05:28'))).toMatchObject({ dia: '2026-03-09', hora: '05:01' })
})

/** El teléfono del dueño, con la sala abierta y sin nada más en ella. En el servidor puede haber ya algo que él aún no sabe. */
function enElTelefonoDelDueno(hora: string, enElServidor: Partial<FichaSala> = {}) {
  vi.setSystemTime(alas(hora))
  const ficha = { ...SALA, desde: Date.now() }
  const update = vi.fn()
  // Applies the change at once to the server's ficha, which may hold a reading or a video that the
  // phone's ficha lacks, and returns its boolean, on which proyectarApertura decides whether to go
  // on.
  vi.mocked(cambiarSala).mockImplementation(async (_canal, cambiar) =>
    cambiar({ ...ficha, ...enElServidor }, { update } as never, 'la sala' as never),
  )
  vi.mocked(avisarVideo).mockResolvedValue({ ok: true, texto: '' })
  enLaSala(abrirConVideo, { ficha, derechos: { ...SIN_DERECHOS, dueno: true } })
  return update
}

test('a su hora empieza solo, una vez al día', async () => {
  guardarApertura(LECCION, alas('04:00'))
  const update = enElTelefonoDelDueno('04:54:50')
  await pasan(5000)
  expect(update).not.toHaveBeenCalled()
  // The looks at 04:54:50 and 04:54:55 come too early; the one at 04:55:00 projects, and the one
  // at 04:55:05 finds no video stored any more.
  await pasan(10_000)
  const video = { id: 'e-1-2', estado: 'play', aviso: true, mp4: LECCION.mp4 }
  expect(update).toHaveBeenCalledExactlyOnceWith('la sala', { video: expect.objectContaining(video) })

  // The 9th is now noted as done, so the same video chosen again goes to the 10th even though its
  // window is still open.
  expect(guardarApertura(LECCION, new Date())).toMatchObject({ dia: '2026-03-10' })
  await pasan(10_000)
  expect(update).toHaveBeenCalledOnce()
})

test.each<[string, Partial<FichaSala>]>([
  ['de quien lee', { lectura: LECTURA }],
  ['de otro vídeo', { video: { id: 'aaaaaaaaaaa', estado: 'pausa', pos: 0, en: 1 } }],
])('no empieza encima %s, aunque este teléfono aún no lo sepa', async (_caso, cambios) => {
  guardarApertura(LECCION, alas('04:00'))
  const update = enElTelefonoDelDueno('04:56', cambios)
  await pasan(6000)
  // The phone sees a free room, so the attempt gets as far as cambiarSala and is turned down
  // inside it, by cabeLaApertura on the server's ficha.
  expect(cambiarSala).toHaveBeenCalled()
  expect(update).not.toHaveBeenCalled()
  // A refused attempt must not use up the video: it is only removed once it has been put on.
  expect(leerApertura(new Date())).toBeDefined()
})
