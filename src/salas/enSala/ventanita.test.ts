/*
 * Checks both directions of the floating window: the state llevarVentanita sends to the phone, and
 * the actions that come back from its buttons. The simulated phone records the requests, and
 * loUltimo looks up the latest one for the window. The second test covers which ways of leaving
 * the room also close it.
 */
import { expect, test, vi } from 'vitest'
import { telefono } from '../../rutina/pruebas/telefono.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { enLaSala, pasan, persona, SALA } from '../pruebas/salaDePrueba.ts'
import { llevarVentanita } from './ventanita.ts'

const loUltimo = () => telefono.ultimo('Sala.flotante')

test('la ventana flotante sabe cómo estoy, y hace lo que se toca en ella', async () => {
  abrirCapa('sala', { canal: SALA.canal, quien: { uid: 'ana', nombre: 'Ana', usuario: 'ana' } })
  const { cambiar, cambiarme, irse, ver } = enLaSala(llevarVentanita)
  const estoy = { activo: true, habla: true, micro: false, mano: false, silenciado: false }
  await expect.poll(loUltimo).toEqual(estoy)
  cambiar({ quiereMicro: true })
  await expect.poll(loUltimo).toEqual({ ...estoy, micro: true })
  // quiereMicro is still true here, yet being silenced has to win: micro goes out as false.
  cambiarme({ silenciado: true })
  await expect.poll(loUltimo).toEqual({ ...estoy, silenciado: true })
  cambiarme({ silenciado: undefined })
  cambiar({ quiereMicro: false })
  await expect.poll(loUltimo).toEqual(estoy)

  telefono.pasa('flotante', { accion: 'mano' })
  expect(ver().gente[0].mano).toBe(true)
  telefono.pasa('flotante', { accion: 'salir' })
  expect(usarCapas.getState().sala).toBeUndefined()
  irse()
  await expect.poll(loUltimo).toEqual({ activo: false })
})

test.each([
  ['termino', undefined, true],
  ['te-sacaron', undefined, true],
  // De un grupo se vuelve a la sala principal, y a la que se cortó se puede entrar otra vez.
  ['te-sacaron', 'devocional-madrugada', false],
  ['se-corto', undefined, false],
] as const)('al salir porque «%s» (de la sala de %s) se cierra: %s', async (salida, padre, seCierra) => {
  vi.useFakeTimers()
  // The record outlives each case, so a close request from an earlier row would otherwise spoil
  // the rows that expect none.
  telefono.pedido.length = 0
  enLaSala(llevarVentanita, { gente: [persona('ana')] }).cambiar({ fase: 'fuera', salida, padre })
  // The window closes 4000 ms after the end, so 3900 ms is still too soon and 4100 ms is enough.
  await pasan(3900)
  expect(telefono.ultimo('Sala.cerrarVentanita')).toBeUndefined()
  await pasan(200)
  expect(telefono.ultimo('Sala.cerrarVentanita') !== undefined).toBe(seCierra)
  vi.useRealTimers()
})
