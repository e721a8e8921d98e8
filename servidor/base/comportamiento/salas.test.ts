/*
 * Runs the application's room functions against the rules in firestore.rules, with one connection
 * per person. The modules that would supply the session, the cloud connection, the clock and the
 * voice engine are replaced. como stores who is acting in an AsyncLocalStorage, and the
 * replacements read it from there, so the same function can run as several people at once.
 * sembrarSala prepares a running room, the function under test acts on it, and the result is read
 * back or the refusal code compared.
 */
import { readFileSync } from 'node:fs'
import type { Firestore } from 'firebase/firestore'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { marcarEnSala } from '../../../src/comunidad/comunidades/presencia.ts'
import * as ficha from '../../../src/salas/ficha.ts'
import * as gente from '../../../src/salas/gente.ts'
import { prorrogarComentario } from '../../../src/salas/prorroga.ts'
import { abrirSubgrupos, cerrarSubgrupos } from '../../../src/salas/subgrupos/abrir.ts'
import type { FichaSala, VideoDeSala } from '../../../src/salas/tipos.ts'
import type { Datos } from '../../tipos.ts'
import { abrirBanco, type Banco } from './banco.ts'
import { firestore } from './sdk.ts'

// Lo que la aplicación hace con las salas, tal como lo hace, ante las reglas de verdad. Cada persona tiene su conexión.
const { quien, grabar } = await vi.hoisted(async () => {
  // Stubbed in the hoisted block, it is in place before the application modules are loaded.
  vi.stubGlobal('location', { hostname: 'localhost' })
  // Imported dynamically because this block runs before the static imports above it.
  const { AsyncLocalStorage } = await import('node:async_hooks')
  return {
    quien: new AsyncLocalStorage<{ uid: string; bd: unknown }>(),
    grabar: vi.fn(async (datos: { activo: boolean }) => datos),
  }
})
// The application modules receive the same SDK object that this file uses, so references and
// connections belong to one library instance.
vi.mock('firebase/firestore', async () => ({ ...(await import('./sdk.ts')).firestore }))
vi.mock('../../../src/shell/configuracion.ts', () => ({ configuracion: {} }))
vi.mock('../../../src/nube/sesion.ts', () => ({ miUid: async () => quien.getStore()?.uid }))
vi.mock('../../../src/nube/nube.ts', async () => {
  const base = await import('../../../src/nube/base.ts')
  return {
    // The store is read on each call and not when the module loads; that is what lets simultaneous
    // operations use different connections.
    nube: async () => ({ ...base, bd: quien.getStore()?.bd, auth: { currentUser: quien.getStore() } }),
    escuchar: (empezar: (operaciones: object) => () => void) =>
      empezar({ ...base, bd: quien.getStore()?.bd }),
  }
})
vi.mock('../../../src/salas/motor/motorSala.ts', () => ({ hayVoz: () => true, motorSala: { grabar } }))
vi.mock('../../../src/nube/reloj.ts', () => {
  // ADELANTO is declared further down, but it is read only when the clock is called, and by then
  // it has its value.
  const ahoraServidor = () => Date.now() + ADELANTO
  return { ahoraServidor, conHora: (escribir: (cuando: number) => unknown) => escribir(ahoraServidor()) }
})
/** Lo que el reloj del servidor va por delante del de los teléfonos. */
const ADELANTO = 30_000
const HORA = 3_600_000

/** Ana abrió la sala, Lea lee y Eva escucha. Las demás moderan, cada una con un permiso; la dueña, con todos. */
const GENTE = ['duena', 'ana', 'lea', 'eva', 'sala', 'micros', 'terminar', 'proyectar5']
const conexiones = new Map<string, Firestore>()
let banco: Banco

beforeAll(async () => {
  // This path is relative to the working directory, so the tests have to be started from the
  // folder that holds firestore.rules.
  banco = await abrirBanco(readFileSync('firestore.rules', 'utf8'))
  for (const uid of GENTE) conexiones.set(uid, await banco.conectar(uid))
  await banco.sembrar({
    'moderadores/duena': { dueno: true },
    ...Object.fromEntries(
      GENTE.slice(4).map(permiso => [`moderadores/${permiso}`, { permisos: { [permiso]: true } }]),
    ),
  })
})
afterAll(() => banco.cerrar())

