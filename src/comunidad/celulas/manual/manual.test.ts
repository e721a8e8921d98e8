import { expect, test } from 'vitest'
import { leerCita, nombreDeCita } from '../../../bibliaApp/citas/citas.ts'
import { SECCIONES_MANUAL } from './secciones.ts'
import { textoDelManual, textoDeSeccion } from './texto.ts'

test('cada cita del manual existe y se lee como está escrita', () => {
  const citas = SECCIONES_MANUAL.flatMap(({ puntos = [] }) =>
    puntos.flatMap(({ citas }) => citas?.split(' · ') ?? []),
  )
  expect(citas.length).toBeGreaterThan(30)
  for (const cita of citas) expect(nombreDeCita(leerCita(cita)!)).toBe(cita)
})

test('para mandarlo por mensaje van las normas numeradas, y las razones se quedan', () => {
  const puesto = SECCIONES_MANUAL.findIndex(({ id }) => id === 'normas')
  const renglones = textoDeSeccion(SECCIONES_MANUAL[puesto], puesto).split('\n')
  expect(renglones).toHaveLength(14)
  expect(renglones[0]).toBe('📘 *8. Las normas de las células*')
  expect(renglones[5]).toBe('5. Lo que alguien cuenta en la célula no sale de ella. (Proverbios 11:13)')
  expect(textoDelManual().split('\n\n')).toHaveLength(1 + SECCIONES_MANUAL.length)
})
