import { create } from 'zustand'
import { irAPantalla } from '../../shell/estado/navegacion.ts'

export type VistaEscuela =
  | { tipo: 'inicio' }
  | { tipo: 'modulo'; n: number }
  | { tipo: 'leccion'; id: string }
  | { tipo: 'repaso' }
  /** `nuevo`: se acaba de ganar. */
  | { tipo: 'sello'; n: number; nuevo?: true }
  | { tipo: 'taller' }

/** Por dónde iba una lección: quien sale a leer su versículo en la Biblia vuelve al mismo sitio, con lo que contestó. */
export interface LeccionEmpezada {
  id: string
  /** De 0 a 5. */
  paso: number
  /** La está leyendo entera. */
  leyendo: boolean
  preguntas: PreguntaEmpezada[]
  /** Cuánto había bajado por la página cuando salió a la Biblia. */
  bajado?: number
}

export interface PreguntaEmpezada {
  /** En el orden en que salieron. */
  opciones: string[]
  correcta: number
  elegida?: number
}

interface Estado {
  vista: VistaEscuela
  empezada?: LeccionEmpezada
  /** Desde dónde se abrió: ahí se vuelve. */
  desde: 'hoy' | 'mas'
  /** A qué se viene, mientras no se sepa si hoy se puede. */
  pedido?: 'leccion' | 'repaso'
}

/** Dura lo que la aplicación abierta: la Escuela se abre donde se dejó. */
export const usarVista = create<Estado>(() => ({ vista: { tipo: 'inicio' }, desde: 'mas' }))

export function abrirEscuela(desde: Estado['desde'], pedido?: Estado['pedido']) {
  usarVista.setState({ desde, pedido })
  irAPantalla('escuela')
}

export function irA(vista: VistaEscuela) {
  const { empezada } = usarVista.getState()
  usarVista.setState({ vista, empezada: vista.tipo === 'leccion' ? empezada : undefined })
  document.querySelector('main')?.scrollTo(0, 0)
}

export const alInicio = () => irA({ tipo: 'inicio' })
