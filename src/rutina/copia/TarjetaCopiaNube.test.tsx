import { act, cleanup, fireEvent, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { datosIniciales } from '../../documento/documento.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { CapaConfirmacion } from '../../shell/avisos/CapaConfirmacion.tsx'
import { constaDe } from './deQuien.ts'
import type { DeMas } from './juntar.ts'
import { loQueTraeDeMas, miRespaldo, respaldarSiToca } from './respaldar.ts'
import { soloLoBasico } from './respaldo.ts'
import { TarjetaCopiaNube } from './TarjetaCopiaNube.tsx'

vi.mock('./respaldar.ts', () => ({
  loQueTraeDeMas: vi.fn(),
  miRespaldo: vi.fn(),
  respaldarSiToca: vi.fn(async () => 'subido'),
}))

afterEach(() => {
  act(() => cleanup())
  vi.clearAllMocks()
})

const conDias = (dias: number): DatosLocales => ({
  ...datosIniciales(),
  registros: Object.fromEntries(
    Array.from({ length: dias }, (_, i) => [`2026-01-0${i + 1}|orar`, { estado: 'cumplido', momento: 1 }]),
  ),
})
const tocar = async (nombre: string) => fireEvent.click(await screen.findByRole('button', { name: nombre }))

async function abrir({ deMas = null as DeMas | null, deQuien = 'marta', cabe = true }) {
  localStorage.clear()
  if (deQuien) localStorage.setItem('pradelo.copia.cuenta', deQuien)
  vi.mocked(miRespaldo).mockResolvedValue({ uid: 'marta', copia: await soloLoBasico(conDias(5)) })
  vi.mocked(loQueTraeDeMas).mockReturnValue(deMas)
  const onReemplazar = vi.fn(() => cabe)
  render(
    <>
      <TarjetaCopiaNube uid="marta" datos={conDias(3)} onReemplazar={onReemplazar} />
      <CapaConfirmacion />
    </>,
  )
  return onReemplazar
}

test.each([
  [
    'trae más que el teléfono',
    { deMas: { que: 'días', enLaCopia: 5, aqui: 3 } as const },
    'Guardar igual y perder lo demás',
  ],
  ['es la de otra persona que la del teléfono', { deQuien: 'samuel' }, 'Guardar igual'],
  ['no se sabe si es la de quien usa el teléfono', { deQuien: '' }, 'Guardar igual'],
])('la copia que %s no se sustituye sin decirlo', async (_caso, estado, confirmar) => {
  await abrir(estado)
  await tocar('Guardar ahora')
  const boton = await screen.findByRole('button', { name: confirmar })
  expect(respaldarSiToca).not.toHaveBeenCalled()
  fireEvent.click(boton)
  await screen.findByText('Guardada.')
  expect(respaldarSiToca).toHaveBeenCalledWith(expect.anything(), { forzar: true })
})

test.each([
  [true, /^Traída/, true],
  [false, /^No cabe en este teléfono/, undefined],
])('traer la copia, si cabe (%s), la hace de este teléfono', async (cabe, mensaje, apuntada) => {
  const onReemplazar = await abrir({ cabe, deQuien: '' })
  await tocar('Traer mi copia a este teléfono')
  expect(onReemplazar).not.toHaveBeenCalled()
  await tocar('Sí, traerla')
  await screen.findByText(mensaje)
  expect(constaDe('marta')).toBe(apuntada)
})
