/*
 * Follows a call for help from the request to the mailboxes of those who run the application, and
 * on to being attended, undone or handed to someone new. Each step goes through the test server as
 * a given user, while documents are written directly to change roles, blocks or ages. State
 * carries over from one test to the next, including role changes, so the order matters; only the
 * bell test starts again from the seed.
 */
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest'
import { CABEN_DE_UNA_VEZ, servirPortero } from '../porteroDePrueba.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
/**
 * Kept apart from beforeAll so that a test can start over with the same seed. Two accounts have
 * dueno, while iris has permissions without it, which tells the two kinds of moderator apart.
 */
async function abrir() {
  portero = await servirPortero({
    'moderadores/duena': { dueno: true, desde: 1 },
    'moderadores/luz': { dueno: true, desde: 2 },
    'moderadores/iris': { permisos: { peticiones: true, miembros: true } },
    'usuarios/duena': { nombre: 'marta rivas' },
    'usuarios/ana': { nombre: 'Ana Torres' },
  })
}
beforeAll(abrir)
afterAll(() => portero.cerrar())
// A clock left ahead by one test would shift the dates and time limits of the next.
afterEach(() => void vi.useRealTimers())

const MINUTO_MS = 60_000
const MARTA = { uid: 'duena', nombre: 'Marta Rivas' }
/**
 * hace is how many milliseconds ago the person asked, for a request that could not be sent at the
 * time.
 */
const pide = (token: string, hace = 0) => portero.pedir('/pedir-ayuda', { token, hace })
const buzon = async (token: string) => (await portero.pedir('/buzon/leer', { token })).mensajes
/**
 * Only Date is faked, so the timers and network that the requests depend on keep working.
 */
const pasan = (minutos: number) =>
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + minutos * MINUTO_MS })

test('quien pide ayuda sabe quién lo tiene ya, y a quien lleva la aplicación le dice a quién hablarle', async () => {
  expect((await portero.pedir('/quien-lleva', { token: 'ana' })).quien).toEqual(MARTA)
  expect(await pide('ana')).toMatchObject({ estado: 200, quien: MARTA })
  for (const quien of ['duena', 'luz'])
    expect(await buzon(quien)).toEqual([
      expect.objectContaining({
        tipo: 'importante',
        titulo: 'Ana Torres necesita hablar contigo',
        persona: { uid: 'ana', nombre: 'Ana Torres' },
      }),
    ])
  // Having the peticiones permission is not enough: iris receives nothing.
  for (const otra of ['iris', 'eva', 'ana']) expect(await buzon(otra)).toEqual([])
  expect(await pide('')).toMatchObject({ estado: 401 })
})

test('quien insiste ocupa un solo aviso, y horas después vuelve a estar sin leer', async () => {
  const [{ id }] = await buzon('duena')
  for (let vez = 0; vez < 5; vez++) expect((await pide('ana')).quien).toEqual(MARTA)
  expect((await buzon('duena')).map((aviso: { id: string }) => aviso.id)).toEqual([id])

  pasan(180)
  // Asked 175 minutes ago on a clock moved 180 ahead, so about 5 minutes after the first request.
  // The text rounds it to 3 h, and the new id is what makes the notice unread again.
  await pide('ana', 175 * MINUTO_MS)
  const [otro, ...nadie] = await buzon('duena')
  expect(nadie).toEqual([])
  expect(otro.id).not.toBe(id)
  expect(otro.texto).toMatch(/\(hace 3 h: hasta ahora no tuvo conexión\).*y 1 más de la misma persona/s)
})

