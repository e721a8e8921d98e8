/*
 * Drives the shared-alarm functions as different people, with `como` choosing who acts and `leer`
 * reading back what was stored. One alarm, created before the tests and kept in `id`, passes from
 * test to test. They therefore need their written order: Samuel's marks are reused by the zone
 * test, Leo's approval needs Samuel's acceptance, and the last test deletes the alarm. Messages to
 * the doorkeeper are captured in memory instead of being sent.
 */
import { beforeAll, expect, test, vi } from 'vitest'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { miZona } from '../../shell/zonas.ts'
import {
  borrarAlarma,
  cambiarAlarma,
  comentar,
  crearAlarma,
  decidirPropuesta,
  escucharMisAlarmas,
  escucharPropuestas,
  proponerInvitados,
  responder,
  todasLasAlarmas,
} from './alarmas.ts'
import { apuntarDia, decirMiZona } from './marcas.ts'
import { type AlarmaCompartida, alarmaDeDoc } from './registros.ts'

/**
 * Vitest hoists the mock above the imports, so the factory may only touch this array inside the
 * function, which runs later. The push happens as soon as it is called, so a message is here even
 * though the alarm code does not await its delivery.
 */
const recados: object[] = []
vi.mock('../../nube/portero.ts', () => ({
  pedirAlPortero: async (_ruta: string, recado: object) => void recados.push(recado),
}))

/**
 * A pair has a direction: the document is stored only under the first person, so ['samuel', 'leo']
 * writes nothing under Leo.
 */
const amigos = (...pares: [string, string][]) =>
  Object.fromEntries(pares.map(([uno, otro]) => [`usuarios/${uno}/amigos/${otro}`, { estado: 'aceptada' }]))
const pareja = (uno: string, otro: string): [string, string] => [uno, otro]
/**
 * Twenty guests exceed the eight handled at once, so creating with them takes three transactions
 * of 8, 8 and 4.
 */
const MUCHOS = Array.from({ length: 20 }, (_, n) => `hermano${n}`)
const { como, leer } = await conBase({
  ...conPerfil('marta', 'samuel', 'rosa', 'leo', 'duena'),
  ...amigos(
    ['samuel', 'leo'],
    ['marta', 'samuel'],
    ['marta', 'rosa'],
    ...MUCHOS.map(uno => pareja('rosa', uno)),
  ),
  'moderadores/duena': { dueno: true },
})
const persona = (uid: string) => ({ uid, nombre: uid })
/**
 * Untidy on purpose: the title must come back trimmed, and the days 5, 1, 5, 3 must come back as
 * 1, 3, 5.
 */
const ORAR = {
  titulo: ' Orar juntos ',
  tipo: 'orar',
  icono: '🙏',
  hora: '05:00',
  fecha: '2027-01-02',
  dias: [5, 1, 5, 3],
  nota: '',
}

let id: string
const alarma = async (): Promise<AlarmaCompartida> =>
  alarmaDeDoc(id, (await leer(`alarmasCompartidas/${id}`))!)
// Marta is on her own guest list; `conInvitados` drops the creator, which leaves Samuel and Rosa.
beforeAll(async () => {
  const invitados = ['marta', 'samuel', 'rosa'].map(persona)
  id = await como('marta', () => crearAlarma(persona('marta'), { ...ORAR, invitados }))
})

/**
 * Resolves with the ids of the first snapshot confirmed by the server. A cached one could be empty
 * or stale, so it is skipped.
 */
const lista = (quien: string) =>
  como(
    quien,
    () =>
      new Promise<string[]>((bien, mal) => {
        const soltar = escucharMisAlarmas(
          quien,
          (alarmas, delServidor) => {
            if (!delServidor) return
            bien(alarmas.map(({ id }) => id))
            // Unsubscribing waits for a later turn, because `soltar` would not be assigned yet if
            // the callback ran during the subscription.
            setTimeout(() => soltar())
          },
          mal,
        )
      }),
  )

test('la ven quien la creó, que ya la aceptó, y a quienes invitó; nadie más', async () => {
  expect(await alarma()).toMatchObject({
    titulo: 'Orar juntos',
    dias: [1, 3, 5],
    invitados: ['samuel', 'rosa'],
  })
  expect(await leer(`alarmasCompartidas/${id}/personas/marta`)).toMatchObject({ estado: 'aceptada' })
  expect([await lista('marta'), await lista('samuel'), await lista('leo')]).toEqual([[id], [id], []])
  // Only Marta has an answer here: being invited creates no document under `personas`, answering
  // does.
  expect(await como('duena', todasLasAlarmas)).toEqual([
    { a: expect.objectContaining({ id }), personas: [expect.objectContaining({ uid: 'marta' })] },
  ])
  await expect(como('samuel', todasLasAlarmas)).rejects.toMatchObject({ code: 'permission-denied' })
})

