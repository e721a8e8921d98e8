import { claveDeFecha } from '../../shell/fechas.ts'
import { guardarLocal } from '../../shell/local.ts'

const PREFIJO = 'brisel.disparadas.'

/** Las claves de lo que ya sonó, y cuándo: al volver a abrir la página no suena otra vez. */
const cuandoSono = new Map(leerDisparadas().map(clave => [clave, momentoDeClave(clave)]))
export const disparadas = new Set(cuandoSono.keys())

/**
 * Lo que sonó con el reloj adelantado por alguien que probaba la alarma aún ha de sonar de verdad; y quien cruza el
 * mundo vive dos veces la misma mañana.
 */
export function olvidarDisparadas(ahora: Date) {
  for (const [clave, cuando] of cuandoSono) {
    const hace = ahora.getTime() - cuando
    if (hace > -3_600_000 && hace < 12 * 3_600_000) continue
    cuandoSono.delete(clave)
    disparadas.delete(clave)
  }
}

/** Al abrir la página sólo se sabe a qué hora tocaba; de lo pospuesto, su momento. */
function momentoDeClave(clave: string): number {
  const [dia, , , hora] = clave.split('|')
  const momento = hora?.includes(':') ? new Date(`${dia}T${hora}`).getTime() : Number(hora)
  return momento || Date.now()
}

/** Recién pasada la medianoche, lo último que sonó está aún en la lista de ayer. */
function leerDisparadas(): string[] {
  try {
    return listas().flatMap(lista => JSON.parse(localStorage[lista]))
  } catch {
    return []
  }
}

/** El teléfono guarda sólo la lista de hoy, con lo último que sonó. */
export function apuntarDisparada(clave: string) {
  disparadas.add(clave)
  cuandoSono.set(clave, Date.now())
  try {
    for (const lista of listas()) localStorage.removeItem(lista)
  } catch {}
  guardarLocal(PREFIJO + claveDeFecha(new Date()), JSON.stringify([...disparadas].slice(-100)))
}

function listas(): string[] {
  return Object.keys(localStorage).filter(clave => clave.startsWith(PREFIJO))
}
