/*
 * Exercises a real server over HTTP and WebSocket while its base answers late, fails or stops, to
 * check what happens when requests overlap. Each test gets a fresh portero from beforeEach and
 * steers it with tardar and romper, while escribir and guardado reach the stored data without
 * going through a request. Rounds move only when the faked clock is pushed, but setTimeout stays
 * real, so short pauses can place one step in the middle of another.
 */
import { connect } from 'node:net'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { LIMITES } from './limites.ts'
import { servirPortero } from './porteroDePrueba.ts'

// Con la base en otra máquina, entre lo que se mira y lo que se escribe cabe lo que haga cualquiera.

const SITIO = 'salas/sala/dentro/ana'
let portero: Awaited<ReturnType<typeof servirPortero>>
beforeEach(async () => {
  // setTimeout is left real so that the pauses in these tests really pass. waitFor notices the
  // faked clock and pushes it by its interval at each check, so steps of 1 ms barely move the
  // rounds.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
  portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/ana': { permisos: { llamar: true } },
    'moderadores/luz': { permisos: { llamar: true } },
    'salas/sala': { anfitrion: 'ana', micLibre: true },
    'comunidad/voz/miembros/beto': { nombre: 'Beto' },
    'comunidad/voz/miembros/caro': { nombre: 'Caro' },
    [SITIO]: { nombre: 'Ana' },
  })
  portero.tardar(10)
})
afterEach(async () => {
  // One test leaves the delay at 60_000, so it is dropped before closing; the real clock comes
  // back last.
  portero.tardar(0)
  await portero.cerrar()
  vi.restoreAllMocks()
  vi.useRealTimers()
})

/** En una máquina ocupada, todo tarda. */
const hastaQue = (ver: () => void) => vi.waitFor(ver, { timeout: 20_000, interval: 1 })
const buzon = async (token: string) => (await portero.pedir('/buzon/leer', { token })).mensajes

async function conectar(token: string) {
  const direccion = `${portero.direccion.replace('http', 'ws')}/sala/reacciones?canal=sala`
  const ws = new WebSocket(direccion, ['pradelo-reacciones', token])
  const oido: unknown[] = []
  // Listening starts before the connection opens, so a message sent straight after it is kept.
  ws.on('message', datos => oido.push(JSON.parse(String(datos))))
  // A refused handshake arrives as an error whose text carries the HTTP status, which the 503 case
  // relies on. The listener stays, so a later socket error does not become an uncaught one.
  await new Promise((abierto, fallo) => ws.on('open', abierto).on('error', fallo))
  return { ws, oido, di: (mensaje: object) => ws.send(JSON.stringify(mensaje)) }
}

test('si dos llaman a la vez, a cada uno le suena una', async () => {
  const llamar = (token: string) => portero.pedir('/llamar', { token, comunidad: 'voz', canal: 'sala' })
  const llamadas = await Promise.all(['ana', 'luz', 'ana'].map(llamar))
  const estados = llamadas.flatMap(({ resultados }) =>
    resultados.map(({ estado }: { estado: string }) => estado),
  )
  // Three calls overlap, two of them from the same person, and the seed has two members: whichever
  // call gets there first, only two rings may count across the answers.
  expect(estados.filter(estado => estado !== 'hace-un-momento')).toHaveLength(2)
})

