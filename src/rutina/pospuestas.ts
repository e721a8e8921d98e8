import { guardarLocal, leerLocal } from '../shell/local.ts'
import type { Disparo } from './tipos.ts'

const CLAVE = 'pradelo.pospuestas'
const UN_DIA = 86_400_000

/** Una alarma que volverá a sonar. Es un momento y no una hora: así pasa de la medianoche. */
export interface Pospuesta {
  id: string
  tipo: Disparo['tipo']
  /** El día al que pertenece, aunque suene al siguiente. */
  fecha: string
  /** La hora que tenía: si después se cambia por otra más tarde, manda la nueva. */
  minuto: number | null
  momento: number
}

// Sin sitio en el teléfono, la alarma pospuesta suena igual mientras la página siga abierta.
let pospuestas = leerGuardadas()
addEventListener('storage', ({ key }) => {
  if (key === CLAVE) pospuestas = leerGuardadas()
})

function leerGuardadas(): Pospuesta[] {
  try {
    return JSON.parse(leerLocal(CLAVE) ?? '[]')
  } catch {
    return []
  }
}

export function leerPospuestas(): Pospuesta[] {
  return pospuestas
}

/** Cuenta minutos enteros, como los relojes: pedidos a las 7:00:25, diez minutos son las 7:10:00. */
export function posponerDisparo(
  { suceso: { id, minuto }, tipo, fecha }: Disparo,
  minutos: number,
  ahora: Date,
) {
  const momento = Math.floor(ahora.getTime() / 60_000 + minutos) * 60_000
  const otras = pospuestas.filter(
    otra => otra.momento > ahora.getTime() - UN_DIA && !(otra.id === id && otra.fecha === fecha),
  )
  pospuestas = [...otras, { id, tipo, fecha, minuto, momento }]
  guardarLocal(CLAVE, JSON.stringify(pospuestas))
}
