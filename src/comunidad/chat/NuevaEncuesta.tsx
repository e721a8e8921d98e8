/*
 * Form for a new poll: a question, options that grow in number as they are filled in, and a switch
 * to allow several answers. The draft lives here and leaves through alEnviar when it is saved.
 * opcionesEscritas decides both whether there are enough options and which ones are sent, so the
 * check and the result agree.
 */
import { useState } from 'react'
import { PaginaEditor } from '../../shell/capas/PaginaEditor.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Interruptor } from '../../shell/kit/encender.tsx'
import { type Encuesta, MAS_OPCIONES, opcionesEscritas } from './mensaje.ts'

interface Props {
  alEnviar: (encuesta: Encuesta) => void
  alCerrar: () => void
}

export function NuevaEncuesta({ alEnviar, alCerrar }: Props) {
  const [pregunta, setPregunta] = useState('')
  // Starts with two fields, the fewest options that can be sent.
  const [opciones, setOpciones] = useState(['', ''])
  const [varias, setVarias] = useState(false)

  function escribir(i: number, texto: string) {
    // `with` returns a copy; changing the array in place would leave React with the same reference
    // and nothing to redraw.
    const nuevas = opciones.with(i, texto)
    // Writing in the last field adds an empty one below while there are fewer than MAS_OPCIONES:
    // «Sí» in the second of two makes a third appear. Clearing a field removes none, so positions
    // stay fixed and can serve as keys.
    const falta = i === opciones.length - 1 && texto && opciones.length < MAS_OPCIONES
    setOpciones(falta ? [...nuevas, ''] : nuevas)
  }

  return (
    <PaginaEditor
      titulo="📊 Nueva encuesta"
      escribir
      guardar="Enviar encuesta"
      sePuedeGuardar={pregunta.trim() !== '' && opcionesEscritas(opciones).length >= 2}
      falta="Escribe la pregunta y, al menos, dos opciones."
      dejarlo="Cancelar"
      alGuardar={() => alEnviar({ pregunta, opciones: opcionesEscritas(opciones), varias })}
      alCerrar={alCerrar}
    >
      <Entrada
        className="grande mt-4"
        aria-label="Haz una pregunta"
        placeholder="Haz una pregunta"
        maxLength={200}
        autoFocus
        value={pregunta}
        onInput={({ currentTarget }) => setPregunta(currentTarget.value)}
      />
      <div className="grupo grid gap-4">
        {opciones.map((opcion, i) => (
          <Entrada
            // biome-ignore lint/suspicious/noArrayIndexKey: sólo se añaden al final.
            key={i}
            aria-label={`Opción ${i + 1}`}
            placeholder={`Opción ${i + 1}`}
            maxLength={80}
            value={opcion}
            onInput={({ currentTarget }) => escribir(i, currentTarget.value)}
          />
        ))}
      </div>
      <div className="mt-6">
        <Interruptor encendido={varias} alCambiar={setVarias}>
          Permitir varias respuestas
        </Interruptor>
      </div>
    </PaginaEditor>
  )
}
