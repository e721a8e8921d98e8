/*
 * Plays the moves of partida.ts against a test database, each signed by a given user, to check
 * what the database accepts and how simultaneous moves settle. A test usually stores a state with
 * guardar, lets users act on it through PARTIDAS.cambiar, and reads the stored document back with
 * leer. A move that returns nothing writes nothing, so a rejection means that a write was
 * attempted and refused. The tests reuse the same two rooms, so each one stores the state it needs
 * before acting.
 */
import { expect, test } from 'vitest'
import { coleccion } from '../../nube/coleccion.ts'
import { conBase } from '../../nube/pruebas/conBase.ts'
import { PARTIDA_RETO, type PartidaReto } from './documento.ts'
import {
  cerrar,
  dejar,
  dirigir,
  empezar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  preguntaDe,
  responder,
  volver,
} from './partida.ts'

/**
 * The one room seeded with a host, marta. SALA has no such document, so nobody hosts it.
 */
const EN_VOZ = 'devocional-madrugada'
const { como, leer, sembrar } = await conBase({
  [`salas/${EN_VOZ}`]: { anfitrion: 'marta', abierta: true },
  'comunidad/voz/miembros/ana': { nombre: 'ana', usuario: 'ana', desde: 1 },
})
const PARTIDAS = coleccion(PARTIDA_RETO, 'retoPalabra')
const SALA = 'juego-k7qx'

/**
 * The age applies both to the phase and to the name of the game, since nuevaPartida takes juego
 * and inicio from the same moment. Whatever comes in cambio wins over both.
 */
const hace = (ms: number, cambio: Partial<PartidaReto> = {}): PartidaReto => ({
  ...nuevaPartida('ana', { id: 'n01-01', semilla: 7 }, Date.now() - ms),
  ...cambio,
})
/**
 * The order of the options depends on the id and the seed, which hace keeps fixed, so this index
 * holds for each state built with them.
 */
const { c: buena } = preguntaDe(hace(0))!
const guardar = (partida: PartidaReto, sala = SALA) =>
  sembrar({ [`retoPalabra/${sala}`]: PARTIDA_RETO.escribir(partida) })
/**
 * The movement is computed from the stored game, not from a copy the caller holds, so the one who
 * comes second sees what the first one did.
 */
const mover = (quien: string, movimiento: Movimiento, sala = SALA) =>
  como(quien, () => PARTIDAS.cambiar(sala, hay => (hay ? movimiento(hay, Date.now()) : undefined)))
/**
 * The ids it builds only fit levels 1 to 9, because the zero is written in.
 */
const reloj = (uid: string) => moverReloj(uid, nivel => ({ id: `n0${nivel}-01`, semilla: 1 }))
const estrenar = (quien: string, sala = SALA) =>
  como(quien, () =>
    PARTIDAS.cambiar(sala, empezar(nuevaPartida(quien, { id: 'n01-02', semilla: 3 }, Date.now()))),
  )

// Whoever loses the race finds the phase already in responde and gets nothing back, so exactly one
// of the two results is truthy.
test('dos tocan a la vez: uno es el primero, y su punto cuenta una vez aunque revelen dos teléfonos', async () => {
  await guardar(hace(2000))
  const [ana, eva] = await Promise.all([
    mover('ana', responder('ana', buena)),
    mover('eva', responder('eva', buena)),
  ])
  expect([ana, eva].filter(Boolean)).toHaveLength(1)
  // Either may win, so the name is read from the database and not assumed.
  const { quien } = (await leer(`retoPalabra/${SALA}`)) as unknown as PartidaReto
  // Two seconds exceed the 900 ms that the answer is shown, so both clocks are due. The second one
  // finds a fresh revelada, not due for 4500 ms, and the point stays at 1 instead of 2.
  await guardar(hace(2000, { fase: 'responde', quien, eleccion: buena }))
  await Promise.all([mover('ana', reloj('ana')), mover('leo', reloj('leo'))])
  expect(await leer(`retoPalabra/${SALA}`)).toMatchObject({ fase: 'revelada', puntos: { [quien!]: 1 } })

  // Five seconds are past the 4500 ms of the reveal, so leo's clock moves on to level 2.
  await guardar(
    hace(5000, { fase: 'revelada', quien, eleccion: buena, acierto: true, puntos: { [quien!]: 1 } }),
  )
  await mover('leo', reloj('leo'))
  await mover('eva', dirigir('eva'))
  expect(await leer(`retoPalabra/${SALA}`)).toMatchObject({ nivel: 2, quien: null, director: 'eva' })
})

