/*
 * Runs the functions of peticiones.ts against a test database, each call in the name of a chosen
 * person, so that who may read or write is tested along with what is written. A refused call is as
 * much an expected result as a returned list. Most tests write a request with pide, act on it as
 * other people and then check with laVe or leer who sees it and what is stored.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { nuevoId } from './peticion.ts'
import {
  aprobar,
  atendida,
  autorDe,
  borrarAtendida,
  borrarPeticion,
  cambiarQuienLaVe,
  listarPeticiones,
  marcarRespondida,
  misPeticiones,
  orePor,
  type Pedida,
  pedirOracion,
  sinAtender,
} from './peticiones.ts'
import { porPersona } from './usarPeticiones.ts'

/**
 * The mock touches this array only when a notice is sent, so it does not matter that vi.mock is
 * lifted above the declaration.
 */
const recados: [string, object][] = []
vi.mock('../../nube/portero.ts', () => ({
  avisarAlPortero: (ruta: string, recado: object) => void recados.push([ruta, recado]),
}))

const miembros = (com: string, ...personas: string[]) =>
  Object.fromEntries(personas.map(uid => [`comunidad/${com}/miembros/${uid}`, { nombre: uid }]))
/**
 * Ana and Eva belong to 'voz', Iris may handle requests, duena is the owner, and Leo has a profile
 * but no membership.
 */
const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'eva', 'iris', 'duena', 'leo'),
  ...miembros('voz', 'ana', 'eva'),
  'moderadores/duena': { dueno: true },
  'moderadores/iris': { permisos: { peticiones: true } },
})
// Empties the array in place, since the mock keeps pushing to this same one.
beforeEach(() => void recados.splice(0))

const pide = (quien: string, mas: Partial<Pedida> = {}) =>
  como(quien, () =>
    pedirOracion({ com: 'voz', texto: 'Por mi hijo', anonima: false, visible: 'comunidad', ...mas }),
  )
/** Si a esa persona le sale en la lista de la comunidad. */
const laVe = (quien: string, id: string, modera = false) =>
  como(quien, async () => (await listarPeticiones('voz', modera)).some(una => una.id === id))

test('la comunidad ve las suyas, ora por ellas y se entera de que Dios respondió', async () => {
  // The two leading spaces go before the cut, so they use up none of the 1000 characters: 1200
  // letters leave exactly 1000.
  const peticion = await pide('ana', { texto: `  ${'a'.repeat(1200)}` })
  expect(peticion).toMatchObject({ texto: 'a'.repeat(1000), nombre: 'Ana', estado: 'publicada' })
  expect(await laVe('eva', peticion.id)).toBe(true)
  // For someone outside the community the query itself is refused. It does not come back as an
  // empty list.
  await expect(laVe('leo', peticion.id)).rejects.toThrow()

  // Both pray at once. Each write touches only that person's key in oraron, so neither erases the
  // other.
  await Promise.all(['eva', 'iris'].map(quien => como(quien, () => orePor(peticion))))
  await como('ana', () => marcarRespondida(peticion, '  '))
  const [contada] = await como('eva', () => listarPeticiones('voz'))
  expect(Object.keys(contada.oraron).sort()).toEqual(['eva', 'iris'])
  expect(contada).toMatchObject({ estado: 'respondida' })
  expect(contada).not.toHaveProperty('testimonio')
  expect(recados.map(([ruta]) => ruta)).toEqual(['/ore', '/ore', '/respondida'])
  // The copy passed here is already 'respondida', so the call throws before it writes.
  await expect(como('ana', () => marcarRespondida(contada, 'Otra vez'))).rejects.toThrow('sin-aprobar')
})

test('de una anónima, ni el documento ni su id ni su hora dicen quién la escribió, ni cuándo', async () => {
  // Only Date is faked, one hour back, so real timers keep working for the database calls.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - 3_600_000 })
  const escrita = await pide('ana', { anonima: true, texto: 'Me da vergüenza decirlo' })
  vi.useRealTimers()
  expect(recados).toEqual([['/avisar-peticion', { id: escrita.id }]])
  expect(await laVe('eva', escrita.id)).toBe(false)
  expect(await como('iris', () => autorDe(escrita.id))).toMatchObject({ usuario: 'ana' })

  const publicada = await como('iris', () => aprobar(escrita))
  // An hour is 3,600,000 ms, which leaves 100 seconds of slack in the comparison.
  expect(publicada.cuando - escrita.cuando).toBeGreaterThan(3_500_000)
  // An id starts with 13 digits that count down in milliseconds. Its first eight change every
  // 100,000 ms, so an hour moves them 36 steps.
  expect(publicada.id.slice(0, 8)).not.toBe(escrita.id.slice(0, 8))
  expect(await laVe('eva', publicada.id)).toBe(true)
  // The link to the old id is kept as antes in peticionesDuenos, and must not reach the public
  // document.
  expect(JSON.stringify(await leer(`peticiones/${publicada.id}`))).not.toMatch(/ana|antes/)
  expect(await leer(`peticiones/${escrita.id}`)).toBeUndefined()
  expect(await como('eva', () => autorDe(publicada.id))).toBeNull()
  // Su autora la encuentra entre las suyas, y nadie más.
  expect((await como('ana', () => misPeticiones())).map(({ id }) => id)).toContain(publicada.id)
  expect(await como('eva', () => misPeticiones())).toEqual([])

  await como('ana', () => borrarPeticion(publicada))
  expect(await leer(`peticionesDuenos/${publicada.id}`)).toBeUndefined()
})

