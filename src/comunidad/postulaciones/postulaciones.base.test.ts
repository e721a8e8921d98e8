/*
 * Runs the application's whole path against a test database: sending, reviewing, approving,
 * joining the moderators' room and resuming a draft. The tests share that database and must run in
 * order. The room read in the third test comes from approving `ana` in the first, and the
 * application approved there is the one `eva` sent in the second.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import {
  decidirPostulacion,
  enviarPostulacion,
  FORMULARIO_VACIO,
  listarPostulaciones,
  marcarEntrevista,
  marcarPastorVerificado,
  miPostulacion,
} from './postulaciones.ts'
import { guardarBorrador, traerPostulacion } from './rellenar.ts'
import { quienesModeran, sumarASalaDeModeradores } from './salaDeModeradores.ts'

const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'eva', 'marta'),
  'moderadores/marta': { dueno: true },
})
/**
 * The stray spaces and capitals are deliberate: sending trims every field and lowercases the
 * email, which the first test reads back.
 */
const escrito = {
  ...FORMULARIO_VACIO,
  nombre: ' Ana ',
  apellido: 'Ruiz',
  telefono: '+58 414 1234567',
  correoPlay: ' ANA@Correo.com ',
  pastorNombre: 'Pedro',
  pastorTelefono: '+58 414 0000000',
}
/**
 * Turns both outcomes into a string, the error's message on failure, so a test can compare a
 * refusal just like a success.
 */
const enviar = (quien: string, mas?: object) =>
  como(quien, () =>
    enviarPostulacion({ ...escrito, ...mas }, quien).then(
      () => 'enviada',
      ({ message }) => message,
    ),
  )
const laDe = async (uid: string) => (await listarPostulaciones()).find(una => una.uid === uid)!
/**
 * Reads the application afresh before each step, because a step is refused when its `en` differs
 * from the stored one.
 */
const revisar = (uid: string, paso: (suya: Awaited<ReturnType<typeof laDe>>) => Promise<unknown>) =>
  como('marta', async () =>
    paso(await laDe(uid)).then(
      () => 'hecho',
      ({ message }) => message,
    ),
  )

test('se corrige mientras espera; con la entrevista hecha o aprobada, mandarla otra vez no borra nada', async () => {
  expect(await enviar('ana', { correoPlay: 'ana@correo' })).toBe('faltan-datos')
  expect(await enviar('ana', { pastorTelefono: ' ' })).toBe('falta-pastor')
  expect([await enviar('ana'), await enviar('ana')]).toEqual(['enviada', 'enviada'])
  expect(await como('ana', miPostulacion)).toMatchObject({ nombre: 'Ana', correoPlay: 'ana@correo.com' })

  // Neither the pastor nor the interview is marked yet, and approval needs both here since
  // `soyPastor` is false.
  expect(await revisar('ana', suya => decidirPostulacion(suya, 'aprobada'))).toBe('faltan-pasos')
  await revisar('ana', marcarEntrevista)
  expect(await enviar('ana')).toBe('en-entrevista')
  await revisar('ana', suya => marcarPastorVerificado(suya, true))
  expect(await revisar('ana', suya => decidirPostulacion(suya, 'aprobada', ' '))).toBe('hecho')
  expect(await enviar('ana')).toBe('ya-aprobada')
  expect(await como('ana', miPostulacion)).toMatchObject({ estado: 'aprobada', pastorVerificado: true })
  expect(await leer('celulas/moderadores')).toMatchObject({
    lider: 'marta',
    miembros: ['marta', 'ana'],
    nombres: { marta: 'marta', ana: 'Ana Ruiz' },
  })
})

test('lo que se comprobó de una no vale para la que mandó después', async () => {
  await enviar('eva')
  const antes = await como('marta', () => laDe('eva'))
  // `en` is a time in milliseconds; without this pause both sends could share the same value and
  // the old copy would still pass as current.
  await new Promise(seguir => setTimeout(seguir, 5))
  await enviar('eva', { pastorNombre: 'Otro' })
  expect(await revisar('eva', () => marcarPastorVerificado(antes, true))).toBe('ya-es-otra')
})

test('con la sala llena la aprobación queda, y se le puede sumar cuando haya sitio', async () => {
  const sala = (await leer('celulas/moderadores'))!
  const llena = Array.from({ length: 30 }, (_, i) => `m${i}`)
  await sembrar({ 'celulas/moderadores': { ...sala, miembros: llena } })
  await revisar('eva', marcarEntrevista)
  await revisar('eva', suya => marcarPastorVerificado(suya, true))
  // The decision is saved before the room is tried, so the error arrives with the state already
  // approved.
  expect(await revisar('eva', suya => decidirPostulacion(suya, 'aprobada'))).toBe('sala-llena')
  expect(await como('eva', miPostulacion)).toMatchObject({ estado: 'aprobada' })

  // Dropping one of the 30 members leaves 29, which makes room for one more.
  await sembrar({ 'celulas/moderadores': { ...sala, miembros: llena.slice(1) } })
  expect(await revisar('eva', sumarASalaDeModeradores)).toBe('hecho')
  expect(await como('marta', quienesModeran)).toContain('eva')
})

test('lo que se deja a medias sigue ahí, si no se mandó otra desde entonces', async () => {
  await como('marta', async () => {
    const { borrador } = await traerPostulacion('marta')
    expect(borrador.formulario).toMatchObject({ nombre: 'marta', apellido: '', horario: '05:00' })
    guardarBorrador({ ...borrador, formulario: { ...borrador.formulario, iglesia: 'Luz' } })
    expect((await traerPostulacion('marta')).borrador.formulario.iglesia).toBe('Luz')
    // Sending gives the stored application an `en` that the draft's `corrige` lacks, so the draft
    // is dropped and the form starts from what was sent, with no church.
    await enviarPostulacion(escrito, 'marta')
    expect((await traerPostulacion('marta')).borrador.formulario.iglesia).toBe('')
  })
})
