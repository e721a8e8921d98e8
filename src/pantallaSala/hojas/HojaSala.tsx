import type { ReactNode } from 'react'
import { HojaAqui } from '../../shell/capas/Hoja.tsx'
import { Espera } from '../../shell/kit/estados.tsx'
import { cerrarHoja } from './hojas.ts'

interface Props {
  nombre: string
  /** Si no se dice otra cosa, se vuelve a la sala. */
  alCerrar?: () => void
  children: ReactNode
}

/** Una hoja de la sala. Acaba donde empiezan los mandos: con ella abierta se sigue pudiendo hablar. */
export const HojaSala = ({ alCerrar = cerrarHoja, ...hoja }: Props) => (
  <HojaAqui {...hoja} alCerrar={alCerrar} />
)

/** Lo que se ve mientras llega el código de una. */
export const LlegaLaHoja = ({ onCerrar }: { onCerrar?: () => void }) => (
  <HojaSala nombre="Cargando" alCerrar={onCerrar}>
    <Espera />
  </HojaSala>
)

/** Menos que lo que los separa de lo de encima, que así no asoma. */
const AIRE_PX = 8

/** Va en el `ref` de los mandos. */
export function medirMandos(mandos: HTMLElement | null) {
  const sala = mandos?.closest<HTMLElement>('.sala')
  if (!mandos || !sala) return
  const medidor = new ResizeObserver(() => {
    const alto = sala.getBoundingClientRect().bottom - mandos.getBoundingClientRect().top + AIRE_PX
    sala.style.setProperty('--alto-mandos', `${alto}px`)
  })
  medidor.observe(mandos)
  return () => {
    medidor.disconnect()
    sala.style.removeProperty('--alto-mandos')
  }
}
