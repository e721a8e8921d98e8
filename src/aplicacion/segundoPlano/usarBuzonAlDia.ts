import { useEffect } from 'react'
import { usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { leerBuzon } from '../../mantenimiento/buzon/buzon.ts'
import { hayRed, insistir } from '../../nube/conexion.ts'

/** Los avisos se leen al volver a la aplicación, y en el momento si alguien pide ayuda o le contestan. */
export function usarBuzonAlDia() {
  const campana = usarLlamada(({ campana }) => campana)
  useEffect(() => {
    // Sin red siguen los de antes.
    if (campana) insistir(() => leerBuzon.conVigencia(0)(), hayRed).catch(() => {})
  }, [campana])
  useEffect(() => {
    const alVolver = () => document.hidden || leerBuzon().catch(() => {})
    document.addEventListener('visibilitychange', alVolver)
    return () => document.removeEventListener('visibilitychange', alVolver)
  }, [])
}
