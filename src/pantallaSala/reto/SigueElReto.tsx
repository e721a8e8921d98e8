import { useEffect } from 'react'
import { estaSiguiendo, usarEnSala } from '../../salas/enSala/estado.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { RETO } from './estado.ts'

// Todos escuchan si hay reto; las preguntas llegan cuando se empieza uno.
const LlevaElReto = aparte(
  async () => (await import('./LlevaElReto.tsx')).LlevaElReto,
  () => null,
)

/** Sigue el reto de la sala, también con ella minimizada. */
export function SigueElReto() {
  const canal = usarEnSala(sala => (estaSiguiendo(sala) ? sala.canal : ''))
  const seJuega = RETO.usar(({ hay }) => hay !== null && hay.fase !== 'fin')
  useEffect(() => {
    RETO.seguir(canal)
    return () => RETO.seguir('')
  }, [canal])
  return seJuega && <LlevaElReto />
}
