import { type De, forma, numero, numeros, siNo, texto, textoSiHay, textos, unoDe } from '../../shell/forma.ts'
import { deCadaUno, entero, enteroSiHay, oNinguno, parte, registroSiHay } from '../../shell/formaDeDentro.ts'
import { SIN_NADIE_MS, siNoHayOtra } from '../sala/relevo.ts'
import {
  ABECEDARIO,
  esLaFrase,
  FRASES_ESCONDIDAS,
  FRASES_POR_PARTIDA,
  type FraseOculta,
  letrasDe,
  ocultas,
  vecesLetra,
} from './frases.ts'

const UID = 128
const CABEN = 60

/** Lo último que pasó. */
const ULTIMO = parte({
  uid: texto(UID),
  tipo: unoDe('letra', 'resolver', 'pista', 'tiempo'),
  letra: textoSiHay(1),
  bien: siNo(false),
  /** De una letra, sus casillas; de la frase entera, los puntos. */
  n: enteroSiHay,
})

/** Una partida entre varios, `frasePalabra/{canal}`: la siguen y la mueven todos los teléfonos de la sala. */
export const PARTIDA_FRASE = forma({
  fase: unoDe('jugando', 'resuelta', 'fin'),
  /** Por qué frase va, desde 1. */
  ronda: entero,
  frases: numeros(FRASES_POR_PARTIDA),
  /** Las dichas de esta frase, en orden. */
  letras: texto(ABECEDARIO.length),
  turno: texto(UID),
  orden: textos(CABEN, UID),
  /** Cuándo empezó el turno, o la pausa de la frase resuelta. */
  inicio: numero,
  puntos: deCadaUno(enteroSiHay),
  /** Los turnos que cada uno dejó pasar desde su última letra. */
  faltas: deCadaUno(enteroSiHay),
  ultimo: oNinguno(registroSiHay(ULTIMO)),
  /** Quién completó esta frase. */
  gano: oNinguno(textoSiHay(UID)),
  pista: siNo(false),
  /** El teléfono que lleva el reloj. */
  director: texto(UID),
  /** De qué partida se trata: cada una estrena el suyo. */
  juego: texto(20),
  /** Los corazones que quedan. Sólo a solas: entre varios no hay, y las reglas no los admiten. */
  vidas: enteroSiHay,
})
export type PartidaFrase = De<typeof PARTIDA_FRASE>

/** Lo que alguien hace, o el reloj. Si no viene al caso, no devuelve nada y todo sigue como estaba. */
export type Movimiento = (partida: PartidaFrase, ahora: number) => PartidaFrase | undefined

export const VIDAS_SOLO = 5
export const TURNO_MS = 20_000
const PAUSA_RESUELTA_MS = 6500

export const PUNTOS_FRASE = {
  completar: 3,
  resolver: 5,
  /** Por cada casilla tapada, al decir la frase. */
  porOculta: 2,
  fallarResolver: -3,
  pista: -2,
}

interface Nueva {
  frases: number[]
  /** El primero empieza, y lleva el reloj. */
  orden: string[]
  ahora: number
  vidas?: number
}

export const nuevaPartida = ({ frases, orden, ahora, vidas }: Nueva): PartidaFrase => ({
  fase: 'jugando',
  ronda: 1,
  frases,
  letras: '',
  turno: orden[0],
  orden: orden.slice(0, CABEN),
  inicio: ahora,
  puntos: {},
  faltas: {},
  ultimo: null,
  gano: null,
  pista: false,
  director: orden[0],
  juego: String(ahora),
  ...(vidas && { vidas }),
})

/** Entre varios. */
export const empezar = siNoHayOtra<PartidaFrase>(60_000)

export const fraseDeRonda = ({ frases, ronda }: PartidaFrase): FraseOculta | undefined =>
  FRASES_ESCONDIDAS[frases[ronda - 1] ?? 0]

/** A quién le toca decir algo; nadie, si la frase ya se ve. */
export const leToca = ({ fase, turno }: PartidaFrase, uid: string) => fase === 'jugando' && turno === uid

export const decirLetra =
  (uid: string, letra: string): Movimiento =>
  (partida, ahora) => {
    const frase = fraseDeRonda(partida)
    if (!frase || !leToca(partida, uid)) return
    if (!ABECEDARIO.includes(letra) || partida.letras.includes(letra)) return
    const n = vecesLetra(frase.texto, letra)
    const dicha: PartidaFrase = {
      ...partida,
      letras: partida.letras + letra,
      inicio: ahora,
      faltas: { ...partida.faltas, [uid]: 0 },
      ultimo: { uid, tipo: 'letra', letra, bien: n > 0, n },
    }
    if (n === 0) return trasFallar(dicha, frase)
    if (ocultas(frase.texto, dicha.letras) > 0) return conPuntos(dicha, uid, n)
    return conPuntos({ ...dicha, fase: 'resuelta', gano: uid }, uid, n + PUNTOS_FRASE.completar)
  }

export const decirFrase =
  (uid: string, intento: string): Movimiento =>
  (partida, ahora) => {
    const frase = fraseDeRonda(partida)
    if (!frase || !leToca(partida, uid) || !intento.trim()) return
    const bien = esLaFrase(intento, frase.texto)
    const n = bien ? PUNTOS_FRASE.resolver + PUNTOS_FRASE.porOculta * ocultas(frase.texto, partida.letras) : 0
    const dicha: PartidaFrase = { ...partida, inicio: ahora, ultimo: { uid, tipo: 'resolver', bien, n } }
    if (!bien) return trasFallar(conPuntos(dicha, uid, PUNTOS_FRASE.fallarResolver), frase)
    return conPuntos({ ...dicha, fase: 'resuelta', gano: uid, letras: letrasDe(frase.texto) }, uid, n)
  }

