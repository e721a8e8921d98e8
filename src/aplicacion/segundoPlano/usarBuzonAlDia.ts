import { useEffect } from 'react'
import { usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { leerBuzon } from '../../mantenimiento/buzon/buzon.ts'
import { hayRed, insistir } from '../../nube/conexion.ts'

const UN_MINUTO_MS = 60_000
/** Insistiendo en seguida, el portero no contestaría nunca. */
const sonDemasiadas = (fallo: unknown) => Object(Object(fallo).cause).estado === 429

/** Los avisos se leen al volver a la aplicación, y en el momento si alguien pide ayuda o le contestan. */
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
  useEffect(() => {
    const alVolver = () => document.hidden || leerBuzon().catch(() => {})
    document.addEventListener('visibilitychange', alVolver)
    return () => document.removeEventListener('visibilitychange', alVolver)
  }, [])
}
