/*
 * Exercises the whole room screen through its visible buttons and texts, with the engine, the
 * cloud and the devotional text replaced. Each test sets the shared enSala store with ver, which
 * also renders, and then alters it with cambiar as if news had arrived. The sala layer is opened
 * before each test because the tests on leaving check whether it is open, minimised or gone.
 * Unless a case says otherwise, the user is ana, who doesn't lead, while berta reads.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { TrozoDevocional } from '../devocional/TrozoDevocional.tsx'
import { type EnSala, enSala } from '../salas/enSala/estado.ts'
import { salir } from '../salas/enSala/fases.ts'
import { quitarLectura } from '../salas/ficha.ts'
import { conLectura, FICHA, LECTURA } from '../salas/pruebas/lecturaDePrueba.ts'
import { persona } from '../salas/pruebas/salaDePrueba.ts'
import { cerrarUltimoAbierto } from '../shell/capas/atras.ts'
import { abrirCapa, usarCapas } from '../shell/estado/capas.ts'
import { abrirHoja } from './hojas/hojas.ts'
import { PantallaSala } from './PantallaSala.tsx'

vi.mock('../salas/motor/motorSala.ts', () => ({ SENAL_MALA: 4 }))
// Everything else in the module stays real; only quitarLectura becomes a spy, so ending the
// reading can be counted without carrying it out.
vi.mock('../salas/ficha.ts', async original => ({
  ...(await original<object>()),
  quitarLectura: vi.fn(async () => {}),
}))
// Lo que llega después de la puerta pregunta a la base: aquí no hay ninguna.
vi.mock('../nube/nube.ts', async original => ({
  ...(await original<object>()),
  // A promise that never settles leaves whatever awaits the cloud pending, so no late answer
  // changes the screen in the middle of a test.
  nube: () => new Promise(() => {}),
  escuchar: () => () => {},
}))
// Renders nothing, but its calls are counted to detect repaints, and one test makes it throw.
vi.mock('../devocional/TrozoDevocional.tsx', () => ({ TrozoDevocional: vi.fn(() => null) }))

beforeEach(() => {
  // Keeps the output quiet, since one test makes a panel fail on purpose.
  vi.spyOn(console, 'error').mockReturnValue()
  const { canal, yo: quien } = conLectura()
  abrirCapa('sala', { canal, quien })
})
afterEach(() => {
  cleanup()
  // Call counts must start from zero for toHaveBeenCalledOnce to hold whatever ran before.
  vi.clearAllMocks()
})

const LA_LLEVA_DORA = { ...FICHA, anfitrion: 'dora' }
const leyendo = (lectorUid: string) => ({ ...LA_LLEVA_DORA, lectura: { ...LECTURA, lectorUid } })

/** Soy Ana, que no dirige, y lee Berta. */
function ver(cambios: Partial<EnSala> = {}) {
  const turnoAsentado = LECTURA.desde
  // The true replaces the whole state instead of merging, so nothing set by an earlier test
  // survives.
  enSala.setState(conLectura({ ficha: LA_LLEVA_DORA, turnoAsentado, ...cambios }), true)
  render(<PantallaSala />)
}
const cambiar = (cambios: Partial<EnSala>) => act(() => enSala.setState(cambios))
/**
 * Gives null when the button is absent, so it can assert absence and serve as a filter; tocar uses
 * getByRole and throws instead.
 */
const boton = (name: string | RegExp) => screen.queryByRole('button', { name })
const tocar = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))
const capa = () => usarCapas.getState().sala

test.each<[string, Partial<EnSala>, string[]]>([
  ['quien escucha', {}, []],
  ['quien lee, que antes abre su micrófono', { ficha: leyendo('ana') }, ['Abrir mi micro']],
  ['quien ya lo abrió', { ficha: leyendo('ana'), quiereMicro: true }, ['Terminé ✓']],
  ['quien no tiene micrófono', { ficha: leyendo('ana'), habla: false }, ['Terminé ✓']],
  ['quien iba a leer y salió de la llamada', { ficha: leyendo('ana'), fase: 'mirando' }, []],
  ['quien dirige', { ficha: FICHA }, ['Siguiente']],
  [
    'quien dirige, cuando lee',
    { ficha: { ...FICHA, lectura: { ...LECTURA, lectorUid: 'ana' } }, quiereMicro: true },
    ['Terminé ✓'],
  ],
])('el turno lo pasa o no %s', (_quien, cambios, pasan) => {
  ver(cambios)
  // Compares the full list of the three possible buttons, so one that shouldn't be there fails the
  // case just as a missing one does.
  expect(['Abrir mi micro', 'Terminé ✓', 'Siguiente'].filter(boton)).toEqual(pasan)
})

