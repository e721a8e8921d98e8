import { useEffect, useState } from 'react'

/** Para lo que aparece sin avisar: el dedo que iba a otro sitio no puede contestar por quien no lo ha visto. */
export function usarLista(): boolean {
  const [lista, setLista] = useState(false)
  useEffect(() => {
    const reloj = setTimeout(setLista, 600, true)
    return () => clearTimeout(reloj)
  }, [])
  return lista
}
