import { usarCuenta } from '../../nube/sesion.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'

/** Con cuenta, alguien a quien conozco y que viene. */
export function usarConocido() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  return usarCarga(async () => (yo ? (await import('./conocidos.ts')).aQuienConozco() : null), [yo]).valor
}
