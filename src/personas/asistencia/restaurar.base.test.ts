/*
 * Follows a request to restore missed days from the person who asks to the one who decides,
 * against a database that enforces its access rules. Each action runs under a given user through
 * como, and failures come back as strings so they can be compared like any other result. Approving
 * has to change the request and the attendance or alarm record in the same transaction. The last
 * cases only compute which days may be requested and need no stored data.
 */
import { expect, test } from 'vitest'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { ASISTENCIA, leerMiAsistencia } from './asistencia.ts'
import { type Asistencia, anotarDia } from './reglas.ts'
import {
  type DeQueRacha,
  diasPerdidos,
  listarPendientes,
  miSolicitud,
  pedirRestaurar,
  resolver,
  type SolicitudRacha,
} from './restaurar.ts'

/**
 * Approval compares the requested days with the real clock, so the seeded days are relative to
 * today instead of fixed.
 */
const HOY = claveDeFecha(new Date())
const hace = (dias: number) => sumarDiasAClave(HOY, -dias)
/**
 * It has 46 characters; under 40 the request is refused with «motivo-corto».
 */
const MOTIVO = 'Estuve toda la noche en urgencias con mi mamá.'
const VOZ: DeQueRacha = { com: 'voz' }
/**
 * The alarma field sends the approval to the alarm's record and gives the request an id of its
 * own, so it never replaces the one for a community.
 */
const ALARMA: DeQueRacha = { alarma: 'AAAAaaaa22223333', titulo: 'Orar juntos' }

/**
 * Ana lacks the day before yesterday in both places: in the community it is missing from dias, and
 * in the alarm it is marked as skipped.
 */
const { como, leer, sembrar } = await conBase({
  ...conPerfil('marta', 'ana', 'eva'),
  'moderadores/marta': { dueno: true },
  'moderadores/eva': { permisos: { miembros: true } },
  'comunidad/voz/asistencia/ana': {
    nombre: 'Ana',
    usuario: 'ana',
    dias: [hace(4), hace(3), hace(1)],
    racha: 1,
    mejor: 2,
    ultimo: hace(1),
    escudos: 1,
    oculta: false,
  },
  'comunidad/voz/asistencia/eva': { nombre: 'Eva', dias: [hace(1)], racha: 1, mejor: 1, ultimo: hace(1) },
  'alarmasCompartidas/AAAAaaaa22223333': { creador: 'ana', hora: '06:30', invitados: [] },
  'alarmasCompartidas/AAAAaaaa22223333/personas/ana': {
    estado: 'aceptada',
    dias: { [hace(2)]: { saltado: 5, sono: 7 }, [hace(1)]: { cumplido: 9 } },
  },
})
/**
 * Firestore errors carry a code, while those thrown by the app itself only have a message.
 */
const fallo = ({ code, message }: Error & { code?: string }) => code ?? message
const pedir = (de: DeQueRacha = VOZ, dias = [hace(2)]) =>
  como('ana', () => pedirRestaurar(de, dias, MOTIVO).then(() => 'pedida', fallo))
const decidir = (solicitud: SolicitudRacha, si: boolean, quien = 'marta') =>
  como(quien, () => resolver(solicitud, si, 'Ánimo').then(() => 'decidida', fallo))

test('los días que aprueba quien lleva la aplicación vuelven a la racha, y lo demás de la ficha sigue', async () => {
  expect(await pedir()).toBe('pedida')
  expect(await como('eva', () => listarPendientes().catch(fallo))).toBe('permission-denied')
  const [solicitud] = await como('marta', listarPendientes)
  // Ni quien la pide ni quien modera se la aprueban.
  expect([await decidir(solicitud, true, 'ana'), await decidir(solicitud, true, 'eva')]).toEqual([
    'permission-denied',
    'permission-denied',
  ])
  // Filling the gap joins four days, so racha and mejor both become 4. The approval updates only
  // the fields it recalculates, which is why escudos and oculta stay as they were.
  expect(await decidir(solicitud, true)).toBe('decidida')
  expect(await leer('comunidad/voz/asistencia/ana')).toMatchObject({
    dias: [hace(4), hace(3), hace(2), hace(1)],
    racha: 4,
    mejor: 4,
    ultimo: hace(1),
    escudos: 1,
    oculta: false,
  })
  expect(await como('ana', () => miSolicitud(VOZ))).toMatchObject({ estado: 'aprobada', respuesta: 'Ánimo' })
  // The request is no longer pending, so a second decision cannot undo the first.
  expect(await decidir(solicitud, false)).toBe('ya-no-espera')
})

/** La ficha de quien vino 207 mañanas, faltó dos días y volvió ayer y hoy. */
function trasFaltar() {
  let ficha: Asistencia = ASISTENCIA.leer({})
  // From 210 down to 4 there are 207 visits; 3 and 2 are missed, then come 1 and 0. The visit on
  // day 1 finds two misses and no shield, so it records rota 207 and rotaEl as day 4.
  for (let dias = 210; dias >= 0; dias--) {
    // Sin escudos que la salven.
    if (dias !== 3 && dias !== 2) ficha = { ...anotarDia(ficha, hace(dias)).asistencia, escudos: 0 }
  }
  // The same record without the broken streak, to test what happens when its length was never
  // written down.
  const { rota, rotaEl, ...deAntes } = ficha
  return { nueva: { ...deAntes, rota, rotaEl }, deVersionVieja: deAntes }
}

