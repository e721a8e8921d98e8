import type { DestinoBiblia } from '../../shell/estado/abrirBiblia.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { porCodigo } from '../libros.ts'

const CLAVE = 'brisel.biblia.pos'

/** Donde se quedó leyendo; nada, si lo guardado no es un sitio que exista. */
export function ultimaPosicion(): DestinoBiblia | undefined {
  const guardada = leerLocalJson<Partial<DestinoBiblia>>(CLAVE, {})
  const { cod = '', cap = 0, v } = guardada
  if (!Number.isInteger(cap) || !porCodigo(cod)?.versos[cap - 1]) return
  return { cod, cap, v: Number.isInteger(v) ? v : undefined }
}

export function guardarPosicion(posicion: DestinoBiblia) {
  guardarLocal(CLAVE, JSON.stringify(posicion))
}
