/*
 * Picks the review that suits the plan's modoExamen and ties it to one day. The earlier record,
 * the restored count and the save all use that day. Both reviews end in the same onGuardar: the
 * single question already gives a Repaso, while the answers by point pass through repasoDePuntos
 * first.
 */
import { useState } from 'react'
import type { DatosLocales, PlanDisciplina } from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { diasRestaurados, registroDePlan } from './estado.ts'
import { RepasoDePuntos } from './RepasoDePuntos.tsx'
import { RepasoDeSantidad } from './RepasoDeSantidad.tsx'
import { type Repaso, repasoDePuntos } from './repaso.ts'

interface Props {
  plan: PlanDisciplina
  datos: DatosLocales
  onGuardar: (dia: string, repaso: Repaso, nota: string, publicar: boolean) => void
  onCerrar: () => void
}

/** El repaso que toca a ese plan. Es del día en que se abre, aunque se cierre pasada la medianoche. */
export function RepasoDelDia({ plan, datos, onGuardar, onCerrar }: Props) {
  // The initialiser runs once at mount, so later renders keep the same moment: opened at 23:50 and
  // saved at 00:10, the review still goes to the first day's key.
  const [abierto] = useState(() => new Date())
  const dia = claveDeFecha(abierto)
  const registro = registroDePlan(datos, dia, plan.id)
  if (plan.modoExamen === 'unSoloCheck') {
    return (
      <RepasoDeSantidad
        plan={plan}
        registro={registro}
        restauradosEsteMes={diasRestaurados(plan, datos, 30, abierto)}
        onGuardar={(repaso, ...nota) => onGuardar(dia, repaso, ...nota)}
        onCerrar={onCerrar}
      />
    )
  }
  return (
    <RepasoDePuntos
      plan={plan}
      registro={registro}
      onGuardar={(puntos, ...nota) => onGuardar(dia, repasoDePuntos(plan, puntos), ...nota)}
      onCerrar={onCerrar}
    />
  )
}
