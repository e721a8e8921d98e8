import type { Ajustes, Disparo, MotivoPorque } from '../tipos.ts'

export interface PropsAlarma {
  disparo: Disparo
  ajustes: Ajustes
  motivos: MotivoPorque[]
  onCumplir: () => void
  onPosponer: (minutos: number) => void
  onSaltar: () => void
  onCerrar: () => void
  /** Sólo si el bloque es una reunión a la que se puede entrar. */
  onEntrarEnSala?: () => void
  /** Sólo si hay dónde abrir lo que se comparte. */
  onCompartir?: () => void
}

export function PantallaAlarma({ disparo }: PropsAlarma) {
  return <h1 className="titulo">{disparo.suceso.nombre}</h1>
}
