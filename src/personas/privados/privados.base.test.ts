/*
 * Runs the private messaging functions against a test database that refuses what a person may not
 * do. `como` acts as one person, while `sembrar` puts in place documents that people themselves
 * may be unable to write. The database and the `listas` map are shared and the order of the tests
 * matters: the deletion test counts on the messages left by the first one.
 */
import { expect, test, vi } from 'vitest'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { uso } from '../../nube/uso.ts'
import { borrarMensaje, dejarPrivados, escribir, escucharMisChats, marcarLeido } from './privados.ts'
import { parDe, type ResumenChat } from './registros.ts'

vi.mock('../../nube/portero.ts', () => ({ avisarAlPortero() {} }))

const [ana, eva, leo] = ['Ana', 'Eva', 'Leo'].map(nombre => ({ uid: nombre.toLowerCase(), nombre }))
/**
 * A friendship is two documents, one under each person, so both sides are seeded.
 */
const hermanos = (una: string, otra: string) =>
  Object.fromEntries(
    [`${una}/amigos/${otra}`, `${otra}/amigos/${una}`].map(ruta => [
      `usuarios/${ruta}`,
      { estado: 'aceptada' },
    ]),
  )
/**
 * Leo and Ana are friends and he has blocked her, so a refusal to Ana comes from the block and not
 * from a missing friendship.
 */
const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'eva', 'leo'),
  ...hermanos('ana', 'eva'),
  ...hermanos('ana', 'leo'),
  'usuarios/leo/bloqueados/ana': { cuando: 1 },
})

/** La lista de cada una, al día desde que se mira. */
const listas = new Map<string, ResumenChat[]>()
/**
 * Subscribes while there is no list yet; from then on the callback replaces the entry and calls
 * just read it. It may return undefined before the first data arrives, hence the polling in the
 * tests.
 */
const lista = async (quien: string) => {
  if (!listas.has(quien))
    await como(quien, async () => escucharMisChats(quien, chats => listas.set(quien, chats)))
  return listas.get(quien)
}
const mensajes = (quien: string) =>
  como(quien, async () => {
    const { bd, collection, getDocs } = await nube()
    return (await getDocs(collection(bd, 'privados/ana_eva/mensajes'))).docs
  })

test('dos hermanas se escriben, y cada una sabe qué le falta por leer', async () => {
  expect(parDe('eva', 'ana')).toBe('ana_eva')
  // Text made only of spaces creates nothing, not even the conversation document.
  await como('ana', () => escribir(ana, eva, '   '))
  expect(await leer('privados/ana_eva')).toBeUndefined()

  // One message tests several rules: the ends are trimmed, the stored text is cut at 2000
  // characters, and the summary at 140 with line breaks turned into a single space.
  await como('ana', () => escribir(ana, eva, `  ¿Vienes\n\nmañana? ${'a'.repeat(3000)}`))
  await expect.poll(() => lista('eva')).toHaveLength(1)
  const [suyo] = (await lista('eva'))!
  expect(suyo).toMatchObject({ otro: 'ana', nombreOtro: 'Ana', sinLeer: true })
  expect(suyo.ultimo?.texto).toHaveLength(140)
  expect(suyo.ultimo?.texto).toMatch(/^¿Vienes mañana\? a/)
  await expect.poll(() => lista('ana')).toMatchObject([{ otro: 'eva', nombreOtro: 'Eva', sinLeer: false }])
  expect((await mensajes('eva'))[0].get('texto')).toHaveLength(2000)

  // El reloj de Ana va adelantado.
  await como('eva', () =>
    marcarLeido({ ...suyo, ultimo: { ...suyo.ultimo!, cuando: Date.now() + 60_000 } }, 'eva'),
  )
  await expect.poll(() => lista('eva')).toMatchObject([{ sinLeer: false }])
  await como('eva', () => escribir(eva, ana, 'Sí'))
  await expect.poll(() => lista('ana')).toMatchObject([{ ultimo: { texto: 'Sí' }, sinLeer: true }])
})

