import { create } from 'zustand'

/** Lo que se abre sobre la sala, de una en una. */
export type NombreDeHoja = 'gente' | 'volumen' | 'salir' | 'quien-lee'

export const usarHoja = create<{ hoja?: NombreDeHoja }>(() => ({}))

export const abrirHoja = (hoja: NombreDeHoja) => usarHoja.setState({ hoja })
export const cerrarHoja = () => usarHoja.setState({ hoja: undefined })
