import { useEffect, useState } from 'react'
import { CAMBIO_DE_COMUNIDAD } from '../../comunidad/comunidades/membresia.ts'
import { escucharRespuesta, leerMisSitios, sitiosGuardados } from '../../comunidad/comunidades/miSitio.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'

/**
 * Quien espera que lo admitan lo sabe en cuanto le contestan, esté donde esté, y su alarma queda puesta esa misma
 * noche. En Juntos ya lo hace la propia pantalla.
 */
export function usarAdmision() {
  const yo = usarSesion(({ yo }) => yo?.uid)
  const enJuntos = usarNavegacion(({ pantalla }) => pantalla === 'comunidad')
  const [espera, setEspera] = useState(false)

  useEffect(() => {
    if (!yo || enJuntos) return setEspera(false)
    const mirar = () => {
      const sitio = sitiosGuardados()[DEVOCIONAL.id]
      setEspera(sitio?.es === 'por-admitir' && sitio.solicitud?.estado === 'pendiente')
    }
    const leer = () => void enSilencio(leerMisSitios(mostrarMensaje).then(mirar), 'admisión')
    // En un teléfono nuevo no se sabe ni de qué comunidades es: Hoy le abre la puerta de las suyas.
    if (sitiosGuardados()[DEVOCIONAL.id]) mirar()
    else leer()
    addEventListener(CAMBIO_DE_COMUNIDAD, leer)
    return () => removeEventListener(CAMBIO_DE_COMUNIDAD, leer)
  }, [yo, enJuntos])

  useEffect(() => {
    if (!espera) return
    return escucharRespuesta(() => void enSilencio(leerMisSitios(mostrarMensaje), 'admisión'))
  }, [espera])
}
