/*
 * Checks, against one test server, which notices petitions leave in each mailbox, who gets them
 * and when they go away. escribe stores a petition and its owner; the tests then read mailboxes
 * through titulos or esperan, or call the routes and look at what is stored. The server is shared
 * from beforeAll to afterAll, so the tests depend on their order: what one leaves behind is there
 * for the next, and several expect exact lists.
 */
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'
import type { Aviso } from './cuaderno.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  // An owner, a moderator who handles petitions, another without permissions and a plain user.
  // Ana's name is stored in lower case, and the notices must show it capitalised.
  portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/iris': { permisos: { peticiones: true } },
    'moderadores/max': { permisos: {} },
    'usuarios/ana': { nombre: 'ana torres' },
  })
})
afterAll(() => portero.cerrar())

/**
 * The owner's record is written even for anonymous petitions, while the petition carries uid only
 * when the anonima key is absent. Using the same id again writes over it.
 */
const escribe = (id: string, quien: string, peticion: object) =>
  portero.escribir({
    [`peticionesDuenos/${id}`]: { uid: quien },
    [`peticiones/${id}`]: {
      ...{ com: 'voz', texto: 'Por mi hijo', cuando: 1000, oraron: {} },
      ...(!('anonima' in peticion) && { uid: quien }),
      ...peticion,
    },
  })
const buzon = async (token: string): Promise<Aviso[]> =>
  (await portero.pedir('/buzon/leer', { token })).mensajes
const titulos = async (token: string) => (await buzon(token)).map(({ titulo }) => titulo)
/** Los de quienes piden ayuda. */
const esperan = async () => (await buzon('duena')).filter(({ id }) => id.startsWith('delicada'))
/** Lo que llega a la vez no tiene quien vaya delante. */
const unMomento = () => new Promise(seguir => setTimeout(seguir, 2))
const DELICADA = 'Ana Torres necesita que le acompañes hoy'

test('de una delicada se entera en seguida, y sólo, quien lleva la comunidad, hasta que la atiende', async () => {
  escribe('d1', 'ana', { riesgo: true, visible: 'lideres' })
  // The notice is already there before anybody calls avisar-peticion.
  expect(await titulos('duena')).toEqual([DELICADA])
  for (const otra of ['iris', 'max', 'eva']) expect(await titulos(otra)).toEqual([])
  // Ana may ask for her own petition to be announced; Eva, who didn't write it, gets a 403.
  const avisar = (token: string) => portero.pedir('/avisar-peticion', { token, id: 'd1' })
  expect(await avisar('ana')).toMatchObject({ estado: 200, avisados: 1 })
  expect(await avisar('eva')).toMatchObject({ estado: 403 })

  // Nadie la tapa llenando el buzón de otras cosas.
  for (let vez = 10; vez < 60; vez++) {
    // Starting at 10 keeps the minutes at two digits, from 05:10 to 05:59. Each turn changes the
    // same alarm and adds a new anonymous petition.
    const alarma = { creador: 'eva', invitados: ['duena'], titulo: 'Ven', dias: [1], hora: `05:${vez}` }
    portero.escribir({ 'alarmasCompartidas/a1': { ...alarma, cambiada: 2000 + vez } })
    await portero.pedir('/buzon/alarma', { token: 'eva', id: 'a1', accion: 'invitar' })
    escribe(`x${vez}`, 'eva', { anonima: true, estado: 'pendiente', cuando: 2000 + vez })
  }
  expect(await titulos('duena')).toContain(DELICADA)
  for (let vez = 10; vez < 60; vez++) portero.escribir({ [`peticiones/x${vez}`]: undefined })

  // Once riesgo is false the notice disappears, and asking again reaches nobody.
  portero.escribir({ 'peticiones/d1': { com: 'voz', riesgo: false, visible: 'lideres' } })
  expect(await titulos('duena')).not.toContain(DELICADA)
  expect(await avisar('ana')).toMatchObject({ avisados: 0, yaNo: true })
})