test('a quien le toca leer puede decir que hoy no, hasta que abre el micrófono, y arrepentirse', () => {
  ver({ ficha: leyendo('ana') })
  expect(boton('Hoy sólo escucho')).not.toBeNull()
  // Now ana is marked as only listening: the button to open the microphone goes away and the one
  // to change her mind appears.
  cambiar({ gente: [persona('ana', { escucha: true }), persona('berta')] })
  expect([boton('Abrir mi micro'), boton('Quiero leer')]).toEqual([null, expect.anything()])
  cambiar({ gente: [persona('ana'), persona('berta')], quiereMicro: true })
  expect(boton('Hoy sólo escucho')).toBeNull()
})

test('con la lista de hermanos abierta, quien empieza a hablar no cambia de sitio', () => {
  const gente = ['ana', 'berta', 'celia'].map(uid => persona(uid))
  ver({ ficha: { ...FICHA, lectura: undefined }, gente })
  act(() => abrirHoja('gente'))
  const orden = () => [...document.querySelectorAll('.gente-de-sala b')].map(uno => uno.textContent)
  const antes = orden()
  expect(antes).toHaveLength(3)
  // Celia starts speaking and dora arrives at the head of gente, yet the three names keep their
  // places and dora is added at the end.
  cambiar({ hablan: ['celia'], gente: [persona('dora'), ...gente] })
  expect(orden()).toEqual([...antes, expect.stringContaining('dora')])
})

test('a quien lee se le dice que el texto sigue, mientras no vea el final', () => {
  // Filled in by the constructor of the fake observer, so the test can report visibility itself.
  let avisar: (entradas: object[]) => void = () => {}
  class Vista {
    constructor(alCambiar: typeof avisar) {
      avisar = alCambiar
    }
    observe() {}
    disconnect() {}
  }
  vi.stubGlobal('IntersectionObserver', Vista)
  ver({ ficha: leyendo('ana') })
  const final = (isIntersecting: boolean, top: number) =>
    act(() => avisar([{ isIntersecting, boundingClientRect: { top } }]))
  // The end mark lies 100 pixels under the window, so there is text left to scroll to; below, it
  // comes into view and the hint goes.
  final(false, innerHeight + 100)
  expect(boton('Sigue más abajo')).not.toBeNull()
  final(true, innerHeight - 100)
  expect(boton('Sigue más abajo')).toBeNull()
  vi.unstubAllGlobals()
})

test('antes de que abran se ofrece saludar en el chat a quien puede escribir en él', () => {
  ver({ fase: 'sin-abrir' })
  // The ! makes the test fail here if the button isn't there, and it holds the focus at the moment
  // it is taken away.
  boton(/^Saluda en el chat/)!.focus()
  cambiar({ dia: undefined, faltaDia: 'permiso' })
  expect(boton(/^Saluda en el chat/)).toBeNull()
})

test('al abrirse la reunión, lo que se leía mientras tanto le deja sitio al botón para unirse', () => {
  class Medidor {
    medir: () => void
    constructor(medir: () => void) {
      this.medir = medir
    }
    observe() {
      // Reports as soon as something is observed, since no real layout happens here to trigger a
      // measurement.
      this.medir()
    }
    disconnect() {}
  }
  vi.stubGlobal('ResizeObserver', Medidor)
  ver({ fase: 'sin-abrir' })
  const sitio = () => document.querySelector<HTMLElement>('.sala')?.style.getPropertyValue('--alto-mandos')
  // Empty while there is no join button; once the meeting opens, the property must hold some
  // value, whichever it is.
  expect(sitio()).toBe('')
  cambiar({ fase: 'mirando', ficha: { ...LA_LLEVA_DORA, desde: Date.now() } })
  expect(sitio()).not.toBe('')
  vi.unstubAllGlobals()
})

