import { type Campo, type De, forma, numero, numeros, siNo, texto, textos, unoDe } from '../../shell/forma.ts'
import {
  deCadaUno,
  entero,
  enteroEntre,
  enteroSiHay,
  oNinguno,
  parte,
  registroSiHay,
} from '../../shell/formaDeDentro.ts'
import { SIN_NADIE_MS, siNoHayOtra } from '../sala/relevo.ts'
import { consejoDeNatan } from './consejo.ts'
import {
  CARTAS,
  type Carta,
  ESTACIONES,
  GRUPO_SOLO,
  ORDEN_SALA,
  PERSONAJES,
  type Personaje,
} from './estaciones.ts'
import {
  cartasPorPersonaje,
  cuantoFalta,
  elegidasDe,
  estacionDe,
  manoDe,
  pideDe,
  puestasDe,
  sumarPuestas,
} from './loPuesto.ts'
import { barajarMazo, MAZO, type Montones, robar } from './mazo.ts'

const UID = 128
export const LAMPARA_LLENA = 5
const AL_ENCENDERLA = 3
/** Todo el camino a la primera y con la lámpara llena. */
const PUNTOS_MAX = 1230
const MANO_MAX = 7

/** Sólo las que existen: cualquier teléfono pudo escribirlo. */
const varios = <V extends string>(existen: Record<V, unknown>, cuantos: number): Campo<V[]> => ({
  leer: valor => (Array.isArray(valor) ? valor.filter(uno => Object.hasOwn(existen, uno)) : []),
  escribir: valor => valor.slice(0, cuantos),
  lleno: Array(cuantos).fill(Object.keys(existen).reduce((a, b) => (b.length > a.length ? b : a))),
})
const estaciones: Campo<number[]> = {
  ...numeros(ESTACIONES.length),
  leer: valor =>
    numeros(ESTACIONES.length)
      .leer(valor)
      .filter(indice => indice in ESTACIONES),
}

const ganadas: Campo<number[]> = {
  leer: valor => (Array.isArray(valor) ? valor.slice(0, ESTACIONES.length).map(enteroEntre(1, 3).leer) : []),
  escribir: valor => valor,
  lleno: Array(ESTACIONES.length - 1).fill(3),
}

/** Cómo salió la última prueba. */
const RESULTADO = parte({
  ok: siNo(false),
  pide: deCadaUno(enteroSiHay),
  total: deCadaUno(enteroSiHay),
  promesas: entero,
  falta: entero,
  /** Las cartas que puso cada personaje. */
  puestas: deCadaUno(varios(CARTAS, MANO_MAX)),
})

/** Una partida entera, a solas en el teléfono o entre varios en `peregrinaSala/{canal}`. */
export const PARTIDA_PEREGRINA = forma({
  fase: unoDe('historia', 'elige', 'revela', 'lampara', 'fin'),
  /** Sus estaciones, en orden. */
  camino: estaciones,
  /** Por cuál de ellas va. */
  paso: enteroEntre(0, ESTACIONES.length - 1),
  intento: enteroEntre(1, 999),
  /** Las luces que le quedan. */
  lampara: enteroEntre(0, LAMPARA_LLENA),
  puntos: enteroEntre(0, PUNTOS_MAX),
  /** Las ganadas en cada estación que ya pasó. */
  estrellas: ganadas,
  grupo: varios(PERSONAJES, ORDEN_SALA.length),
  /** Quién lleva a cada personaje. */
  jugadores: deCadaUno<string>(texto(UID)),
  /** Quienes juegan. */
  uids: textos(ORDEN_SALA.length, UID),
  manos: deCadaUno(varios(CARTAS, MANO_MAX)),
  /** Qué cartas de su mano pone cada personaje, según se tocaron. */
  eleccion: deCadaUno(numeros(MANO_MAX)),
  /** Quienes esperan a los demás. */
  listos: textos(ORDEN_SALA.length, UID),
  mazo: varios(CARTAS, MAZO.length),
  descarte: varios(CARTAS, MAZO.length),
  /** Sólo hasta el intento siguiente. */
  resultado: oNinguno(registroSiHay(RESULTADO, (_, { ok }) => typeof ok === 'boolean')),
  azar: numero,
  /** Cuándo empezó la fase. */
  inicio: numero,
  /** El teléfono que lleva el reloj. */
  director: texto(UID),
  /** De qué partida se trata: cada una estrena el suyo. */
  juego: texto(20),
})
export type PartidaPeregrina = De<typeof PARTIDA_PEREGRINA>

