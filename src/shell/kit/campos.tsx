import ChevronDown from 'lucide-react/icons/chevron-down'
import type { ComponentProps, ReactNode } from 'react'
import { crecer } from './crecer.ts'
import { Etiqueta } from './Etiqueta.tsx'

/** Un campo con su nombre encima: tocar el nombre lleva al campo. */
export function ConEtiqueta({ etiqueta, children }: { etiqueta: ReactNode; children: ReactNode }) {
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: el campo son los `children`.
    <label className="campo">
      <Etiqueta>{etiqueta}</Etiqueta>
      {children}
    </label>
  )
}

/**
 * El navegador sólo atiende al `autofocus` que ya estaba en la página: quien llega después pide el foco él mismo. Preact deja
 * en el campo lo que se escribió, aunque el estado no lo admita.
 */
export function Entrada({ className = '', autoFocus, ...resto }: ComponentProps<'input'>) {
  return <input ref={autoFocus ? enfocar : undefined} {...resto} className={`entrada ${className}`} />
}

function enfocar(campo: HTMLInputElement | null) {
  campo?.focus()
}

/** Con la clase `field-sizing-content`, mide lo que se escribió. */
export function AreaTexto({ className = '', ...resto }: ComponentProps<'textarea'>) {
  const crece = className.includes('field-sizing-content')
  return (
    <textarea
      ref={crece ? campo => crecer(campo) : undefined}
      {...resto}
      className={`entrada ${className}`}
    />
  )
}

export function Selector({ className = '', ...resto }: ComponentProps<'select'>) {
  return (
    <span className="elegir">
      <select {...resto} className={`entrada ${className}`} />
      <ChevronDown />
    </span>
  )
}
