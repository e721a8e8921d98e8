import type { ComponentProps, ReactNode } from 'react'

interface PropsInterruptor {
  children: ReactNode
  encendido: boolean
  alCambiar: (encendido: boolean) => void
  deshabilitado?: boolean
}

/** Encendido o apagado, al momento. */
export function Interruptor({ children, encendido, alCambiar, deshabilitado }: PropsInterruptor) {
  return (
    <button
      type="button"
      role="switch"
      className="interruptor toque"
      aria-checked={encendido}
      disabled={deshabilitado}
      onClick={() => alCambiar(!encendido)}
    >
      <span className="cosa">{children}</span>
      <i />
    </button>
  )
}

/** Estar de acuerdo con algo. Lo demás pasa tal cual a la casilla. */
export function Casilla({ children, ...resto }: Omit<ComponentProps<'input'>, 'type'>) {
  return (
    <label className="casilla toque">
      <input {...resto} type="checkbox" />
      <span className="cosa">{children}</span>
    </label>
  )
}