test('nadie tapa a quien pide ayuda, ni con cien peticiones ni con cien cuentas', async () => {
  const delicada = (id: string, quien: string, mas = {}) =>
    escribe(id, quien, { riesgo: true, visible: 'lideres', ...mas })
  delicada('ana1', 'ana')
  // The wait gives Ana's petition an earlier arrival, which the expected order depends on.
  await unMomento()
  // La fecha la escribe un teléfono: con una vieja nadie pasa delante.
  for (let vez = 0; vez < 70; vez++) delicada(`eva${vez}`, 'eva', { cuando: 1 })
  await unMomento()
  // Lo que Eva escribe sin firmar no se cuenta con lo suyo.
  delicada('anonima', 'eva', { anonima: true, estado: 'pendiente' })
  const [deAna, deEva, anonima, ...nadie] = await esperan()
  expect([deAna.id, anonima.id, nadie]).toEqual(['delicada-ana1-duena', 'delicada-anonima-duena', []])
  // Seventy petitions signed by Eva make a single notice: one, and 69 more mentioned in its text.
  expect(deEva.texto).toContain('y 69 más de la misma persona')
  expect(JSON.stringify([deAna, deEva])).not.toContain('"de"')
  expect(JSON.stringify(anonima)).not.toMatch(/"de"|eva/)

  for (let vez = 0; vez < 100; vez++) delicada(`otra${vez}`, `otra${vez}`)
  const todos = await esperan()
  expect(todos[0]).toEqual(deAna)
  // Ana, Eva, the anonymous one and a hundred others make 103 waiting: 20 get their own notice and
  // the last entry counts the other 83.
  expect(todos).toHaveLength(21)
  expect(todos.at(-1)?.titulo).toMatch(/: 83$/)

  // Quien lleva la aplicación después se entera también.
  portero.escribir({ 'moderadores/luz': { dueno: true } })
  expect(await titulos('luz')).toHaveLength(21)
  portero.escribir({ 'moderadores/luz': undefined })
  // Leaves no delicate petition behind, as the next test expects its own two first in the list.
  for (const [ruta, datos] of portero.guardado)
    if (ruta.startsWith('peticiones/'))
      portero.escribir({ [ruta]: { ...datos, riesgo: false, estado: 'publicada' } })
  expect(await esperan()).toEqual([])
})

test('de quien pide con su nombre se dice a quién hablarle; de quien no, nada, y con las dos se pueden escribir', async () => {
  escribe('firmada', 'ana', { riesgo: true, texto: 'Ya no quiero vivir' })
  escribe('oculta', 'rosa', { riesgo: true, anonima: true, estado: 'pendiente' })
  // Las dos llegaron a la vez.
  const [firmada, oculta] = (await esperan()).sort((una, otra) => una.id.localeCompare(otra.id))
  expect(firmada).toMatchObject({ titulo: DELICADA, persona: { uid: 'ana', nombre: 'Ana Torres' } })
  expect(oculta.titulo).toBe('Alguien necesita que le acompañes hoy')
  expect(JSON.stringify(oculta)).not.toMatch(/rosa|persona/i)
  // The words of the petition stay out of the notice.
  expect(JSON.stringify(firmada)).not.toContain('vivir')
  // Rosa is hidden in the notice, yet her account also records who was told.
  for (const uid of ['ana', 'rosa'])
    expect(portero.guardado.get(`usuarios/${uid}/privado/ayuda`)).toMatchObject({ a: ['duena'] })

  // Ya hablaron: con el aviso se va lo que pidió hasta entonces, y no lo que pidió después.
  await unMomento()
  // Written after a pause so that it arrives later than firmada.en, the limit passed to
  // ayuda-atendida.
  escribe('otra', 'ana', { riesgo: true })
  const atendida = (en: number) => portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'ana', en })
  await atendida(firmada.en)
  expect(portero.guardado.get('peticiones/firmada')).toMatchObject({ riesgo: false, visible: 'lideres' })
  expect(portero.guardado.get('peticiones/otra')).toMatchObject({ riesgo: true })
  expect((await esperan()).map(({ id }) => id).sort()).toEqual([
    'delicada-oculta-duena',
    'delicada-otra-duena',
  ])
  // With the present moment as the limit, otra goes too; Rosa's stays, since the call names Ana.
  await atendida(Date.now())
  expect(await esperan()).toEqual([oculta])
  portero.escribir({ 'peticiones/oculta': undefined })
  expect(await esperan()).toEqual([])
})