/**
 * The store follows the asynchronous work started inside hacer, so awaits within it keep the same
 * person.
 */
const como = <T>(uid: string, hacer: () => Promise<T>) => quien.run({ uid, bd: conexiones.get(uid) }, hacer)
const leer = (canal: string) => como('eva', () => ficha.leerSala(canal))
/**
 * Reads with duena's connection directly, without the application. With no ordering requested, ids
 * come back sorted, which the expected lists rely on.
 */
async function listar(canal: string, lista: string) {
  const { docs } = await firestore.getDocs(
    firestore.collection(conexiones.get('duena')!, 'salas', canal, lista),
  )
  return docs.map(({ id }) => id)
}
const dentroDe = (canal: string) => listar(canal, 'dentro')

const persona = (entro: number) => ({ nombre: 'Alguien', usuario: 'a', entro, mano: false, palabra: false })
/**
 * lea holds the turn, which is why the table lets her pass it on although she moderates nothing.
 */
const turno = { plan: 'p', dia: 60, trozo: 1, total: 9, puesto: 0, lector: 'e1', lectorUid: 'lea', desde: 5 }
const VIDEO: VideoDeSala = { id: 'aaaaaaaaaaa', estado: 'play', pos: 0, en: 1 }
const HACE_UN_RATO = Date.now() - 60_000

let salas = 0
/** Una sala en marcha, con su anfitriona dentro. */
async function sembrarSala(mas: Datos = {}, canal = `sala-${++salas}`) {
  await banco.sembrar({
    [`salas/${canal}`]: {
      nombre: 'Vigilia',
      anfitrion: 'ana',
      abierta: true,
      desde: HACE_UN_RATO,
      tipo: 'devocional',
      micLibre: true,
      lectura: turno,
      video: VIDEO,
      ...mas,
    },
    [`salas/${canal}/dentro/ana`]: persona(HACE_UN_RATO),
  })
  return canal
}

/**
 * quienes lists, separated by spaces, everyone who must succeed; the rest of GENTE must be
 * refused. mas changes the seeded room for that row.
 */
type Caso = [que: string, hacer: (canal: string) => Promise<unknown>, quienes: string, mas?: Datos]

