import { useEffect } from 'react'
import { escucharPendientes } from '../../comunidad/comunidades/solicitudes.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'

/** Quien lleva la aplicación ve, esté donde esté, cuántos esperan que los deje entrar. */
export function usarPorAtender() {
  const esDueno = usarSesion(({ yo, esDueno }) => yo !== null && esDueno)
  useEffect(() => {
    if (!esDueno) return usarSesion.setState({ porAtender: 0 })
    return escucharPendientes(porAtender => usarSesion.setState({ porAtender }))
  }, [esDueno])
}
