import { useEffect, useState } from 'react'
import type { Ajustes } from '../../documento/tipos.ts'
import { cambiarDocumento, usarDocumento } from '../../documento/usarDocumento.ts'

export const usarAjustes = () => usarDocumento(({ ajustes }) => ajustes)

export function cambiarAjustes(cambio: Partial<Ajustes>) {
  cambiarDocumento(datos => ({ ...datos, ajustes: { ...datos.ajustes, ...cambio } }))
}

/** Un ajuste que está fuera del documento, al día aunque se cambie en otra pestaña; quien lo cambia aquí, lo relee. */
export function usarGuardado<T>(leer: () => T): [T, releer: () => void] {
  const [valor, setValor] = useState(leer)
  useEffect(() => {
    const releer = () => setValor(leer)
    addEventListener('storage', releer)
    return () => removeEventListener('storage', releer)
  }, [leer])
  return [valor, () => setValor(leer)]
}