/** Lo que alguien hace, o el reloj. Si no viene al caso, no devuelve nada y todo sigue como estaba. */
export type Movimiento = (partida: PartidaPeregrina, ahora: number) => PartidaPeregrina | undefined

// ═══ Empezar ═════════════════════════════════════════════════

/** Con dos personajes, cada uno tiene más cartas. */
const cartasPorMano = (personajes: number) => (personajes === 2 ? MANO_MAX : 5)

/** Quién lleva a cada personaje: uno cada uno, y quien está solo, los tres. Si son más, los demás miran. */
export function repartirPersonajes(presentes: string[]): [personaje: Personaje, uid: string][] {
  const uids = [...new Set(presentes)].slice(0, ORDEN_SALA.length)
  if (uids.length === 1) return GRUPO_SOLO.map(personaje => [personaje, uids[0]])
  return uids.map((uid, i) => [ORDEN_SALA[i], uid])
}

interface Nueva {
  /** El primero lleva el reloj. */
  presentes: string[]
  corto: boolean
  /** Un entero menor que 2 ** 31. */
  azar: number
  ahora: number
}

export function nuevaPartida({ presentes, corto, azar, ahora }: Nueva): PartidaPeregrina {
  const reparto = repartirPersonajes(presentes)
  const grupo = reparto.map(([personaje]) => personaje)
  return {
    fase: 'historia',
    camino: [...ESTACIONES.keys()].filter(indice => !corto || ESTACIONES[indice].corto),
    paso: 0,
    intento: 1,
    lampara: LAMPARA_LLENA,
    puntos: 0,
    estrellas: [],
    grupo,
    jugadores: Object.fromEntries(reparto),
    uids: [...new Set(reparto.map(([, uid]) => uid))],
    ...repartirCartas(barajarMazo(MAZO, azar >>> 0), grupo),
    eleccion: {},
    listos: [],
    resultado: null,
    inicio: ahora,
    director: presentes[0],
    juego: String(ahora),
  }
}

function repartirCartas(montones: Montones, grupo: Personaje[]) {
  const manos: Record<string, Carta[]> = {}
  let quedan = montones
  for (const personaje of grupo) {
    const { mano, ...resto } = robar(quedan, cartasPorMano(grupo.length))
    manos[personaje] = mano
    quedan = resto
  }
  return { manos, ...quedan }
}

/** Lo que le falta a lo puesto para superar la prueba. */
const falta = (partida: PartidaPeregrina) => cuantoFalta(pideDe(partida), sumarPuestas(partida))

/** Lo más que se barajan: una partida mal escrita quizá no tiene con qué. */
const VECES = 50

/** Una de cada cuatro veces, ni entre todos tienen lo que pide la prueba: entonces se reparte otra vez. */
function conLasQueAlcanza(partida: PartidaPeregrina): PartidaPeregrina {
  const { grupo, mazo } = partida
  let otra = { ...partida, eleccion: {} }
  for (let vez = 0; vez < VECES; vez++) {
    if (falta({ ...otra, eleccion: consejoDeNatan(otra, grupo) }) === 0) return otra
    const cartas = [...otra.mazo, ...otra.descarte, ...grupo.flatMap(personaje => manoDe(otra, personaje))]
    const { mazo: quedan, ...reparto } = repartirCartas(barajarMazo(cartas, otra.azar), grupo)
    otra = { ...otra, ...reparto, mazo: quedan.slice(0, mazo.length), descarte: quedan.slice(mazo.length) }
  }
  return otra
}

