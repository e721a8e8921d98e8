/*
 * Draws one row for each plan it is given, and a touch reports that plan's id through onRepasar;
 * which plans belong here is up to the caller.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import type { PlanDisciplina } from '../../documento/tipos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'

interface Props {
  planes: PlanDisciplina[]
  onRepasar: (planId: string) => void
}

/** Por la noche, en Hoy: los planes que preguntan cómo fue el día. */
export function RepasosDeHoy({ planes, onRepasar }: Props) {
  // Without plans there is no section at all, so no empty labelled region is left behind.
  if (planes.length === 0) return null
  return (
    <section className="lista corta grupo" aria-label="Repasos de hoy">
      {planes.map(({ id, emoji, nombre }) => (
        <Fila
          key={id}
          nombre={`${emoji} ${nombre}`}
          detalle="¿Cómo te fue hoy?"
          acto={<ChevronRight className="flecha" />}
          onClick={() => onRepasar(id)}
        />
      ))}
    </section>
  )
}