test('en una sala de voz lo dirige quien la lleva, y contestan todos', async () => {
  await expect(estrenar('ana', EN_VOZ)).rejects.toThrow()
  await estrenar('marta', EN_VOZ)
  await mover('ana', responder('ana', 0), EN_VOZ)
  expect(await leer(`retoPalabra/${EN_VOZ}`)).toMatchObject({ quien: 'ana', director: 'marta' })
  // The clock is already 1100 ms late, so ana's move does produce a new state, and what stops her
  // is the database.
  await guardar(hace(2000, { fase: 'responde', quien: 'ana', eleccion: 0, director: 'marta' }), EN_VOZ)
  await expect(mover('ana', reloj('ana'), EN_VOZ)).rejects.toThrow()
  await expect(como('ana', () => PARTIDAS.cambiar(EN_VOZ, () => null))).rejects.toThrow()
  await mover('marta', reloj('marta'), EN_VOZ)

  // Marta se fue: lo sigue cualquiera, y desde entonces lleva el reloj. Cerrarlo, no.
  await guardar(hace(10_000, { fase: 'revelada', director: 'marta' }), EN_VOZ)
  // The reveal was due to end at 4.5 s and 10 have passed, so here ana may move it, and moverReloj
  // writes her as director. That still doesn't let her delete the game, which is what returning
  // null does.
  await mover('ana', reloj('ana'), EN_VOZ)
  expect(await leer(`retoPalabra/${EN_VOZ}`)).toMatchObject({ nivel: 2, director: 'ana' })
  await expect(como('ana', () => PARTIDAS.cambiar(EN_VOZ, () => null))).rejects.toThrow()
  await como('marta', () => PARTIDAS.cambiar(EN_VOZ, () => null))
  expect(await leer(`retoPalabra/${EN_VOZ}`)).toBeUndefined()
})

test('cada uno sale y vuelve por sí mismo; cerrarlo para todos, también a medias, deja los puntos y quién fue', async () => {
  // El de antes, que no decía quién salió.
  const { fuera: _, ...viejo } = PARTIDA_RETO.escribir(hace(2000, { puntos: { eva: 2 } }))
  // Both leave at once and both must be kept: the second adds itself to the list the first one
  // wrote. The missing fuera has to read as an empty list.
  await sembrar({ [`retoPalabra/${SALA}`]: viejo })
  await Promise.all([mover('ana', dejar('ana')), mover('eva', dejar('eva'))])
  await mover('ana', volver('ana'))
  expect(await leer(`retoPalabra/${SALA}`)).toMatchObject({ fase: 'pregunta', fuera: ['eva'] })
  await mover('leo', cerrar('leo'))
  expect(await leer(`retoPalabra/${SALA}`)).toMatchObject({
    ...{ fase: 'fin', cerrado: true, director: 'leo', puntos: { eva: 2 } },
  })
  // A finished game can be replaced at once, and the new one must not inherit cerrado.
  await estrenar('rut')
  expect((await leer(`retoPalabra/${SALA}`))?.cerrado).toBeUndefined()

  await guardar(hace(0, { director: 'marta' }), EN_VOZ)
  await expect(mover('ana', cerrar('ana'), EN_VOZ)).rejects.toThrow()
})

const puntos = { ana: 4, eva: 2 }
const respondida = { fase: 'responde', quien: 'eva', eleccion: 1, puntos } as const
/**
 * Half a second ahead of loading, because the cases run later. juego and inicio share the moment,
 * as nuevaPartida would have them, so that the other change in the case is what gets refused.
 */
