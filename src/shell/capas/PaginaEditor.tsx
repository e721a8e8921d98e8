import X from 'lucide-react/icons/x'
import type { KeyboardEvent, ReactNode } from 'react'
import { mostrarAviso } from '../avisos/avisos.ts'
import { Boton } from '../kit/Boton.tsx'
import { PaginaEncima } from './PaginaEncima.tsx'
import { sobreElTeclado } from './teclado.ts'

interface Props {
  titulo: string
  /** Es una pregunta a la persona, y se lee en grande. */
  pregunta?: boolean
  /** Se empieza escribiendo en el primer campo. */
  escribir?: boolean
  /** Lo que dice el botón de guardar. */
  guardar: string
  sePuedeGuardar: boolean
  /** Lo que se dice a quien toca guardar cuando no se puede. */
  falta?: string
  /** Hasta saber cómo acaba no se escribe nada más, ni se cierra. */
  guardando?: boolean
  /** Por qué no se guardó: se lee junto al botón, esté la página donde esté. */
  fallo?: string
  alGuardar: () => void
  alBorrar?: () => void
  alCerrar: () => void
  /** Si al cerrarla se pierde algo escrito, cómo volver a ello: se ofrece un momento. */
  alRecuperar?: () => void
  /** Cerrarla dicho con palabras, al lado de guardar, en vez de con la equis de arriba. */
  dejarlo?: string
  children: ReactNode
}

/** La página que tapa la pantalla mientras se cambia algo: arriba se cierra, al pie se guarda. */
export function PaginaEditor(props: Props) {
  const { titulo, escribir, guardar, guardando, fallo, alGuardar, alBorrar, dejarlo } = props
  const apagado = guardando || (!props.sePuedeGuardar && (props.falta ?? true))
  function cerrar() {
    if (guardando) return
    props.alCerrar()
    if (props.alRecuperar) mostrarAviso('Descartado', { accion: 'Deshacer', hacer: props.alRecuperar })
  }
  return (
    <PaginaEncima nombre={titulo} escribir={escribir} alCerrar={cerrar}>
      <form
        className="flex h-full flex-col"
        ref={sobreElTeclado}
        noValidate
        autoComplete="off"
        onKeyDown={dejarDeEscribir}
        onSubmit={evento => {
          evento.preventDefault()
          if (!guardando) alGuardar()
        }}
      >
        <div className="pagina scroll-pb-4" inert={guardando}>
          <header className="cabeza">
            <h1 className={props.pregunta ? 'text-titulo leading-tight' : 'etiqueta'}>{titulo}</h1>
            {!dejarlo && (
              <button
                type="button"
                className="solo toque -mr-3 text-tenue"
                aria-label="Cerrar"
                onClick={cerrar}
              >
                <X />
              </button>
            )}
          </header>
          {props.children}
        </div>
        <footer className={alBorrar || dejarlo ? 'pie con-palabra' : 'pie'}>
          {fallo && (
            <p className="perdido col-span-full" role="alert">
              {fallo}
            </p>
          )}
          <Boton variante="fuerte" ancho tipo="submit" deshabilitado={apagado}>
            {guardando ? 'Guardando…' : guardar}
          </Boton>
          {alBorrar && (
            <Boton variante="fallo" onClick={alBorrar}>
              Borrar
            </Boton>
          )}
          {dejarlo && (
            <Boton variante="fantasma" deshabilitado={guardando} onClick={cerrar}>
              {dejarlo}
            </Boton>
          )}
        </footer>
      </form>
    </PaginaEncima>
  )
}

/** La tecla que esconde el teclado del teléfono no guarda: aún falta elegir lo demás. */
function dejarDeEscribir(evento: KeyboardEvent) {
  if (evento.key !== 'Enter' || !(evento.target instanceof HTMLInputElement)) return
  evento.preventDefault()
  evento.target.blur()
}
