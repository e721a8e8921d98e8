/*
 * Walks one request through the whole cycle against the database from `conBase`: Ana asks, Marta,
 * stored as owner, decides, and Ana tries to join. State carries over from step to step, so their
 * order matters.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { soyMiembroDe, unirmeA } from './membresia.ts'
import { decidirSolicitud, listarSolicitudesSala, miSolicitudSala, pedirEntrarSala } from './solicitudes.ts'

const { como } = await conBase({
  ...conPerfil('ana', 'marta'),
  'moderadores/marta': { nombre: 'Marta', usuario: 'marta', dueno: true },
})
/**
 * Turns a failure into its message, so results and errors compare in one list.
 */
const pedir = () =>
  como('ana', () =>
    pedirEntrarSala('no').then(
      () => 'pedida',
      ({ message }) => message,
    ),
  )
const estado = async () => (await como('ana', miSolicitudSala))?.estado
/**
 * Ana's is the only request, hence `[0]`; the spaces around the reason check that it is trimmed.
 */
const decidir = (como_: 'aprobada' | 'rechazada') =>
  como('marta', async () => decidirSolicitud((await listarSolicitudesSala())[0], como_, ' Todavía no '))
const unirse = () =>
  como('ana', () =>
    unirmeA('voz', { nombre: 'Ana', usuario: 'ana' }, { alarma: 'no' }).then(
      () => 'dentro',
      ({ message }) => message,
    ),
  )

test('a la de madrugada se entra con el sí; tras un no se pide otra vez, y el sí no se pierde', async () => {
  expect([await pedir(), await pedir(), await unirse()]).toEqual(['pedida', 'ya-pedida', 'sin-aprobacion'])
  await decidir('rechazada')
  expect(await como('ana', miSolicitudSala)).toMatchObject({ estado: 'rechazada', motivo: 'Todavía no' })
  expect([await pedir(), await estado()]).toEqual(['pedida', 'pendiente'])
  await decidir('aprobada')
  // Asking again after the yes fails and leaves it approved, which is what lets `unirmeA` succeed.
  expect([await pedir(), await estado(), await unirse()]).toEqual(['ya-pedida', 'aprobada', 'dentro'])
  expect(await como('ana', () => soyMiembroDe('voz'))).toBe(true)
})
