import type { Ajustes } from '../../documento/tipos.ts'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'
import { fraseDelBanco, type NombreDeBanco } from './frases.ts'

interface Props {
  banco: NombreDeBanco
  ajustes: Ajustes
  fecha: string
}

/** La de ese día: es la misma cada vez que se mira. */
export function FraseDelDia({ banco, ajustes, fecha }: Props) {
  const { texto, fuente, banco: de } = fraseDelBanco(banco, ajustes, fecha)
  return <CitaGuardable texto={texto} fuente={fuente} escritura={de === 'versiculos'} />
}
