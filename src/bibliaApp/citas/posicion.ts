import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import { porCodigo } from '../libros.ts'

/** Un sitio de la Biblia donde abrir el lector. */
export interface DestinoBiblia {
  cod: string
  cap: number
  v?: number
}

const CLAVE = 'brisel.biblia.pos'

/** Donde se quedó leyendo; nada, si lo guardado no es un sitio que exista. */
export function ultimaPosicion(): DestinoBiblia | undefined {
  const guardada = leerLocalJson<Partial<DestinoBiblia>>(CLAVE, {})
  const { cod = '', cap = 0 } = guardada
  return porCodigo(cod)?.versos[cap - 1] ? (guardada as DestinoBiblia) : undefined
}

export function guardarPosicion(posicion: DestinoBiblia) {
  guardarLocal(CLAVE, JSON.stringify(posicion))
}

/** Lo oye la raíz, que abre la Biblia ahí y recuerda desde dónde se vino. */
export const ABRIR_BIBLIA = 'pradelo:biblia'

/** Abre la Biblia en ese sitio; sin él, donde se dejó. */
export function abrirBiblia(destino?: DestinoBiblia) {
  dispatchEvent(new CustomEvent<DestinoBiblia | null>(ABRIR_BIBLIA, { detail: destino ?? null }))
}
