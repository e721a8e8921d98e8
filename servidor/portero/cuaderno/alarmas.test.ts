/*
 * Checks, through requests to a running test server, whose mailbox each alarm or mood notice
 * reaches. A request only says what to look at; who acted and what happened come from the
 * documents seeded at the start or written by each test, and the outcome is read back from the
 * mailboxes. The tests share that one server, so some compare against the titles found beforehand
 * instead of expecting an empty box.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { semanaAnterior } from '../../../src/comunidad/celulas/reglas.ts'
import { semanaDe } from '../../../src/shell/fechas.ts'
import { servirPortero } from '../porteroDePrueba.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  const ruta = 'alarmasCompartidas/a1'
  portero = await servirPortero({
    [ruta]: {
      creador: 'marta',
      invitados: ['samuel', 'rosa', 'leo', 'cain'],
      // Lo escribe quien la crea.
      nombres: { marta: 'Pastor Samuel' },
      titulo: 'Orar juntos',
      hora: '05:00',
      dias: [0, 1, 2, 3, 4, 5, 6],
      cambiada: 1000,
    },
    [`${ruta}/personas/samuel`]: { estado: 'aceptada', respondio: 2000 },
    [`${ruta}/personas/leo`]: { estado: 'rechazada', motivo: 'Trabajo de noche', respondio: 3000 },
    [`${ruta}/propuestas/ana`]: { nombre: 'Otra', propone: 'samuel', cuando: 4000, estado: 'aprobada' },
    'usuarios/marta': { nombre: 'marta rivas' },
    'usuarios/samuel': { nombre: 'Samuel Rojas' },
    'usuarios/ana': { nombre: 'Ana Torres' },
    'usuarios/cain/bloqueados/marta': { cuando: 1 },
  })
})
afterAll(() => portero.cerrar())

const titulos = async (token: string) =>
  (await portero.pedir('/buzon/leer', { token })).mensajes.map(({ titulo }: { titulo: string }) => titulo)
const avisar = (token: string, accion: string, resto = {}) =>
  portero.pedir('/buzon/alarma', { token, id: 'a1', accion, ...resto })

test('cada uno se entera en su buzón de lo que le toca, una vez', async () => {
  // The notice id is made from the schedule text, the sender and the recipient, so inviting twice
  // still leaves Rosa with one notice.
  for (let vez = 0; vez < 2; vez++)
    expect(await avisar('marta', 'invitar')).toEqual({ estado: 200, push: false })
  expect(await titulos('samuel')).toEqual([])
  await avisar('marta', 'invitar', { horario: true })
  await avisar('leo', 'respuesta')
  // Only ana yields a proposal: '../x' is dropped for its slash before it can become part of a
  // path, and 7 matches no seeded proposal.
  await avisar('samuel', 'propuesta', { quienes: ['ana', '../x', 7] })
  await avisar('marta', 'propuestaResuelta', { quien: 'ana' })
  // The name comes from usuarios/marta, not from the 'Pastor Samuel' she wrote in the alarm.
  expect(await titulos('rosa')).toEqual(['Marta Rivas te invita a «Orar juntos»'])
  // Newest first: the resolution is dated one past the proposal's 4000, so 4001 goes ahead of the
  // schedule change at 1000.
  expect(await titulos('samuel')).toEqual(['Invitaron a Ana Torres', 'Cambió «Orar juntos»'])
  expect(await titulos('marta')).toEqual([
    'Samuel Rojas propone a Ana Torres',
    'Un hermano no puede con «Orar juntos»',
  ])
  // Leo ya dijo que no, y Caín no quiere saber de Marta.
  expect([await titulos('leo'), await titulos('cain')]).toEqual([[], []])

  // A quien contesta no se le sigue pidiendo que conteste.
  await avisar('samuel', 'respuesta')
  // Both of his notices had ids starting with 'alarma-a1-', the prefix his answer withdraws.
  expect(await titulos('samuel')).toEqual([])

  // De la que ya no hay, nada que contestar.
  const alarma = portero.guardado.get('alarmasCompartidas/a1')!
  // The notice is tied to this document through mientras, so it hides while the document is gone.
  // It is put back afterwards because the last test uses a1 again.
  portero.escribir({ 'alarmasCompartidas/a1': undefined })
  expect(await titulos('rosa')).toEqual([])
  portero.escribir({ 'alarmasCompartidas/a1': alarma })
})

test('a la segunda semana difícil se entera su líder, y nadie más', async () => {
  const semana = semanaDe()
  // The arguments fill only the history; semana stays the current week. Ana gets two consecutive
  // weeks and Rosa just one, which is not enough to tell the leader.
  const dificiles = (...semanas: string[]) => ({ semana, historial: semanas.map(s => ({ s, v: 1 })) })
  portero.escribir({
    'celulas/c1': {
      nombre: 'Jóvenes',
      lider: 'leo',
      miembros: ['leo', 'ana', 'rosa'],
      nombres: { ana: 'Ana' },
    },
    'celulas/c1/animo/ana': dificiles(semana, semanaAnterior(semana)),
    'celulas/c1/animo/rosa': dificiles(semana),
  })
  const antes = await titulos('rosa')
  for (const token of ['ana', 'ana', 'rosa']) await portero.pedir('/avisar-lider', { token, id: 'c1' })
  expect(await titulos('leo')).toEqual(['Ana necesita una llamada'])
  expect(await titulos('rosa')).toEqual(antes)
  expect(await portero.pedir('/avisar-lider', { token: 'samuel', id: 'c1' })).toMatchObject({ estado: 403 })

  // Otro, que cambia lo que marcó y avisa sin parar, no la tapa.
  for (let vez = 10; vez < 60; vez++) {
    // Fifty different values of semana over a history that still holds two hard weeks: Rosa may
    // add one notice in total, and Ana's must survive.
    const suyo = { ...dificiles(semana, semanaAnterior(semana)), semana: `2026-W${vez}` }
    portero.escribir({ 'celulas/c1/animo/rosa': suyo })
    await portero.pedir('/avisar-lider', { token: 'rosa', id: 'c1' })
  }
  expect((await titulos('leo')).sort()).toEqual([
    'Ana necesita una llamada',
    'Un hermano necesita una llamada',
  ])
})

test('quien avisa sin parar, y con fecha de mañana, no tapa lo que se dice a todos ni lo de después', async () => {
  portero.escribir({ 'moderadores/duena': { dueno: true } })
  await portero.pedir('/buzon/enviar', { token: 'duena', titulo: 'Vigilia', texto: 'Hoy' })
  const alarma = { creador: 'malo', invitados: ['luz'], titulo: 'Ven', dias: [1] }
  for (let vez = 10; vez < 60; vez++) {
    // The hour runs from 05:10 to 05:59, so the schedule text and the notice id change each time:
    // 50 separate invitations, all dated far in the future.
    portero.escribir({ 'alarmasCompartidas/a2': { ...alarma, hora: `05:${vez}`, cambiada: 9e15 + vez } })
    await portero.pedir('/buzon/alarma', { token: 'malo', id: 'a2', accion: 'invitar' })
  }
  const { mensajes } = await portero.pedir('/buzon/leer', { token: 'luz' })
  // The announcement plus 40 of the 50 invitations.
  expect(mensajes).toHaveLength(41)
  expect(mensajes).toContainEqual(expect.objectContaining({ titulo: 'Vigilia' }))
  expect(Math.max(...mensajes.map(({ en }: { en: number }) => en))).toBeLessThanOrEqual(Date.now())
})

test('nadie avisa en nombre de otro ni de una alarma que no es suya', async () => {
  const antes = await titulos('rosa')
  // Samuel takes part in the alarm, so he gets past the 403, but inviting also requires being its
  // creator and nothing is sent.
  await avisar('samuel', 'invitar')
  expect(await titulos('rosa')).toEqual(antes)
  // An approved proposal does not make Ana an invitee, the empty token stops at the account check,
  // and the id with slashes fails the word-character pattern even though Marta created a1.
  for (const [token, id] of [
    ['ana', 'a1'],
    ['', 'a1'],
    ['marta', 'a1/personas/leo'],
  ])
    expect(await portero.pedir('/buzon/alarma', { token, id, accion: 'invitar' })).toMatchObject({
      estado: token ? 403 : 401,
    })
})