/** Entre varios. */
export const empezar = siNoHayOtra<PartidaPeregrina>(180_000)

// ═══ Lo que hace cada uno ════════════════════════════════════

/** Pone una carta, o la quita; sin decirlo, lo contrario de como esté. */
export const elegirCarta =
  (uid: string, personaje: Personaje, indice: number, pone?: boolean): Movimiento =>
  partida => {
    const { fase, grupo, jugadores, eleccion, listos } = partida
    if (fase !== 'elige' || jugadores[personaje] !== uid || !grupo.includes(personaje)) return
    if (!(indice in manoDe(partida, personaje))) return
    const elegidas = elegidasDe(partida, personaje)
    const quita = elegidas.includes(indice)
    if (quita === pone) return
    if (!quita && elegidas.length >= cartasPorPersonaje(grupo.length)) return
    const suyas = quita ? elegidas.filter(otra => otra !== indice) : [...elegidas, indice]
    return {
      ...partida,
      eleccion: { ...eleccion, [personaje]: suyas },
      listos: listos.filter(otro => otro !== uid),
    }
  }

/** Sus personajes ponen esas cartas, en lugar de las que tenían. */
export const ponerCartas =
  (uid: string, cuales: Record<string, number[]>): Movimiento =>
  partida => {
    if (partida.fase !== 'elige') return
    const suyas = Object.entries(cuales).filter(([personaje]) => partida.jugadores[personaje] === uid)
    return {
      ...partida,
      eleccion: { ...partida.eleccion, ...Object.fromEntries(suyas) },
      listos: partida.listos.filter(otro => otro !== uid),
    }
  }

const todosListos = ({ uids, listos }: PartidaPeregrina) => uids.every(uid => listos.includes(uid))

/** Deja de esperar el último que faltaba. Quien no juega no cuenta. */
const conListo =
  (uid: string, sigue: Movimiento): Movimiento =>
  (partida, ahora) => {
    const { uids, listos } = partida
    if (!uids.includes(uid)) return
    const nueva = { ...partida, listos: [...new Set([...listos, uid])] }
    if (todosListos(nueva)) return sigue(nueva, ahora)
    return listos.includes(uid) ? undefined : nueva
  }

/** Pone a prueba lo elegido. */
export const marcarListo =
  (uid: string): Movimiento =>
  (partida, ahora) =>
    partida.fase === 'elige' ? conListo(uid, resolverPrueba)(partida, ahora) : undefined

/** Sigue tras la historia o tras el resultado. */
export const continuar =
  (uid: string): Movimiento =>
  (partida, ahora) => {
    if (partida.fase === 'historia') return conListo(uid, salirDeHistoria)(partida, ahora)
    if (partida.fase === 'revela') return conListo(uid, salirDeRevela)(partida, ahora)
  }

/** Ora para que la lámpara vuelva a encenderse. */
export const decirAmen =
  (uid: string): Movimiento =>
  (partida, ahora) =>
    partida.fase === 'lampara' ? conListo(uid, encenderLampara)(partida, ahora) : undefined

const PUNTOS_POR_INTENTO = [100, 60, 30]
const POR_GIGANTE = 20
const POR_LUZ = 10
const POR_ENCENDERLA = 30

/** Cómo sale la prueba, y lo que se gana, no se enseña hasta que cuenta para todos: mientras, quien tocó ya está listo. */
export const sinAdelantarse = (antes: PartidaPeregrina, despues: PartidaPeregrina): PartidaPeregrina =>
  antes.fase !== despues.fase && (despues.fase === 'revela' || despues.fase === 'fin')
    ? { ...antes, listos: antes.uids }
    : despues

