import { create } from 'zustand'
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
  momento: number
}

// Sin sitio en el teléfono, la alarma pospuesta suena igual mientras la página siga abierta.
export const usarPospuestas = create<Pospuesta[]>(leerGuardadas)
addEventListener('storage', ({ key }) => {
  if (key === CLAVE) usarPospuestas.setState(leerGuardadas(), true)
})

function leerGuardadas(): Pospuesta[] {
  try {
    return JSON.parse(leerLocal(CLAVE) ?? '[]')
  } catch {
    return []
  }
}

export const leerPospuestas = usarPospuestas.getState

/** Cuenta minutos enteros, como los relojes: pedidos a las 7:00:25, diez minutos son las 7:10:00. */
export function posponerDisparo({ suceso: { id }, tipo, fecha }: Disparo, minutos: number, ahora: Date) {
  const momento = Math.floor(ahora.getTime() / 60_000 + minutos) * 60_000
  const otras = leerPospuestas().filter(
    otra => otra.momento > ahora.getTime() - UN_DIA && !(otra.id === id && otra.fecha === fecha),
  )
  const pospuestas = [...otras, { id, tipo, fecha, momento }]
  usarPospuestas.setState(pospuestas, true)
  guardarLocal(CLAVE, JSON.stringify(pospuestas))
}
