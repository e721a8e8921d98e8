/*
 * Tries the reactions channel from outside, with real WebSocket clients against a portero on a
 * free port and a base in memory. Clients announce voices, send messages or ask who is there, and
 * the tests look at what the others hear and at what ends up written in the base. Only the
 * intervals and the date are faked, so a test brings on the rounds by moving the clock while the
 * network runs in real time. For that reason order is secured by echoes: first that of whoever
 * speaks, then that of whoever listens.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type ClientOptions, WebSocket } from 'ws'
import { LIMITES } from './limites.ts'
import { servirPortero } from './porteroDePrueba.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeEach(async () => {
  // Has to come before servirPortero, or the rounds would be left on the real clock. setTimeout
  // stays real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
  // sala lets anyone with an account in, while celula-1 has ana as its only member; the admission
  // cases below rest on that difference.
  portero = await servirPortero({
    'salas/sala': { anfitrion: 'ana', micLibre: true },
    'salas/celula-1': { anfitrion: 'ana', miembros: ['ana'] },
  })
})
afterEach(async () => {
  // Closes while clearInterval is still the fake one, which is the one that knows the timer of the
  // round.
  await portero.cerrar()
  vi.useRealTimers()
})

/** Un enchufe abierto que guarda lo que oye. */
async function conectar(token: string, canal = 'sala', opciones?: ClientOptions) {
  const direccion = `${portero.direccion.replace('http', 'ws')}/sala/reacciones?canal=${canal}`
  // The token travels as a second subprotocol, beside the name of the channel. In this base the
  // token is the uid itself, if it is all lowercase letters.
  const ws = new WebSocket(direccion, ['pradelo-reacciones', token], opciones)
  const oido: unknown[] = []
  // The answer to a ping is bare text, not JSON, so it is kept as it comes. Listening starts
  // before the socket opens, so a greeting sent at once is not lost.
  ws.on('message', datos => oido.push(String(datos) === 'pong' ? 'pong' : JSON.parse(String(datos))))
  const cierre = new Promise<number>(cerrado => ws.on('close', cerrado))
  // A refused handshake arrives as an error whose message carries the HTTP status, and it rejects
  // conectar. The listener stays on afterwards, so a later error does not bring the test down.
  await new Promise((abierto, fallo) => ws.on('open', abierto).on('error', fallo))
  return {
    ws,
    cierre,
    oido,
    di: (mensaje: unknown) => ws.send(typeof mensaje === 'string' ? mensaje : JSON.stringify(mensaje)),
    /** Todo lo dicho antes ya se repartió cuando vuelve el eco. */
    async eco() {
      // Counts only the pong that comes after this point; an older one would end the wait too
      // early.
      const antes = oido.length
      ws.send('ping')
      await vi.waitFor(() => expect(oido.slice(antes)).toContain('pong'))
    },
  }
}

/**
 * Takes the same two steps as a call: a pass for the room, then a voice session with that pass.
 * The session belongs to that uid and that room.
 */
async function sesionDeVoz(uid: string, canal = 'sala'): Promise<string> {
  const { pase } = await portero.pedir('/', { canal, token: uid })
  return (await portero.pedir('/rtc/sesion', { pase })).sesion
}

test('reparte lo que se dicen los de la sala, con quién lo dijo', async () => {
  const ana = await conectar('ana')
  const beto = await conectar('beto')
  const deOtraSala = await conectar('caro', 'otra')
  ana.di({ l: ['🙏', 'Cómprame', 'Amén'], n: 'Ana', uid: 'beto', de: 'mas' })
  ana.di({ l: Array(8).fill('🔥'), n: 'Ana de la Santísima Trinidad' })
  ana.di({ p: [1.5, -2, 0.25], a: 1 })
  // Ana's echo comes first: by then the portero has passed her messages on. Beto's pong is then
  // queued behind them, so once it arrives he has heard them all.
  await ana.eco()
  await beto.eco()
  await deOtraSala.eco()
  // The uid is that of the socket, not the beto that Ana wrote, and de is dropped. Cómprame
  // disappears, eight flames become six and the name is cut to 24 characters.
  expect(beto.oido).toEqual([
    { uid: 'ana', l: ['🙏', 'Amén'], n: 'Ana' },
    { uid: 'ana', l: Array(6).fill('🔥'), n: 'Ana de la Santísima Trin' },
    { uid: 'ana', p: [1.5, -2, 0.25], a: 1 },
    'pong',
  ])
  // Whoever speaks does not get their own words back, and another room hears nothing.
  expect([ana.oido, deOtraSala.oido]).toEqual([['pong'], ['pong']])
})

