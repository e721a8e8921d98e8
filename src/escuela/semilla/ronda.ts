export const MINUTOS = [5, 8, 10]
const RONDAS = 3

/** Una ronda de la práctica en tríos. */
export interface Ronda {
  minutos: number
  numero: number
  /** En segundos. */
  quedan: number
  /** Cuándo se acaba, en ms: se mira la hora en vez de contar, y así vale también si el teléfono se durmió. Parada, no lo tiene. */
  fin?: number
}

const entera = (minutos: number, numero: number): Ronda => ({ minutos, numero, quedan: minutos * 60 })

export const PRIMERA_RONDA = entera(8, 1)

/** De 1 a 0. */
export const parteQueQueda = ({ minutos, quedan }: Ronda) => quedan / (minutos * 60)

export const estaAMedias = (ronda: Ronda) => parteQueQueda(ronda) > 0 && parteQueQueda(ronda) < 1

/** Sigue por donde iba; si se había acabado, empieza otra vez. */
export function enMarcha(ronda: Ronda, ahora: number): Ronda {
  const quedan = ronda.quedan || ronda.minutos * 60
  return { ...ronda, quedan, fin: ahora + quedan * 1000 }
}

export const parada = ({ fin, ...ronda }: Ronda): Ronda => ronda

/** Cómo va a esta hora. Al acabarse, se para. */
export function alMirar(ronda: Ronda, ahora: number): Ronda {
  if (ronda.fin === undefined) return ronda
  const quedan = Math.max(0, Math.round((ronda.fin - ahora) / 1000))
  if (quedan === 0) return { ...parada(ronda), quedan }
  return quedan === ronda.quedan ? ronda : { ...ronda, quedan }
}

/** Después de la tercera, la primera: cada persona ha hecho los tres papeles. */
export const rondaSiguiente = ({ minutos, numero }: Ronda) => entera(minutos, (numero % RONDAS) + 1)

export const conMinutos = ({ numero }: Ronda, minutos: number) => entera(minutos, numero)
