import { sinPermiso } from '../shell/errores.ts'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import { conPlazo, hayRed } from './conexion.ts'
import { dondeEstaElPortero } from './portero.ts'

/** Lo que el reloj del servidor va por delante del de este aparato, en milisegundos. */
let desfase = 0
/** Si se midió desde que se abrió la aplicación. */
let medido = false
/** El de la última vez: vale para lo que se escribe sin red. */
const CLAVE = 'pradelo.reloj'

function poner(nuevo: number) {
  desfase = Math.round(nuevo)
  medido = true
  guardarLocal(CLAVE, `${desfase}`)
}

/** La hora en la que se ponen de acuerdo los teléfonos de una sala, cuyos relojes no coinciden. */
export function ahoraServidor(): number {
  return Date.now() + desfase
}

/** Cuándo empezó algo, con la hora de este aparato. Lo que ya se ve no empieza después, aunque la cuenta baile un poco. */
export const aMiHora = (inicio: number) => Math.min(Date.now(), inicio + Date.now() - ahoraServidor())

/** Aprende la hora de una petición cualquiera: salió en `t0`, volvió en `t3` y el servidor anotó las suyas. */
export function ajustarReloj(t0: number, t3: number, ahora?: number, llegada?: number) {
  if (typeof ahora !== 'number' || !t0 || !t3) return
  poner(typeof llegada === 'number' ? (llegada - t0 + ahora - t3) / 2 : ahora - (t0 + t3) / 2)
}

/** Lo que se espera a saber la hora. Si el servidor calla se sigue con la que se sepa, y la suya vale en cuanto llegue. */
const MEDIR_MS = 5000
export const medirReloj = () => conPlazo(medirBien(), MEDIR_MS).catch(() => {})

/** Pregunta la hora tres veces y se queda con la respuesta que menos tardó: es la que menos engaña. */
async function medirBien() {
  let mejor: { viaje: number; desfase: number } | undefined
  for (let intento = 0; intento < 3; intento++) {
    const muestra = await pedirHora().catch(() => undefined)
    if (muestra && (!mejor || muestra.viaje < mejor.viaje)) mejor = muestra
  }
  if (mejor) poner(mejor.desfase)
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

const DIA_MS = 86_400_000
/**
 * Hasta dónde se lee una lista por su hora. Lo que alguien fechó dentro de años, cuando se admitía, no sale siempre delante;
 * y quien tiene el reloj atrasado lo ve todo.
 */
export const hastaPasadoManana = () => (Math.floor(Date.now() / DIA_MS) + 2) * DIA_MS

/** Lo que se espera por la hora antes de escribir con la que se sepa. */
const ESPERA_MS = 2000
/** Lo que la base admite que algo vaya por delante, menos lo que tarda en llegar. Con menos, no fue por la hora. */
const MARGEN_MS = 50_000

/** Para lo que hace falta la hora del servidor ya; si no contesta, se sigue con la que se sepa. */
export const aprenderLaHora = () => (medido ? Promise.resolve() : medirUnaVez())

let midiendo: Promise<void> | undefined
function medirUnaVez(): Promise<void> {
  midiendo ??= conPlazo(pedirHora(), ESPERA_MS)
    .then(muestra => muestra && poner(muestra.desfase))
    .catch(() => {})
    .finally(() => {
      midiendo = undefined
    })
  return midiendo
}

const horaSabida = () => (medido ? ahoraServidor() : Date.now() + Number(leerLocal(CLAVE)))

/**
 * Escribe algo que lleva su hora y sale en una lista por orden. La base no lo admite fechado en el futuro, ni a veces hace
 * rato, y hay teléfonos con el reloj horas por delante o por detrás: si por eso no lo quiso, se escribe otra vez con la
 * hora buena.
 */
export async function conHora<T>(escribir: (cuando: number) => Promise<T>): Promise<T> {
  if (!medido && hayRed()) {
    const hora = medirUnaVez()
    if (leerLocal(CLAVE) === null) await hora
  }
  const cuando = horaSabida()
  try {
    return await escribir(cuando)
  } catch (fallo) {
    if (!sinPermiso(fallo)) throw fallo
    await medirUnaVez()
    if (Math.abs(cuando - horaSabida()) < MARGEN_MS) throw fallo
    return escribir(horaSabida())
  }
}
