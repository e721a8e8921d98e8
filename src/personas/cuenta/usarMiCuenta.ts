import { miUid, usarCuenta } from '../../nube/sesion.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'

/** Quién está dentro, para una pantalla que lo dice. Sin red puede no llegar ni el código que lo sabe: es un fallo. */
export function usarMiCuenta() {
  const cuenta = usarCuenta()
  const { fase, repetir, ...carga } = usarCarga(miUid, [])
  const fallo = cuenta === undefined && fase === 'fallo' && 'error' in carga ? carga.error : undefined
  return { cuenta, fallo, repetir }
}
