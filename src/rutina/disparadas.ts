import { claveDeFecha } from '../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../shell/local.ts'
import type { Disparo } from './tipos.ts'

const PREFIJO = 'brisel.disparadas.'

/** Las claves de lo que ya sonó: al volver a abrir la página no suena otra vez. */
export const disparadas = new Set(leerDisparadas(claveDeFecha(new Date())))

function leerDisparadas(dia: string): string[] {
  try {
    return JSON.parse(leerLocal(PREFIJO + dia) ?? '[]')
  } catch {
    return []
  }
}

/** El teléfono guarda sólo la lista de hoy, con lo último que sonó. */
export function apuntarDisparadas(nuevas: Disparo[], hoy: string) {
  for (const { clave } of nuevas) disparadas.add(clave)
  try {
    const viejas = Object.keys(localStorage).filter(clave => clave.startsWith(PREFIJO))
    for (const clave of viejas) localStorage.removeItem(clave)
  } catch {}
  guardarLocal(PREFIJO + hoy, JSON.stringify([...disparadas].slice(-100)))
}
