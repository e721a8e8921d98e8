import { useState } from 'react'
import type { Formulario } from '../editor/formulario.ts'
import { aplicarDictado } from './aplicarDictado.ts'
import { BotonDictar } from './BotonDictar.tsx'

interface Props {
  formulario: Formulario
  alCambiar: (formulario: Formulario) => void
}

/** Debajo del nombre de una tarea: se dice entera, y ella sola se rellena. */
export function DictarTarea({ formulario, alCambiar }: Props) {
  const [entendido, setEntendido] = useState<string>()
  return (
    <>
      <BotonDictar
        llamativo
        etiqueta="Toca aquí y habla: di qué, el día y la hora"
        valor={formulario.nombre}
        onTexto={frase => {
          const dicho = aplicarDictado(formulario, frase)
          setEntendido(dicho.entendido)
          alCambiar(dicho.formulario)
        }}
      />
      {entendido && (
        <p className="nota" role="status">
          🎙️ Entendí: {entendido}. Revisa y toca «Añadir».
        </p>
      )}
    </>
  )
}
