/** Un sitio de la Biblia donde abrir el lector. */
export interface DestinoBiblia {
  cod: string
  cap: number
  v?: number
}

/** Lo oye la raíz, que abre la Biblia ahí y recuerda desde dónde se vino. */
export const ABRIR_BIBLIA = 'pradelo:biblia'

/** Abre la Biblia en ese sitio; sin él, donde se dejó. */
export function abrirBiblia(destino?: DestinoBiblia) {
  dispatchEvent(new CustomEvent<DestinoBiblia | null>(ABRIR_BIBLIA, { detail: destino ?? null }))
}
