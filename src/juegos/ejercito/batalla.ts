/*
 * Moves a battle forward one short step at a time, from the walk to the fight with Apolión and its
 * end. Each step takes the previous battle and returns a new one: the walk goes first, then the
 * shots, then the fight, all writing on that fresh copy. What happened is left in `sucesos`, which
 * lasts a single step, so the caller must read it before asking for the next.
 */
import { aplicarPuerta, type Nivel, textoPuerta } from './nivel.ts'

export interface Disparo {
  x: number
  z: number
}

/** Lo que acaba de pasar: suena, vibra y se ve. */
export type Suceso =
  | { t: 'puerta'; bien: boolean; texto: string }
  | { t: 'gema' }
  | { t: 'choque'; perdidos: number }
  | { t: 'deshecha'; x: number; z: number }
  | { t: 'jefe' }
  | { t: 'fin'; gano: boolean }

/** Un nivel que se está jugando. */
export interface Batalla extends Nivel {
  fase: 'corre' | 'jefe' | 'ganado' | 'perdido'
  z: number
  x: number
  /** Adónde lo lleva el dedo: se cambia entre paso y paso. */
  objetivoX: number
  /** Los más que han ido juntos. */
  maxN: number
  disparos: Disparo[]
  /** Las gemas recogidas. */
  luz: number
  /** La fuerza de todas las sombras deshechas. */
  vencidas: number
  /**
   * Seconds until the next shot. It starts at 0, so the first step already fires.
   */
  esperaDisparo: number
  esperaGolpe: number
  sucesos: Suceso[]
}

/** Hasta dónde puede ir a cada lado. */
export const ORILLA = 0.92
/** De su centro a su orilla. */
const ANCHO_EJERCITO = 0.28
const LOS_MAS = 500
/** A esta distancia de Apolión se paran. */
const FRENTE = 30
const CADA_GOLPE = 0.45
/** Tras un parón se sigue donde se iba: no salta. */
const PASO_MAS_LARGO = 0.05

export const empezarBatalla = (nivel: Nivel): Batalla => ({
  ...nivel,
  fase: 'corre',
  z: 0,
  x: 0,
  objetivoX: 0,
  maxN: nivel.n,
  disparos: [],
  luz: 0,
  vencidas: 0,
  esperaDisparo: 0,
  esperaGolpe: 0,
  sucesos: [],
})

/** Lo que pasa en esos segundos. */
export function avanzarEjercito(batalla: Batalla, segundos: number, azar = Math.random): Batalla {
  if (batalla.fase === 'ganado' || batalla.fase === 'perdido') return { ...batalla, sucesos: [] }
  const dt = Math.min(segundos, PASO_MAS_LARGO)
  // The boss gets its own copy because shots and blows write on it in place; the lists are
  // replaced whole, so the previous battle stays intact.
  const ahora: Batalla = { ...batalla, sucesos: [], jefe: { ...batalla.jefe } }
  ahora.x += (ahora.objetivoX - ahora.x) * Math.min(1, 9 * dt)
  if (ahora.fase === 'corre') correr(ahora, dt)
  if (ahora.fase === 'perdido') return ahora
  disparar(ahora, dt, azar)
  if (ahora.fase === 'jefe') pelear(ahora, dt)
  return ahora
}

// Los tres cambian la batalla que reciben, que es ya la del paso siguiente.