// Some rows differ only in the room they start from. Closing is tried with ana as host and inside,
// and again with lea as host while ana is the one inside: then lea and sala may close it and ana
// may not. The row with desde: 1 makes the room extremely old and expects the same people as a
// recent one.
test.each<Caso>([
  ['abrir una sala cerrada', canal => ficha.abrirSala(canal, 'Otra'), 'duena sala', { abierta: false }],
  ['cerrarla con su anfitriona dentro', ficha.cerrarSala, 'duena ana terminar'],
  ['cerrarla tras una noche entera', ficha.terminarParaTodos, 'duena ana terminar', { desde: 1 }],
  ['cerrarla sin ella', ficha.cerrarSala, 'duena lea sala terminar', { anfitrion: 'lea' }],
  ['terminar para todos', ficha.terminarParaTodos, 'duena ana terminar'],
  ['empezar la lectura', canal => ficha.ponerLectura(canal, turno), 'duena ana sala micros'],
  [
    'pasar el turno',
    canal => ficha.moverLectura(canal, turno, { ...turno, trozo: 2, lectorUid: 'eva', lee: 'Juan 1:1' }),
    'duena ana lea sala micros',
  ],
  ['quitar la lectura', ficha.quitarLectura, 'duena ana sala micros terminar'],
  ['soltar los micrófonos', canal => ficha.ponerMicLibre(canal, false), 'duena ana sala'],
  ['poner la campana', canal => ficha.ponerCampana(canal, { cuando: 1, activa: true }), 'ana'],
  [
    'poner un vídeo',
    canal => ficha.ponerVideo(canal, { ...VIDEO, id: 'e-1-2', mp4: '/videos/1-2.mp4', titulo: 'Orar' }),
    'duena sala',
  ],
  ['mover el vídeo', canal => ficha.moverVideo(canal, VIDEO, { ...VIDEO, pos: 60, en: 2 }), 'duena sala'],
  ['quitar el vídeo', canal => ficha.ponerVideo(canal, null), 'duena ana sala'],
  [
    'proyectar un pasaje',
    canal => ficha.proyectarPasaje(canal, { ref: '', texto: '', desde: 1, quien: '' }),
    'duena',
  ],
  ['dar un toque', canal => ficha.tocarCampanita(canal, 'lea'), 'duena'],
  ['alargar el comentario', canal => prorrogarComentario(canal, 5, 10), 'duena'],
  ['grabar', canal => ficha.grabarSala(canal, true), 'duena ana sala'],
  ['dejar de decir que se graba', ficha.quitarAvisoGrabando, 'duena ana sala', { grabando: true }],
  ['partirla en grupos', canal => abrirSubgrupos(canal, [{ letra: 'A', miembros: ['eva'] }], 5, {}), 'ana'],
  [
    'reunir a los grupos',
    canal => cerrarSubgrupos(canal, { grupos: [] }),
    'ana',
    { subgrupos: { grupos: [] } },
  ],
  ['leerla', ficha.leerSala, GENTE.join(' ')],
  ['dar la palabra', canal => gente.darLaPalabra(canal, 'ana', true), 'duena ana sala micros'],
  ['bajarle la mano a otro', canal => gente.bajarManoDe(canal, 'ana'), 'duena ana sala micros'],
  ['pedir que cierre el micrófono', canal => gente.cerrarMicroA(canal, 'ana'), 'duena ana sala micros'],
  ['sacar a alguien', canal => gente.sacarDeLaLista(canal, 'eva'), 'duena ana eva terminar'],
  ['sacarlo para siempre', canal => gente.expulsar(canal, 'lea'), 'duena ana'],
  ['dejar que vuelva', canal => gente.dejarVolver(canal, 'lea'), 'duena ana'],
  [
    'saber a quiénes se sacó',
    canal => new Promise((saber, fallar) => gente.verExpulsados(canal, saber, fallar)),
    'duena ana',
  ],
])('quién puede %s', async (_que, hacer, quienes, mas) => {
  // Each person acts on a separate room, so one success cannot alter what the next one finds and
  // all the attempts can run together.
  const intentos = GENTE.map(async uid => {
    const canal = await sembrarSala(mas)
    // Success becomes an empty string and failure its code, so an error of another kind matches
    // neither expected value.
    const hecho = await como(uid, () => hacer(canal)).then(
      () => '',
      fallo => fallo.code,
    )
    return [uid, hecho]
  })
  const esperado = GENTE.map(uid => [uid, quienes.split(' ').includes(uid) ? '' : 'permission-denied'])
  expect(await Promise.all(intentos)).toEqual(esperado)
})

test('abrir otra vez una sala borra lo de la anterior, y deja a quien ya entró en la nueva', async () => {
  // Four hours is old enough to be opened afresh; the next test uses 3.9 hours and expects the
  // room untouched.
  const canal = await sembrarSala({ desde: Date.now() - 4 * HORA })
  // lea's entry is dated an hour ahead, so she counts as being in the new session and must stay.
  // ana, who entered a minute ago, must go.
  await banco.sembrar({
    [`salas/${canal}/dentro/sala`]: persona(1),
    [`salas/${canal}/dentro/lea`]: persona(Date.now() + HORA),
    [`salas/${canal}/gustos/ana_lea`]: { de: 'ana', a: 'lea', cuando: 1, sesion: 1 },
  })
  await como('sala', () => ficha.abrirSala(canal, 'Oración', 'devocional', { cuando: 7, activa: true }))

  // desde depends on the clock and is checked apart. The exact comparison of the rest also proves
  // that the old reading and video are gone.
  const { desde, ...sala } = (await leer(canal))!
  expect(Date.now() - desde).toBeLessThan(HORA)
  expect(sala).toEqual({
    canal,
    nombre: 'Oración',
    anfitrion: 'sala',
    abierta: true,
    tipo: 'devocional',
    micLibre: true,
    campana: { cuando: 7, activa: true },
  })
  expect(await dentroDe(canal)).toEqual(['lea', 'sala'])
  expect(await listar(canal, 'gustos')).toEqual([])
})