// Strings go out as they are, so the first is broken JSON and the second is valid JSON that is no
// object. The two p cases fail by length and by a null, and de-nadie is a session that nobody
// holds.
test.each([
  'no es json',
  'null',
  { l: [], n: '' },
  { l: ['Cómprame', { html: 1 }], n: '' },
  { p: [1, 2], a: 1 },
  { p: [1, null, 2], a: 1 },
  { v: { s: 'de-nadie', t: 'micro' } },
  { otra: 'cosa' },
])('no reparte lo que no es un mensaje: %j', async mensaje => {
  const ana = await conectar('ana')
  const beto = await conectar('beto')
  ana.di(mensaje)
  // The echo also shows that a bad message does not cost Ana her connection.
  await ana.eco()
  await beto.eco()
  expect(beto.oido).toEqual(['pong'])
})

// 0 is not made of lowercase letters, so it belongs to nobody: 401. Beto does have an account but
// is not a member of celula-1, and an empty channel is no room: both 403.
test.each([
  ['sin cuenta', '0', 'sala', '401'],
  ['en la llamada de otros', 'beto', 'celula-1', '403'],
  ['sin decir en cuál', 'beto', '', '403'],
])('no deja entrar %s', async (_caso, token, canal, estado) => {
  await expect(conectar(token, canal)).rejects.toThrow(estado)
})

test('quien llega sabe qué voces hay, y todos saben cuándo terminan', async () => {
  const s = await sesionDeVoz('ana')
  const ana = await conectar('ana')
  const v = { s, t: 'micro' }
  ana.di({ v })
  await ana.eco()
  const beto = await conectar('beto')
  await beto.eco()
  // The newcomer gets the voices already there in one vs message, before anything else.
  expect(beto.oido).toEqual([{ vs: [{ uid: 'ana', v }] }, 'pong'])

  // Ana cambia de red: su enchufe nuevo la anuncia antes de que se cierre el viejo.
  const otraVez = await conectar('ana')
  otraVez.di({ v })
  await otraVez.eco()
  ana.ws.close()
  await ana.cierre
  await beto.eco()
  // slice(2) skips the greeting and its pong. Beto hears the second announcement but no ending,
  // because the session is still held by the new socket when the old one closes.
  expect(beto.oido.slice(2)).toEqual([{ uid: 'ana', v }, 'pong'])

  // A ella no se le dice que su voz acabó: su aplicación se daría por ausente.
  const sinVoz = await conectar('ana')
  // Now the last socket that announced the voice goes. The one called sinVoz is Ana's too, but it
  // never announced anything, so it does not keep the voice alive.
  otraVez.ws.close()
  await vi.waitFor(() => expect(beto.oido.at(-1)).toEqual({ uid: 'ana', v: null, s }))
  await sinVoz.eco()
  expect(sinVoz.oido).toEqual([{ vs: [{ uid: 'ana', v }] }, 'pong'])
})

