import { dondeEstaElPortero } from './portero.ts'

/** Lo que el reloj del servidor va por delante del de este aparato, en milisegundos. */
let desfase = 0

/** La hora en la que se ponen de acuerdo los teléfonos de una sala, cuyos relojes no coinciden. */
export function ahoraServidor(): number {
  return Date.now() + desfase
}

/** Aprende la hora de una petición cualquiera: salió en `t0`, volvió en `t3` y el servidor anotó las suyas. */
export function ajustarReloj(t0: number, t3: number, ahora?: number, llegada?: number) {
  if (typeof ahora !== 'number' || !t0 || !t3) return
  desfase = typeof llegada === 'number' ? (llegada - t0 + ahora - t3) / 2 : ahora - (t0 + t3) / 2
}

/** Pregunta la hora tres veces y se queda con la respuesta que menos tardó: es la que menos engaña. */
export async function medirReloj() {
  let mejor: { viaje: number; desfase: number } | undefined
  for (let intento = 0; intento < 3; intento++) {
    const muestra = await pedirHora().catch(() => undefined)
    if (muestra && (!mejor || muestra.viaje < mejor.viaje)) mejor = muestra
  }
  if (mejor) desfase = mejor.desfase
}

async function pedirHora() {
  const salida = Date.now()
  const respuesta = await fetch(`${dondeEstaElPortero()}/hora`, { cache: 'no-store' })
  const vuelta = Date.now()
  const { llegada, ahora } = await respuesta.json()
  if (!respuesta.ok || typeof llegada !== 'number' || typeof ahora !== 'number') return undefined
  return {
    viaje: vuelta - salida - (ahora - llegada),
    desfase: (llegada - salida + ahora - vuelta) / 2,
  }
}
