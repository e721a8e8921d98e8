/*
 * Checks what each player reads in a drawing game: the prompt, the guesses, the scores and the
 * final count. The network layer and the canvas are replaced, so guesses come from a shared array
 * and sent ones land in a spy. Games are built by nueva, where ana draws «Arca», and ver renders
 * one as seen by a given player, with an optional second version for what everyone sees. Tests
 * that push guesses have to empty the array again, because nothing else resets it.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { VICTORIA } from '../nucleo/eventos.ts'
import { DibujaYAdivina } from './DibujaYAdivina.tsx'
import { adivinar, type Movimiento, nuevaPartida, type PartidaDibujo } from './partida.ts'
import { type IntentoDibujo, LA_ADIVINO } from './trazos.ts'

/**
 * Vitest lifts vi.mock above the imports, so what its factories use has to be hoisted as well.
 * Tests change this same array in place; a new one would not reach the mock.
 */
const intentos = vi.hoisted(() => [] as (IntentoDibujo & { id: string })[])
const mandarIntento = vi.hoisted(() => vi.fn<(canal: string, intento: IntentoDibujo) => void>())
vi.mock('./loDibujado.ts', () => ({
  usarLoDibujado: () => ({ trazos: [], intentos }),
  mandarIntento,
  borrarDe() {},
  quitarLoPasado() {},
}))
// Keeps only the role and the name, so no canvas or ResizeObserver is needed.
vi.mock('./Pizarra.tsx', () => ({
  Pizarra: ({ nombre }: { nombre: string }) => <i role="img" aria-label={nombre} />,
}))

beforeEach(() => {
  mandarIntento.mockClear()
  localStorage.clear()
})
afterEach(cleanup)

const nueva = (cambio: Partial<PartidaDibujo> = {}): PartidaDibujo => ({
  ...nuevaPartida({ presentes: ['ana', 'eva', 'leo'], ahora: 1000, palabra: 0 }),
  ...cambio,
})

/**
 * Without deTodos both views are the same, as when nothing is waiting for the network. The clock
 * stands at 28,000 ms, which gives the 48 s in the prompts.
 */
function ver(quien: string, partida: PartidaDibujo | null, deTodos = partida) {
  const mover = vi.fn(async (_: Movimiento) => {})
  const nombres: Record<string, string> = { ana: 'Ana Ruiz', eva: 'Eva', leo: 'Leo' }
  const nombreDe = (uid: string) => nombres[uid]
  const sala = { canal: 'juego-k7qx', presentes: ['ana', 'eva', 'leo'], nombreDe, ahora: 28_000 }
  const nada = () => {}
  render(
    <DibujaYAdivina
      yo={{ uid: quien, nombre: nombres[quien] }}
      sala={sala}
      partida={partida}
      deTodos={deTodos}
      mover={mover}
      onEmpezar={async () => {}}
      onSalir={nada}
    />,
  )
  return mover
}

/**
 * An empty string in orden marks the place that the drawer left, and that is what brings out the
 * reason before the word.
 */
const revelada = { fase: 'revelada', gano: 'eva' } as const
test.each<[quien: string, lee: string, partida: PartidaDibujo]>([
  ['ana', 'Dibuja: «Arca» · 48 s', nueva()],
  ['eva', 'Ana dibuja · _ _ _ _ (4 letras) · 48 s', nueva()],
  ['leo', '🎉 Eva adivinó: «Arca»', nueva(revelada)],
  ['eva', '🎉 Adivinaste: «Arca»', nueva(revelada)],
  ['eva', 'Era «Arca»', nueva({ ...revelada, gano: null })],
  [
    'eva',
    'Ana salió de la partida. Era «Arca»',
    nueva({ ...revelada, gano: null, orden: ['', 'eva', 'leo'] }),
  ],
  ['ana', 'Tu dibujo se quedó a medias. Era «Arca»', nueva({ ...revelada, gano: null, orden: ['', 'eva'] })],
])('%s lee «%s»', (quien, lee, partida) => {
  ver(quien, partida)
  const consigna = document.querySelector('.consigna')!
  // The prompt has a non-breaking space before the «s», so all white space is made plain before
  // comparing.
  expect(consigna.textContent!.replace(/\s/g, ' ')).toBe(lee)
  expect(screen.queryByRole('textbox') !== null).toBe(partida.fase === 'dibuja' && quien !== 'ana')
})