test('quien pide ayuda varias veces a la vez deja un aviso, y lo que pide mientras se atiende lo anterior sigue esperando', async () => {
  const pedir = () => portero.pedir('/pedir-ayuda', { token: 'eva' })
  await Promise.all([pedir(), pedir(), pedir()])
  // The rest of the list goes to nadie, so a second notice would show up there.
  const [aviso, ...nadie] = await buzon('duena')
  expect([aviso.texto.includes('más de la misma persona'), nadie]).toEqual([false, []])

  // A longer delay widens the gap between resetting eva's note and the rest of the work. Once
  // cuando is 0 the handler is halfway; the new request is written right then and must survive its
  // end.
  portero.tardar(40)
  const atendida = portero.pedir('/ayuda-atendida', { token: 'duena', uid: 'eva' })
  const apunte = () => portero.guardado.get('usuarios/eva/privado/ayuda')
  await hastaQue(() => expect(apunte()).toMatchObject({ cuando: 0 }))
  portero.tardar(0)
  portero.escribir({
    'peticionesDuenos/p1': { uid: 'eva' },
    'peticiones/p1': { com: 'voz', uid: 'eva', texto: 'x', riesgo: true, visible: 'lideres', oraron: {} },
  })
  await atendida
  expect(await buzon('duena')).toMatchObject([{ persona: { uid: 'eva' } }])
})

test('si la base falla a mitad, quien pide ayuda otra vez avisa a todos, y les suena', async () => {
  portero.tardar(0)
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const pedir = () => portero.pedir('/pedir-ayuda', { token: 'eva' })
  // Only writes fail here. The failed attempt must not count as a notice already given: the next
  // one still has to answer with duena and ring her.
  portero.romper(true, 'escribir')
  expect(await pedir()).toMatchObject({ estado: 500 })
  portero.romper(false)
  expect(await pedir()).toMatchObject({ quien: { uid: 'duena' } })
  expect(portero.guardado.get('llamadas/duena')?.campana).toBeGreaterThan(0)

  // Quien empieza a llevar la aplicación no lo tenía, aunque se le diga a quien insiste.
  portero.escribir({ 'moderadores/noe': { dueno: true, desde: -1 } })
  expect(await pedir()).toMatchObject({ quien: { uid: 'noe' } })
  // toMatchObject also compares the length of the list, so insisting must leave one message for
  // each, not one per attempt.
  for (const quien of ['duena', 'noe'])
    expect(await buzon(quien)).toMatchObject([{ persona: { uid: 'eva' } }])
})

test('lo que el dueño aprueba a la vez queda todo aprobado', async () => {
  const claves = Array.from({ length: 8 }, (_, n) => `escuela:1.${n}`)
  const aprobar = (clave: string) =>
    portero.pedir('/escuela-social/para-todos', { token: 'duena', claves: [clave], si: true })
  // Each request rewrites the whole list from the antes it receives; if it started from a list
  // read earlier, overlapping writes could erase each other's keys.
  await Promise.all(claves.map(aprobar))
  expect((await portero.pedir('/escuela-social/para-todos', {})).claves.sort()).toEqual(claves)
})

test('de varios mensajes seguidos queda el aviso del último', async () => {
  const escribir = (cuando: number) => {
    const ultimo = { uid: 'ana', texto: 'Hola', cuando }
    portero.escribir({ 'privados/ana_eva': { personas: ['ana', 'eva'], ultimo, cuando } })
    return portero.pedir('/buzon/privado', { token: 'ana', par: 'ana_eva' })
  }
  const primero = escribir(1)
  // Ya leyó el primero, y aún no lo ha avisado.
  await new Promise(seguir => setTimeout(seguir, 35))
  // With the delay gone the second request can overtake the first, whose late write must not put
  // en: 1 over en: 2.
  portero.tardar(0)
  await Promise.all([escribir(2), primero])
  expect(await buzon('eva')).toMatchObject([{ en: 2 }])
})