test('a quien está con dos aparatos se le oye por uno: el último que publica', async () => {
  const [telefono, portatil] = [await conectar('ana'), await conectar('ana')]
  const [deTelefono, dePortatil] = [await sesionDeVoz('ana'), await sesionDeVoz('ana')]
  const beto = await conectar('beto')
  // Returns the session of the last voice that Beto heard announced. Endings and pongs have no s
  // inside v, so findLast passes over them.
  const anuncia = async (aparato: typeof telefono, s: string, t: string | null) => {
    aparato.di({ v: { s, t } })
    await aparato.eco()
    await beto.eco()
    return beto.oido.map(dicho => (dicho as { v?: { s: string } }).v?.s).findLast(Boolean)
  }
  // With the microphone the phone is heard. The laptop does not take its place while its t is
  // null, but does once it publishes. The phone repeating the same announcement does not win the
  // turn back.
  expect(await anuncia(telefono, deTelefono, 'micro')).toBe(deTelefono)
  expect(await anuncia(portatil, dePortatil, null)).toBe(deTelefono)
  expect(await anuncia(portatil, dePortatil, 'micro')).toBe(dePortatil)
  expect(await anuncia(telefono, deTelefono, 'micro')).toBe(dePortatil)
  // When the laptop goes, Beto is given the phone's session again instead of an ending, since Ana
  // still has a voice.
  portatil.ws.close()
  await vi.waitFor(() => expect(beto.oido.at(-1)).toEqual({ uid: 'ana', v: { s: deTelefono, t: 'micro' } }))
})

// The session is real but belongs to Ana, so Beto's announcement is dropped and Caro hears
// nothing.
test('nadie anuncia como suya la voz de otro', async () => {
  const s = await sesionDeVoz('ana')
  const beto = await conectar('beto')
  const caro = await conectar('caro')
  beto.di({ v: { s, t: 'micro' } })
  await beto.eco()
  await caro.eco()
  expect(caro.oido).toEqual(['pong'])
})

test('al expulsado se le corta lo que tenía abierto', async () => {
  const s = await sesionDeVoz('beto')
  const ana = await conectar('ana')
  const beto = await conectar('beto')
  beto.di({ v: { s, t: null } })
  await beto.eco()
  // Written straight into the map, which does not warn those who follow the base; the expulsion
  // has to be found by the round itself.
  portero.guardado.set('salas/sala/expulsados/beto', { cuando: 1 })
  await vi.advanceTimersByTimeAsync(LIMITES.rondaMs)
  // 4403 lies in the range that WebSocket leaves to applications. It tells a deliberate cut from a
  // lost network, which gives 1006.
  expect(await beto.cierre).toBe(4403)
  await vi.waitFor(() => expect(ana.oido.at(-1)).toEqual({ uid: 'beto', v: null, s }))
})

test('a quien se fue sin despedirse deja de contarlo la lista, hasta que vuelve', async () => {
  const sitio = 'salas/sala/dentro/ana'
  portero.guardado.set(sitio, { nombre: 'Ana' })
  const anunciarse = async () => {
    const ana = await conectar('ana')
    ana.di({ v: { s: await sesionDeVoz('ana'), t: null } })
    await ana.eco()
    return ana
  }
  const beto = await conectar('beto')
  const ana = await anunciarse()
  // terminate cuts the connection without a closing handshake, like a phone that runs out of
  // battery.
  ana.ws.terminate()
  await vi.waitFor(() => expect(beto.oido.at(-1)).toMatchObject({ uid: 'ana', v: null }))
  // One round short of the limit the entry must be untouched. The limit is only looked at in
  // rounds, so two more are let pass to be sure of crossing it.
  await vi.advanceTimersByTimeAsync(LIMITES.ausenteTrasMs - LIMITES.rondaMs)
  expect(portero.guardado.get(sitio)).toEqual({ nombre: 'Ana' })
  await vi.advanceTimersByTimeAsync(2 * LIMITES.rondaMs)
  expect(portero.guardado.get(sitio)).toEqual({ nombre: 'Ana', ausente: true })
  await anunciarse()
  // Coming back writes ausente as false; the key is not removed.
  expect(portero.guardado.get(sitio)).toEqual({ nombre: 'Ana', ausente: false })
})