test('se invita a los hermanos, por muchos que sean, y a nadie más', async () => {
  const crear = (invitados: string[]) =>
    como('rosa', () => crearAlarma(persona('rosa'), { ...ORAR, invitados: invitados.map(persona) }))
  // Leo is a friend of Samuel, not of Rosa. He falls in the first eight, so the creating
  // transaction itself is refused and the error reaches the caller.
  await expect(crear(['leo'])).rejects.toMatchObject({ code: 'permission-denied' })
  const suya = await crear(MUCHOS)
  expect((await leer(`alarmasCompartidas/${suya}`))?.invitados).toEqual(MUCHOS)
  await expect(como('rosa', () => cambiarAlarma({ id: suya }, {}, [persona('leo')]))).rejects.toThrow()
  await como('rosa', () => borrarAlarma(suya))
})

// `respuesta` leaves `dias` out and `responder` merges, so answering again keeps the marks. The
// reason is written each time, so accepting again replaces 'Trabajo de noche' with an empty one.
test('contestar otra vez no borra los días, y cada día nuevo se lleva uno viejo', async () => {
  await como('samuel', async () => {
    await responder(id, persona('samuel'), 'aceptada')
    for (const [dia, marca] of [
      ['2020-01-01', 'cumplido'],
      ['2027-01-01', 'saltado'],
      ['2027-01-01', 'cumplido'],
      ['2027-01-01', 'sono'],
    ] as const)
      await apuntarDia(id, 'samuel', dia, marca, 7)
    await responder(id, persona('samuel'), 'salio', 'Trabajo de noche')
    await responder(id, persona('samuel'), 'aceptada')
  })
  expect(await leer(`alarmasCompartidas/${id}/personas/samuel`)).toMatchObject({
    estado: 'aceptada',
    motivo: '',
    dias: { '2027-01-01': { cumplido: 7, sono: 7 } },
  })
})

test('cada uno dice en qué zona está, también quien contestó antes de que se contara', async () => {
  const suya = `alarmasCompartidas/${id}/personas/samuel`
  expect((await leer(suya))?.zona).toBe(miZona())
  // Removing the field recreates an answer stored without a zone. Filling it in must leave the day
  // marks of the previous test alone.
  await como('samuel', async () => {
    const { bd, deleteField, doc, updateDoc } = await nube()
    await updateDoc(doc(bd, suya), { zona: deleteField() })
    await decirMiZona('samuel', id, 'America/Caracas')
  })
  expect(await leer(suya)).toMatchObject({ zona: 'America/Caracas', dias: { '2027-01-01': { cumplido: 7 } } })
})

test('se avisa a los demás de una invitación y de un cambio de hora, no de una pausa', async () => {
  // Emptied in place, since the mock keeps pushing to this same array and earlier tests have
  // already left messages in it.
  recados.length = 0
  await como('marta', async () => {
    await cambiarAlarma({ id }, { activa: false })
    await cambiarAlarma({ id }, { activa: true, nota: 'En casa' })
    expect(recados).toEqual([])
    // A new hour, date or set of days makes `horario` true; pausing or editing the note does not,
    // and with no new guests nothing is sent.
    await cambiarAlarma({ id }, { hora: '05:30' })
  })
  expect(recados).toEqual([{ accion: 'invitar', id, horario: true }])
})

