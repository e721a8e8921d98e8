import { useEffect } from 'react'
import { cambiarDocumento } from '../documento/usarDocumento.ts'
import { usarMinuto } from '../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../shell/fechas.ts'
import { sellarHistorial } from './resultados.ts'

/** Sella los días pasados al abrir la aplicación y al cambiar de día, cuando la pantalla ya está pintada. */
export function usarSellado() {
  const hoy = usarMinuto(claveDeFecha)
  useEffect(() => {
    const espera = setTimeout(() => {
      cambiarDocumento(datos => sellarHistorial(datos, fechaDeClave(hoy), datos.tocaban ? 60 : 400))
    }, 4000)
    return () => clearTimeout(espera)
  }, [hoy])
}
