import { create } from 'zustand'
import { alCambiarDeCuenta } from '../../nube/sesion.ts'

const usarBorradores = create<Record<string, string>>(() => ({}))
alCambiarDeCuenta(() => usarBorradores.setState({}, true))

/** Lo que está a medio escribir en un chat: sigue ahí al cerrarlo y volver, hasta que se cierre la aplicación. */
export function usarBorrador(clave: string): [string, (texto: string) => void] {
  const texto = usarBorradores(borradores => borradores[clave]) ?? ''
  return [texto, texto => ponerBorrador(clave, texto)]
}

export const leerBorrador = (clave: string): string => usarBorradores.getState()[clave] ?? ''

export const ponerBorrador = (clave: string, texto: string) => usarBorradores.setState({ [clave]: texto })
