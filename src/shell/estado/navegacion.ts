import { create } from 'zustand'
import type { DestinoBiblia } from './abrirBiblia.ts'

export const PESTANAS = [
  { id: 'hoy', nombre: 'Hoy' },
  { id: 'biblia', nombre: 'Biblia' },
  { id: 'comunidad', nombre: 'Juntos' },
  { id: 'diario', nombre: 'Diario' },
  { id: 'mas', nombre: 'Más' },
] as const

export type IdPestana = (typeof PESTANAS)[number]['id']

export type IdPantalla =
  | IdPestana
  | 'escuela'
  | 'mensaje'
  | 'porque'
  | 'planes'
  | 'rutina'
  | 'compartidas'
  | 'asistente'
  | 'campana'
  | 'consumo'
  | 'fallo'
  | 'cuenta'
  | 'progreso'
  | 'ajustes'

export const ORDEN_PESTANAS: IdPantalla[] = PESTANAS.map(pestana => pestana.id)

/** Las pantallas que no son pestañas van detrás de la última. */
export function indicePestana(id: IdPantalla): number {
  const indice = ORDEN_PESTANAS.indexOf(id)
  return indice < 0 ? ORDEN_PESTANAS.length : indice
}

export const usarNavegacion = create<{
  pantalla: IdPantalla
  /** Hacia dónde fue el último cambio: 1 adelante, −1 atrás, 0 sin moverse. Antes del primero, nada. */
  direccion?: number
  /** El día que enseña Hoy, contado desde el de hoy. */
  desfase: number
  /** El bloque de la rutina que se abre al llegar a ella. */
  bloque?: string
  /** El plan que se ve en «Planes»; sin él, todos. */
  plan?: string
  /** Lo de la pantalla que se trae a la vista al llegar. */
  sitio?: 'rachas'
  /** Lo que se pidió ver en la Biblia, y desde qué pantalla: ahí se vuelve. Vale mientras se sigue en ella. */
  destinoBiblia?: DestinoBiblia
  vueltaBiblia?: IdPantalla
  /** Leyendo la Biblia, la barra de pestañas deja su sitio a la página. */
  barraApartada: boolean
}>(() => ({ pantalla: 'hoy', desfase: 0, barraApartada: false }))

const AL_CAMBIAR = {
  bloque: undefined,
  plan: undefined,
  sitio: undefined,
  destinoBiblia: undefined,
  vueltaBiblia: undefined,
  barraApartada: false,
}

/** Va a esa pantalla, y si se dice, a algo de ella: `irAPantalla('planes', { plan })`. */
export function irAPantalla(
  pantalla: IdPantalla,
  aAlgo: { bloque?: string; plan?: string; sitio?: 'rachas' } = {},
) {
  const actual = usarNavegacion.getState().pantalla
  if (pantalla === actual) return usarNavegacion.setState(aAlgo)
  const direccion = Math.sign(indicePestana(pantalla) - indicePestana(actual))
  usarNavegacion.setState({ ...AL_CAMBIAR, ...aAlgo, pantalla, direccion })
}

/** A Hoy y a su día, sin que la pantalla parezca venir de ningún lado. */
export function volverAHoy() {
  usarNavegacion.setState({ ...AL_CAMBIAR, pantalla: 'hoy', direccion: 0, desfase: 0 })
}

export function cambiarDeDia(dias: number) {
  usarNavegacion.setState(({ desfase }) => ({ desfase: desfase + dias }))
}

/** Abre la Biblia en ese sitio; sin él, donde se dejó. */
export function irABiblia(destino: DestinoBiblia | null) {
  const { pantalla, vueltaBiblia } = usarNavegacion.getState()
  irAPantalla('biblia')
  usarNavegacion.setState({
    // Una copia: pedir dos veces el mismo sitio lo abre las dos.
    destinoBiblia: destino ? { ...destino } : undefined,
    vueltaBiblia: pantalla === 'biblia' ? vueltaBiblia : pantalla,
  })
}

/** La pestaña abre la Biblia donde se dejó, sin nada pendiente de antes. */
export function abrirPestana(id: IdPestana) {
  if (id === 'hoy') usarNavegacion.setState({ desfase: 0 })
  if (id === 'biblia') usarNavegacion.setState(AL_CAMBIAR)
  irAPantalla(id)
}