/** La pista es el libro. Ni pasa el turno ni da más tiempo. */
export const pedirPista =
  (uid: string): Movimiento =>
  partida => {
    if (!leToca(partida, uid) || partida.pista) return
    const pedida: PartidaFrase = { ...partida, pista: true, ultimo: { uid, tipo: 'pista', bien: true } }
    return conPuntos(pedida, uid, PUNTOS_FRASE.pista)
  }

const conPuntos = (partida: PartidaFrase, uid: string, cuantos: number): PartidaFrase => ({
  ...partida,
  puntos: { ...partida.puntos, [uid]: (partida.puntos[uid] ?? 0) + cuantos },
})

/** A solas cuesta un corazón, y con el último se acaba; entre varios, el turno. */
function trasFallar(partida: PartidaFrase, { texto }: FraseOculta): PartidaFrase {
  if (partida.vidas === undefined) return { ...partida, turno: elSiguiente(partida) }
  const vidas = partida.vidas - 1
  return vidas > 0 ? { ...partida, vidas } : { ...partida, vidas, fase: 'fin', letras: letrasDe(texto) }
}

/** Si a quien le tocaba ya no está, el primero. */
const elSiguiente = ({ orden, turno }: PartidaFrase) =>
  orden[(orden.indexOf(turno) + 1) % orden.length] ?? turno

/** Los turnos seguidos que se espera a alguien, si está. */
const FALTAS_MAX = 2

const pasarPorTiempo = (partida: PartidaFrase, ahora: number, siguen?: string[]): PartidaFrase => {
  const { turno: uid, orden } = partida
  const faltas = (partida.faltas[uid] ?? 0) + 1
  const sale = faltas >= FALTAS_MAX || seFue(partida, siguen)
  return {
    ...partida,
    faltas: { ...partida.faltas, [uid]: faltas },
    orden: sale && orden.length > 1 ? orden.filter(otro => otro !== uid) : orden,
    turno: elSiguiente(partida),
    inicio: ahora,
    ultimo: { uid, tipo: 'tiempo', bien: false },
  }
}

/** Cada frase la empieza quien sigue en el orden. */
export const siguienteRonda: Movimiento = (partida, ahora) => {
  const { fase, ronda, orden, turno } = partida
  if (fase !== 'resuelta') return
  if (ronda >= FRASES_POR_PARTIDA) return { ...partida, fase: 'fin', inicio: ahora }
  return {
    ...partida,
    fase: 'jugando',
    ronda: ronda + 1,
    letras: '',
    pista: false,
    gano: null,
    ultimo: null,
    inicio: ahora,
    turno: orden[ronda % orden.length] ?? turno,
  }
}

/** Le toca a alguien que no es de los que siguen en la sala. A quien se quedó solo nadie lo espera. */
const seFue = ({ turno, orden }: PartidaFrase, siguen = orden) => orden.length > 1 && !siguen.includes(turno)

/** Cuándo toca que el reloj mueva la partida: se acaba el turno, o la pausa. */
export function cuandoVence(partida: PartidaFrase, siguen?: string[]): number | undefined {
  const { fase, inicio } = partida
  if (fase === 'fin') return undefined
  if (fase === 'resuelta') return inicio + PAUSA_RESUELTA_MS
  return inicio + (seFue(partida, siguen) ? SIN_NADIE_MS : TURNO_MS)
}

/** Lo que el reloj debe, si debe algo: pasa el turno o la frase. Lo lleva desde entonces quien lo movió. */
export const moverReloj =
  (director: string, siguen?: string[]): Movimiento =>
  (partida, ahora) => {
    const vence = cuandoVence(partida, siguen)
    if (vence === undefined || ahora <= vence) return
    const sigue =
      partida.fase === 'jugando' ? pasarPorTiempo(partida, ahora, siguen) : siguienteRonda(partida, ahora)
    return sigue && { ...sigue, director }
  }

/** Quien llega, o vuelve, juega detrás de los demás. */
export const entrar =
  (uid: string): Movimiento =>
  partida => {
    const { fase, orden } = partida
    const cabe = !orden.includes(uid) && orden.length < CABEN
    return fase !== 'fin' && cabe ? { ...partida, orden: [...orden, uid] } : undefined
  }

/** A quien se va no se le espera. Si es el último, la partida se queda como está. */
export const dejar =
  (uid: string): Movimiento =>
  (partida, ahora) => {
    const orden = partida.orden.filter(otro => otro !== uid)
    if (partida.fase === 'fin' || orden.length === 0 || orden.length === partida.orden.length) return
    if (!leToca(partida, uid)) return { ...partida, orden }
    return { ...partida, orden, turno: elSiguiente(partida), inicio: ahora }
  }

export interface Puesto {
  uid: string
  puntos: number
}

/** De más a menos. Quien se fue conserva lo suyo. */
export const clasificacion = ({ orden, puntos }: PartidaFrase): Puesto[] =>
  [...new Set([...orden, ...Object.keys(puntos)])]
    .map(uid => ({ uid, puntos: puntos[uid] ?? 0 }))
    .sort((uno, otro) => otro.puntos - uno.puntos)
