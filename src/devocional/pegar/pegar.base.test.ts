/*
 * Runs saving and reading against a seeded database as three people: an owner, someone who gets
 * named moderator, and a plain member. It checks who may store a text or change the commentator
 * order, and that a refusal turns into the right message. Within a test the steps build on each
 * other, since each permission change decides the result of the next attempt.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { cambiarPermisos, nombrarModerador, quitarModerador } from '../../personas/cuenta/moderadores.ts'
import { ROLES } from '../../personas/cuenta/roles.ts'
import { leerDia } from '../dias.ts'
import { cambiarComentaristaHoy, guardarOrden, leerOrden } from '../orden.ts'
import { elTextoQueToca } from '../textoQueToca.ts'
import { guardarPegado, porQueNoSeGuardo } from './guardarPegado.ts'
import { partirDevocional } from './partirDevocional.ts'

const { como } = await conBase({
  ...conPerfil('marta', 'samuel', 'ana'),
  'moderadores/marta': { nombre: 'Marta', usuario: 'marta', dueno: true },
  'comunidad/voz/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
})
const permisosDe = (rol: string) => ROLES.find(({ id }) => id === rol)!.permisos
/**
 * This short text gives two turns: the passage, and a reflection opened by the numbered point
 * although no heading announces it.
 */
const pegado = partirDevocional('EL TEMA: La luz\nJuan 1:1-2:\n1 Uno\n2 Dos\n1. Pensar')
/**
 * Both outcomes become text: 'guardado' on success, the explanation on failure. The explanation is
 * worked out inside como because porQueNoSeGuardo asks about the permissions of the person acting.
 */
const pegar = (quien: string) =>
  como(quien, () => guardarPegado(pegado, 4, 'Mucho').then(() => 'guardado', porQueNoSeGuardo))

test('en una instalación nueva, a quien se nombra le toca poner el texto, y lo lee toda la comunidad', async () => {
  const NO_PUEDE = 'Tu cuenta no puede subir devocionales: eso lo hace quien modera la comunidad.'
  expect(await pegar('samuel')).toBe(NO_PUEDE)
  await como('marta', () => nombrarModerador('@samuel', permisosDe('basico')))
  // Being named is not enough: the 'basico' permissions still leave the save refused, and the
  // change to 'sala' is what opens it.
  expect(await pegar('samuel')).toBe(NO_PUEDE)
  await como('marta', () => cambiarPermisos('samuel', permisosDe('sala')))
  expect(await pegar('samuel')).toBe('guardado')
  expect(await como('ana', () => leerDia(4, { fresco: true }))).toMatchObject({
    tema: 'La luz',
    aprendi: 'Mucho',
    trozos: [{ ref: 'Juan 1:1-2' }, { ref: 'Reflexión · 1' }],
  })

  expect(await pegar('ana')).toBe(NO_PUEDE)
  await como('marta', () => quitarModerador('samuel'))
  expect(await pegar('samuel')).toBe(NO_PUEDE)
})

test('en cuanto se guarda, por donde sea, deja de faltar', async () => {
  await como('marta', async () => {
    const { dia, texto } = await elTextoQueToca('marta')
    expect(texto).toBeNull()
    await guardarPegado(pegado, dia)
    // guardarPegado calls olvidar after writing, so asking again must not give the same day with a
    // null text. The check also accepts a move to another day.
    expect(await elTextoQueToca('marta')).not.toMatchObject({ dia, texto: null })
  })
})

test('quién comenta lo decide quien cuida de los miembros, y nadie más', async () => {
  const orden = { lista: [{ id: 'a', nombre: 'Ana' }], ancla: { fecha: '2026-03-10', puesto: 0 } }
  const hoy = { fecha: '2026-03-10', id: 'b', nombre: 'Otra' }
  // Turns a rejection into its code, so a call that wrongly succeeds fails the comparison instead
  // of passing unnoticed.
  const fallo = ({ code }: { code: string }) => code
  expect(await como('ana', () => guardarOrden(orden, null).catch(fallo))).toBe('permission-denied')
  await como('marta', () => guardarOrden(orden, null))
  expect(await como('ana', () => cambiarComentaristaHoy(hoy).catch(fallo))).toBe('permission-denied')
  await como('marta', () => cambiarComentaristaHoy(hoy))
  expect(await como('ana', leerOrden)).toMatchObject({ ...orden, cambio: hoy })
})
