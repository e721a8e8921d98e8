import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Quien entra en un teléfono nuevo encuentra lo que ya había aprendido; y sube lo que se quedó sin subir. */
export function usarEscuelaAlDia() {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!uid) return
    enSilencio(
      import('../../escuela/progreso/copia.ts').then(({ ponerAlDia }) => ponerAlDia(uid)),
      'escuela',
    )
  }, [uid])
}
