import type { ComponentProps, ReactNode } from 'react'
import { apartarSigno } from './signo.ts'

interface PropsInterruptor {
  children: ReactNode
  /** Un emoji, que va en el margen. */
  signo?: string
  encendido: boolean
  alCambiar: (encendido: boolean) => void
  deshabilitado?: boolean
}

/** Con letra muy grande va cada cosa debajo de otra, como sin él. */
const CON_SIGNO = 'gap-3 @min-[15rem]:grid-cols-[2rem_minmax(0,1fr)_auto]'

/** Encendido o apagado, al momento. */
export function Interruptor({ children, signo, encendido, alCambiar, deshabilitado }: PropsInterruptor) {
  return (
    <button
      type="button"
      role="switch"
      className={`interruptor toque ${signo ? CON_SIGNO : ''}`}
      aria-checked={encendido}
      disabled={deshabilitado}
      onClick={() => alCambiar(!encendido)}
    >
      {signo && (
        <span className="signo text-tenue" aria-hidden="true">
          {apartarSigno(signo)[0]}
        </span>
      )}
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
