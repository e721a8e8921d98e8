import { guardarHastaSalir } from '../../nube/sesion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { estaDentro, poner } from './estado.ts'
import { cada, mientras } from './mientras.ts'

const CLAVE = 'pradelo.sala.estuve-hoy'
const APUNTA_MS = 15_000

/** Suma lo que hoy se lleva reunido: ir a un grupo y volver, o recargar la página, no lo empieza de nuevo. */
export function contarLoQueEstuve() {
  mientras(
    sala => estaDentro(sala) && sala.entrada?.tipo !== 'llamada',
    () => {
      let desde = Date.now()
      function apuntar(): number {
        const ahora = Date.now()
        const dia = claveDeFecha(new Date(ahora))
        const antes = leerLocalJson<{ dia?: string; ms?: number }>(CLAVE, {})
        const ms = (antes.dia === dia ? (antes.ms ?? 0) : 0) + Math.max(0, ahora - desde)
        desde = ahora
        guardarHastaSalir(CLAVE, JSON.stringify({ dia, ms }))
        return ms
      }
      return [cada(APUNTA_MS, apuntar), () => poner({ estuveHoy: apuntar() })]
    },
  )
}
