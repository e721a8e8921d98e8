import './taller.css'
import { type ReactNode, useEffect } from 'react'
import { usarEnSala } from '../salas/enSala/estado.ts'
import { AnuncioAlAcabar } from '../shell/kit/Anuncio.tsx'
import { aparte } from '../shell/pantallas/aparte.tsx'
import { usarTaller } from './estado.ts'
import { seguirTaller } from './seguir.ts'

// Todos escuchan si hay taller; lo que trae llega cuando se empieza uno.
const Nada = () => null
const Actividad = aparte(async () => (await import('./Actividad.tsx')).Actividad, Nada)
const Invitacion = aparte(async () => (await import('./Invitacion.tsx')).Invitacion, Nada)

interface Props {
  /** Llena la sala. */
  aLaVista: boolean
  alMinimizar: () => void
  /** Las personas, que van sobre él. */
  quienes: ReactNode
}

/** El taller que hace toda la sala a la vez, en el sitio del texto. */
export function TallerConversaciones({ aLaVista, ...props }: Props) {
  const taller = usarTaller(({ hay }) => hay)
  const dirijo = usarEnSala(({ derechos }) => derechos.dueno)
  useEffect(seguirTaller, [])
  return (
    <>
      {aLaVista && (taller ? <Actividad taller={taller} dirijo={dirijo} {...props} /> : <Invitacion />)}
      <AnuncioAlAcabar si={Boolean(taller)}>Terminó el taller.</AnuncioAlAcabar>
    </>
  )
}