test('quien acierta sin red no lee que ganó, ni sube en el marcador, hasta que cuenta para todos', () => {
  const partida = nueva()
  // Eva's own view already has her guess applied, while the shared one is still drawing: the gap
  // before the network confirms.
  ver('eva', adivinar('eva', '1000-1')(partida, 5000)!, partida)
  expect(document.querySelector('.consigna')!.textContent).toBe('✓ Es «Arca»…')
  const marcador = screen.getByRole('list', { name: 'Quién va ganando' })
  expect(marcador.textContent).not.toMatch(/[12]/)
})

test('de dos que aciertan a la vez gana uno, y el otro no lee que ganó', () => {
  // Both guesses carry the winning text; only gano in the game tells the winner from the one who
  // came later.
  const acierta = (uid: string) => ({ id: uid, uid, nombre: uid, texto: LA_ADIVINO, en: 1, r: '1000-1' })
  intentos.push(acierta('eva'), acierta('leo'))
  const lee = (quien: string, partida = nueva(revelada)) => {
    ver(quien, partida)
    const leido = [...document.querySelectorAll('.intentos li')].map(({ textContent }) => textContent)
    cleanup()
    return leido
  }
  expect(lee('leo')).toEqual(['Eva: ✓ ¡La adivinó!', '✓ Tú también, un momento después'])
  expect(lee('eva')).toEqual(['✓ ¡La adivinaste!', 'Leo: ✓ también, un momento después'])
  // Cuando lo dijeron ya se había acabado el tiempo.
  const deNadie = nueva({ ...revelada, gano: null })
  // With the round revealed and no winner, even a correct guess reads as late.
  expect(lee('eva', deNadie)).toEqual(['Tú: ✓ un momento tarde', 'Leo: ✓ un momento tarde'])
  intentos.length = 0
})

test('quien escribe no firma por otro: se lee el nombre de su cuenta', () => {
  // The guess claims the name Eva under leo's uid, and the uid decides what is shown.
  intentos.push({ id: '1', uid: 'leo', nombre: 'Eva', texto: 'Barco', en: 1, r: '1000-1' })
  ver('ana', nueva())
  intentos.pop()
  expect(screen.getByText(/Barco/).textContent).toBe('Leo: Barco')
})

test('la palabra acertada no se le enseña a nadie, y una errada no mueve la partida', async () => {
  const partida = nueva()
  const mover = ver('eva', partida)
  const enviar = (texto: string) => {
    fireEvent.input(screen.getByRole('textbox'), { target: { value: texto } })
    fireEvent.click(screen.getByRole('button', { name: 'Enviar' }))
  }
  // Blank text is dropped and the other is trimmed, so only «Barco» goes out.
  for (const texto of ['  ', ' Barco ']) enviar(texto)
  expect(mover).not.toHaveBeenCalled()
  enviar('ARCA.')
  // The component chained its message to this promise before the test awaits it, so the message
  // has been sent when the test goes on.
  await mover.mock.results[0].value
  expect(mandarIntento.mock.calls.map(([, { texto }]) => texto)).toEqual(['Barco', '✓ ¡La adivinó!'])
  // mover receives a function, not a game, so it is run on a game to compare its result with that
  // of adivinar.
  expect(mover.mock.calls[0][0](partida, 5)).toEqual(adivinar('eva', '1000-1')(partida, 5))
})

test('la partida acabada se cuenta una vez a quien jugó, y ninguna a quien sólo la mira', () => {
  const victorias = vi.fn()
  addEventListener(VICTORIA, victorias)
  const fin = nueva({ fase: 'fin', puntos: { eva: 2, ana: 1 } })
  // Eva sees the same ending twice, with an unmount between, and counts once; rut has no place in
  // the game and counts for nothing.
  for (const quien of ['eva', 'eva', 'rut']) {
    ver(quien, fin)
    cleanup()
  }
  removeEventListener(VICTORIA, victorias)
  expect(victorias.mock.calls.map(([{ detail }]) => detail.j)).toEqual([
    { juego: 'dibujo', puntos: 2, grupo: true, semana: 2, sinDibujar: true },
  ])
})
