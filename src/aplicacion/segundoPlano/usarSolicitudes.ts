import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { escucharSolicitudes } from '../../personas/cuenta/amigos.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'

/** Sabe, esté donde esté, cuántos esperan ser hermanos de quien usa la aplicación. */
export function usarSolicitudes() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  useEffect(() => {
    if (!yo) return usarSesion.setState({ solicitudes: 0 })
    return escucharSolicitudes(yo, solicitudes => usarSesion.setState({ solicitudes }))
  }, [yo])
}
