import { guardarLocal } from '../shell/local.ts'

/** Apunta lo que ya se hizo hoy, y olvida lo de los otros días: las marcas con fecha no se acumulan. */
export function marcarSoloHoy(prefijo: string, dia: string) {
  try {
    for (const clave of Object.keys(localStorage)) if (clave.startsWith(prefijo)) guardarLocal(clave, null)
  } catch {}
  guardarLocal(prefijo + dia, '1')
}