test('al abrir otra vez llega sólo lo nuevo, y lo que se leyó en otro aparato ya no espera', async () => {
  // Zoe is the last to write in each of these, and `leido` holds how far Rut has read. Times 1 to
  // 5 against 9 are read, 10 without a mark is unread, and 11 settles it.
  const chat = (cuando: number, leido: object) => ({
    personas: ['rut', 'zoe'],
    nombres: { zoe: 'Zoe' },
    ultimo: { uid: 'zoe', texto: `m${cuando}`, cuando },
    cuando,
    leido,
  })
  // Listens until the expected list appears, lets go, and returns how many reads were counted
  // meanwhile.
  const abrir = (hasta: object[]) =>
    como('rut', async () => {
      const antes = uso.lecturas
      let chats: ResumenChat[] = []
      const soltar = escucharMisChats('rut', nuevos => (chats = nuevos))
      await expect.poll(() => chats).toMatchObject(hasta)
      soltar()
      return uso.lecturas - antes
    })
  for (let n = 1; n <= 5; n++) await sembrar({ [`privados/rut_z${n}`]: { ...chat(n, { rut: 9 }) } })
  await sembrar({ 'privados/rut_zoe': chat(10, {}) })
  const viejos = Array(5).fill({ otro: 'zoe', sinLeer: false })
  await abrir([{ otro: 'zoe', sinLeer: true }, ...viejos])
  await sembrar({ 'privados/rut_zoe': chat(10, { rut: 11 }) })
  // There are six conversations and only one changed, so fewer than four reads shows that the
  // second opening did not fetch them all again.
  expect(await abrir([{ otro: 'zoe', sinLeer: false }, ...viejos])).toBeLessThan(4)
})

test('a quien lo bloqueó, y a quien no es su hermano, no le llega nada', async () => {
  await expect(como('ana', () => escribir(ana, leo, 'Hola'))).rejects.toThrow()
  // Here there is no block: Eva and Leo simply are not friends.
  await expect(como('eva', () => escribir(eva, leo, 'Hola'))).rejects.toThrow()
  await expect.poll(() => lista('leo')).toEqual([])
  // Quien bloqueó aún puede escribir: es él quien no quiere saber nada.
  await como('leo', () => escribir(leo, ana, 'Perdona'))
  await expect.poll(() => lista('ana')).toContainEqual(expect.objectContaining({ otro: 'leo' }))
  // Leo is not one of the pair, so even reading its messages is refused.
  await expect(mensajes('leo')).rejects.toThrow()
})

test('quien se va se lleva lo que escribió, y a la otra le queda lo suyo', async () => {
  await como('ana', () => escribir(ana, eva, 'Otra cosa'))
  const [una, ...resto] = (await mensajes('eva')).filter(uno => uno.get('uid') === 'ana')
  const mensaje = { id: una.id, uid: 'ana', nombre: 'Ana', cuando: 1 }
  // Being in the conversation is not enough to delete: the message is Ana's, and Eva is refused.
  await expect(como('eva', () => borrarMensaje('ana_eva', mensaje))).rejects.toThrow()
  await como('ana', () => borrarMensaje('ana_eva', mensaje))
  // Ana had two messages and Eva one; after the deletion, Ana's other one and Eva's remain: 1 + 1
  // = 2.
  expect(await mensajes('eva')).toHaveLength(resto.length + 1)

  // Ya no son hermanas.
  await sembrar({ 'usuarios/ana/amigos/eva': { estado: 'enviada' } })
  // Leaving has to work even when the friendship is no longer in force. Ana's messages, her name
  // and the summary quoting her go; Eva's 'Sí' stays.
  await como('ana', () => dejarPrivados('ana'))
  expect((await mensajes('eva')).map(uno => uno.get('texto'))).toEqual(['Sí'])
  await expect
    .poll(() => lista('eva'))
    .toMatchObject([{ nombreOtro: 'Hermano', ultimo: undefined, sinLeer: false }])
  // Looks at the raw document, since the list could hide a leftover that is still stored.
  expect(JSON.stringify(await leer('privados/ana_eva'))).not.toContain('Otra cosa')
})