test('donde se abría el micrófono se pasa el turno: un segundo toque seguido no vale', () => {
  vi.useFakeTimers()
  ver({ ficha: leyendo('ana') })
  // An absent button yields undefined, not null, so this is true only if the button exists and
  // isn't marked as disabled.
  const vale = (name: string) => boton(name)?.getAttribute('aria-disabled') === null
  const pasan = (ms: number) => act(() => void vi.advanceTimersByTime(ms))
  pasan(600)
  expect(vale('Abrir mi micro')).toBe(true)
  cambiar({ quiereMicro: true })
  pasan(1400)
  // After 1400 ms the button that took the place of the first one is still held; at 1500 ms in
  // total it is accepted.
  expect(vale('Terminé ✓')).toBe(false)
  pasan(100)
  expect(vale('Terminé ✓')).toBe(true)
  // Una tos no le hace empezar de nuevo.
  cambiar({ quiereMicro: false })
  // Closing the microphone again neither brings back the earlier button nor restarts the wait.
  expect(vale('Terminé ✓')).toBe(true)
  vi.useRealTimers()
})

// In the last case celia comes first in the list, but dora raised her hand earlier, 8 against 9,
// so she is named and celia is the "1 más".
test.each<[string, Partial<EnSala>, string]>([
  [
    'a quien sigue',
    { yo: { uid: 'celia', nombre: 'Celia', usuario: 'celia' } },
    '¡Ya casi! Falta 1 turno · en un momento',
  ],
  ['a quien ya leyó', {}, 'Hoy ya no te toca leer'],
  [
    'a quien no está en el orden',
    { yo: { uid: 'luz', nombre: 'Luz', usuario: 'luz' } },
    'Escuchas la lectura',
  ],
  [
    'a quien hoy no lee',
    { gente: [persona('ana', { escucha: true }), persona('berta')] },
    'Hoy sólo escuchas',
  ],
  [
    'a quien dirige, quién pidió antes la palabra',
    {
      ficha: FICHA,
      gente: [
        persona('berta'),
        persona('celia', { mano: true, manoEn: 9 }),
        persona('dora', { mano: true, manoEn: 8 }),
      ],
    },
    'dora pide la palabra · y 1 más',
  ],
])('el renglón le dice %s', (_quien, cambios, dice) => {
  ver(cambios)
  expect(document.querySelector('.pie .entre button')?.textContent).toContain(dice)
})

test('quien tiene la palabra y no abrió su micrófono lo lee, y deja de leerlo cuando se le oye', () => {
  const frase = () => screen.queryByText('Tienes la palabra, pero tu micrófono está cerrado.')
  const gente = [persona('ana', { palabra: true }), persona('berta')]
  ver({ ficha: { ...LA_LLEVA_DORA, micLibre: false }, gente, quiereMicro: false })
  expect(frase()).not.toBeNull()
  cambiar({ quiereMicro: true })
  expect(frase()).toBeNull()
  // Without the floor, a closed microphone is no reason for the warning.
  cambiar({ quiereMicro: false, gente: [persona('ana'), persona('berta')] })
  expect(frase()).toBeNull()
})

test.each<[string, Partial<EnSala>, boolean]>([
  ['con lectores, se empieza', {}, true],
  ['sin nadie que lea, no', { gente: [] }, false],
  ['mientras el texto puede ser viejo, tampoco', { deLaCopia: true }, false],
])('%s', (_caso, cambios, sePuede) => {
  ver({ ficha: { ...FICHA, lectura: undefined }, ...cambios })
  // Checks aria-disabled and not disabled. A missing button would give undefined and fail both
  // outcomes.
  expect(boton('Empezar la lectura del día 68')?.getAttribute('aria-disabled')).toBe(sePuede ? null : 'true')
})

// The notice that time is up appears in both cases; only the request to close the comment depends
// on the user having opened the microphone.
test.each<[string, Partial<EnSala>, boolean]>([
  ['a quien se oye', { quiereMicro: true }, true],
  ['y no a quien se la dieron y aún no habló', { gente: [persona('ana', { palabra: true })] }, false],
])('la campana pide que cierre su comentario %s', (_quien, cambios, pide) => {
  ver({ ficha: { ...LA_LLEVA_DORA, lectura: undefined }, avisos: ['campana'], ...cambios })
  const dicho = document.querySelector('.avisos-del-pie')?.textContent
  expect(dicho).toContain('Se acabó el tiempo.')
  expect(dicho?.includes('Cierra tu comentario')).toBe(pide)
})

