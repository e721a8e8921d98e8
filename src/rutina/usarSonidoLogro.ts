import { useEffect } from 'react'
import { usarDocumento } from '../documento/usarDocumento.ts'
import { activarSonidoLogro } from '../shell/sonido/efectos.ts'

/** La campanilla del día ganado suena o calla según los ajustes. */
export function usarSonidoLogro() {
  const encendido = usarDocumento(({ ajustes }) => ajustes.sonidoAlCumplir === true)
  useEffect(() => activarSonidoLogro(encendido), [encendido])
}
