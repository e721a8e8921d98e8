import { useState } from 'react'
import type { Formulario } from '../editor/formulario.ts'
import { aplicarDictado } from './aplicarDictado.ts'
import { BotonDictar } from './BotonDictar.tsx'
import { Microfono } from './Microfono.tsx'

interface Props {
  formulario: Formulario
  alCambiar: (formulario: Formulario) => void
  /** Ha venido a dictarla: se empieza a escuchar, y lo que ya tiene nombre y hora se guarda solo. */
  alGuardar?: (formulario: Formulario) => void
}

/** Debajo del nombre de una tarea: se dice entera, y ella sola se rellena. */
export function DictarTarea({ formulario, alCambiar, alGuardar }: Props) {
  const [entendido, setEntendido] = useState<string>()
  function entender(frase: string) {
    const dicho = aplicarDictado(formulario, frase)
    setEntendido(dicho.entendido)
    alCambiar(dicho.formulario)
    if (dicho.completa && dicho.formulario.nombre.trim()) alGuardar?.(dicho.formulario)
  }
  return (
    <>
      {alGuardar ? (
        <Microfono
          valor={formulario.nombre}
          ejemplo="Mañana a las 6 de la mañana, orar por mi familia"
          onTexto={entender}
        />
      ) : (
        <BotonDictar
          llamativo
          etiqueta="Toca aquí y habla: di qué, el día y la hora"
          valor={formulario.nombre}
          onTexto={entender}
        />
      )}
      {entendido && (
        <p className="nota" role="status">
          🎙️ Entendí: {entendido}. Revisa y toca «Añadir».
        </p>
      )}
    </>
  )
}