// With both days back, the count has 4 when it reaches rotaEl and adds 207, which makes 211.
// Returning only day 2 leaves day 3 as a gap, and the streak is 3. Without rota just the 120 saved
// days can be counted; the real start is unknown, so the request gets no racha.
test.each([
  ['vuelve entera, aunque sea más larga que los días que se guardan', 'nueva', [2, 3], 211, 211],
  ['si queda un día sin devolver, sigue rota', 'nueva', [2], 3, undefined],
  ['de la que anotó una versión vieja no se dice que volvió', 'deVersionVieja', [2, 3], 120, undefined],
] as const)('la racha de 207 mañanas: %s', async (_caso, cual, dias, racha, dicha) => {
  await sembrar({
    'comunidad/voz/asistencia/ana': { nombre: 'Ana', usuario: 'ana', ...trasFaltar()[cual] },
  })
  await pedir(VOZ, dias.map(hace))
  const solicitud = (await como('ana', () => miSolicitud(VOZ)))!
  expect(await decidir(solicitud, true)).toBe('decidida')
  expect((await leer('comunidad/voz/asistencia/ana'))?.racha).toBe(racha)
  expect((await como('ana', () => miSolicitud(VOZ)))?.racha).toBe(dicha)
  // Reading recalculates the streak from the saved record, so it must agree with what the approval
  // wrote.
  expect((await como('ana', () => leerMiAsistencia('voz')))?.racha).toBe(racha)
})

test('si entretanto pidió otros días, no se da por respondido lo que nadie leyó', async () => {
  await pedir()
  const [vieja] = await como('marta', listarPendientes)
  // Both requests share one id and differ by their cuando in milliseconds; without the pause they
  // could coincide and the old one would pass as current.
  await new Promise(seguir => setTimeout(seguir, 2))
  await pedir(VOZ, [hace(5)])
  expect(await decidir(vieja, true)).toBe('ya-no-espera')
  expect(await como('ana', () => miSolicitud(VOZ))).toMatchObject({ estado: 'pendiente', dias: [hace(5)] })
})

test('en una alarma compartida, el día restaurado cuenta desde que sonó', async () => {
  await pedir(ALARMA)
  const solicitud = (await como('ana', () => miSolicitud(ALARMA)))!
  expect(await decidir(solicitud, true)).toBe('decidida')
  // cumplido takes the time it rang, 7; had it not been recorded, it would be 06:30 of that day.
  // The changes go field by field, so the other day is left untouched.
  expect((await leer('alarmasCompartidas/AAAAaaaa22223333/personas/ana'))?.dias).toEqual({
    [hace(2)]: { cumplido: 7, sono: 7, restaurado: expect.any(Number) },
    [hace(1)]: { cumplido: 9 },
  })
})

test('nadie pide en nombre de otro, ni hace que se escriba en la ficha de otro', async () => {
  const falsa = {
    uid: 'ana',
    nombre: 'Ana',
    usuario: 'ana',
    motivo: MOTIVO,
    dias: [],
    cuando: 1,
    estado: 'pendiente',
  }
  // Writes straight to the database, skipping the checks in pedirRestaurar, so the access rules
  // alone decide.
  const escribir = (id: string, datos: object) =>
    como('ana', async () => {
      const { bd, doc, setDoc } = await nube()
      return setDoc(doc(bd, 'solicitudesRacha', id), { ...falsa, ...datos }).then(() => 'escrita', fallo)
    })
  expect(await escribir('ana_voz', { com: 'voz' })).toBe('escrita')
  // The id must match the uid and the community, the community must be a known one, and the
  // request must start as pending with a motive that is long enough.
  for (const [id, datos] of [
    ['eva_voz', { com: 'voz' }],
    ['eva_voz', { com: 'voz', uid: 'eva' }],
    ['ana_voz', { com: 'oracion' }],
    ['ana_otra', { com: 'otra' }],
    ['ana_voz', { com: 'voz', estado: 'aprobada' }],
    ['ana_voz', { com: 'voz', motivo: 'Porque sí' }],
  ] as const)
    expect(await escribir(id, datos)).toBe('permission-denied')

  // Aunque las reglas fueran otras, quien aprueba no escribe en la ficha que diga el documento.
  await sembrar({ 'solicitudesRacha/ana_voz': { ...falsa, uid: 'eva', com: 'voz', dias: [hace(2)] } })
  const [solicitud] = await como('marta', listarPendientes)
  // The id rebuilt from the contents is eva_voz, not ana_voz, so it is rejected before any
  // attendance record is read.
  expect(await decidir(solicitud, true)).toBe('ya-no-espera')
})

test.each([
  [
    'sólo desde que vino por primera vez, y hoy aún no',
    ['2026-03-07', '2026-03-09'],
    'voz',
    ['2026-03-08', '2026-03-10'],
  ],
  [
    'en la de los viernes, los viernes de dos semanas',
    ['2023-01-06'],
    'oracion',
    ['2026-02-27', '2026-03-06'],
  ],
  ['a quien no vino nunca, ninguno', [], 'voz', []],
] as const)('se pueden pedir: %s', (_caso, vino, comunidad, esperados) => {
  // From 11 March the window covers 25 February to 10 March, both included. Having come on the 7th
  // and the 9th leaves the 8th and the 10th; days before the first visit are not absences. The
  // spread makes a mutable copy, since as const leaves the lists read-only.
  expect(diasPerdidos([...vino], comunidad, new Date(2026, 2, 11, 12))).toEqual(esperados)
})
