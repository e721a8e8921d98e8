import { LIMITES } from '../limites.ts'
import { Fallo } from './protocolo.ts'
import { crearVueltas } from './vueltas.ts'

/** Lo que se está haciendo: cuánto había trabajado el servidor al empezar, y cuándo toca mirarlo otra vez. */
let turno: { empezo: number; repaso: number } | undefined

const esperan = crearVueltas<() => void>()
let pasando = false

/**
 * Espera a que le toque a esa persona. Pasa uno cada vez, y entre uno y otro se atiende a quien llame a la puerta:
 * cien peticiones pesadas a la vez no son una muy larga.
 */
export function esperarTurno(persona?: string): Promise<void> {
  return new Promise(pasar => {
    esperan.poner(persona, pasar)
    if (!pasando) setImmediate(siguiente)
    pasando = true
  })
}

function siguiente() {
  esperan.sacar()?.()
  pasando = esperan.hay()
  if (pasando) setImmediate(siguiente)
}

/** Hace lo que alguien pide. Mientras dura no se atiende a nadie más, y por eso no puede durar mucho. */
export function porTurno<T>(trabajo: () => T): T {
  const deFuera = turno
  turno ??= { empezo: trabajado(), repaso: performance.now() + LIMITES.turno }
  try {
    return trabajo()
  } finally {
    turno = deFuera
  }
}

/** En cada vuelta de lo que un cliente puede alargar: falla si ya se acabó su turno. */
export function seguir() {
  if (!turno || performance.now() < turno.repaso) return
  // En una máquina ocupada el tiempo pasa también sin trabajar, y eso no es culpa de quien pide.
  const queda = LIMITES.turno - (trabajado() - turno.empezo)
  if (queda <= 0) throw new Fallo('RESOURCE_EXHAUSTED', 'Eso es demasiado trabajo de una vez.')
  turno.repaso = performance.now() + queda
}

/** Los milisegundos que este hilo ha trabajado desde que arrancó. */
function trabajado(): number {
  const { user, system } = process.threadCpuUsage()
  return (user + system) / 1000
}
