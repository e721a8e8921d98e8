import { useEffect } from 'react'
import { escucharLlamadas } from '../../comunidad/llamada/entrante.ts'
import { vigilarMiToken } from '../../comunidad/llamada/reapuntarme.ts'
import { nombreInstalado } from '../../mantenimiento/identidad.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { CapaLlamada } from '../capas/CapaLlamada.tsx'

/** A quien está en su cuenta se le puede llamar mientras tiene Pradelo abierto; y a su teléfono, también después. */
export function Llamadas() {
  const uid = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (uid) return escucharLlamadas(uid)
  }, [uid])
  useEffect(() => {
    if (uid) return vigilarMiToken(nombreInstalado)
  }, [uid])
  return uid ? <CapaLlamada uid={uid} /> : null
}
