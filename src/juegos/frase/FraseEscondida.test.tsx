/*
 * Plays the solo game through its screen, as a person would, by finding buttons and texts by what
 * they say. The phrases are drawn at run time, so the tests learn which ones came up from local
 * storage and look up their text. The last two blocks skip the screen and check the wording of
 * moves and the spoken version of the board directly.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type DetalleVictoria, VICTORIA } from '../nucleo/eventos.ts'
import { contarUltimo } from './contar.ts'
import { FraseEscondida } from './FraseEscondida.tsx'
import { FRASES_ESCONDIDAS } from './frases.ts'
import { nuevaPartida, type PartidaFrase } from './partida.ts'
import { comoSeOye } from './Tablero.tsx'

// Seen phrases and the record live in local storage and would otherwise carry over from one test
// to the next.
beforeEach(() => localStorage.clear())
afterEach(cleanup)

const tocar = (nombre: string | RegExp) => fireEvent.click(screen.getByRole('button', { name: nombre }))
/**
 * The last five identifiers stored are the current game's. Ask again after starting another game,
 * since the list will have grown.
 */
const frases = (): number[] => JSON.parse(localStorage.getItem('pradelo.frase.vistas')!).slice(-5)

/**
 * Leaves the field closed after sending, so it can be called several times in a row while hearts
 * remain.
 */
function decir(texto: string) {
  tocar(/Sé la frase/)
  fireEvent.input(screen.getByPlaceholderText('Escribe la frase entera'), { target: { value: texto } })
  tocar('Enviar')
}

// Each phrase is solved outright with no letters opened, so it is worth 5 plus 2 for each hidden
// letter: ten letters give 25.
test('cinco frases a solas: se cuenta una vez, y el récord queda', () => {
  const victorias = vi.fn()
  const anotar = (evento: Event) => victorias((evento as CustomEvent<DetalleVictoria>).detail.j)
  addEventListener(VICTORIA, anotar)
  render(<FraseEscondida yo={null} onSalir={() => {}} />)
  const puntos = frases().map((frase, i) => {
    screen.getByText(`Frase ${i + 1}/5`)
    const { texto, cita } = FRASES_ESCONDIDAS[frase]
    // Upper case on purpose: the answer must be accepted however it is capitalised.
    decir(texto.toUpperCase())
    screen.getByText(`📖 ${cita} · RVR 1909`)
    tocar(i < 4 ? 'Siguiente frase ›' : 'Ver mis puntos')
    return 5 + 2 * texto.replace(/[ ,]/g, '').length
  })
  removeEventListener(VICTORIA, anotar)
  const total = puntos.reduce((suma, uno) => suma + uno)
  screen.getByText(`¡Las 5 frases! · Tu récord: ${total}`)
  // The exact list of calls proves that the victory is announced once, not once per phrase.
  expect(victorias.mock.calls).toEqual([[{ juego: 'frase', puntos: total, grupo: false }]])
  expect(localStorage.getItem('pradelo.frase.record')).toBe(`${total}`)
  tocar('Otra vez')
  screen.getByRole('img', { name: '5 de 5 corazones' })
})

// One miss and then the right phrase leaves 4 of 5 hearts, reported as a win. In the second visit
// five misses use them all up, reported as a loss with 0.
test('en una estación basta una frase, y sin corazones se vuelve a ella', () => {
  const alTerminar = vi.fn()
  const estacion = () =>
    render(<FraseEscondida yo={null} onSalir={() => {}} rondas={1} onTerminar={alTerminar} />)
  estacion()
  screen.getByText('Frase 1/1')
  decir('Esto no lo dice la Biblia')
  decir(FRASES_ESCONDIDAS[frases()[0]].texto)
  tocar('Continuar ›')
  cleanup()
  estacion()
  // Uses up exactly the five starting hearts; one miss fewer would leave the game going.
  for (let vida = 0; vida < 5; vida++) decir('Esto no lo dice la Biblia')
  screen.getByText(`— ${FRASES_ESCONDIDAS[frases()[0]].cita}`)
  tocar('Volver a la estación')
  expect(alTerminar.mock.calls).toEqual([
    [true, 4],
    [false, 0],
  ])
})

// Opening and closing the field costs no heart, and asking for the clue afterwards still works.
test('quien abre la frase sin querer vuelve a las letras, y no le cuesta nada', () => {
  render(<FraseEscondida yo={null} onSalir={() => {}} />)
  tocar(/Sé la frase/)
  tocar('Volver a las letras')
  screen.getByRole('img', { name: '5 de 5 corazones' })
  tocar(/Pista/)
  screen.getByText(`💡 Está en ${FRASES_ESCONDIDAS[frases()[0]].nombreLibro}`)
  screen.getByText('Pediste la pista: -2')
})

/**
 * The player is left out of the rows because the test adds the same one to each.
 */
type Ultimo = Omit<NonNullable<PartidaFrase['ultimo']>, 'uid'>
// Each row is read twice: with no name the move is told to the person who made it, and with a name
// it is told about them.
test.each<[ultimo: Ultimo, mio: string, deAna: string]>([
  [{ tipo: 'letra', letra: 'A', bien: true, n: 5 }, 'Tú: «A» ✓ 5 letras +5', 'Ana: «A» ✓ 5 letras +5'],
  [{ tipo: 'letra', letra: 'S', bien: true, n: 1 }, 'Tú: «S» ✓ 1 letra +1', 'Ana: «S» ✓ 1 letra +1'],
  [{ tipo: 'letra', letra: 'Z', bien: false, n: 0 }, 'Tú: «Z» ✗ no está', 'Ana: «Z» ✗ no está'],
  [{ tipo: 'resolver', bien: true, n: 13 }, 'Dijiste la frase: +13', 'Ana dijo la frase: +13'],
  [{ tipo: 'resolver', bien: false }, 'No acertaste la frase: -3', 'Ana no acertó la frase: -3'],
  [{ tipo: 'pista', bien: true }, 'Pediste la pista: -2', 'Ana pidió la pista: -2'],
  [{ tipo: 'tiempo', bien: false }, 'Se acabó tu tiempo', 'Se acabó el tiempo de Ana'],
])('%j', (ultimo, mio, deAna) => {
  const partida = {
    ...nuevaPartida({ frases: [0], orden: ['ana'], ahora: 0 }),
    ultimo: { uid: 'ana', ...ultimo },
  }
  expect([contarUltimo(partida), contarUltimo(partida, 'Ana')]).toEqual([mio, deAna])
})

// Whole words are read as words, and runs of gaps are counted. With O and A found, «camino»
// becomes a gap, A, three gaps, O.
test('por el oído se sabe qué falta, y dónde', () => {
  expect(comoSeOye('Yo soy el camino, y la verdad', 'YOSEA')).toBe(
    'Yo, soy, E hueco, hueco A 3 huecos O, y, hueco A, hueco E 2 huecos A hueco',
  )
})
