/*
 * Exercises reporting, note removal, comment deletion and activity reading as several people
 * against one prepared base. Some tests act through the app's own functions under different
 * accounts, so permissions decide the result; others seed large batches directly to check that
 * reading limits don't hide what matters. Each test works with its own note or entry ids.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { borrarComentario, comentar, leerComentarios } from '../actividad/comentarios.ts'
import { leerActividadDeUno } from '../actividad/leer.ts'
import { publicarActividad } from '../actividad/publicar.ts'
import { denunciarNota } from './convivencia.ts'
import { listarDenunciadas, resolverDenuncia } from './denuncias.ts'
import { corregirNota, despublicarNota, leerMuroDe, publicarNota } from './notas.ts'

/**
 * Both have a moderator document, but only guarda may delete. With sala the tests check that being
 * a moderator is not enough without that permission.
 */
const { como, sembrar, leer } = await conBase({
  ...conPerfil('ana', 'eva', 'leo', 'guarda', 'sala'),
  'moderadores/guarda': { nombre: 'guarda', usuario: 'guarda', permisos: { borrar: true } },
  'moderadores/sala': { nombre: 'sala', usuario: 'sala', permisos: { sala: true } },
})
/**
 * Turns success or failure into a boolean. A rejection of any kind counts as false, not just a
 * permission refusal.
 */
const sePudo = (hecho: Promise<unknown>) =>
  hecho.then(
    () => true,
    () => false,
  )

test('lo denunciado lo mira quien limpia el muro y nadie más; retirado, no vuelve por corregirlo', async () => {
  const nota = { id: 'n1', texto: 'Mala', momento: 5 }
  await como('ana', () => publicarNota(nota))
  // Leo reports twice, which makes three reports but a count of 2 below, because the list counts
  // distinct reporters.
  for (const quien of ['eva', 'leo', 'leo']) await como(quien, () => denunciarNota('n1', 'Denunciada'))
  for (const quien of ['ana', 'eva', 'sala'])
    expect(await como(quien, () => sePudo(listarDenunciadas()))).toBe(false)

  await como('guarda', async () => {
    const [una, ...otras] = await listarDenunciadas()
    expect([una.nota.texto, una.veces, otras]).toEqual(['Mala', 2, []])
    await despublicarNota('n1')
    await resolverDenuncia(una)
    expect(await listarDenunciadas()).toEqual([])
  })
  // Correcting updates an existing document and never creates one. With n1 gone the update fails,
  // the note reads as null, and the answer is false instead of an error.
  expect(await como('ana', () => corregirNota({ ...nota, texto: 'Peor' }))).toBe(false)
  expect(await como('ana', () => leerMuroDe('ana'))).toEqual([])
})

test('lo que retiró quien modera no vuelve con las mismas palabras, ni en otra nota; dicho de otra manera, sí', async () => {
  const nota = { id: 'n3', texto: 'Fea', momento: 5 }
  // Gives the error's message instead of rejecting, so published and refused attempts can be
  // compared as plain strings.
  const publica = (cambio = {}) =>
    como('leo', () =>
      publicarNota({ ...nota, ...cambio }).then(
        () => 'publicada',
        fallo => fallo.message,
      ),
    )
  // La que retira su autor puede volver.
  await publica()
  await como('leo', () => despublicarNota('n3'))
  expect(await publica()).toBe('publicada')

  // Here the one who removes is not the author, so the text is saved under leo's uid in the same
  // transaction that deletes the note.
  await como('guarda', () => despublicarNota('n3'))
  expect(await publica()).toBe('nota-retirada')
  // The text is trimmed before it is written, and the record belongs to the author rather than to
  // a note, so neither the spaces nor the new id help.
  expect(await publica({ id: 'n4', texto: ' Fea ' })).toBe('nota-retirada')
  expect(await publica({ texto: 'Linda' })).toBe('publicada')
  // n3 now says Linda, so the refused correction finds the note still there and throws the reason,
  // leaving Linda in place.
  const vuelve = como('leo', () => corregirNota(nota))
  await expect(vuelve).rejects.toThrow('nota-retirada')
  expect((await como('leo', () => leerMuroDe('leo'))).map(({ texto }) => texto)).toEqual(['Linda'])
  // De las demás que le retiren también se acuerda, y a otra persona no le quita sus palabras.
  await como('guarda', () => despublicarNota('n3'))
  expect([await publica(), await publica({ texto: 'Linda' })]).toEqual(['nota-retirada', 'nota-retirada'])
  await como('eva', () => publicarNota({ ...nota, id: 'n5' }))
})

