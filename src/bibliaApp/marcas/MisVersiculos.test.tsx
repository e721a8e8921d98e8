/*
 * Tests the list of marked verses on screen, with fetch replaced by one that reads the book files
 * from disk. The first test controls when each book arrives, then removes the marks one by one and
 * follows the focus. The second has more marks than fit in one batch and checks that they all end
 * up in the list.
 */
import { readFileSync } from 'node:fs'
import { cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import type { MarcaBiblia } from '../../documento/tipos.ts'
import { cargarLibro } from '../texto/cargar.ts'
import { MisVersiculos } from './MisVersiculos.tsx'
import { quitarMarca } from './marcas.ts'

afterEach(cleanup)

const marca = (cod: string, cap: number, v: number): MarcaBiblia => ({
  cod,
  cap,
  v,
  momento: 1,
  color: 'oro',
})

const alAbrir = vi.fn()

/**
 * Holds the marks in state as a real parent would, so that removing one really takes its row away.
 * They start out of Bible order on purpose.
 */
function Pantalla() {
  const [marcas, setMarcas] = useState([marca('JOH', 11, 35), marca('EXO', 1, 1), marca('GEN', 1, 1)])
  return (
    <MisVersiculos
      marcas={marcas}
      alAbrir={alAbrir}
      alQuitar={quitada => setMarcas(marcas => quitarMarca(marcas, quitada))}
      alVolver={() => {}}
    />
  )
}

test('cada libro enseña sus textos cuando llega, y quien quita una marca sigue en la de al lado', async () => {
  // Keeps Juan waiting until the test resolves it, while Éxodo fails with a 503. Génesis has to
  // show its text without either of them.
  const juan = Promise.withResolvers<void>()
  vi.stubGlobal('fetch', async (ruta: string) => {
    if (ruta.includes('JOH')) await juan.promise
    if (ruta.includes('EXO')) return new Response('', { status: 503 })
    return new Response(readFileSync(`publico${ruta}`))
  })
  render(<Pantalla />)
  const filas = () => screen.queryAllByRole('listitem').map(fila => fila.textContent)
  expect(filas()).toEqual(['Génesis 1:1…', 'Éxodo 1:1…', 'Juan 11:35…'])

  // Chapters and verses are counted from 0 here: [0][0] is Génesis 1:1, and further down [10][34]
  // is Juan 11:35.
  const genesis = (await cargarLibro('GEN'))[0][0]
  await screen.findByText(genesis)
  expect(filas()).toEqual([`Génesis 1:1${genesis}`, 'Éxodo 1:1…', 'Juan 11:35…'])
  juan.resolve()
  await screen.findByText((await cargarLibro('JOH'))[10][34])

  // The text of Éxodo never arrived, but its row must still open the passage.
  fireEvent.click(screen.getByText('Éxodo 1:1'))
  expect(alAbrir).toHaveBeenCalledWith(marca('EXO', 1, 1))

  const quitar = (cita: string) => screen.getByRole('button', { name: `Quitar la marca de ${cita}` })
  // Focus goes to the next row, Juan. Juan is then the last one, so removing it sends focus back
  // to Génesis, and removing that leaves the empty message.
  fireEvent.click(quitar('Éxodo 1:1'))
  expect(document.activeElement).toBe(quitar('Juan 11:35'))
  fireEvent.click(quitar('Juan 11:35'))
  expect(document.activeElement).toBe(quitar('Génesis 1:1'))
  fireEvent.click(quitar('Génesis 1:1'))
  screen.getByText('Aún no has marcado ninguno. Al leer, toca un versículo y pulsa «Subrayar».')
})

test('con muchas marcas, al bajar acaban llegando todas', async () => {
  vi.stubGlobal('fetch', async (ruta: string) => new Response(readFileSync(`publico${ruta}`)))
  // Quien mira está siempre al final de la lista.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      disconnect() {}
      constructor(avisar: (vistos: object[]) => void) {
        // Reports the end as visible as soon as the current code finishes, not inside the
        // constructor, where the caller would not yet have its observer.
        queueMicrotask(() => avisar([{ isIntersecting: true }]))
      }
      observe() {}
    },
  )
  // With batches of 60 the limit goes 60, 120, 180, so two extensions are needed before all 176
  // rows are there.
  const marcas = Array.from({ length: 176 }, (_, i) => marca('PSA', 119, i + 1))
  render(<MisVersiculos marcas={marcas} alAbrir={() => {}} alQuitar={() => {}} alVolver={() => {}} />)
  await screen.findByText('Salmos 119:176')
  expect(screen.getAllByRole('listitem')).toHaveLength(176)
})