export const resolverPrueba: Movimiento = (partida, ahora) => {
  const { grupo, manos, mazo, descarte, azar, paso, intento, lampara } = partida
  const pide = pideDe(partida)
  const suma = sumarPuestas(partida)
  const falta = cuantoFalta(pide, suma)
  const ok = falta === 0
  const puesto = Math.min(intento, PUNTOS_POR_INTENTO.length) - 1
  const gana = PUNTOS_POR_INTENTO[puesto] + (estacionDe(partida).prueba?.gigante ? POR_GIGANTE : 0)
  const usadas = [...descarte, ...grupo.flatMap(personaje => manos[personaje] ?? [])]
  return {
    ...partida,
    fase: 'revela',
    ...repartirCartas({ mazo, descarte: usadas, azar }, grupo),
    eleccion: {},
    listos: [],
    puntos: partida.puntos + (ok ? gana : 0),
    estrellas: ok ? [...partida.estrellas.slice(0, paso), 3 - puesto] : partida.estrellas,
    lampara: ok ? Math.min(LAMPARA_LLENA, lampara + 1) : Math.max(0, lampara - Math.min(2, falta)),
    resultado: {
      ok,
      pide: Object.fromEntries(pide),
      ...suma,
      falta,
      puestas: Object.fromEntries(grupo.map(personaje => [personaje, puestasDe(partida, personaje)])),
    },
    inicio: ahora,
  }
}

const aElegir = (partida: PartidaPeregrina, ahora: number): PartidaPeregrina => ({
  ...conLasQueAlcanza(partida),
  fase: 'elige',
  listos: [],
  resultado: null,
  inicio: ahora,
})

const salirDeHistoria: Movimiento = (partida, ahora) => {
  const { paso, camino, puntos, lampara } = partida
  if (paso < camino.length - 1) return aElegir(partida, ahora)
  return { ...partida, fase: 'fin', puntos: puntos + POR_LUZ * lampara, listos: [], inicio: ahora }
}

const salirDeRevela: Movimiento = (partida, ahora) => {
  const { resultado, paso, intento, lampara } = partida
  const sigue = { ...partida, eleccion: {}, listos: [], inicio: ahora }
  if (resultado?.ok) return { ...sigue, fase: 'historia', paso: paso + 1, intento: 1, resultado: null }
  if (lampara > 0) return { ...aElegir(partida, ahora), intento: intento + 1 }
  return { ...sigue, fase: 'lampara' }
}

const encenderLampara: Movimiento = (partida, ahora) => ({
  ...aElegir(partida, ahora),
  lampara: AL_ENCENDERLA,
  intento: partida.intento + 1,
  puntos: Math.max(0, partida.puntos - POR_ENCENDERLA),
})

// ═══ El reloj, entre varios ══════════════════════════════════

/** Lo que se espera en cada fase a quien falta, y lo que pasa después. */
const ESPERA: Record<Exclude<PartidaPeregrina['fase'], 'fin'>, [ms: number, luego: Movimiento]> = {
  historia: [90_000, salirDeHistoria],
  elige: [75_000, resolverPrueba],
  revela: [60_000, salirDeRevela],
  lampara: [20_000, encenderLampara],
}
export const PARA_ELEGIR_MS = ESPERA.elige[0]

interface DeAqui {
  yo: string
  /** Quienes están, o se fueron hace tan poco que pueden volver. */
  siguen: string[]
}

/** Cuándo se deja de esperar. Quienes juegan no esperan a quien se fue, ni a nadie si ya están todos. */
export function cuandoVence(partida: PartidaPeregrina, aqui?: DeAqui): number | undefined {
  const { fase, inicio, uids } = partida
  if (fase === 'fin') return undefined
  if (aqui && uids.includes(aqui.yo)) {
    if (todosListos(partida)) return inicio
    if (!uids.every(uid => aqui.siguen.includes(uid))) return inicio + SIN_NADIE_MS
  }
  return inicio + ESPERA[fase][0]
}

/**
 * Lo que el reloj debe, si debe algo; lo lleva desde entonces quien lo movió. Lo de quien se fue pasa a los demás, porque sin
 * sus cartas no se llega. Si se estaba eligiendo, se elige otra vez con ellas.
 */
