import { useEffect } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { escucharSolicitudes } from '../../personas/cuenta/amigos.ts'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'

/** Sabe, esté donde esté, cuántos esperan ser hermanos de quien usa la aplicación. Los que bloqueó no cuentan. */
export function usarSolicitudes() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const bloqueados = usarBloqueados()
  const { valor: esperan = [] } = usarEscucha<string[]>(
    avisar => (yo ? escucharSolicitudes(yo, avisar) : () => {}),
    [yo],
  )
  const solicitudes = esperan.filter(uid => !bloqueados.includes(uid)).length
  useEffect(() => usarSesion.setState({ solicitudes }), [solicitudes])
}