test('lo da por atendido sólo quien lleva la aplicación, y si vuelve a pedirla se entera otra vez', async () => {
  const atendida = (token: string, uid = 'ana') => portero.pedir('/ayuda-atendida', { token, uid })
  // The empty token gets 403 here, not 401, because soloDueno asks only whether the visitor is the
  // owner. The single notice still in luz's box shows that the refusals changed nothing.
  for (const otra of ['iris', 'ana', '']) expect(await atendida(otra)).toMatchObject({ estado: 403 })
  expect(await buzon('luz')).toHaveLength(1)
  expect(await atendida('luz', 'ana/../eva')).toMatchObject({ estado: 200 })
  await atendida('luz')
  expect(await buzon('luz')).toEqual([])
  // A quien también lo sabía se le dice que ya está, mientras le toque saberlo.
  const titulos = async () => (await buzon('duena')).map(({ titulo }: { titulo: string }) => titulo)
  // Luz attended it and her box is empty; duena, who had the same notice, gets this one in its
  // place.
  expect(await titulos()).toEqual(['Ya hablaron con Ana Torres'])
  // What she may see is decided by her current role: the notice goes when the role does.
  portero.escribir({ 'moderadores/duena': undefined })
  expect(await titulos()).toEqual([])
  portero.escribir({ 'moderadores/duena': { dueno: true, desde: 1 } })
  await pide('ana')
  expect((await titulos())[0]).toBe('Ana Torres necesita hablar contigo')
})

test('quien lo da por atendido sin querer lo deshace, y sigue esperando desde cuando lo pidió', async () => {
  const id = '8200000000000abcdef'
  const peticion = {
    com: 'voz',
    texto: 'x',
    uid: 'eva',
    riesgo: true,
    visible: 'lideres',
    estado: 'publicada',
  }
  // Besides the direct call for help, eva has a published request marked as a risk, so attending
  // her has to settle both.
  portero.escribir({ [`peticionesDuenos/${id}`]: { uid: 'eva' }, [`peticiones/${id}`]: peticion })
  await pide('eva')
  const deEva = async (quien: string) =>
    (await buzon(quien)).filter(({ persona }: { persona?: { uid: string } }) => persona?.uid === 'eva')
  const antes = await deEva('luz')
  const deshacer = (token: string) => portero.pedir('/ayuda-sin-atender', { token, uid: 'eva' })

  expect(await portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'eva' })).toMatchObject({
    peticiones: 1,
  })
  expect(portero.guardado.get(`peticiones/${id}`)).toMatchObject({ riesgo: false })
  expect(await deEva('luz')).toEqual([])
  // Eva does not run the application, hence 403. Luz does, but it was duena who attended it, hence
  // 409: only the one who did it can take it back.
  expect([(await deshacer('eva')).estado, (await deshacer('luz')).estado]).toEqual([403, 409])
  expect(await deshacer('duena')).toMatchObject({ estado: 200 })
  expect(portero.guardado.get(`peticiones/${id}`)).toMatchObject({ riesgo: true, visible: 'lideres' })
  // Whole messages are compared, so the id and the date must also return as they were, not as a
  // fresh request.
  expect(await deEva('luz')).toEqual(antes)

  await portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'eva' })
  pasan(3)
  // Three minutes later the chance to undo has passed, even for the person who attended it.
  expect(await deshacer('duena')).toMatchObject({ estado: 409 })
})

test('se atiende y se deshace también a quien pidió cientos de veces', async () => {
  // One more than fits in a single write, so attending and undoing both have to work across more
  // than one batch.
  const suyas = Array.from({ length: CABEN_DE_UNA_VEZ + 1 }, (_, n) => `peticiones/muchas${n}`)
  const peticion = { com: 'voz', texto: 'x', uid: 'max', riesgo: true, visible: 'lideres' }
  for (const ruta of suyas) portero.escribir({ [ruta]: peticion })
  const esperan = () => suyas.filter(ruta => portero.guardado.get(ruta)?.riesgo === true).length
  // The quotes make it match max as a complete value anywhere in the messages. He never calls
  // /pedir-ayuda: his risk requests alone put him in the box.
  const deMax = async () => JSON.stringify(await buzon('duena')).includes('"max"')
  expect(await deMax()).toBe(true)
  const pide = { token: 'duena', uid: 'max' }
  expect(await portero.pedir('/ayuda-atendida', pide)).toMatchObject({ peticiones: suyas.length })
  expect([esperan(), await deMax()]).toEqual([0, false])
  expect((await portero.pedir('/ayuda-sin-atender', pide)).estado).toBe(200)
  expect([esperan(), await deMax()]).toEqual([suyas.length, true])
})