export const moverReloj =
  (yo: string, siguen: string[]): Movimiento =>
  (partida, ahora) => {
    const { fase, inicio } = partida
    const vence = cuandoVence(partida, { yo, siguen })
    if (fase === 'fin' || vence === undefined || ahora <= vence) return
    const [espera, luego] = ESPERA[fase]
    if (todosListos(partida)) return luego(partida, ahora)
    const relevada = relevar(partida, siguen)
    if (relevada !== partida && fase === 'elige') return { ...relevada, director: yo, inicio: ahora }
    if (ahora <= inicio + espera) return { ...relevada, director: yo }
    const sigue = luego(relevada, ahora)
    return sigue && { ...sigue, director: yo }
  }

/** Los personajes de quien se fue los llevan quienes siguen jugando; si no queda ninguno, quienes miraban. */
export function relevar(partida: PartidaPeregrina, presentes: string[]): PartidaPeregrina {
  const { fase, grupo, uids } = partida
  const siguen = uids.filter(uid => presentes.includes(uid))
  const llevan = siguen.length > 0 ? siguen : presentes.slice(0, grupo.length)
  if (siguen.length === uids.length || llevan.length === 0) return partida
  const jugadores = { ...partida.jugadores }
  const cuantos = (uid: string) => grupo.filter(personaje => jugadores[personaje] === uid).length
  for (const personaje of grupo) {
    if (llevan.includes(jugadores[personaje])) continue
    jugadores[personaje] = llevan.reduce((uno, otro) => (cuantos(otro) < cuantos(uno) ? otro : uno))
  }
  // Quien tiene más cartas que poner ya no está listo, si aún hacen falta.
  const conMas = grupo.filter(personaje => jugadores[personaje] !== partida.jugadores[personaje])
  const eligen = fase === 'elige' && falta(partida) > 0 ? conMas.map(personaje => jugadores[personaje]) : []
  return {
    ...partida,
    jugadores,
    uids: [...new Set(grupo.map(personaje => jugadores[personaje]))],
    listos: partida.listos.filter(uid => llevan.includes(uid) && !eligen.includes(uid)),
  }
}

/** Lo de quien se va lo llevan los demás desde ya. Si está solo, el viaje se queda como está. */
export const dejar =
  (uid: string): Movimiento =>
  partida => {
    const { fase, uids } = partida
    const siguen = uids.filter(otro => otro !== uid)
    if (fase === 'fin' || siguen.length === 0 || siguen.length === uids.length) return
    return relevar(partida, siguen)
  }

/** Por quienes ya no hace falta esperar: pasó un tercio del tiempo, y los demás, al menos la mitad, están listos. */
export function quienesTardan({ fase, inicio, uids, listos }: PartidaPeregrina, ahora: number): string[] {
  if (fase === 'fin' || ahora < inicio + ESPERA[fase][0] / 3) return []
  const faltan = uids.filter(uid => !listos.includes(uid))
  return faltan.length * 2 <= uids.length ? faltan : []
}

/** Quien ya está listo sigue sin quienes tardan. Si están, vuelven enseguida a lo suyo. */
export const seguirSinEllos =
  (yo: string): Movimiento =>
  (partida, ahora) => {
    const tardan = quienesTardan(partida, ahora)
    if (tardan.length === 0 || !partida.uids.includes(yo) || tardan.includes(yo)) return
    const siguen = partida.uids.filter(uid => !tardan.includes(uid))
    const inicio = partida.fase === 'elige' ? ahora : partida.inicio
    return { ...relevar(partida, siguen), director: yo, inicio }
  }

/** Quien volvió lleva otra vez a su personaje o, si ya es el único de alguien, a otro. A nadie lo deja sin ninguno. */
export const volver =
  (uid: string, personaje: Personaje): Movimiento =>
  partida => {
    const { fase, grupo, uids, jugadores } = partida
    if (fase === 'fin' || uids.includes(uid)) return
    const libres = grupo.filter(uno => grupo.some(otro => otro !== uno && jugadores[otro] === jugadores[uno]))
    if (libres.length === 0) return
    const ahora = { ...jugadores, [libres.includes(personaje) ? personaje : libres[0]]: uid }
    return { ...partida, jugadores: ahora, uids: [...new Set(grupo.map(otro => ahora[otro]))] }
  }