test('una sala que lleva menos de cuatro horas abierta no se toca, y si dos la abren a la vez es de una', async () => {
  const enMarcha = await sembrarSala({ desde: Date.now() - 3.9 * HORA })
  await como('sala', () => ficha.abrirSala(enMarcha, 'Otra'))
  expect(await leer(enMarcha)).toMatchObject({ nombre: 'Vigilia', anfitrion: 'ana', lectura: turno })

  const nueva = `sala-${++salas}`
  // Each opener uses their own uid as the room's name, so a name equal to the host shows that the
  // two openings were not mixed.
  const abrir = (uid: string) => como(uid, () => ficha.abrirSala(nueva, uid))
  await Promise.all([abrir('duena'), abrir('sala')])
  const { nombre, anfitrion } = (await leer(nueva))!
  expect(nombre).toBe(anfitrion)
})

test('la reunión semanal sólo la abre quien está invitado', async () => {
  const canal = await sembrarSala({ abierta: false }, 'oracion-semanal')
  const abrir = () => como('sala', () => ficha.abrirSala(canal, 'Semanal'))
  // This attempt has to precede the seeding of the invitation. The permission called sala is not
  // enough for this channel.
  await expect(abrir()).rejects.toMatchObject({ code: 'permission-denied' })
  await banco.sembrar({ 'comunidad/semanal/invitados/sala': { nombre: 'Sara' } })
  await abrir()
})

test('por muchas que haya, entre las abiertas está la última', async () => {
  // Starting an hour ahead makes these rooms newer than the ones left by earlier tests.
  const ahora = Date.now() + HORA
  // Even numbers are open, so of 0 to 44 the newest open room is 44, the one expected first.
  for (let n = 0; n < 45; n++) await sembrarSala({ desde: ahora + n, abierta: n % 2 === 0 })
  // Newer than all the others, so it would head the list if subgroups were not left out.
  const grupo = await sembrarSala({ desde: ahora + 50, tipo: 'subgrupo' })
  const sigue = vi.fn<(salas: FichaSala[]) => void>()
  // The wrapper is async only because como expects a promise; the listener starts while eva is
  // still the current person.
  const soltar = await como('eva', async () => ficha.salasAbiertas(sigue, () => {}))
  const abiertas = await vi.waitFor(() => {
    // Before the first call lastCall is undefined and this line throws, which makes waitFor try
    // again.
    const [ultimas] = sigue.mock.lastCall!
    expect(ultimas[0]).toMatchObject({ desde: ahora + 44 })
    return ultimas
  })
  soltar()
  expect(abiertas.map(({ canal }) => canal)).not.toContain(grupo)
  expect(abiertas.every(({ abierta }) => abierta)).toBe(true)
})

test('de los que hay dentro no se cuenta a quien se fue sin despedirse', async () => {
  const canal = await sembrarSala()
  await banco.sembrar({
    [`salas/${canal}/dentro/lea`]: persona(1),
    [`salas/${canal}/dentro/eva`]: { ...persona(1), ausente: true },
  })
  // ana and lea are counted, lea despite her very old entry; eva is marked ausente and is not.
  expect(await como('eva', () => ficha.cuantosHay(canal))).toBe(2)
})

