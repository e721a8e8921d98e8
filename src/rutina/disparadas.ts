import { claveDeFecha } from '../shell/fechas.ts'
import { guardarLocal } from '../shell/local.ts'

const PREFIJO = 'brisel.disparadas.'

/** Las claves de lo que ya sonó: al volver a abrir la página no suena otra vez. */
export const disparadas = new Set(leerDisparadas())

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
  try {
    for (const lista of listas()) localStorage.removeItem(lista)
  } catch {}
  guardarLocal(PREFIJO + claveDeFecha(new Date()), JSON.stringify([...disparadas].slice(-100)))
}

function listas(): string[] {
  return Object.keys(localStorage).filter(clave => clave.startsWith(PREFIJO))
}
