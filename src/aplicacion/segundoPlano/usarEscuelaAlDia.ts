import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'

/** Quien entra en un teléfono nuevo encuentra lo que ya había aprendido; y sube lo que se quedó sin subir. */
export function usarEscuelaAlDia() {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!uid) return
    import('../../escuela/progreso/copia.ts').then(({ ponerAlDia }) => ponerAlDia(uid)).catch(() => {})
  }, [uid])
}
