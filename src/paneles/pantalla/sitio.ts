import { create } from 'zustand'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import { diaDelReporte } from '../cifras/diaDelReporte.ts'
import type { IdVista } from '../cifras/vistas.ts'
import type { FiltroEvento, IrAVista } from '../informe/bloques.ts'

interface Sitio {
  /** La que se eligió. Mientras no se elija, la que toca: el buzón si hay algo nuevo, o lo de hoy. */
  vista?: IdVista
  /** El del reporte del día, si no es el de hoy. */
  dia?: string
  periodo: 'hoy' | '7'
  filtro: FiltroEvento
  /** De quién se mira el perfil. */
  persona?: string
}

const AL_ENTRAR: Sitio = {
  vista: undefined,
  dia: undefined,
  periodo: 'hoy',
  filtro: 'todo',
  persona: undefined,
}

/** Por dónde anda quien mira el panel. Al salir se olvida. */
export const usarSitio = create<Sitio>(() => AL_ENTRAR)

/** Abre el panel; si se dice, por esa parte. De madrugada, el reporte que está listo es el de ayer. */
export function abrirPanel(vista?: IdVista) {
  const listo = vista === 'dia' ? diaDelReporte() : null
  const dia = listo && listo !== claveEnCaracas(new Date()) ? listo : undefined
  usarSitio.setState({ ...AL_ENTRAR, vista, dia })
  irAPantalla('consumo')
}

export const salirDelPanel = () => usarSitio.setState(AL_ENTRAR)

export function irAVista({ vista, filtro }: IrAVista) {
  const { vista: estaba } = usarSitio.getState()
  usarSitio.setState({ vista, ...(filtro && { filtro }) })
  if (vista !== estaba) document.querySelector('main')?.scrollTo({ top: 0, behavior: 'smooth' })
}

export const abrirPersona = (persona: string) => usarSitio.setState({ persona })
