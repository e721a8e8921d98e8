/*
 * Checks what remains stored after publishing and withdrawing activity, with session, profile and
 * Firestore replaced by small in-memory mocks. Documents live in one Map keyed by id, and the
 * assertions look straight at it. The Map and localStorage are emptied before each test, but the
 * session uid is not, so a test that changes it has to put it back.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { cambiarDocumento } from '../../documento/usarDocumento.ts'
import { publicarActividad, publicarAvancePlan, retirarActividad, retirarResaltosDe } from './actividad.ts'
import { seComparte } from './reglas.ts'

/** Lo que hay en la base, por su id. Como en la de verdad, lo contado no se reemplaza. */
const base = vi.hoisted(() => new Map<string, Record<string, unknown>>())
/**
 * An object rather than a plain string, so a test can switch accounts halfway and miUid answers
 * with the new uid. It is hoisted because vi.mock factories run before ordinary declarations.
 */
const sesion = vi.hoisted(() => ({ uid: 'ana' }))
vi.mock('../../nube/sesion.ts', () => ({ miUid: async () => sesion.uid }))
vi.mock('../cuenta/perfil.ts', () => ({ leerPerfil: async () => ({ nombre: 'Ana', usuario: 'ana' }) }))
vi.mock('../../nube/nube.ts', () => ({
  nube: async () => ({
    doc: (_bd: unknown, _coleccion: string, id: string) => id,
    async setDoc(id: string, datos: Record<string, unknown>) {
      // Writing to a taken id fails instead of replacing it, so a new colour can only be stored
      // once the old document has been deleted.
      if (base.has(id)) throw Object.assign(new Error(), { code: 'permission-denied' })
      base.set(id, datos)
    },
    deleteDoc: async (id: string) => base.delete(id),
    collection: () => {},
    documentId: () => {},
    // A filter becomes a predicate on the id: the field is ignored, and a sign other than '<' is
    // treated as '>='. getDocs then keeps the ids that pass them all.
    where: (_campo: unknown, signo: string, id: string) => (otro: string) =>
      signo === '<' ? otro < id : otro >= id,
    query: (_coleccion: unknown, ...filtros: ((id: string) => boolean)[]) => filtros,
    // The ref is the id itself, which is what this mock's deleteDoc expects.
    getDocs: async (filtros: ((id: string) => boolean)[]) => ({
      docs: [...base.keys()].filter(id => filtros.every(pasa => pasa(id))).map(id => ({ id, ref: id })),
    }),
  }),
}))

const ids = () => [...base.keys()]

beforeEach(() => {
  base.clear()
  localStorage.clear()
})

test('lo que se cuenta va sin lo vacío, sin pasarse de largo y una sola vez', async () => {
  // The 100 letters of ref are expected back as 80 and the 800 of texto as 700; the empty and
  // undefined fields disappear, while valor stays because 0 is a real value.
  const campos = { ref: 'a'.repeat(100), texto: 'a'.repeat(800), color: '', fuente: undefined, valor: 0 }
  await publicarActividad('plan', 'Génesis 1', campos)
  expect(ids()).toEqual(['ana_plan-Genesis-1'])
  const { cuando, ...datos } = base.get('ana_plan-Genesis-1') ?? {}
  expect(datos).toEqual({
    uid: 'ana',
    nombre: 'Ana',
    usuario: 'ana',
    tipo: 'plan',
    gustan: [],
    ref: 'a'.repeat(80),
    texto: 'a'.repeat(700),
    valor: 0,
  })

  // Only the Map is emptied here, not localStorage, so publishing the same key again is expected
  // to write nothing until it has been withdrawn.
  base.clear()
  await publicarActividad('plan', 'Génesis 1', campos)
  expect(ids()).toEqual([])
  await retirarActividad('plan', 'Génesis 1')
  await publicarActividad('plan', 'Génesis 1', campos)
  expect(ids()).toEqual(['ana_plan-Genesis-1'])
})

test('un versículo subrayado de otro color se cuenta con el nuevo, y lo demás sigue', async () => {
  // Withdrawing 17 and 18 of chapter 3 should take 16_17 and 3-18. The other two guard against
  // loose matching: verse 6 was not asked for, and 31 merely begins with 3.
  for (const clave of ['JOH-3-16_17', 'JOH-3-6', 'JOH-31-16', 'JOH-3-18']) {
    await publicarActividad('resalto', clave, { color: 'oro' })
  }
  await retirarResaltosDe('JOH', 3, [17, 18])
  expect(ids()).toEqual(['ana_resalto-JOH-3-6', 'ana_resalto-JOH-31-16'])
  await publicarActividad('resalto', 'JOH-3-16_17', { color: 'cielo' })
  expect(base.get('ana_resalto-JOH-3-16_17')).toMatchObject({ color: 'cielo' })
})

test('de lo que se cambia deprisa queda contado lo último, y nada a nombre de quien entró después', async () => {
  const subrayar = (color?: string) => {
    // The withdrawal starts first and is not awaited, so the result depends on the calls being
    // carried out in the order they were made.
    const retirado = retirarResaltosDe('JOH', 3, [16])
    return color ? publicarActividad('resalto', 'JOH-3-16', { color }) : retirado
  }
  subrayar('oro')
  await subrayar('cielo')
  expect(base.get('ana_resalto-JOH-3-16')).toMatchObject({ color: 'cielo' })
  subrayar('oro')
  await subrayar()
  expect(ids()).toEqual([])

  const contado = subrayar('oro')
  // The account changes while the publication is still pending; nothing should be stored under
  // either uid.
  sesion.uid = 'eva'
  await contado
  sesion.uid = 'ana'
  expect(ids()).toEqual([])
})

test('lo que la persona no comparte no sale del teléfono', async () => {
  const ponerPrivacidad = (actividad: object) =>
    cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, actividad } }))
  ponerPrivacidad({ versiculos: false })
  await publicarActividad('gusta', 'JOH-3-16', {})
  await publicarActividad('racha', 'plan-30', {})
  expect(ids()).toEqual(['ana_racha-plan-30'])
  ponerPrivacidad({})
  expect([seComparte('racha', { privada: true }), seComparte('racha')]).toEqual([false, true])
})

test('de un plan se cuenta el primer día, cada semana y el último', async () => {
  // Of these days, 1 is the first, 7 and 14 close a week and 20 is the last; 0 and 2 should leave
  // nothing.
  for (const dia of [0, 1, 2, 7, 14, 20]) publicarAvancePlan('Salmos', dia, 20)
  // publicarAvancePlan returns no promise to await, so the ids are polled until they match.
  await vi.waitFor(() => expect(ids()).toEqual([1, 7, 14, 20].map(dia => `ana_plan-Salmos-${dia}`)))
})
