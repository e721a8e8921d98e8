import { useState } from 'react'

/** Guardar desde una pantalla: si se está en ello, y por qué no se pudo. */
export function usarGuardar() {
  const [guardando, setGuardando] = useState(false)
  const [fallo, setFallo] = useState('')

  /** Lo que toque después, como cerrar la pantalla, va dentro de `hacer`. `siNo` es la frase, o quien la elige. */
  async function guardar(hacer: () => Promise<unknown>, siNo: string | ((fallo: unknown) => string)) {
    setGuardando(true)
    setFallo('')
    try {
      await hacer()
    } catch (error) {
      setFallo(typeof siNo === 'string' ? siNo : siNo(error))
    }
    setGuardando(false)
  }

  return { guardando, fallo, setFallo, guardar }
}