test('si dos pasan el turno a la vez, pasa una sola vez', async () => {
  const canal = await sembrarSala()
  const pasar = (uid: string, desde = turno.desde) =>
    como(uid, () => ficha.moverLectura(canal, { ...turno, desde }, { ...turno, trozo: 2, lectorUid: 'eva' }))
  // The turn given as current starts at 6 while the stored one starts at 5, so nothing moves.
  expect(await pasar('ana', turno.desde + 1)).toBe(false)
  // Sorting puts false before true, so the check holds whoever wins, provided that exactly one
  // does.
  expect((await Promise.all([pasar('ana'), pasar('lea')])).sort()).toEqual([false, true])

  const { lectura } = (await leer(canal))!
  expect(lectura).toMatchObject({ trozo: 2, lectorUid: 'eva' })
  // The caller passed 5 as desde, so a value this high must come from the server clock. Half of
  // the 30 second lead leaves 15 seconds for the test itself.
  expect(lectura!.desde).toBeGreaterThan(Date.now() + ADELANTO / 2)
})

test('quien mueve un vídeo que ya se quitó no lo vuelve a poner', async () => {
  const canal = await sembrarSala()
  const mover = () => como('sala', () => ficha.moverVideo(canal, VIDEO, { ...VIDEO, en: 2 }))
  expect(await mover()).toBe(true)
  // The first move left en at 2, so the VIDEO given here as the current one no longer matches what
  // is stored.
  expect(await mover()).toBe(false)
  await como('duena', () => ficha.ponerVideo(canal, null))
  expect(await mover()).toBe(false)
  expect((await leer(canal))!.video).toBeUndefined()
})

test('la prórroga se suma a la que había, y acabado el tiempo cuenta desde ahora', async () => {
  const canal = await sembrarSala()
  const ahora = Date.now()
  const alargar = (lectura: number, minutos: number) =>
    como('duena', () => prorrogarComentario(canal, lectura, minutos))
  const enCurso = ahora + HORA
  const van = []
  // One after another, because each extension builds on the one before.
  for (const minutos of [10, 10, -30, 200]) van.push(await alargar(enCurso, minutos))
  // 10 and 10 make 20; taking away 30 stops at 0; adding 200 stops at 120.
  expect(van).toEqual([10, 20, 0, 120])
  expect((await leer(canal))!.prorroga).toEqual({ lectura: enCurso, minutos: 120 })

  const acabada = ahora - 24 * HORA
  // Another reading starts its own count, so the answer is 5 and the 120 minutes stored before
  // play no part.
  expect(await alargar(acabada, 5)).toBe(5)
  const { desde } = (await leer(canal))!.prorroga!
  // For a reading already over, the extension also stores its start, taken from the server clock,
  // 30 seconds ahead.
  expect(desde).toBeGreaterThanOrEqual(ahora + ADELANTO)
})

test('los grupos de una sala son salas para los suyos, y con ella se cierran', async () => {
  const canal = await sembrarSala({ grabando: true })
  const grupos = [
    { letra: 'A', miembros: ['lea'] },
    { letra: 'B', miembros: ['eva'] },
  ]
  await como('ana', () => abrirSubgrupos(canal, grupos, 0, { lea: 'Lea', eva: 'Eva', ana: 'Ana' }))
  const { subgrupos } = (await leer(canal))!
  expect(subgrupos).toMatchObject({ hasta: 0, grupos, nombres: { lea: 'Lea', eva: 'Eva' } })
  const [{ canal: deLea }, { canal: deEva }] = subgrupos!.grupos
  expect(await leer(deLea)).toMatchObject({
    nombre: 'Grupo A',
    padre: canal,
    miembros: ['lea'],
    abierta: true,
  })

  const ajena = await sembrarSala()
  // The room is written again with what it already had plus two more groups: 'nunca', for which no
  // room was seeded, and ajena, a room that does not belong to it.
  await banco.sembrar({
    [`salas/${deLea}/dentro/lea`]: persona(1),
    // Uno que ya no está no impide terminar, y la sala de otros no se cierra porque ésta la nombre.
    [`salas/${canal}`]: {
      ...(await leer(canal)),
      subgrupos: {
        ...subgrupos,
        grupos: [...subgrupos!.grupos, ...['nunca', ajena].map(canal => ({ canal, miembros: [] }))],
      },
    },
  })
  await como('terminar', () => ficha.terminarParaTodos(canal))
  const cerrada = await leer(canal)
  expect(cerrada).toMatchObject({ abierta: false, grabando: false })
  expect(cerrada!.subgrupos).toBeUndefined()
  // Holds because the closing time comes from a clock 30 seconds ahead of this one.
  expect(cerrada!.cerrada).toBeGreaterThan(Date.now())
  expect([(await leer(deLea))!.abierta, (await leer(deEva))!.abierta]).toEqual([false, false])
  // Closing empties the list of those inside, both in the room and in lea's group.
  expect([await dentroDe(canal), await dentroDe(deLea)]).toEqual([[], []])
  expect((await leer(ajena))!.abierta).toBe(true)
})