test('cien avisos de notas que se retiraron no tapan el de una que sigue ahí', async () => {
  await como('ana', () => publicarNota({ id: 'n2', texto: 'Otra', momento: 5 }))
  await como('eva', () => denunciarNota('n2', 'Denunciada'))
  // One minute ahead, the hundred seeded reports sort before eva's and fill the whole first read
  // of 100.
  const luego = new Date(Date.now() + 60_000)
  const deNada = Array.from({ length: 100 }, (_, n) => [
    `denuncias/d${n}`,
    { nota: 'x', de: 'leo', cuando: luego },
  ])
  await sembrar(Object.fromEntries(deNada))
  // Note x doesn't exist, so the first pass deletes its hundred reports and reads again; only then
  // does n2 appear.
  expect((await como('guarda', listarDenunciadas)).map(({ nota }) => nota.id)).toEqual(['n2'])
})

test('un comentario lo borra su autor, quien contó aquello o quien modera, y se descuenta una vez', async () => {
  await como('ana', () => publicarActividad('plan', 'uno', {}))
  const entrada = 'ana_plan-uno'
  const { id } = await como('eva', () => comentar(entrada, 'Feo'))
  for (const quien of ['leo', 'sala'])
    expect(await como(quien, () => sePudo(borrarComentario(entrada, id)))).toBe(false)
  await como('guarda', () => borrarComentario(entrada, id))
  // Quien aún lo tenía a la vista lo borra otra vez.
  await como('eva', () => borrarComentario(entrada, id))
  await como('eva', () => comentar(entrada, 'Ánimo'))
  expect(await como('leo', () => leerComentarios(entrada))).toHaveLength(1)
  // One comment added, one removed, another added leaves 1. If the repeated deletion also
  // subtracted, this would be 0.
  expect(await leer(`actividad/${entrada}`)).toMatchObject({ comentarios: 1 })
})

// Milliseconds since 1970: one case lies at the very start, the other more than two centuries
// ahead.
test.each([
  ['de hace años', 1],
  ['de dentro de años', 9e12],
])('cien comentarios con fecha %s no tapan lo que se dice hoy', async (_caso, desde) => {
  const entrada = `ana_plan-${desde}`
  const uno = { uid: 'leo', nombre: 'leo', usuario: 'leo', texto: 'Yo' }
  const cien = Array.from({ length: 100 }, (_, n) => [
    `actividad/${entrada}/comentarios/c${n}`,
    { ...uno, cuando: desde + n },
  ])
  await sembrar({ [`actividad/${entrada}`]: { uid: 'ana' }, ...Object.fromEntries(cien) })
  for (const texto of ['Ánimo', 'Amén']) await como('eva', () => comentar(entrada, texto))
  const leidos = await como('ana', () => leerComentarios(entrada))
  expect(leidos.slice(-2).map(({ texto }) => texto)).toEqual(['Ánimo', 'Amén'])
})

test('de quien ha contado mucho se ve lo último', async () => {
  const una = { uid: 'leo', nombre: 'leo', usuario: 'leo', tipo: 'gusta', gustan: [] }
  const muchas = Array.from({ length: 205 }, (_, n) => [`actividad/leo_gusta-${n}`, { ...una, cuando: n }])
  // The seeded entries run from 0 to 204, so 1000 is the newest and must come first.
  await sembrar({ ...Object.fromEntries(muchas), 'actividad/leo_resalto-hoy': { ...una, cuando: 1000 } })
  expect((await como('ana', () => leerActividadDeUno('leo')))[0].id).toBe('leo_resalto-hoy')
})