function correr(ahora: Batalla, dt: number) {
  const antes = ahora.z
  ahora.z += ahora.velocidad * dt
  const { x, z, sucesos } = ahora

  ahora.puertas = ahora.puertas.map(puerta => {
    // Both ends of the stretch count, so a gate exactly on the edge falls into two steps; `usada`
    // keeps it from acting twice.
    if (puerta.usada || puerta.z < antes || puerta.z > z) return puerta
    const mitad = x < 0 ? puerta.izq : puerta.der
    const son = Math.min(LOS_MAS, aplicarPuerta(ahora.n, mitad))
    sucesos.push({ t: 'puerta', bien: son >= ahora.n, texto: textoPuerta(mitad) })
    ahora.n = son
    ahora.maxN = Math.max(ahora.maxN, son)
    return { ...puerta, usada: true }
  })

  ahora.gemas = ahora.gemas.map(gema => {
    // The extra unit behind lets a late sideways move still catch a gem.
    const alPaso = gema.z >= antes - 1 && gema.z <= z && Math.abs(gema.x - x) < ANCHO_EJERCITO
    if (gema.usada || !alPaso) return gema
    ahora.luz++
    sucesos.push({ t: 'gema' })
    return { ...gema, usada: true }
  })

  ahora.sombras = ahora.sombras.map(sombra => {
    if (sombra.n <= 0 || sombra.z > z) return sombra
    if (Math.abs(sombra.x - x) < sombra.ancho + 0.6 * ANCHO_EJERCITO) {
      // Losses round up: a shadow of 2.5 costs 3, or 2 with a shield of 0.2. Touched or dodged, it
      // is then emptied without adding to `vencidas`.
      perder(ahora, Math.ceil(sombra.n * (1 - ahora.escudo)))
    }
    return { ...sombra, n: 0 }
  })

  // Defeat is checked before arrival, so an army emptied on the last stretch never reaches the
  // boss.
  if (ahora.n <= 0) acabar(ahora, false)
  else if (z >= ahora.largo - FRENTE) {
    ahora.z = ahora.largo - FRENTE
    ahora.fase = 'jefe'
    sucesos.push({ t: 'jefe' })
  }
}

function disparar(ahora: Batalla, dt: number, azar: () => number) {
  const { x, z, largo, fase, jefe, poder, sucesos } = ahora
  const disparos = [...ahora.disparos]
  const porSegundo = Math.min(16, ahora.cadencia + 0.12 * ahora.n)
  ahora.esperaDisparo -= dt
  // The time left over carries into the next step, which keeps the rate the same at any frame
  // length.
  while (ahora.esperaDisparo <= 0) {
    ahora.esperaDisparo += 1 / porSegundo
    disparos.push({ x: x + (azar() - 0.5) * 0.22, z: z + 1.5 })
  }

  const sombras = [...ahora.sombras]
  // At the longest step a shot moves 3.5, less than the 4 units in which it can hit, so it cannot
  // jump over a shadow.
  ahora.disparos = disparos
    .map(disparo => ({ ...disparo, z: disparo.z + 70 * dt }))
    .filter(disparo => {
      if (fase === 'jefe' && disparo.z >= largo) {
        jefe.vida = Math.max(0, jefe.vida - poder)
        return false
      }
      const cual = sombras.findIndex(
        sombra =>
          sombra.n > 0 && Math.abs(sombra.z - disparo.z) < 2 && Math.abs(sombra.x - disparo.x) < sombra.ancho,
      )
      if (cual < 0) return disparo.z < z + 130
      const sombra = sombras[cual]
      const n = Math.max(0, sombra.n - poder)
      sombras[cual] = { ...sombra, n }
      if (n === 0) {
        // The full initial strength is credited, whatever was left before the last hit.
        ahora.vencidas += sombra.max
        sucesos.push({ t: 'deshecha', x: sombra.x, z: sombra.z })
      }
      return false
    })
  ahora.sombras = sombras
}

function pelear(ahora: Batalla, dt: number) {
  const { jefe } = ahora
  jefe.vida = Math.max(0, jefe.vida - ahora.n * ahora.poder * 0.35 * dt)
  ahora.esperaGolpe -= dt
  if (ahora.esperaGolpe <= 0) {
    ahora.esperaGolpe = CADA_GOLPE
    // A blow costs at least one, so no shield makes the fight free.
    perder(ahora, Math.max(1, Math.round(jefe.golpe * (1 - ahora.escudo))))
  }
  // The boss is checked first: if both fall in the same step, it is a win.
  if (jefe.vida <= 0) acabar(ahora, true)
  else if (ahora.n <= 0) acabar(ahora, false)
}

function perder(ahora: Batalla, cuantos: number) {
  const perdidos = Math.min(ahora.n, cuantos)
  ahora.n -= perdidos
  ahora.sucesos.push({ t: 'choque', perdidos })
}

function acabar(ahora: Batalla, gano: boolean) {
  ahora.fase = gano ? 'ganado' : 'perdido'
  ahora.sucesos.push({ t: 'fin', gano })
}

/**
 * Winning level 1 with 12 left and 30 of strength undone gives 30 + 24 + 50 = 104. Gems do not
 * count.
 */
export const puntosDeNivel = ({ fase, nivel, n, vencidas }: Batalla) =>
  Math.round(vencidas + 2 * n + (fase === 'ganado' ? 40 + 10 * nivel : 0))