test('quien vuelve justo cuando se le daba por ausente queda presente, y lo que hizo entretanto no se pierde', async () => {
  const { pase } = await portero.pedir('/', { canal: 'sala', token: 'ana' })
  const { sesion: s } = await portero.pedir('/rtc/sesion', { pase })
  const beto = await conectar('beto')
  const antes = await conectar('ana')
  antes.di({ v: { s, t: null } })
  await hastaQue(() => expect(beto.oido).toHaveLength(1))
  // The second connection opens before the first is cut, so ana is still connected while her voice
  // is missing.
  const despues = await conectar('ana')
  antes.ws.terminate()
  await hastaQue(() => expect(beto.oido.at(-1)).toMatchObject({ v: null }))

  // 20 s of tolerance plus one 5 s round. This call does not wait for promises, so the round's
  // work on the base is still pending when mano and the new voice arrive; the record must keep
  // mano and end with ausente: false.
  vi.advanceTimersByTime(LIMITES.ausenteTrasMs + LIMITES.rondaMs)
  portero.escribir({ [SITIO]: { nombre: 'Ana', mano: true } })
  portero.tardar(0)
  despues.di({ v: { s, t: null } })
  await hastaQue(() =>
    expect(portero.guardado.get(SITIO)).toEqual({ nombre: 'Ana', mano: true, ausente: false }),
  )
})

test('con la base parada, los de la sala se siguen diciendo cosas, y nadie sale de ella', async () => {
  const [ana, beto] = [await conectar('ana'), await conectar('beto')]
  portero.tardar(60_000)
  // Más rondas de las que aguanta quien llegó a su tope de mensajes.
  for (let ronda = 0; ronda < 4; ronda++) {
    for (let vez = 0; vez < LIMITES.mensajesPorRonda; vez++) ana.di({ p: [ronda, vez, 0], a: 0 })
    // They must all arrive before the clock moves, or messages of one round would fall into the
    // next; the total grows 100, 200, 300, 400.
    await hastaQue(() => expect(beto.oido).toHaveLength((ronda + 1) * LIMITES.mensajesPorRonda))
    vi.advanceTimersByTime(LIMITES.rondaMs)
  }
  expect([ana, beto].map(({ ws }) => ws.readyState)).toEqual([WebSocket.OPEN, WebSocket.OPEN])
})

test('con la base caída, lo que falla se dice, y al volver se saca a quien ya no puede estar', async () => {
  const dicho = vi.spyOn(console, 'error').mockImplementation(() => {})
  const beto = await conectar('beto')
  portero.romper(true)
  await vi.advanceTimersByTimeAsync(LIMITES.rondaMs)
  await hastaQue(() =>
    expect(dicho).toHaveBeenCalledWith(expect.stringContaining('quién puede seguir'), expect.anything()),
  )
  expect(await portero.pedir('/quien-lleva', { token: 'ana' })).toMatchObject({ estado: 500 })
  await expect(conectar('caro')).rejects.toThrow('503')

  portero.romper(false)
  portero.escribir({ 'salas/sala/expulsados/beto': { cuando: 1 } })
  // Listens before the round runs, as the close may come during it. 4403 lies in the range that
  // WebSocket leaves to applications.
  const cierre = new Promise(cerrado => beto.ws.on('close', cerrado))
  await vi.advanceTimersByTimeAsync(LIMITES.rondaMs)
  expect(await cierre).toBe(4403)
})

test('quien cuelga mientras se mira si puede entrar no tira el servidor', async () => {
  // A bare socket can be cut in mid-handshake. The two empty strings at the end produce the blank
  // line that closes the headers.
  const enchufe = connect(Number(new URL(portero.direccion).port), '127.0.0.1')
  const cabeceras = [
    'Connection: Upgrade',
    'Upgrade: websocket',
    'Sec-WebSocket-Protocol: pradelo-reacciones, ana',
  ]
  enchufe.write(['GET /sala/reacciones?canal=sala HTTP/1.1', 'Host: casa', ...cabeceras, '', ''].join('\r\n'))
  await new Promise(seguir => setTimeout(seguir, 15))
  // Resets the connection instead of ending it in order, while the slow base still holds up the
  // check. The 60 ms that follow let that check finish with nobody there, and beto's connection
  // shows the server is still running.
  enchufe.resetAndDestroy()
  await new Promise(seguir => setTimeout(seguir, 60))
  expect((await conectar('beto')).ws.readyState).toBe(WebSocket.OPEN)
})
