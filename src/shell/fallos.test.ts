import { expect, test, vi } from 'vitest'
import { alAnotarFallo, anotarFallo, enSilencio } from './fallos.ts'

test('lo que falla en silencio queda apuntado, también antes de que alguien lo recoja; quedarse sin red no es un fallo', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const recogidos: string[] = []
  anotarFallo(new Error('al empezar'), 'pantalla')
  alAnotarFallo(({ error, lugar }) => recogidos.push(`${lugar}: ${(error as Error).message}`))
  for (const mensaje of ['sin-conexion', 'Failed to fetch', 'no es un número'])
    await enSilencio(Promise.reject(new Error(mensaje)), 'copia')
  expect(await enSilencio(Promise.resolve(7), 'copia')).toBe(7)
  expect(recogidos).toEqual(['pantalla: al empezar', 'copia: no es un número'])
})