test('una delicada la ve sólo quien lleva la comunidad, hasta que la atiende', async () => {
  // The line break checks that a phrase split over two lines is still recognised.
  const delicada = await pide('ana', { texto: 'Ya no quiero\n vivir' })
  const otra = await pide('ana', { texto: 'Quiero morirme' })
  expect(delicada).toMatchObject({ riesgo: true, visible: 'lideres' })
  expect(await laVe('eva', delicada.id)).toBe(false)
  // Iris asks as a moderator, but listarPeticiones fetches delicate requests only for the owner.
  expect(await laVe('iris', delicada.id, true)).toBe(false)
  expect(await como('iris', () => autorDe(delicada.id))).toBeNull()
  expect(await laVe('duena', delicada.id, true)).toBe(true)
  // This call does not fail: while riesgo is set it writes 'lideres' whatever was asked.
  await como('ana', () => cambiarQuienLaVe(delicada, 'comunidad'))
  expect(await leer(`peticiones/${delicada.id}`)).toMatchObject({ visible: 'lideres' })

  await como('duena', () => atendida(delicada))
  expect(await laVe('iris', delicada.id, true)).toBe(true)
  expect(await laVe('eva', delicada.id)).toBe(false)

  await expect(como('iris', () => sinAtender(delicada))).rejects.toThrow()
  await como('duena', () => sinAtender(delicada))
  expect(await laVe('iris', delicada.id, true)).toBe(false)
  await como('duena', () => atendida(delicada))
  const deTodos = await pide('ana')
  // This request was never delicate, so not even the owner can turn it into one by undoing.
  await expect(como('duena', () => sinAtender(deTodos))).rejects.toThrow()

  await expect(como('iris', () => borrarAtendida(otra))).rejects.toThrow()
  await como('duena', () => borrarAtendida(otra))
  expect(await leer(`peticiones/${otra.id}`)).toBeUndefined()
})

test('quien pide quinientas veces no tapa a quien pidió antes, ni lo que espera un visto bueno', async () => {
  const delicada = await pide('ana', { texto: 'Quiero morirme' })
  const anonima = await pide('ana', { anonima: true })
  // Odd turns make delicate requests by Eva and even turns anonymous pending ones, 250 of each,
  // all newer than Ana's two.
  const muchas = Array.from({ length: 500 }, (_, vez) => {
    const comun = { com: 'voz', texto: 'Nada', visible: 'lideres', cuando: Date.now(), oraron: {} }
    const esDelicada = { uid: 'eva', anonima: false, estado: 'publicada', riesgo: true }
    const esAnonima = { anonima: true, estado: 'pendiente', riesgo: false }
    return [`peticiones/${nuevoId()}`, { ...comun, ...(vez % 2 ? esDelicada : esAnonima) }] as const
  })
  await sembrar(Object.fromEntries(muchas))
  const ve = await como('duena', () => listarPeticiones('voz', true))
  // Under the usual cap of 60 the newer ones would push Ana's out. The queries without a cap bring
  // them back.
  expect(ve.map(({ id }) => id)).toEqual(expect.arrayContaining([delicada.id, anonima.id]))
  expect(await laVe('iris', anonima.id, true)).toBe(true)
  // En la lista Eva ocupa un sitio.
  const suyas = porPersona(ve.filter(({ riesgo }) => riesgo)).map(deUna => deUna.length)
  expect(suyas).toEqual([250, 1])
})

// The first text can be read another way, so the writer's word clears it. The other two stay
// delicate even when the writer denies it.
test.each([
  ['Quiero morir a mí mismo cada día', { riesgo: false, visible: 'comunidad' }],
  ['Ya me quiero morir', { riesgo: true, visible: 'lideres' }],
  ['Quiero morir al pecado. Mi esposo me pega', { riesgo: true, visible: 'lideres' }],
])('«%s», y dice que no es eso', async (texto, queda) => {
  expect(await pide('ana', { texto })).toMatchObject({ riesgo: true })
  const { id } = await pide('ana', { texto, noEsEso: true })
  expect(await leer(`peticiones/${id}`)).toMatchObject(queda)
  expect(await laVe('eva', id)).toBe(!queda.riesgo)
})

// ' a ' is trimmed to one character, below the minimum of three.
test.each([
  ['sin cuenta', '', {}, 'sin-cuenta'],
  ['casi nada escrito', 'ana', { texto: ' a ' }, 'corta'],
])('%s no se escribe nada', async (_caso, quien, mas, codigo) => {
  await expect(pide(quien, mas)).rejects.toThrow(codigo)
})
