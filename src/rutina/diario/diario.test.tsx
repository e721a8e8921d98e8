/*
 * Covers the readable diary from its helpers up to the screen: day labels, search, the plain-text
 * export, and then the component with its drafts, edits, deletion and publishing. The three sample
 * notes are shared throughout and stored oldest first, while the screen shows the newest first, so
 * the first button on a list belongs to the last note of the array.
 */
import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { completarDatos } from '../../documento/completar.ts'
import type { NotaDiario, PlanDisciplina } from '../../documento/tipos.ts'
import { etiquetaDeDia, notasPorDia } from './diario.ts'
import { MiDiario } from './MiDiario.tsx'
import { diarioComoTexto } from './sacar.ts'

afterEach(() => {
  cleanup()
  localStorage.clear()
  // Clearing storage raises no event in the page that does it, so one is sent by hand for the
  // drafts key, to keep a draft from leaking into the next test.
  dispatchEvent(new StorageEvent('storage', { key: 'pradelo.diario.borradores' }))
})

const nota = (cuando: string, texto: string, resto?: Partial<NotaDiario>): NotaDiario => ({
  id: texto,
  fecha: cuando.slice(0, 10),
  texto,
  momento: new Date(cuando).getTime(),
  ...resto,
})
/**
 * The first note points to a plan that isn't in `planes`, so the export has to fall back to «un
 * plan».
 */
const notas = [
  nota('2026-03-08T22:00', 'Mi oración.', { plan: 'borrado', estado: 'ganado' }),
  nota('2026-03-09T08:05', 'De mañana.'),
  nota('2026-03-09T21:40', 'De noche.', { plan: 'pureza', estado: 'fallado' }),
]
const planes = [{ id: 'pureza', nombre: 'Pureza', desde: '2026-01-01' } as PlanDisciplina]

test.each([
  ['2026-03-09', 'hoy'],
  ['2026-03-08', 'ayer'],
  ['2026-03-07', 'sábado 7 de marzo'],
  ['2026-03-10', 'martes 10 de marzo'],
  ['2025-12-31', 'miércoles 31 de diciembre de 2025'],
])('el %s se llama «%s»', (fecha, nombre) => expect(etiquetaDeDia(fecha, '2026-03-09')).toBe(nombre))

// An empty search keeps all the notes. Case and outer spaces are ignored, but accents are not:
// «oracion» finds nothing.
test.each([
  ['', ['De noche.', 'De mañana.', 'Mi oración.']],
  [' ORACIÓN ', ['Mi oración.']],
  ['oracion', []],
])('buscar «%s» en el diario', (busca, textos) =>
  expect(notasPorDia(notas, busca).flatMap(([, suyas]) => suyas.map(({ texto }) => texto))).toEqual(textos),
)

test('el diario se lee fuera desde el primer día, con el plan de cada nota', () => {
  const datos = { ...completarDatos({ planes }), notas }
  datos.ajustes = { ...datos.ajustes, nombre: ' Marta ' }
  // The rule under each date is as long as the date itself: 18 characters for «8 de marzo de
  // 2026».
  expect(diarioComoTexto(datos)).toBe(`MI DIARIO
Marta
3 notas


8 de marzo de 2026
------------------
[22:00 · un plan (día guardado)]
Mi oración.


9 de marzo de 2026
------------------
[08:05]
De mañana.

[21:40 · Pureza (día caído)]
De noche.


Escrito en Pradelo · Disciplina Espiritual`)
})

function abrir(suyas = notas) {
  const alTocar = {
    alGuardar: vi.fn(),
    alReescribir: vi.fn(),
    alPublicar: vi.fn(),
    alRetirar: vi.fn(),
    alCompartir: vi.fn(),
    alExportar: vi.fn(),
  }
  const { unmount } = render(
    <MiDiario notas={suyas} planes={planes} hoy="2026-03-09" enCamino={[]} {...alTocar} />,
  )
  // Unmounting inside `act` lets pending effects finish before the test opens the diary again.
  return { ...alTocar, cerrar: () => act(() => void unmount()) }
}

const campo = (nombre: string) => screen.getByRole<HTMLTextAreaElement>('textbox', { name: nombre })
const escribir = (nombre: string, value: string) => fireEvent.input(campo(nombre), { target: { value } })

test('lo que se está escribiendo sigue ahí al volver, hasta que se guarda', () => {
  const { cerrar } = abrir()
  escribir('Nota nueva', ' Gracias. ')
  fireEvent.click(screen.getByText('De noche.'))
  escribir('La nota', 'De noche, en paz.')
  cerrar()

  const { alGuardar, alReescribir } = abrir()
  expect([campo('Nota nueva').value, campo('La nota').value]).toEqual([' Gracias. ', 'De noche, en paz.'])
  // The new note's button comes first on the page, before the one of the note being edited.
  const [guardar, guardarCambio] = screen.getAllByText('Guardar')
  fireEvent.click(guardar)
  fireEvent.click(guardarCambio)
  expect(alGuardar).toHaveBeenCalledWith('Gracias.')
  expect(alReescribir).toHaveBeenCalledWith(notas[2], 'De noche, en paz.')
  expect(campo('Nota nueva').value).toBe('')
  // Once both drafts are saved the entry is removed altogether, not left as an empty object.
  expect(localStorage.getItem('pradelo.diario.borradores')).toBeNull()
})

test('vaciar una nota es borrarla, y dejarlo no la cambia', () => {
  const { alReescribir } = abrir()
  fireEvent.click(screen.getByText('De mañana.'))
  escribir('La nota', '  ')
  fireEvent.click(screen.getByText('Dejarlo'))
  expect(alReescribir).not.toHaveBeenCalled()

  fireEvent.click(screen.getByText('De mañana.'))
  escribir('La nota', '  ')
  fireEvent.click(screen.getByText('Borrar'))
  // Text of only spaces reaches the handler as an empty string, which stands for deletion.
  expect(alReescribir).toHaveBeenCalledWith(notas[1], '')
})

test('antes de publicar se lee quién podrá verla', () => {
  const { alPublicar } = abrir()
  // The first «publicar» is the one on the 21:40 note, `notas[2]`.
  fireEvent.click(screen.getAllByText('publicar')[0])
  expect(alPublicar).not.toHaveBeenCalled()
  screen.getByText('cualquiera puede leerla')
  fireEvent.click(screen.getByText('Publicarla'))
  expect(alPublicar).toHaveBeenCalledWith(notas[2])
})

test('antes de publicar algo que suena a peligro se ofrece ayuda, y aun así se puede', () => {
  const { alPublicar } = abrir([{ ...notas[0], texto: 'me quiero morir' }])
  // Help appears only after asking to publish, not while the note is just being read.
  expect(screen.queryByText('Necesito ayuda ahora')).toBeNull()
  fireEvent.click(screen.getByText('publicar'))
  screen.getByText('Necesito ayuda ahora')
  screen.getByText('lo verá todo el mundo')
  fireEvent.click(screen.getByText('Publicarla'))
  expect(alPublicar).toHaveBeenCalledOnce()
})