test('a quien tiene Pradelo abierto le suena la campana: al que se le pide y al que se le contesta, y a nadie más', async () => {
  // Las de antes acaban de sonar.
  await portero.cerrar()
  // The bell rings once per person and round and remembers who has had theirs, so a new server is
  // needed for duena and luz to ring at once.
  await abrir()
  const campana = (uid: string) => portero.guardado.get(`llamadas/${uid}`)?.campana
  const llamada = { llamada: 'a', canal: 'voz', en: 1 }
  portero.escribir({ 'llamadas/duena': llamada, 'llamadas/luz': undefined })
  await pide('sara')
  // The bell is added to the call in progress without erasing its fields; for luz, who had no
  // document, it creates one.
  expect(portero.guardado.get('llamadas/duena')).toEqual({ ...llamada, campana: expect.any(Number) })
  expect(campana('luz')).toBeGreaterThan(0)

  const escribe = async (de: string, a: string) => {
    const par = [de, a].sort().join('_')
    const ultimo = { uid: de, texto: 'Hola', cuando: Date.now() }
    portero.escribir({ [`privados/${par}`]: { personas: [de, a].sort(), ultimo, cuando: ultimo.cuando } })
    await portero.pedir('/buzon/privado', { token: de, par })
    return campana(a) !== undefined
  }
  // Sara asked for help and is answered by someone who runs the application, so her bell rings.
  // Neither is true between iris and noe.
  expect([await escribe('duena', 'sara'), await escribe('iris', 'noe')]).toEqual([true, false])
})

test('de quien pidió ayuda y después dijo que es menor se sabe que ahí quizá no lo lea', async () => {
  await pide('lia')
  const texto = async () =>
    (await buzon('duena')).find(({ persona }: { persona?: { uid: string } }) => persona?.uid === 'lia').texto
  expect(await texto()).not.toContain('cuenta')
  portero.escribir({ 'menores/lia': { en: 1 } })
  // No new request was made: the same notice reads differently once the menores document exists,
  // because its text depends on the state at reading time.
  expect(await texto()).toContain('su cuenta está cerrada')
})

test('a quien lo bloqueó le llega sin ponérsele delante, y nadie se avisa a sí mismo', async () => {
  portero.escribir({ 'usuarios/duena/bloqueados/leo': { cuando: 1 } })
  await pide('leo')
  const suyo = { tipo: 'aviso', persona: { uid: 'leo', nombre: 'Leo' } }
  // Blocking lowers the notice from importante to aviso but does not suppress it.
  expect(await buzon('duena')).toContainEqual(expect.objectContaining(suyo))
  portero.escribir({ 'moderadores/luz': undefined })
  // With luz removed, duena is the only one left to turn to, so there is nobody to name in the
  // answer. Luz stays removed for the next test.
  expect(await pide('duena')).not.toHaveProperty('quien')
})

test('quien empieza a llevar la aplicación se entera de quienes ya esperaban, y de quien se atendió, no', async () => {
  const deQuienes = async (token: string) =>
    (await buzon(token)).map(({ persona }: { persona?: { uid: string } }) => persona?.uid)
  await pide('noa')
  await pide('paz')
  await portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'paz' })
  portero.escribir({ 'moderadores/eva': { permisos: { peticiones: true } } })
  expect(await deQuienes('eva')).toEqual([])

  // This replaces the whole document, so eva now has dueno and no longer the separate permission,
  // which had shown her nothing.
  portero.escribir({ 'moderadores/eva': { dueno: true } })
  const deEva = await deQuienes('eva')
  expect(deEva).toContain('noa')
  expect(deEva).not.toContain('paz')
  // The request itself also records its new recipient.
  expect(portero.guardado.get('usuarios/noa/privado/ayuda')?.a).toContain('eva')
  expect(portero.guardado.get('llamadas/eva')?.campana).toBeGreaterThan(0)

  // Quien deja de llevarla deja de verlo.
  portero.escribir({ 'moderadores/eva': undefined })
  expect(await deQuienes('eva')).toEqual([])
  portero.escribir({ 'moderadores/eva': { dueno: true } })

  // Y al atenderla cualquiera, se va de todos los buzones.
  await portero.pedir('/ayuda-atendida', { token: 'eva', uid: 'noa' })
  // One person attending it is enough: it leaves duena's box as well as that of eva, who joined
  // after it was sent.
  for (const quien of ['duena', 'eva']) expect(await deQuienes(quien)).not.toContain('noa')
})
