import X from 'lucide-react/icons/x'
import type { KeyboardEvent, ReactNode } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { sobreElTeclado } from '../../shell/capas/teclado.ts'
import { Boton } from '../../shell/kit/Boton.tsx'

interface Props {
  titulo: string
  /** Se empieza escribiendo en el primer campo. */
  escribir: boolean
  /** Lo que dice el botón de guardar. */
  guardar: string
  sePuedeGuardar: boolean
  alGuardar: () => void
  alBorrar?: () => void
  alCerrar: () => void
  children: ReactNode
}

/** La página que tapa la pantalla mientras se cambia una alarma: arriba se cierra, al pie se guarda. */
export function PaginaEditor(props: Props) {
  const { titulo, escribir, guardar, sePuedeGuardar, alGuardar, alBorrar, alCerrar, children } = props
  return (
    <PaginaEncima nombre={titulo} escribir={escribir} alCerrar={alCerrar}>
      <form
        className="flex h-full flex-col"
        ref={sobreElTeclado}
        noValidate
        autoComplete="off"
        onKeyDown={dejarDeEscribir}
        onSubmit={evento => {
          evento.preventDefault()
          alGuardar()
        }}
      >
        <div className="pagina scroll-pb-4">
          <header className="cabeza">
            <h1 className="etiqueta">{titulo}</h1>
            <button
              type="button"
              className="solo toque -mr-3 text-tenue"
              aria-label="Cerrar"
              onClick={alCerrar}
            >
              <X />
            </button>
          </header>
          {children}
        </div>
        <footer className={alBorrar ? 'pie con-palabra' : 'pie'}>
          <Boton variante="fuerte" ancho tipo="submit" deshabilitado={!sePuedeGuardar}>
            {guardar}
          </Boton>
          {alBorrar && (
            <Boton variante="fallo" onClick={alBorrar}>
              Borrar
            </Boton>
          )}
        </footer>
      </form>
    </PaginaEncima>
  )
}

/** La tecla que esconde el teclado del teléfono no guarda: aún falta elegir la hora. */
function dejarDeEscribir(evento: KeyboardEvent) {
  if (evento.key !== 'Enter' || !(evento.target instanceof HTMLInputElement)) return
  evento.preventDefault()
  evento.target.blur()
}