test('a quien lo pide se le dice quién hay, y luego sólo lo que cambia', async () => {
  const ficha = { nombre: 'Beto', entro: 5, mano: false, foto: 'data:image/jpeg;base64,/9j/' }
  const deBeto = 'salas/sala/dentro/beto'
  portero.guardado.set('usuarios/ana', { nombre: 'Ana' })
  portero.guardado.set(deBeto, ficha)
  const ana = await conectar('ana')
  const ajeno = await conectar('caro')
  // Asks three times and expects two messages in all, the pong and a single list: repeating the
  // question does not repeat the answer.
  for (let vez = 0; vez < 3; vez++) ana.di({ q: 1 })
  await ana.eco()
  await vi.waitFor(() => expect(ana.oido).toHaveLength(2))
  // The order of list and pong is not fixed, so the list is looked for. The photo is left out, and
  // Ana appears because she has the room open, although she has no entry in dentro.
  expect(ana.oido.find(dicho => dicho !== 'pong')).toEqual({
    todos: 1,
    g: [
      { uid: 'beto', nombre: 'Beto', entro: 5, mano: false },
      { uid: 'ana', nombre: 'Ana' },
    ],
  })
  // Emptied in place, because the socket's listener keeps writing to this same array.
  ana.oido.length = 0
  // escribir does warn the followers, unlike guardado.set. The message is taken out with pop so
  // that the next wait cannot be met by an old one.
  const luego = async (cambios: Record<string, object | undefined>) => {
    portero.escribir(cambios as Parameters<typeof portero.escribir>[0])
    await vi.waitFor(() => expect(ana.oido.at(-1)).toHaveProperty('g'))
    return ana.oido.pop()
  }
  const conMano = { ...ficha, mano: true, racha: 3 }
  // Only the fields that changed travel. Going back to the first entry, racha no longer exists and
  // is sent as null, so that the page can remove it.
  expect(await luego({ [deBeto]: conMano })).toEqual({ g: [{ uid: 'beto', mano: true, racha: 3 }], x: [] })
  expect(await luego({ [deBeto]: ficha })).toEqual({ g: [{ uid: 'beto', mano: false, racha: null }], x: [] })
  // Se lo cierran; sale, y vuelve a apuntarse como si nada.
  portero.guardado.set('salas/sala', { ...portero.guardado.get('salas/sala'), desde: 7 })
  // The mute carries reunion 7, the same number as the room's desde. It is kept apart from Beto's
  // entry, so deleting and rewriting that entry does not lift it.
  expect(await luego({ 'salas/sala/callados/beto': { reunion: 7 } })).toEqual({
    g: [{ uid: 'beto', silenciado: true }],
    x: [],
  })
  expect(await luego({ [deBeto]: undefined })).toEqual({ g: [], x: ['beto'] })
  expect(await luego({ [deBeto]: ficha })).toMatchObject({ g: [{ uid: 'beto', silenciado: true }] })
  expect(await luego({ [deBeto]: undefined })).toEqual({ g: [], x: ['beto'] })
  await ajeno.eco()
  // Caro is in the room too but never asked, so no list or change reaches her.
  expect(ajeno.oido).toEqual(['pong'])
})

test('quién tiene abierta la sala lo apunta el portero para todos, y respeta lo que apuntó otro', async () => {
  const canal = 'devocional-madrugada'
  const sitio = 'comunidad/voz/presencia/sala'
  const ahora = Date.now()
  // Neither entry was put by this portero. Luz is recent and has to survive; vieja has t 1, far
  // more than an hour ago, and is dropped at the first write.
  portero.guardado.set(sitio, { luz: { n: 'Luz', t: ahora, l: false }, vieja: { n: 'V', t: 1, l: true } })
  portero.guardado.set('usuarios/ana', { nombre: 'Ana' })
  portero.guardado.set(`salas/${canal}/dentro/beto`, { nombre: 'Beto', entro: 5 })
  const ana = await conectar('ana', canal)
  ana.di({ q: 1 })
  await ana.eco()
  const pasan = (rondas: number) => vi.advanceTimersByTimeAsync(rondas * LIMITES.rondaMs)
  const quienes = () =>
    Object.entries(portero.guardado.get(sitio)!).map(([uid, entrada]) => [uid, Object(entrada).l])
  await pasan(1)
  // The third value says whether they are in the call: Beto has entro, while Ana only has the room
  // open.
  expect(quienes()).toEqual([
    ['luz', false],
    ['beto', true],
    ['ana', false],
  ])

  // Beto era de otro día: nadie oye su voz, y deja de contar.
  await pasan(7)
  await vi.waitFor(() => expect(ana.oido.at(-1)).toEqual({ g: [{ uid: 'beto', ausente: true }], x: [] }))
  await pasan(2)
  expect(quienes()).toEqual([
    ['luz', false],
    ['ana', false],
  ])
  ana.ws.close()
  await ana.cierre
  // With nobody left, a new write has to wait at least one round from the last, so each try lets
  // two pass. Ana goes because the portero had put her there; Luz stays because it had not.
  await vi.waitFor(async () => {
    await pasan(2)
    expect(quienes()).toEqual([['luz', false]])
  })
})

