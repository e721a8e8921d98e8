/*
 * Drives a lesson, a review session and a single question through the rendered interface, and
 * checks the stored progress at the end. Small builders make the lessons and modules, which are
 * either planted in the module loader or asked for through a stubbed fetch that fails unless a
 * test says otherwise. Before each test the progress goes back to empty, no lesson is left half
 * done and the loaded answers are emptied. The last test needs no screen: it walks the letter size
 * up and down through its stored value.
 */
import { cleanup, render, screen, within } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { vaciarPreguntas } from '../../shell/cargar/pregunta.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { cargarModulo } from '../contenido/cargar.ts'
import type { IndiceEscuela, LeccionEscuela, ModuloEscuela } from '../contenido/formas.ts'
import { usarVista } from '../pantalla/vista.ts'
import { cambiarProgreso, leerProgreso, usarProgreso } from '../progreso/progreso.ts'
import { vacio } from '../progreso/registro.ts'
import { SesionRepaso } from '../repaso/SesionRepaso.tsx'
import { cambiarLetra, leerLetra } from './letra.ts'
import { Minipregunta } from './Minipregunta.tsx'
import { VistaLeccion } from './VistaLeccion.tsx'

const HOY = claveDeFecha(new Date())
/**
 * The good option comes first, so `correcta: 0` points at it in each question built below.
 */
const [BUENA, ...OTRAS] = ['la buena', 'una', 'otra']

/**
 * The id goes into the title and the questions, so a test can tell whose question is on screen:
 * the second of 1.1 is «¿Pregunta 2 de la 1.1?».
 */
const leccion = (id: string): LeccionEscuela => ({
  id,
  titulo: `Título de la ${id}`,
  gancho: 'Una frase.',
  versiculos: [{ cita: 'Juan 11:35', texto: 'Y lloró Jesús.' }],
  lectura: ['Un párrafo.'],
  ideaClave: 'Una idea.',
  paraHoy: { texto: 'Una cosa.' },
  preguntas: [0, 1, 2].map(i => ({
    texto: `¿Pregunta ${i + 1} de la ${id}?`,
    opciones: [BUENA, ...OTRAS],
    correcta: 0,
    explicacion: 'Por esto.',
    cita: 'Juan 11:35',
  })) as LeccionEscuela['preguntas'],
})
const modulo = (...ids: string[]): ModuloEscuela => ({
  titulo: 'Un módulo',
  versiculoClave: { cita: 'Juan 11:35', texto: 'Y lloró Jesús.' },
  lecciones: ids.map(leccion),
})
/**
 * Only module 1 is `listo`, and a seal is sought only in a module that is, so finishing 2.1 can't
 * win one here.
 */
const indice: IndiceEscuela = {
  niveles: [{ n: 1, titulo: 'Raíces' }],
  modulos: [1, 2].map(n => ({
    n,
    nivel: 1,
    titulo: `Módulo ${n}`,
    emoji: '🐑',
    listo: n === 1,
    lecciones: [1, 2].map(i => ({ id: `${n}.${i}`, titulo: `Lección ${n}.${i}`, lista: true, citas: [] })),
  })),
}

/**
 * Reads the progress through its hook, as the real screen does, so a saved answer reaches the view
 * as new props. Without an id it shows the review.
 */
function Pantalla({ id }: { id?: string }) {
  const props = { indice, hoy: HOY, nombre: '', progreso: usarProgreso() }
  return id ? <VistaLeccion {...props} id={id} /> : <SesionRepaso {...props} />
}

/**
 * Waits for the button to appear, because a step may be drawn only after a module has loaded.
 */
const tocar = async (nombre: string | RegExp) => (await screen.findByRole('button', { name: nombre })).click()
/**
 * Searches inside the group named by the question, as the options are the same in all three. The
 * name is matched by its ending, so anything the radio puts before the option's text does not
 * matter.
 */
const elegir = async (pregunta: string, opcion: string) =>
  within(await screen.findByRole('radiogroup', { name: pregunta }))
    .getByRole('radio', { name: new RegExp(`${opcion}$`) })
    .click()

const pedir = vi.fn<typeof fetch>()
beforeEach(() => {
  vi.stubGlobal('fetch', pedir)
  pedir.mockRejectedValue(new Error('sin red'))
  cambiarProgreso(vacio)
  usarVista.setState({ empezada: undefined })
  vaciarPreguntas()
})
afterEach(cleanup)

