import { useMemo } from 'react'
import { agenda } from './cumples.ts'

/** Alguien del orden de lectura, que es donde consta qué cuenta tiene cada nombre. Lo trae quien pone la pantalla. */
export interface Lector {
  nombre: string
  uid?: string
}

/** Con qué buscar la cuenta de alguien por su nombre: vacía si no tiene; sin valor, mientras no se sabe. */
export function usarCuentaDeNombre(lectores?: Lector[]): (nombre: string) => string | undefined {
  return useMemo(() => {
    if (!lectores) return (_nombre: string) => undefined
    const buscar = agenda(lectores.filter(({ nombre, uid }) => nombre && uid))
    return (nombre: string) => buscar(nombre)?.uid ?? ''
  }, [lectores])
}