test('en cuanto se cierra la reunión deja de constar fuera, sin esperar a la ronda', async () => {
  const canal = 'devocional-madrugada'
  const deBeto = `salas/${canal}/dentro/beto`
  portero.guardado.set(deBeto, { nombre: 'Beto', entro: 5 })
  const ana = await conectar('ana', canal)
  ana.di({ q: 1 })
  await ana.eco()
  await vi.advanceTimersByTimeAsync(LIMITES.rondaMs)
  // Counts only those in the call; Ana, who is just looking, does not add to it.
  const enLlamada = () =>
    Object.values(portero.guardado.get('comunidad/voz/presencia/sala') ?? {}).filter(
      entrada => Object(entrada).l,
    ).length
  await vi.waitFor(() => expect(enLlamada()).toBe(1))
  // The clock is not moved on by a round here. As the last person in the call is gone, the write
  // has no waiting time.
  portero.escribir({ [deBeto]: undefined })
  await vi.waitFor(() => expect(enLlamada()).toBe(0))
})

test('quien se apunta en la lista sin entrar en la llamada no cuenta como presente', async () => {
  const sitio = 'salas/sala/dentro/malo'
  const ana = await conectar('ana')
  ana.di({ q: 1 })
  await ana.eco()
  portero.escribir({ [sitio]: { nombre: 'Malo', entro: 5 } })
  await vi.waitFor(() => expect(ana.oido.at(-1)).toMatchObject({ g: [{ uid: 'malo' }] }))
  // Malo never announced a voice, so he is treated like someone whose voice was lost: past the
  // limit plus one round he is marked absent.
  await vi.advanceTimersByTimeAsync(LIMITES.ausenteTrasMs + LIMITES.rondaMs)
  expect(portero.guardado.get(sitio)).toMatchObject({ ausente: true })
})

test('nota al que se fue sin cerrar, y deja en paz al que sólo calla', async () => {
  const ana = await conectar('ana')
  // With autoPong off, this client leaves pings unanswered, as a phone without network would.
  const perdido = await conectar('beto', 'sala', { autoPong: false })
  vi.advanceTimersByTime(LIMITES.preguntarTrasMs + LIMITES.rondaMs)
  // The ping cannot have been missed: the clock moved in one go, and the network only delivers
  // once the test waits. Ana's client answers by itself, and her echo makes sure that answer has
  // arrived.
  await new Promise(preguntado => ana.ws.once('ping', preguntado))
  await ana.eco()
  vi.advanceTimersByTime(LIMITES.darPorMuertoMs - LIMITES.preguntarTrasMs)
  // 1006 is what a client sees when it is cut without a closing frame. Ana was just as quiet but
  // did answer, so she is still there.
  expect(await perdido.cierre).toBe(1006)
  await ana.eco()
})

test('en una sala de juegos, que un teléfono no conteste se sabe en seguida, y que vuelve también', async () => {
  const canal = 'juego-k7qx'
  const ana = await conectar('ana', canal)
  const beto = await conectar('beto', canal, { autoPong: false })
  const consta = () => portero.guardado.has(`frasePalabra/${canal}/jugadores/beto`)
  ana.di({ q: 1 })
  await vi.waitFor(() =>
    expect([ana.oido.at(-1), consta()]).toEqual([expect.objectContaining({ todos: 1 }), true]),
  )
  // Goes one question past the allowed number of misses. Ana's echo in each turn gives her own
  // answers time to arrive, so that only Beto falls behind.
  for (let vez = 0; vez <= LIMITES.sinContestarEnJuego; vez++) {
    await vi.advanceTimersByTimeAsync(LIMITES.preguntarEnJuegoMs)
    await ana.eco()
  }
  await vi.waitFor(() => expect(ana.oido.at(-1)).toEqual({ g: [{ uid: 'beto', sinRed: true }], x: [] }))
  // Las reglas dejan entonces seguir sin él.
  await vi.waitFor(() => expect(consta()).toBe(false))
  // Any message from him is proof of life, not only the answer to a ping. sinRed then travels as
  // null, which removes it, and his mark is written again.
  await beto.eco()
  await vi.waitFor(() => expect(ana.oido.at(-1)).toEqual({ g: [{ uid: 'beto', sinRed: null }], x: [] }))
  await vi.waitFor(() => expect(consta()).toBe(true))
})