test('si la borra quien la firmó, se sigue sabiendo que necesita compañía; si borra su cuenta, no', async () => {
  // The owner's record goes as well, so the notice has to survive without either of them.
  const borra = (id: string) =>
    portero.escribir({ [`peticiones/${id}`]: undefined, [`peticionesDuenos/${id}`]: undefined })
  escribe('b1', 'ana', { riesgo: true })
  borra('b1')
  const [aviso, ...nadie] = await esperan()
  expect([aviso.titulo, nadie]).toEqual([DELICADA, []])
  expect(aviso.texto).toContain('se borró desde su cuenta')
  await portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'ana', en: aviso.en })
  expect(await esperan()).toEqual([])

  // Atendida, ya no hay nada que decir.
  escribe('b2', 'ana', { riesgo: true })
  escribe('b2', 'ana', { riesgo: false })
  borra('b2')
  expect(await esperan()).toEqual([])

  // Two ways of losing the account: the private help record vanishes, or the uid is among the
  // deleted ones when the panel is opened. add returns a truthy value, so the request after &&
  // does go out.
  const seVa = [
    async () => portero.escribir({ 'usuarios/ana/privado/ayuda': undefined }),
    // Mirar el panel limpia el cuaderno.
    () => portero.borradas.add('ana') && portero.pedir('/metricas/panel', { token: 'duena' }),
  ]
  for (const irse of seVa) {
    escribe('b3', 'ana', { riesgo: true })
    borra('b3')
    expect(await esperan()).toHaveLength(1)
    await irse()
    expect(await esperan()).toEqual([])
  }
  // Ana writes again in later tests and must not go on counting as deleted.
  portero.borradas.clear()
})

test('de quien cambia sin parar su petición se mira lo último, y lo que preocupa no se salta', async () => {
  // Watches the reads of stored data: a hundred changes to c1 must cost a single look at its
  // owner.
  const leidas = vi.spyOn(portero.guardado, 'get')
  for (let vez = 0; vez < 100; vez++)
    escribe('c1', 'eva', { anonima: true, estado: 'pendiente', visible: vez % 2 ? 'comunidad' : 'lideres' })
  for (let vez = 0; vez < 2; vez++) {
    // c2 is at risk for an instant and deleted at once. Its last state alone would show nothing,
    // yet the notice must appear, and just once despite the two rounds.
    escribe('c2', 'ana', { riesgo: true })
    portero.escribir({ 'peticiones/c2': undefined })
  }
  expect((await titulos('duena')).sort()).toEqual([DELICADA, 'Una petición anónima espera tu visto bueno'])
  expect(leidas.mock.calls.filter(([ruta]) => ruta === 'peticionesDuenos/c1')).toHaveLength(1)
  leidas.mockRestore()
  portero.escribir({ 'peticiones/c1': undefined })
  await portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'ana' })
})

test('si quien la escribe es la única que podría atenderla, no consta que lo sepa nadie', async () => {
  // duena is the only owner stored at this point, and her own petition doesn't count as announced
  // to her.
  escribe('d2', 'duena', { riesgo: true })
  expect(await portero.pedir('/avisar-peticion', { token: 'duena', id: 'd2' })).toMatchObject({ avisados: 0 })
})

test('quien pidió se entera de que oraron, y quienes oraron, de que Dios respondió', async () => {
  escribe('p1', 'ana', { anonima: true, estado: 'pendiente' })
  expect(await titulos('iris')).toEqual(['Una petición anónima espera tu visto bueno'])
  escribe('p1', 'ana', { anonima: true, oraron: { eva: 1, leo: 2 } })
  expect(await titulos('iris')).toEqual([])

  const oro = (token: string) => portero.pedir('/ore', { token, id: 'p1' })
  // Kept whole to compare with Leo's answer, so that he can't tell he is blocked.
  const contestado = await oro('eva')
  // Ana no quiere saber de Leo: ni le llega, ni él lo nota.
  portero.escribir({ 'usuarios/ana/bloqueados/leo': { cuando: 1 } })
  expect(await oro('leo')).toEqual(contestado)
  expect(await titulos('ana')).toEqual(['2 hermanos oraron por ti'])
  // Max isn't in oraron, so he can't announce that he prayed.
  expect(await portero.pedir('/ore', { token: 'max', id: 'p1' })).toMatchObject({ estado: 403 })

  escribe('p1', 'ana', { anonima: true, estado: 'respondida', oraron: { eva: 1, leo: 2 } })
  expect(await portero.pedir('/respondida', { token: 'eva', id: 'p1' })).toMatchObject({ estado: 403 })
  await portero.pedir('/respondida', { token: 'ana', id: 'p1' })
  const { mensajes } = await portero.pedir('/buzon/leer', { token: 'eva' })
  expect(mensajes).toEqual([expect.objectContaining({ titulo: '¡Dios respondió!' })])
  // The petition was anonymous, so Ana's name must not reach those who prayed for her.
  expect(JSON.stringify(mensajes)).not.toMatch(/ana/i)
})