test.each<[string, Partial<EnSala>, boolean]>([
  ['si se leyó', { diaLeido: 68 }, true],
  ['y no si se cerró sin leer', {}, false],
])('de la reunión cerrada se dice que la lectura terminó %s', (_caso, cambios, dicho) => {
  ver({ fase: 'mirando', ficha: { ...LA_LLEVA_DORA, abierta: false, lectura: undefined }, ...cambios })
  expect(screen.queryByText(/^La lectura ya terminó/) !== null).toBe(dicho)
  // Holds in both cases: a closed meeting must not promise a reading that is yet to begin.
  expect(screen.queryByText(/aún no empieza/)).toBeNull()
})

test('quien pone orden ve de un toque qué puede hacer con quien hace ruido; los demás, quién es', () => {
  ver()
  expect(boton('Ver el perfil de Celia')).not.toBeNull()
  // Spreads the current rights so that only micros changes; the same button then goes from showing
  // a profile to offering actions.
  cambiar({ derechos: { ...enSala.getState().derechos, micros: true } })
  expect(boton('Ver a Celia')).not.toBeNull()
})

test('de la reunión se sale con dos toques, y quien puede terminar algo para todos elige antes qué', () => {
  ver()
  tocar('Salir')
  // The first tap only arms the button, and the layer closes on the second.
  expect(capa()).toBeDefined()
  tocar('¿Salir? Otra vez')
  expect(capa()).toBeUndefined()
  // The second half renders again, and two screens at once would make the button queries
  // ambiguous.
  cleanup()

  ver({ ficha: FICHA })
  tocar('Salir')
  tocar('Terminar la lectura')
  // A tap elsewhere disarms the confirmation, so the next one asks again instead of ending the
  // reading.
  fireEvent.click(document.body)
  tocar('Terminar la lectura')
  expect(quitarLectura).not.toHaveBeenCalled()
  tocar('¿Terminar la lectura? Toca otra vez')
  expect(quitarLectura).toHaveBeenCalledOnce()
})

test('«atrás» deja la llamada en marcha; desde fuera, cierra la sala', async () => {
  ver()
  act(() => void cerrarUltimoAbierto())
  expect(capa()).toMatchObject({ minimizada: true })
  // Waits for modules loaded on demand before looking for the strip, which appears once the layer
  // is minimised.
  await vi.dynamicImportSettled()
  fireEvent.click(await screen.findByRole('button', { name: /Toca para volver/ }))
  expect(capa()).toMatchObject({ minimizada: false })
  // Once out of the call there is nothing to keep running, so the same "atrás" that minimised
  // before now closes the layer.
  cambiar(salir(enSala.getState(), 'se-corto'))
  act(() => void cerrarUltimoAbierto())
  expect(capa()).toBeUndefined()
})

test('mientras cambia quién habla, el texto no se vuelve a pintar', () => {
  ver()
  const pintados = vi.mocked(TrozoDevocional).mock.calls.length
  cambiar({ hablan: ['berta'] })
  // Proves that the new speaker did reach the screen; without it, an equal count could just mean
  // that nothing was updated.
  expect(document.querySelector('.lee .habla')).not.toBeNull()
  expect(vi.mocked(TrozoDevocional).mock.calls.length).toBe(pintados)
})

test('el panel que falla lo dice en su sitio, y los demás siguen', () => {
  // Throws on the first call only, so the retry at the end finds the normal empty panel and the
  // failure notice goes away.
  vi.mocked(TrozoDevocional).mockImplementationOnce(() => {
    throw new Error('roto')
  })
  ver({ ficha: leyendo('ana'), gente: [persona('ana')] })
  expect(screen.queryByText('Esta parte no se pudo mostrar. La sala sigue.')).not.toBeNull()
  // The microphone button belongs to a part outside the failed panel and must still be there.
  expect(boton('Abrir mi micro')).not.toBeNull()
  tocar('Reintentar')
  expect(boton('Reintentar')).toBeNull()
})