// Columns: the case, the lesson, those already done today, how many to answer right, the headline
// and the button to go on. In the second row, 1.1 plus 2.1 make two new lessons in one day, so
// nothing more is offered.
test.each([
  ['la primera del día ofrece la siguiente', '1.1', [], 3, '¡Las tres a la primera!', 'Seguir con la 1.2'],
  ['la segunda, volver mañana', '2.1', ['1.1'], 1, '¡Lo lograste!', undefined],
  ['la última del módulo, su sello', '1.2', ['1.1'], 2, '¡Muy bien!', /Ganaste el sello/],
  ['una ya hecha, no cuándo vuelve', '1.1', ['1.1'], 3, '¡Las tres a la primera!', 'Seguir con la 1.2'],
])('al terminar, %s', async (_caso, id, hechas, aciertos, titular, seguir) => {
  const yaHecha = hechas.includes(id)
  cargarModulo.poner(modulo('1.1', '1.2'), '1')
  cargarModulo.poner(modulo('2.1'), '2')
  // Earlier lessons are dated today so that they count towards the day's two.
  cambiarProgreso(p => ({
    ...p,
    hechas: Object.fromEntries(hechas.map(h => [h, { dia: HOY, aciertos: 3 }])),
  }))
  render(<Pantalla id={id} />)
  await tocar('Siguiente')
  await tocar('Siguiente')
  await tocar('Responder 3 minipreguntas')
  for (const i of [0, 1, 2]) {
    // The right answers go first: with `aciertos` at 2, questions 1 and 2 get the good option and
    // question 3 a wrong one.
    await elegir(`¿Pregunta ${i + 1} de la ${id}?`, i < aciertos ? BUENA : OTRAS[0])
    await tocar(i < 2 ? 'Siguiente' : yaHecha ? 'Terminar el repaso' : 'Terminar la lección')
  }
  await screen.findByRole('heading', { name: titular })
  // Only a lesson done for the first time schedules its questions, so a repeated one must not
  // announce when they return.
  expect(screen.queryAllByText(/vuelven en/)).toHaveLength(yaHecha ? 0 : 1)
  const acciones = screen.getAllByRole('button').map(({ textContent }) => textContent)
  // Compares the whole list of buttons, so an unexpected one fails too. With no `seguir`, the way
  // back must be the only button.
  expect(acciones).toEqual([...(seguir ? [expect.stringMatching(seguir)] : []), 'Volver a la Escuela'])
  expect(leerProgreso().hechas[id]).toEqual({ dia: HOY, aciertos })
})

// The planted module lacks 1.2, and so does the one the network returns. The lesson must ask
// again, skipping the browser cache, before it gives up.
test('la lección que no está en su módulo lo dice, aunque el teléfono recordara uno de antes', async () => {
  cargarModulo.poner(modulo('1.1'), '1')
  pedir.mockResolvedValue(Response.json(modulo('1.1')))
  render(<Pantalla id="1.2" />)
  await screen.findByText('No se pudo abrir la lección.')
  expect(pedir).toHaveBeenCalledWith('/escuela/modulo-1.json', { cache: 'no-cache' })
})

test('el repaso pregunta lo que llegó y guarda cada respuesta al momento; si no llegó nada, se puede reintentar', async () => {
  const vence = { caja: 1, vence: HOY } as const
  // Two questions are due from two modules, and at first neither module can be loaded.
  cambiarProgreso(p => ({ ...p, repaso: { '1.1#2': vence, '2.1#0': vence } }))
  const { unmount } = render(<Pantalla />)
  await screen.findByText(/Revisa tu conexión/)

  // Only module 2 arrives, so the retry asks the question from 2.1 and leaves the one from 1.1 for
  // another time.
  cargarModulo.poner(modulo('2.1'), '2')
  await tocar('Intentar de nuevo')
  await elegir('¿Pregunta 1 de la 2.1?', BUENA)
  // The session is left before its end: the answer must already be saved, with its box raised from
  // 1 to 2, while 1.1#2 stays as it was.
  unmount()
  expect(leerProgreso().repaso).toEqual({ '1.1#2': vence, '2.1#0': expect.objectContaining({ caja: 2 }) })
})

// `siFalla` replaces the usual heading after a wrong answer, and must not show after a right one.
test.each([
  ['al fallar', OTRAS[0], undefined, 'Casi. Mira por qué:'],
  ['al creer algo que hace daño', OTRAS[0], 'No. Puedes irte.', 'No. Puedes irte.'],
  ['al acertar', BUENA, 'No. Puedes irte.', '¡Bien! ✨'],
])('%s, el porqué empieza como debe', (_caso, elegida, siFalla, titulo) => {
  const [pregunta] = leccion('1.1').preguntas
  const { opciones, correcta } = pregunta
  const empezada = { opciones, correcta, elegida: opciones.indexOf(elegida) }
  const { container } = render(
    <Minipregunta pregunta={{ ...pregunta, siFalla }} empezada={empezada} alElegir={() => {}} />,
  )
  expect(container.querySelector('[role="status"] .titulo')?.textContent).toBe(titulo)
})

test('la letra crece y mengua a pasos, sin salirse', () => {
  // Each call starts from what the one before stored. Going up, 1.36 + 0.12 gives 1.48, which is
  // held at 1.4; going down, 1.04 - 0.12 gives 0.92, which is held at 1.
  const pasos = (hacia: 1 | -1) => Array.from({ length: 5 }, () => cambiarLetra(leerLetra(), hacia))
  expect(pasos(1)).toEqual([1.12, 1.24, 1.36, 1.4, 1.4])
  expect(pasos(-1)).toEqual([1.28, 1.16, 1.04, 1, 1])
})
