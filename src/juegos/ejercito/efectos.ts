/*
 * Turns the events of each battle step into sparks, signs and a red flash that fade by themselves.
 * Every call ages what was there, drops what has run out and then adds the new, so a fresh effect
 * is returned at full life. Randomness here is free to vary because nothing goes back to the
 * battle.
 */
import type { Suceso } from './batalla.ts'

interface Chispa {
  x: number
  z: number
  /** A qué altura. */
  y: number
  vx: number
  vz: number
  vy: number
  /** Los segundos que le quedan. */
  vida: number
  fria: boolean
}
interface Letrero {
  texto: string
  bien: boolean
  /** De 1 a 0. */
  vida: number
}

/** Lo que se ve un momento y no cambia la batalla. */
export interface Efectos {
  reloj: number
  chispas: Chispa[]
  letreros: Letrero[]
  /** El golpe que se acaba de recibir, de 1 a 0. */
  golpe: number
}

/**
 * Shared as a starting point: steps build new lists instead of adding to these.
 */
export const SIN_EFECTOS: Efectos = { reloj: 0, chispas: [], letreros: [], golpe: 0 }

export function avanzarEfectos(
  { reloj, chispas, letreros, golpe }: Efectos,
  sucesos: Suceso[],
  dt: number,
): Efectos {
  const ahora: Efectos = {
    reloj: reloj + dt,
    chispas: chispas
      .map(chispa => ({
        ...chispa,
        x: chispa.x + chispa.vx * dt,
        z: chispa.z + chispa.vz * dt,
        y: chispa.y + chispa.vy * dt,
        vida: chispa.vida - dt,
      }))
      .filter(({ vida }) => vida > 0),
    letreros: letreros
      .map(letrero => ({ ...letrero, vida: letrero.vida - 0.9 * dt }))
      .filter(({ vida }) => vida > 0),
    golpe: Math.max(0, golpe - 3 * dt),
  }
  for (const suceso of sucesos) {
    // Set, not added: several hits together flash like one, gone in a third of a second.
    if (suceso.t === 'choque') ahora.golpe = 1
    if (suceso.t === 'puerta') ahora.letreros.push({ texto: suceso.texto, bien: suceso.bien, vida: 1 })
    if (suceso.t === 'deshecha')
      ahora.chispas.push(...Array.from({ length: 12 }, (_, i) => chispaDe(suceso, i)))
  }
  return ahora
}

/**
 * Sparks leave mostly forwards, from -1.8 to 4.2 per second, and never downwards.
 */
const chispaDe = ({ x, z }: { x: number; z: number }, i: number): Chispa => ({
  x,
  z,
  y: 0.3,
  vx: (Math.random() - 0.5) * 0.9,
  vz: (Math.random() - 0.3) * 6,
  vy: 1.4 * Math.random(),
  vida: 0.7,
  fria: i % 2 === 0,
})