test('un participante propone a un hermano suyo, y entra si quien la creó quiere', async () => {
  const propuestas = (quien: string) =>
    como(quien, async () => {
      const a = await alarma()
      return new Promise<string[]>((bien, mal) => {
        const soltar = escucharPropuestas(
          a,
          quien,
          lista => {
            bien(lista.map(({ uid }) => uid))
            setTimeout(() => soltar())
          },
          mal,
        )
      })
    })
  const a = await alarma()
  // Rosa no ha aceptado, y la dueña no es hermana de Samuel.
  expect(await como('rosa', () => proponerInvitados(a, persona('rosa'), [persona('leo')]))).toBe(0)
  const quienes = ['duena', 'leo', 'rosa'].map(persona)
  // One out of three: the write for the owner is refused and swallowed, Leo's goes through, and
  // Rosa is skipped because she is already invited.
  expect(await como('samuel', () => proponerInvitados(a, persona('samuel'), quienes))).toBe(1)
  // The creator listens to all the proposals, while anyone else gets only those they made, so Rosa
  // sees none.
  expect([await propuestas('marta'), await propuestas('rosa')]).toEqual([['leo'], []])

  const propuesta = {
    ...persona('leo'),
    propone: 'samuel',
    proponeNombre: '',
    cuando: 1,
    estado: 'pendiente',
  } as const
  await expect(como('samuel', () => decidirPropuesta(a, propuesta, true))).rejects.toThrow()
  // The guest list and the proposal's state change in one transaction, and Leo is appended after
  // those already invited.
  await como('marta', () => decidirPropuesta(a, propuesta, true))
  expect((await alarma()).invitados).toEqual(['samuel', 'rosa', 'leo'])
})

test('nadie contesta por otro, ni invita, ni escribe en un grupo que no es el suyo', async () => {
  const ruta = `alarmasCompartidas/${id}`
  const cuando = Date.now()
  const ficha = { estado: 'aceptada', motivo: '', nombre: 'x', respondio: 1 }
  const dias = (dia: object, toca: string[]) => ({ dias: { [toca[0]]: dia }, toca })
  // These writes go straight to the database, without the alarm functions, so each refusal comes
  // from its rules. Some fail for who writes, others for the content: a 61-letter title, a
  // 41-letter zone, or two days changed when `toca` names one.
  const intentos: [quien: string, donde: string, datos: object][] = [
    ['samuel', ruta, { hora: '03:00' }],
    ['samuel', ruta, { invitados: ['samuel'] }],
    ['marta', ruta, { invitados: ['rosa'] }],
    ['marta', ruta, { creador: 'samuel' }],
    ['marta', ruta, { titulo: 'a'.repeat(61) }],
    ['marta', `${ruta}/personas/rosa`, ficha],
    ['marta', `${ruta}/personas/samuel`, { zona: 'UTC' }],
    ['samuel', `${ruta}/personas/samuel`, { zona: 'a'.repeat(41) }],
    ['duena', `${ruta}/personas/duena`, ficha],
    ['samuel', `${ruta}/personas/samuel`, dias({ cumplido: 'a'.repeat(200) }, ['2027-01-03'])],
    [
      'samuel',
      `${ruta}/personas/samuel`,
      { dias: { '2027-01-03': {}, '2027-01-04': {} }, toca: ['2027-01-03'] },
    ],
    [
      'duena',
      `${ruta}/comentarios/c`,
      { uid: 'duena', nombre: '', texto: '', ref: '', versiculo: '', cuando },
    ],
    [
      'rosa',
      `${ruta}/comentarios/c`,
      { uid: 'marta', nombre: '', texto: '', ref: '', versiculo: '', cuando },
    ],
  ]
  for (const [quien, donde, datos] of intentos) {
    const intento = como(quien, async () => {
      const { bd, doc, setDoc } = await nube()
      await setDoc(doc(bd, donde), datos, { merge: true })
    })
    // The label tells which attempt was let through, as they all share this one assertion.
    await expect(
      intento,
      `${quien} en ${donde}: ${JSON.stringify(datos).slice(0, 60)}`,
    ).rejects.toMatchObject({
      code: 'permission-denied',
    })
  }
})

// Rosa's answer and comment join Leo's proposal, so all three subcollections hold something to
// delete. With fewer than 400 documents, everything goes in a single transaction together with the
// alarm.
test('la borra quien la creó, con lo que contestaron y comentaron los demás', async () => {
  await como('rosa', async () => {
    await responder(id, persona('rosa'), 'aceptada')
    await comentar(id, persona('rosa'), 'Ánimo', 'Salmos 133:1', '¡Mirad cuán bueno!')
  })
  await expect(como('samuel', () => borrarAlarma(id))).rejects.toThrow()
  expect(await leer(`alarmasCompartidas/${id}/personas/samuel`)).toBeDefined()
  await como('marta', () => borrarAlarma(id))
  for (const resto of ['', '/personas/marta', '/personas/samuel', '/propuestas/leo'])
    expect(await leer(`alarmasCompartidas/${id}${resto}`)).toBeUndefined()
})
