import { useEffect } from 'react'
import { usarDocumento } from '../../shell/estado/documento.ts'
import { activarSonidoLogro } from './efectos.ts'

/** La campanilla del día ganado suena o calla según los ajustes. */
export function usarSonidoLogro() {
  const encendido = usarDocumento(({ ajustes }) => ajustes.sonidoAlCumplir === true)
  useEffect(() => activarSonidoLogro(encendido), [encendido])
}
