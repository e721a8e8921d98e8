/*
 * Renders the two screens that come before being in a room: one to create a room or type the code
 * of an existing one, and one for whoever arrives without an account. Both gather what the person
 * chooses and report it through callbacks, without opening the room themselves. What is typed
 * stays as state, and a cleaned copy worked out on each render decides whether it can be sent.
 */
import './sala.css'
import { useState } from 'react'
import { BotonEntrar } from '../../personas/cuenta/BotonEntrar.tsx'
import { limpiarCodigo } from '../../shell/compartir/salaDeJuegos.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { ultimaSala } from './ultima.ts'

export const TITULO = '🎮 JUEGOS DE LA PALABRA'
/** Con menos letras no es de ninguna sala. */
const CODIGO_MIN = 4

interface Props {
  /** El que se escribió antes, y no era. */
  errado: string
  onCrear: () => void
  onEntrar: (codigo: string) => void
  onSalir: () => void
}

/** Crear una sala, o entrar en la de otro. */
export function Entrar({ errado, onCrear, onEntrar, onSalir }: Props) {
  // Starts from the code that failed, so it can be corrected in place. As initial state it is read
  // on mount; a later change of the prop would not reach the field.
  const [escrito, setEscrito] = useState(errado)
  // Read once, through the initializer, so the room offered does not change while someone types.
  const [ultima] = useState(() => ultimaSala())
  // The last room is not offered when it is the very code that has just failed: with both at P77X
  // this is false, the button goes away and creating a room becomes the strong one.
  const vuelve = ultima !== errado && ultima
  const codigo = limpiarCodigo(escrito)
  return (
    <MarcoDeJuego titulo={TITULO} alVolver={onSalir}>
      <h1 className="nombre abajo">Sala de juegos</h1>
      <p className="mt-3 mb-7 text-fila">
        Crea una sala e invita a quien quieras, o entra con el código que te pasaron.
      </p>
      {vuelve && (
        <Boton variante="fuerte" ancho className="mb-3" onClick={() => onEntrar(vuelve)}>
          Volver a la sala {vuelve}
        </Boton>
      )}
      <Boton variante={vuelve ? 'normal' : 'fuerte'} ancho onClick={onCrear}>
        ✨ Crear una sala
      </Boton>
      <form
        className="entrar-en-sala"
        onSubmit={evento => {
          // Otherwise the browser would submit the form itself and reload the page.
          evento.preventDefault()
          // Checked here as well as on the button, and on the cleaned code: three letters do
          // nothing, four go in.
          if (codigo.length >= CODIGO_MIN) onEntrar(codigo)
        }}
      >
        <Entrada
          placeholder="Código"
          aria-label="Código de la sala"
          maxLength={8}
          autoCapitalize="characters"
          autoComplete="off"
          spellCheck={false}
          value={escrito}
          onInput={({ currentTarget }) => setEscrito(currentTarget.value.toUpperCase())}
        />
        <Boton
          tipo="submit"
          deshabilitado={codigo.length < CODIGO_MIN && 'El código tiene al menos 4 letras.'}
        >
          Entrar
        </Boton>
      </form>
    </MarcoDeJuego>
  )
}

/** Quien llega sin cuenta sabe adónde lo invitaron, y cómo entrar. */
export function SinCuenta({ codigo, onSalir }: { codigo: string; onSalir: () => void }) {
  // An empty code means there is no invitation to show, so the code and the download link give way
  // to a plain title. The way to sign in stays in both cases.
  return (
    <MarcoDeJuego
      titulo={TITULO}
      alVolver={onSalir}
      pie={
        <Boton ancho onClick={onSalir}>
          Volver
        </Boton>
      }
    >
      <div className="abajo">
        {codigo ? (
          <>
            <h1 className="text-fila">Te invitaron a jugar. Código de la sala:</h1>
            <p className="codigo-de-sala">{codigo}</p>
            <p className="mt-4">
              Si ya tienes Pradelo en tu teléfono, ábrela: Más → Juegos de la Palabra → JUGAR → escribe este
              código.
            </p>
            <a
              className="palabra toque"
              href={`${configuracion.sitio}/descargar`}
              target="_blank"
              rel="noreferrer"
            >
              📲 Descargar Pradelo gratis
            </a>
          </>
        ) : (
          <h1 className="nombre">Sala de juegos</h1>
        )}
        <p className="mt-3 mb-4 text-fila">
          Para jugar con otros hace falta entrar con tu cuenta, aquí o en Más → Mi cuenta.
        </p>
        <BotonEntrar />
      </div>
    </MarcoDeJuego>
  )
}
