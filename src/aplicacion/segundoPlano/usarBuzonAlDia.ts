import { useEffect } from 'react'
import { usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { leerBuzon } from '../../mantenimiento/buzon/buzon.ts'
import { hayRed, insistir } from '../../nube/conexion.ts'
import { usarSinLeer } from '../../personas/privados/misChats.ts'

const UN_MINUTO_MS = 60_000
/** El mensaje llega antes que el aviso de que lo hay. */
const TRAS_EL_MENSAJE_MS = 3000
/** Insistiendo en seguida, el portero no contestaría nunca. */
const sonDemasiadas = (fallo: unknown) => Object(Object(fallo).cause).estado === 429

/** Los avisos se leen al volver a la aplicación, y en el momento si hay algo que no puede esperar o alguien escribe. */
export function usarBuzonAlDia() {
  const campana = usarLlamada(({ campana }) => campana)
  useEffect(() => {
    let luego: ReturnType<typeof setTimeout> | undefined
    let sigue = true
    const leer = () =>
      insistir(
        () => leerBuzon.conVigencia(0)(),
        fallo => hayRed() && !sonDemasiadas(fallo),
      ).catch(() => {
        // Entretanto siguen los de antes. La campana no vuelve a sonar por lo mismo.
        if (sigue) luego = setTimeout(leer, UN_MINUTO_MS)
      })
    if (campana) leer()
    return () => {
      sigue = false
      clearTimeout(luego)
    }
  }, [campana])
  const sinLeer = usarSinLeer()
  useEffect(() => {
    if (sinLeer === 0) return
    const luego = setTimeout(
      () =>
        leerBuzon
          .conVigencia(0)()
          .catch(() => {}),
      TRAS_EL_MENSAJE_MS,
    )
    return () => clearTimeout(luego)
  }, [sinLeer])
  useEffect(() => {
    const alVolver = () => document.hidden || leerBuzon().catch(() => {})
    document.addEventListener('visibilitychange', alVolver)
    return () => document.removeEventListener('visibilitychange', alVolver)
  }, [])
}