test('quien inunda la sala no se oye hasta la ronda siguiente, tampoco desde otro enchufe', async () => {
  const ana = await conectar('ana')
  const otraVez = await conectar('ana')
  const beto = await conectar('beto')
  for (let i = 0; i < LIMITES.mensajesPorRonda + 50; i++) ana.di({ p: [i, 0, 0], a: 0 })
  // The protocol's own ping is answered by the ws library in order, behind the flood, so it works
  // as an echo without being one message more.
  ana.ws.ping()
  await new Promise(atendido => ana.ws.once('pong', atendido))
  // Sent from another socket of the same person: it has to be lost as well, since the limit
  // belongs to Ana and not to each connection.
  otraVez.di({ p: [0, 0, 0], a: 0 })
  otraVez.ws.ping()
  await new Promise(atendido => otraVez.ws.once('pong', atendido))
  await vi.advanceTimersByTimeAsync(LIMITES.rondaMs)
  ana.di({ l: ['🙏'], n: 'Ana' })
  await ana.eco()
  await beto.eco()
  // What Beto hears is the full allowance of the first round, the reaction sent after the next one
  // and his own pong, hence the two extra.
  expect(beto.oido).toHaveLength(LIMITES.mensajesPorRonda + 2)
  expect(beto.oido.at(-2)).toMatchObject({ l: ['🙏'] })
})

test('las reacciones de una sola persona no llenan la pantalla de los demás', async () => {
  const ana = await conectar('ana')
  const beto = await conectar('beto')
  for (let i = 0; i < 50; i++) ana.di({ l: ['🔥'], n: 'Ana' })
  ana.ws.ping()
  await new Promise(atendido => ana.ws.once('pong', atendido))
  // All fifty went out at once, so whatever is missing was held back by the limit on reactions.
  await beto.eco()
  // Las que manda quien no para de tocar en esos segundos sí llegan todas.
  const deUnaEnUna = LIMITES.rondaMs / 1000
  // One is taken off for the pong. With a round of 10 seconds, for example, more than 10 and at
  // most 20 of the 50 should arrive.
  expect(beto.oido.length - 1).toBeGreaterThan(deUnaEnUna)
  expect(beto.oido.length - 1).toBeLessThanOrEqual(2 * deUnaEnUna)
})

test('de quien está en una sala de juegos consta en la base, con todos sus aparatos, hasta que se va', async () => {
  const marca = () => portero.guardado.get('frasePalabra/juego-k7qx/jugadores/ana')
  const [telefono, tableta] = [await conectar('ana', 'juego-k7qx'), await conectar('ana', 'juego-k7qx')]
  await vi.waitFor(() => expect(marca()).toBeDefined())
  const { en: alLlegar } = marca()!
  telefono.ws.close()
  await telefono.cierre
  // With the phone gone, the tablet alone has to keep the mark. It moves in steps of ten seconds
  // with an echo in each, so that the tablet can answer and is not taken for lost.
  for (let van = 0; van <= LIMITES.apuntarQueJuegaMs; van += 10_000) {
    vi.advanceTimersByTime(10_000)
    await tableta.eco()
  }
  // The mark is not just left there: its en has been renewed since the arrival.
  await vi.waitFor(() => expect(marca()?.en).toBeGreaterThan(Number(alLlegar) + LIMITES.apuntarQueJuegaMs))
  tableta.ws.close()
  // Only when the last device closes does the mark disappear.
  await vi.waitFor(() => expect(marca()).toBeUndefined())
})
