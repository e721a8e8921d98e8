import { create } from 'zustand'

/** Lo que se abre sobre la sala, de una en una. */
export type NombreDeHoja =
  | 'chat'
  | 'gente'
  | 'persona'
  | 'perfil'
  | 'turnos'
  | 'lectura'
  | 'versos'
  | 'ensenanzas'
  | 'mas'
  | 'avanzado'
  | 'micros'
  | 'campana'
  | 'llamar'
  | 'devocional'
  | 'volumen'
  | 'salir'
  | 'quien-lee'
  | 'proyectar'
  | 'poner-video'
  | 'palabra'
  | 'reacciones'
  | 'grabar'
  | 'subgrupos'
  | 'entradas'
  | 'reto'

interface Abierta {
  hoja?: NombreDeHoja
  /** De quién es la hoja o el perfil de una persona. */
  uid?: string
}

export const usarHoja = create<Abierta>(() => ({}))

export const abrirHoja = (hoja: NombreDeHoja) => usarHoja.setState({ hoja, uid: undefined })
export const abrirPersona = (uid: string, hoja: 'persona' | 'perfil' | 'entradas' = 'persona') =>
  usarHoja.setState({ hoja, uid })
export const cerrarHoja = () => usarHoja.setState({ hoja: undefined, uid: undefined })

/** Desde los mandos, que siguen a mano con ella abierta: el mismo botón la cierra. */
export const alternarHoja = (hoja: NombreDeHoja) =>
  usarHoja.getState().hoja === hoja ? cerrarHoja() : abrirHoja(hoja)
