import { type De, forma, numero, texto, textoSiHay, textos, unoDe } from '../../shell/forma.ts'
import { deCadaUno, entero, enteroSiHay, oNinguno } from '../../shell/formaDeDentro.ts'
import { SIN_NADIE_MS, siNoHayOtra } from '../sala/relevo.ts'
import { PALABRAS_DIBUJO, palabraAlAzar } from './palabras.ts'

const UID = 128
/** Los que dibujan. Los demás adivinan igual. */
const DIBUJAN = 8

/** Una partida, `dibujoSala/{canal}`: la siguen y la mueven todos los teléfonos de la sala. */
export const PARTIDA_DIBUJO = forma({
  fase: unoDe('dibuja', 'revelada', 'fin'),
  /** Por qué dibujo va, desde 1. */
  ronda: entero,
  rondas: entero,
  /** Su lugar en `PALABRAS_DIBUJO`. */
  palabra: entero,
  dibujante: texto(UID),
  /** Quién hace cada dibujo. El sitio de quien se fue queda vacío. */
  orden: textos(DIBUJAN, UID),
  /** Cuándo empezó la fase. */
  inicio: numero,
  puntos: deCadaUno(enteroSiHay),
  /** Quién adivinó este dibujo. */
  gano: oNinguno(textoSiHay(UID)),
  /** El teléfono que lleva el reloj. */
  director: texto(UID),
  /** De qué partida se trata: cada una estrena el suyo. */
  juego: texto(20),
})
export type PartidaDibujo = De<typeof PARTIDA_DIBUJO>

/** Lo que alguien hace, o el reloj. Si no viene al caso, no devuelve nada y todo sigue como estaba. */
export type Movimiento = (partida: PartidaDibujo, ahora: number) => PartidaDibujo | undefined

export const DIBUJA_MS = 75_000
const REVELADA_MS = 5000

interface Nueva {
  /** El primero empieza a dibujar, y lleva el reloj. */
  presentes: string[]
  ahora: number
  palabra?: number
}

export function nuevaPartida({ presentes, ahora, palabra = palabraAlAzar() }: Nueva): PartidaDibujo {
  const orden = [...new Set(presentes)].slice(0, DIBUJAN)
  return {
    fase: 'dibuja',
    ronda: 1,
    rondas: Math.max(2, orden.length),
    palabra,
    dibujante: orden[0],
    orden,
    inicio: ahora,
    puntos: {},
    gano: null,
    director: orden[0],
    juego: String(ahora),
  }
}

export const empezar = siNoHayOtra<PartidaDibujo>(120_000)

export const palabraDe = ({ palabra }: PartidaDibujo): string => PALABRAS_DIBUJO[palabra] ?? ''

/** Los trazos y los intentos dicen de qué dibujo son. */
export const claveRonda = ({ juego, ronda }: PartidaDibujo) => `${juego}-${ronda}`

const PUNTOS = { adivinar: 2, dibujar: 1 }

/** El primero que escribe la palabra. `clave` es la del dibujo que miraba: si ya es otro, no cuenta. */
export const adivinar =
  (uid: string, clave: string): Movimiento =>
  (partida, ahora) => {
    const { fase, dibujante, puntos } = partida
    if (fase !== 'dibuja' || uid === dibujante || claveRonda(partida) !== clave) return
    return {
      ...partida,
      fase: 'revelada',
      gano: uid,
      inicio: ahora,
      puntos: {
        ...puntos,
        [uid]: (puntos[uid] ?? 0) + PUNTOS.adivinar,
        [dibujante]: (puntos[dibujante] ?? 0) + PUNTOS.dibujar,
      },
    }
  }

const sinSitio = (orden: string[], uid: string) => orden.map(otro => (otro === uid ? '' : otro))

/** Deja su sitio libre. Si estaba dibujando, nadie espera a que se acabe su tiempo. */
export const dejar =
  (uid: string): Movimiento =>
  (partida, ahora) => {
    const { fase, orden, dibujante } = partida
    if (fase === 'fin' || !orden.includes(uid)) return
    const sinEl: PartidaDibujo = { ...partida, orden: sinSitio(orden, uid) }
    return fase === 'dibuja' && dibujante === uid ? { ...sinEl, fase: 'revelada', inicio: ahora } : sinEl
  }

/** Quien vuelve, o llega, dibuja en el sitio de alguien que se fue, si queda alguno. Si no, adivina. */
export const entrar =
  (uid: string): Movimiento =>
  partida => {
    const { fase, orden } = partida
    const libre = lasQueFaltan(partida).find(ronda => dibujanteDe(partida, ronda) === '')
    if (fase === 'fin' || orden.includes(uid) || libre === undefined) return
    return { ...partida, orden: orden.with((libre - 1) % orden.length, uid) }
  }

/** Cuándo toca que el reloj mueva la partida: se acaba el dibujo, o el rato en que se ve la palabra. */
export function cuandoVence({ fase, inicio }: PartidaDibujo, seFue = false): number | undefined {
  if (fase === 'fin') return undefined
  if (fase === 'revelada') return inicio + REVELADA_MS
  return inicio + (seFue ? SIN_NADIE_MS : DIBUJA_MS)
}

interface Sala {
  presentes: string[]
  /** Quien dibuja cerró la página, o no tiene red. */
  seFue?: boolean
}

/** Lo que el reloj debe, si debe algo. Lo lleva desde entonces quien lo movió. */
export const moverReloj =
  (director: string, { presentes, seFue }: Sala, palabra = palabraAlAzar()): Movimiento =>
  (partida, ahora) => {
    const vence = cuandoVence(partida, seFue)
    if (vence === undefined || ahora <= vence) return
    const movida: PartidaDibujo = { ...partida, inicio: ahora, director }
    if (partida.fase === 'dibuja') {
      const { orden, dibujante } = partida
      return { ...movida, fase: 'revelada', orden: seFue ? sinSitio(orden, dibujante) : orden }
    }
    // A quien ya no está no se le espera.
    const ronda = lasQueFaltan(partida).find(ronda =>
      [director, ...presentes].includes(dibujanteDe(partida, ronda)),
    )
    if (ronda === undefined) return { ...movida, fase: 'fin' }
    return { ...movida, fase: 'dibuja', ronda, dibujante: dibujanteDe(partida, ronda), palabra, gano: null }
  }

const dibujanteDe = ({ orden }: PartidaDibujo, ronda: number) => orden[(ronda - 1) % orden.length] ?? ''

const lasQueFaltan = ({ ronda, rondas }: PartidaDibujo) =>
  Array.from({ length: Math.max(0, Math.min(rondas, DIBUJAN) - ronda) }, (_, i) => ronda + 1 + i)

export interface Puesto {
  uid: string
  puntos: number
}

/** De más a menos. Quien llegó después está desde que gana un punto. */
export const clasificacion = ({ orden, puntos }: PartidaDibujo): Puesto[] =>
  [...new Set([...orden, ...Object.keys(puntos)])]
    .filter(Boolean)
    .map(uid => ({ uid, puntos: puntos[uid] ?? 0 }))
    .sort((uno, otro) => otro.puntos - uno.puntos)
