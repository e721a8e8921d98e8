import { create } from 'zustand'
import { diaDelPlan, hoyDelGrupo } from '../plan.ts'

interface Sitio {
  dia: number
  /** De qué año es ese día: a medianoche del 31 de diciembre se sigue leyendo el del año que acaba. */
  anio: number
  /** La parte abierta; sin ella, el día entero. */
  seccion?: number
}

/** Lo que se está leyendo. Está aquí para volver a ello después de mirar un versículo en la Biblia. */
export const usarSitio = create<{ sitio?: Sitio }>(() => ({}))

export const abrirDia = (dia = diaDelPlan()) =>
  usarSitio.setState({ sitio: { dia, anio: hoyDelGrupo().getFullYear() } })

export const abrirSeccion = (seccion?: number) =>
  usarSitio.setState(({ sitio }) => ({ sitio: sitio && { ...sitio, seccion } }))

export const cerrarLector = () => usarSitio.setState({ sitio: undefined })
