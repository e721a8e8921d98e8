import X from 'lucide-react/icons/x'
import { type ReactNode, useCallback } from 'react'
import { usarAtras } from './atras.ts'
import { usarDeslizarParaCerrar } from './deslizar.ts'
import { retenerFoco } from './foco.ts'
import { Portal } from './Portal.tsx'
import { taparLoDeDebajo } from './tapar.ts'

interface Props {
  /** Cómo la anuncia un lector de pantalla. */
  nombre: string
  /** `alertdialog` si hay que contestar antes de seguir. */
  rol?: 'dialog' | 'alertdialog'
  /** Cómo se llama su equis. */
  cerrar?: string
  alCerrar: () => void
  children: ReactNode
}

/**
 * Una hoja al pie, sobre la pantalla: se cierra con su equis, con «atrás», con Escape, tocando fuera o el asa, o
 * arrastrándola. La que hay que contestar no lleva equis: sus botones dicen las salidas.
 */
export function Hoja(props: Props) {
  return (
    <Portal>
      <HojaAqui {...props} modal />
    </Portal>
  )
}

/** La misma, dentro de lo que la abre: lo que ella no tape sigue a mano. */
export function HojaAqui({
  nombre,
  rol = 'dialog',
  cerrar = 'Cerrar',
  modal,
  alCerrar,
  children,
}: Props & { modal?: boolean }) {
  usarAtras(true, alCerrar)
  const deslizar = usarDeslizarParaCerrar(alCerrar)
  const alMontar = useCallback(
    (hoja: HTMLElement | null) => {
      deslizar(hoja)
      const soltar = retenerFoco(hoja)
      const destapar = hoja && !modal ? taparLoDeDebajo(hoja.parentElement!) : undefined
      return () => {
        // Antes de devolver el foco, que puede ir a lo que tapaba.
        destapar?.()
        soltar?.()
      }
    },
    [deslizar, modal],
  )

  return (
    <div className="velo">
      <button
        type="button"
        aria-hidden="true"
        tabIndex={-1}
        className="absolute inset-0"
        onClick={alCerrar}
      />
      {/* biome-ignore lint/a11y/useAriaPropsSupportedByRole: los dos papeles de `rol` admiten `aria-modal`. */}
      <section
        className="hoja aparece relative outline-none"
        role={rol}
        aria-modal={modal}
        aria-label={nombre}
        tabIndex={-1}
        ref={alMontar}
      >
        <button type="button" aria-hidden="true" tabIndex={-1} className="asa" onClick={alCerrar} />
        {rol === 'dialog' && (
          <button type="button" className="solo toque cierra" aria-label={cerrar} onClick={alCerrar}>
            <X />
          </button>
        )}
        {children}
      </section>
    </div>
  )
}