test('en qué grupo va cada uno de los que van por invitación lo saben ellos, y nadie más', async () => {
  const invitados = ['ana', 'lea'].map(uid => [`comunidad/semanal/invitados/${uid}`, { nombre: uid }])
  await banco.sembrar(Object.fromEntries(invitados))
  // The default turn names lea, the very text searched for below, so it is overridden here.
  const canal = await sembrarSala({ lectura: undefined }, 'oracion-semanal')
  await como('ana', () => abrirSubgrupos(canal, [{ letra: 'A', miembros: ['lea'] }], 0, { lea: 'Lea' }))

  const { subgrupos } = (await leer(canal))!
  const [{ canal: grupo }] = subgrupos!.grupos
  // leer acts as eva, who was not invited here, so neither the list of groups nor the group's own
  // room may show her lea's uid.
  expect(JSON.stringify([subgrupos, await leer(grupo)])).not.toContain('lea')

  // lea herself must receive the member list both from the main room and from her group.
  for (const sala of [canal, grupo]) {
    const avisar = vi.fn<(sala: FichaSala | null) => void>()
    const soltar = await como('lea', async () => ficha.verSala(sala, avisar))
    await vi.waitFor(() => expect(JSON.stringify(avisar.mock.lastCall)).toContain('["lea"]'))
    soltar()
  }
  // Ni siquiera quien puede terminar cualquier reunión.
  const mirar = () =>
    firestore.getDocs(firestore.collection(conexiones.get('terminar')!, 'salas', canal, 'dentro'))
  await expect(mirar()).rejects.toMatchObject({ code: 'permission-denied' })
})

test('en una llamada que nadie ha abierto no está nadie, aunque diga que sí', async () => {
  await banco.sembrar({ 'usuarios/eva': { nombre: 'Eva' } })
  const estar = (enLlamada: boolean, cuando?: number) =>
    como('eva', () => marcarEnSala('oracion', 'eva', 'Eva', enLlamada, cuando))
  const sinAbrir = { code: 'permission-denied' }
  await expect(estar(true)).rejects.toMatchObject(sinAbrir)
  await estar(false)
  // A closed room and one opened twenty hours ago both count as not open. Each pass seeds the same
  // channel again, replacing the previous state.
  for (const deAyer of [{ abierta: false }, { desde: Date.now() - 20 * HORA }]) {
    await sembrarSala(deAyer, 'oracion-ayuno')
    await expect(estar(true)).rejects.toMatchObject(sinAbrir)
  }
  await sembrarSala({}, 'oracion-ayuno')
  await estar(true)
  // Ni en la de mañana, por estar en la de hoy.
  await expect(estar(true, Date.now() + 23 * HORA)).rejects.toMatchObject(sinAbrir)
})

test('no se graba a nadie si la sala no puede decirlo', async () => {
  const canal = await sembrarSala()
  // The table above already recorded, so its calls are cleared before counting.
  grabar.mockClear()
  await expect(como('eva', () => ficha.grabarSala(canal, true))).rejects.toMatchObject({
    code: 'permission-denied',
  })
  // The recorder is called twice, to start and then to stop, once the rules have refused eva's
  // notice in the room.
  expect(grabar.mock.calls.map(([{ activo }]) => activo)).toEqual([true, false])
})
