/*
 * Shows the actions for the selected item in the footer: like, highlight or send. Highlighting
 * swaps the buttons for the colour picker inside the same footer. Each action works on `elegido`
 * and then calls `alSoltar`, through which the parent learns that the selection is over.
 */
import Heart from 'lucide-react/icons/heart'
import Highlighter from 'lucide-react/icons/highlighter'
import Send from 'lucide-react/icons/send'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { Accion, Acciones } from '../../bibliaApp/lector/BarraAcciones.tsx'
import { ElegirSubrayado } from '../../bibliaApp/marcas/ElegirSubrayado.tsx'
import { usarAtras } from '../../shell/capas/atras.ts'
import { type Elegido, enviar, gustar, resaltar } from './elegido.ts'

/** Qué hacer con lo que se tocó. Está donde el pie, que vuelve al soltarlo. */
export function AccionesElegido({ elegido, alSoltar }: { elegido: Elegido; alSoltar: () => void }) {
  // Nothing here sets it back to false: the ways out of the picker all go through `alSoltar`.
  const [eligiendo, setEligiendo] = useState(false)
  usarAtras(true, alSoltar)
  return (
    <footer className="pie acciones-verso">
      <header className="cabeza">
        <h2>{elegido.fuente}</h2>
        <button type="button" className="solo toque" aria-label="Quitar la selección" onClick={alSoltar}>
          <X />
        </button>
      </header>
      {eligiendo ? (
        <ElegirSubrayado
          etiqueta="Color del resaltado"
          onElegir={color => {
            resaltar(elegido, color)
            alSoltar()
          }}
          onQuitar={
            elegido.color &&
            (() => {
              // Without a colour, the highlight is removed. This is only offered when the item
              // already has one.
              resaltar(elegido)
              alSoltar()
            })
          }
        />
      ) : (
        <Acciones>
          <Accion
            Icono={Heart}
            alTocar={() => {
              gustar(elegido)
              alSoltar()
            }}
          >
            Me gusta
          </Accion>
          <Accion Icono={Highlighter} alTocar={() => setEligiendo(true)}>
            Resaltar
          </Accion>
          <Accion
            Icono={Send}
            fuerte
            alTocar={async () => {
              // Waits for the result before letting go: if `enviar` gives false, the selection
              // stays and can be sent again.
              if (await enviar(elegido)) alSoltar()
            }}
          >
            Enviar
          </Accion>
        </Acciones>
      )}
    </footer>
  )
}
