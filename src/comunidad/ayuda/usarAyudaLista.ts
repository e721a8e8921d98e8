import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { tenerAyuda } from './contactos.ts'
import { avisarSiFalta, saberQuienLleva } from './decirselo.ts'

/** Hoy hay red, y cuando haga falta puede que no: con quién hablar queda en el teléfono, y sale el aviso que no llegó. */
export function usarAyudaLista() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!yo) return
    const alVolverLaRed = () => void avisarSiFalta()
    tenerAyuda()
    saberQuienLleva().catch(() => {})
    alVolverLaRed()
    addEventListener('online', alVolverLaRed)
    return () => removeEventListener('online', alVolverLaRed)
  }, [yo])
}
