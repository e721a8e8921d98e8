import { Hoja } from '../../shell/capas/Hoja.tsx'
import type { Tarea } from '../tipos.ts'

interface Props {
  /** El día que se estaba mirando. */
  fecha: string
  /** La tarea que se cambia; sin ella, una nueva. */
  tarea?: Tarea
  onGuardar: (tarea: Tarea) => void
  onBorrar?: () => void
  onCerrar: () => void
}

export function EditorTarea({ onCerrar }: Props) {
  return (
    <Hoja nombre="Nueva tarea" alCerrar={onCerrar}>
      <p className="etiqueta">nueva tarea</p>
    </Hoja>
  )
}
