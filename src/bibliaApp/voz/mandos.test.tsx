/*
 * Drives the reader's controls by clicks, with a fake browser voice underneath, and checks both
 * what is shown and what the voice was told to say. The voice advances, reaches a word or fails
 * only when a test asks, so each step can be observed. Book texts are read from disk through a
 * replaced `fetch`. The modules are shared by all the tests here, so reading state and speed
 * outlive a test unless it puts them back.
 */
import { readFile } from 'node:fs/promises'
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { cargarLibro } from '../texto/cargar.ts'
import { LeerConmigo } from './LeerConmigo.tsx'
import { cambiarVelocidad, parar, pausar, reproducir } from './lector.ts'
import { MiniLector } from './MiniLector.tsx'
import { ponerVozDePrueba, type VozDePrueba } from './pruebas/vozDePrueba.ts'
import { ReproductorCapitulo } from './ReproductorCapitulo.tsx'

const VOCES = [
  { name: 'Paulina', lang: 'es-MX', localService: true },
  { name: 'es-419-x', lang: 'es-419', localService: false },
  { name: 'Jorge', lang: 'es-ES', localService: true },
]
vi.stubGlobal('fetch', async (ruta: string) => new Response(await readFile(`publico${ruta}`)))

let voz: VozDePrueba
// A new voice starts with an empty record of phrases, and empty storage keeps a saved voice or
// speed from reaching the next test.
beforeEach(() => {
  localStorage.clear()
  voz = ponerVozDePrueba(VOCES)
})
afterEach(async () => {
  cleanup()
  // The loaded chapter lives in module state, so unmounting alone would leave it for the next
  // test.
  await parar()
})

const tocar = async (name: string | RegExp) =>
  act(async () => void fireEvent.click(await screen.findByRole('button', { name })))
/**
 * Gives null instead of throwing, so it can assert that a button is absent.
 */
const boton = (name: string | RegExp) => screen.queryByRole('button', { name })
const termina = (veces?: number) => act(() => voz.terminar(veces))

test('el capítulo dice cuánto dura y, al oírlo, por dónde va y cuánto queda', async () => {
  render(<ReproductorCapitulo cod="JOH" cap={3} caracteresCapitulo={3000} />)
  screen.getByText('dura 3:42 · a 1×')

  await tocar('Escuchar')
  await screen.findByText('Empezando')
  // The title is read first as verse 0; ending it and verse 1 leaves the voice on verse 2.
  await termina(2)
  screen.getByText('Versículo 2')
  screen.getByText(/^quedan \d:\d\d de \d:\d\d · a 1×$/)

  await tocar(/^Velocidad/)
  await tocar('1,25×')
  // Choosing a speed closes the list, so the other speeds are gone.
  expect(boton('1,5×')).toBeNull()
  screen.getByText(/ · a 1,25×$/)

  await tocar('Pausar')
  expect(voz.ahora()).toBeUndefined()
  await tocar('Escuchar')
  // Resuming prepares the verse again, so it takes the speed held in the state.
  expect(voz.dichos.at(-1)).toMatchObject({ velocidad: 1.25 })
  await tocar('Parar la lectura')
  screen.getByText('Escuchar el capítulo')
})

test('la velocidad elegida antes de oír vale también donde la página no puede guardar nada', async () => {
  const negar = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('', 'QuotaExceededError')
  })
  render(<ReproductorCapitulo cod="JOH" cap={3} caracteresCapitulo={3000} />)
  await tocar(/^Velocidad/)
  await tocar('2×')
  negar.mockRestore()
  // Half of the 3:42 shown at 1×: 222 seconds become 111.
  screen.getByText('dura 1:51 · a 2×')
  await tocar('Escuchar')
  expect(voz.dichos.at(-1)).toMatchObject({ velocidad: 2 })
  // Clearing storage would not undo the 2×, because the speed is also held in module state.
  await act(() => cambiarVelocidad(1))
})

