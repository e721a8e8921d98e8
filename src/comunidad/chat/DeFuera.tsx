import { useEffect } from 'react'
import { refrescarPreguntas } from '../../shell/cargar/pregunta.ts'
import { DiseloAQuienLleva } from '../comunidades/DiseloAQuienLleva.tsx'
import { avisarDelCambio } from '../comunidades/membresia.ts'
import { type CanalChat, canalDe } from './canales.ts'

/** En el sitio de un chat, para quien no está en su grupo: qué pasa, y por dónde se entra. */
export function DeFuera({ com }: { com: CanalChat }) {
  const { deFuera, pide } = canalDe(com)
  // Lo de detrás aún lo daba por suyo. Se mira al salir: antes, el grupo se iría de la pantalla con esto sin leer.
  useEffect(
    () => () => {
      avisarDelCambio()
      refrescarPreguntas()
    },
    [],
  )
  return pide ? <DiseloAQuienLleva pide={pide}>{deFuera}</DiseloAQuienLleva> : <p role="status">{deFuera}</p>
}
