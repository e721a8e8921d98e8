import { useEffect, useState } from 'react'

const CAMPO = '.pagina :is(input, textarea)'
const MIENTRAS_SE_TOCA_MS = 300

/** Si se está escribiendo en la página. Al irse del campo tarda un momento: lo que vuelva no se pone bajo el dedo que está tocando un botón. */
export function usarEscribiendo(): boolean {
  const [escribe, setEscribe] = useState(false)
  useEffect(() => {
    let reloj: ReturnType<typeof setTimeout>
    const mirar = () => setEscribe(document.activeElement?.matches(CAMPO) ?? false)
    const alCambiar = () => {
      clearTimeout(reloj)
      if (document.activeElement?.matches(CAMPO)) mirar()
      else reloj = setTimeout(mirar, MIENTRAS_SE_TOCA_MS)
    }
    addEventListener('focusin', alCambiar)
    addEventListener('focusout', alCambiar)
    return () => {
      clearTimeout(reloj)
      removeEventListener('focusin', alCambiar)
      removeEventListener('focusout', alCambiar)
    }
  }, [])
  return escribe
}