test('quien pidió ayuda y a quien se la pidió se escriben sin ser hermanos, y nadie se da ese permiso', async () => {
  // Tries both directions, because each sender needs permission.
  const noSePuede = async () => {
    for (const [una, otra] of [
      [eva, leo],
      [leo, eva],
    ])
      await expect(como(una.uid, () => escribir(una, otra, 'Hola'))).rejects.toThrow()
  }
  await noSePuede()
  // Attempts to write Eva's help document as `quien`. Both Eva and Leo are refused, so neither can
  // open the way by their own hand.
  const apuntar = (quien: string, deQuien: string) =>
    como(quien, async () => {
      const { bd, doc, setDoc } = await nube()
      await setDoc(doc(bd, 'usuarios', deQuien, 'privado', 'ayuda'), { a: ['leo', 'eva'], cuando: 1 })
    })
  for (const quien of ['eva', 'leo']) await expect(apuntar(quien, 'eva')).rejects.toThrow()
  // A otra persona no le abre nada.
  await sembrar({ 'usuarios/eva/privado/ayuda': { a: ['ana'], cuando: 1 } })
  await noSePuede()

  // A single document under Eva naming Leo lets both write, with nothing under Leo.
  await sembrar({ 'usuarios/eva/privado/ayuda': { a: ['leo'], cuando: 1 } })
  await como('leo', () => escribir(leo, eva, 'Aquí estoy'))
  await como('eva', () => escribir(eva, leo, 'Gracias'))
  await sembrar({ 'usuarios/leo/bloqueados/eva': { cuando: 1 } })
  // The block wins over the help permission, which is still in place.
  await expect(como('eva', () => escribir(eva, leo, 'Otra vez'))).rejects.toThrow()
})

test('quien lidera una célula y uno de los suyos se escriben, hasta que alguno sale de ella o bloquea al otro', async () => {
  const [iris, noe] = ['iris', 'noe'].map(uid => ({ uid, nombre: uid }))
  const dos = [
    [iris, noe],
    [noe, iris],
  ]
  const celula = { com: 'voz', lider: 'iris', miembros: ['iris', 'noe', 'ana'] }
  await sembrar({ ...conPerfil('iris', 'noe'), 'celulas/c1': celula })
  // Gives one boolean per sender, Iris first and Noe second, turning a refusal into false so both
  // directions can be compared at once.
  const pueden = (donde?: string) =>
    Promise.all(
      dos.map(([una, otra]) =>
        como(una.uid, () => escribir(una, otra, 'Aquí estoy', donde)).then(
          () => true,
          () => false,
        ),
      ),
    )
  expect(await pueden()).toEqual([false, false])
  expect(await pueden('c1')).toEqual([true, true])
  // Desde la lista de mensajes se contesta sin decir por dónde.
  expect(await pueden()).toEqual([true, true])

  // Each change is applied over the complete group, so one cause is tested at a time: first Noe is
  // no longer a member, then Iris no longer leads.
  for (const fuera of [{ miembros: ['iris', 'ana'] }, { lider: 'ana' }]) {
    await sembrar({ 'celulas/c1': { ...celula, ...fuera } })
    expect(await pueden('c1')).toEqual([false, false])
  }
  await sembrar({ 'celulas/c1': celula, 'comunidad/voz/quitados/noe': { en: 1 } })
  // Removed from the community, Noe can no longer write, but Iris still can.
  expect(await pueden('c1')).toEqual([true, false])
  await sembrar({ 'usuarios/noe/bloqueados/iris': { cuando: 1 } })
  // Noe's block closes the direction that was left.
  expect(await pueden('c1')).toEqual([false, false])
})
