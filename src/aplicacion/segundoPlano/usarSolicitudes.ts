import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { contarSolicitudes } from '../../personas/cuenta/amigos.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'

/** Sabe cuántos esperan ser hermanos de quien usa la aplicación: los cuenta al llegar a Hoy y a Más. */
export function usarSolicitudes() {
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  const yo = usarCuenta(cuenta => cuenta?.uid)

  useEffect(() => {
    if (!yo) return usarSesion.setState({ solicitudes: 0 })
    if (pantalla !== 'hoy' && pantalla !== 'mas') return
    let vivo = true
    contarSolicitudes().then(solicitudes => {
      if (vivo) usarSesion.setState({ solicitudes })
    })
    return () => {
      vivo = false
    }
  }, [pantalla, yo])
}