test('la voz se elige de una lista que empieza por las latinas', async () => {
  render(<ReproductorCapitulo cod="JOH" cap={3} caracteresCapitulo={3000} />)
  await tocar('Voz')
  await screen.findByText('Mujer 1')
  const filas = screen.getAllByRole('listitem').map(fila => fila.textContent)
  // `textContent` joins name and place without a space. The number is the position in the whole
  // list, so the only man is 3.
  expect(filas).toEqual([
    'Mujer 1México · sin internet ✓',
    'Voz 2Latinoamérica · necesita internet',
    'Hombre 3España · sin internet ✓',
  ])
  await tocar(/^Hombre 3/)
  await tocar('Cerrar')
  await tocar('Escuchar')
  expect(voz.dichos.at(-1)).toMatchObject({ voz: 'Jorge' })
})

test('si el teléfono no tiene voces lo dice donde se tocó', async () => {
  voz = ponerVozDePrueba([])
  render(<ReproductorCapitulo cod="JOH" cap={3} caracteresCapitulo={3000} />)
  await tocar('Escuchar')
  await screen.findByText('Empezando')
  // Without voices the fake never announces a start, so this failure takes the path that restores
  // the earlier state and marks the error.
  act(() => voz.fallar())
  await screen.findByText('Este teléfono no tiene una voz para leer.')
})

test('fuera del capítulo queda el mini lector, y nunca los dos', async () => {
  const abrir = vi.fn()
  render(<MiniLector oculto={false} onAbrir={abrir} />)
  const parada = () => boton('Parar la Biblia') !== null
  expect(parada()).toBe(false)
  await act(() => reproducir('PSA', 23, 2))
  screen.getByText('Salmo 23 · v. 2')

  const { unmount } = render(<ReproductorCapitulo cod="JOH" cap={3} caracteresCapitulo={3000} />)
  // The chapter player hides the mini one even though it shows another chapter and `oculto` is
  // false.
  expect(parada()).toBe(false)
  // Desde otro capítulo se puede callar lo que suena; en pausa no hay nada que callar.
  expect(boton('Parar la lectura')).not.toBeNull()
  await act(pausar)
  expect(boton('Parar la lectura')).toBeNull()
  act(() => void unmount())
  // Paused is not stopped: the place is kept, so the mini player returns once the chapter player
  // is gone.
  await tocar(/^Abrir el capítulo que suena/)
  expect(abrir).toHaveBeenCalledWith('PSA', 23)
  await tocar('Parar la Biblia')
  expect(parada()).toBe(false)
})

test('leer conmigo enciende lo dicho, y pasar de versículo lleva la voz consigo', async () => {
  // Chapters are counted from 0 here, so 22 is Psalm 23.
  const versos = (await cargarLibro('PSA'))[22]
  const abrir = () =>
    render(
      <LeerConmigo
        cod="PSA"
        cap={23}
        nombre="Salmo 23"
        versos={versos}
        version="rv1909"
        onCerrar={() => {}}
      />,
    )
  const { unmount } = abrir()
  // Opening it starts the reading by itself, with the title first, once the text has loaded.
  await vi.waitFor(() => expect(voz.ahora()).toBe('Salmos, capítulo 23.'))
  await tocar('Versículo siguiente')
  // Index 1 is verse 2: moving on from the title skips verse 1.
  expect(voz.ahora()).toBe(versos[1])

  const porDecir = () => document.querySelector('.por-decir')?.textContent
  // Nothing is split into said and unsaid until the voice reports a word.
  expect(porDecir()).toBeUndefined()
  const palabra = versos[1].split(' ')[2]
  act(() => voz.palabra(palabra))
  // What remains starts right after the spoken word, space included. Test and fake voice both look
  // for its first appearance, so they agree on the place.
  expect(porDecir()).toBe(versos[1].slice(versos[1].indexOf(palabra) + palabra.length))

  // Abrirlo sobre lo que ya suena no lo empieza de nuevo.
  const dichos = voz.dichos.length
  act(() => void unmount())
  await act(async () => void abrir())
  screen.getByText('versículo 2 de 6')
  // Only phrases that began are recorded, so an equal count shows that neither closing nor
  // reopening restarted the voice.
  expect(voz.dichos).toHaveLength(dichos)
})