const enSuHora = Date.now() + 500
const otra = { juego: `${enSuHora}`, inicio: enSuHora }
// Each case gives the stored game and the fields someone tries to overwrite. The ages count from
// when the table is built, so they are minimums by the time a case runs. Where only one thing
// should be wrong, the rest is in order: 99 s is beyond the 45 s that protect a game, and 9 s
// beyond the 4.5 s of a reveal. With eva at 2, a right answer may leave her at 3, not 4, and a
// wrong one at 1, not 3.
test.each<[trampa: string, quien: string, hay: PartidaReto, cambio: Partial<PartidaReto>]>([
  ['contestar en nombre de otro', 'leo', hace(0), { fase: 'responde', quien: 'eva', eleccion: 0 }],
  ['quitarle la respuesta al primero', 'leo', hace(0, respondida), { quien: 'leo', eleccion: 0 }],
  ['cambiar lo que se tocó', 'eva', hace(0, respondida), { eleccion: 2 }],
  [
    'contestar y darse el punto',
    'leo',
    hace(0),
    { fase: 'responde', quien: 'leo', eleccion: 0, puntos: { leo: 1 } },
  ],
  [
    'puntuar a quien no contestó',
    'leo',
    hace(0, respondida),
    { fase: 'revelada', acierto: true, director: 'leo', puntos: { ...puntos, leo: 1 } },
  ],
  [
    'dos puntos de una vez',
    'leo',
    hace(0, respondida),
    { fase: 'revelada', acierto: true, director: 'leo', puntos: { ...puntos, eva: 4 } },
  ],
  [
    'un punto por fallar',
    'leo',
    hace(0, respondida),
    { fase: 'revelada', acierto: false, director: 'leo', puntos: { ...puntos, eva: 3 } },
  ],
  ['dar por acabado el tiempo', 'leo', hace(1000), { fase: 'revelada', director: 'leo' }],
  [
    'saltarse lo que se ve',
    'leo',
    hace(0, { fase: 'revelada' }),
    { fase: 'pregunta', nivel: 2, pregunta: 'n02-01', director: 'leo' },
  ],
  ['acabarlo antes de la quince', 'leo', hace(9000, { fase: 'revelada' }), { fase: 'fin', director: 'leo' }],
  ['sacar a otro', 'leo', hace(0), { fuera: ['eva'] }],
  ['salir muchas veces, y que no quepa nadie más', 'leo', hace(0), { fuera: Array(60).fill('leo') }],
  [
    'sacar a otro al pasar de pregunta',
    'leo',
    hace(9000, { fase: 'revelada' }),
    { fase: 'pregunta', nivel: 2, pregunta: 'n02-01', director: 'leo', inicio: Date.now(), fuera: ['eva'] },
  ],
  ['empezar uno con gente fuera', 'rut', hace(99_000), { ...otra, director: 'rut', fuera: ['eva'] }],
  [
    'empezar uno que dice que es de otro año',
    'rut',
    hace(99_000),
    { juego: '999999999999999', director: 'rut' },
  ],
  ['cerrarlo en nombre de otro', 'leo', hace(0), { fase: 'fin', cerrado: true, director: 'eva' }],
  ['cerrarlo y quedarse los puntos', 'leo', hace(0), { ...cerrar('leo')(hace(0), Date.now()), puntos }],
  ['quitar de en medio el que otros juegan', 'rut', hace(0), { ...otra, director: 'rut' }],
  ['empezar uno con puntos', 'rut', hace(99_000), { ...otra, director: 'rut', puntos }],
])('trampa: %s', async (_, quien, hay, cambio) => {
  await guardar(hay)
  // The change is written straight over the game without going through responder or moverReloj, so
  // only the database can refuse it.
  const trampa = como(quien, () => PARTIDAS.cambiar(SALA, antes => antes && { ...antes, ...cambio }))
  // The code matters: a failure of another kind would not prove that permission was denied.
  await expect(trampa).rejects.toMatchObject({ code: 'permission-denied' })
})

// Having an account is not enough to list the games: ana can act on one by its room, but not ask
// for them all.
test('sin cuenta no se mira, y nadie los ve juntos', async () => {
  await expect(como('', () => PARTIDAS.uno(SALA))).rejects.toThrow()
  await expect(como('ana', () => PARTIDAS.lista())).rejects.toThrow()
})
