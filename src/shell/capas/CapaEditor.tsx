import { ultimaDeLaCadena } from '../../rutina/cadena.ts'
import { EditorTarea } from '../../rutina/editor/EditorTarea.tsx'
import { borrarTarea, guardarTarea } from '../acciones/guardarTarea.ts'
import { cerrarCapa, usarCapas } from '../estado/capas.ts'
import { leerDocumento } from '../estado/documento.ts'
import { usarNavegacion } from '../estado/navegacion.ts'
import { claveDeFecha, sumarDiasAClave } from '../fechas.ts'

export function CapaEditor() {
  const editor = usarCapas(({ editor }) => editor)
  if (!editor) return null
  const { tareas, ajustes } = leerDocumento()
  const id = editor.tarea && ultimaDeLaCadena(tareas, editor.tarea)
  return (
    <EditorTarea
      fecha={sumarDiasAClave(claveDeFecha(new Date()), usarNavegacion.getState().desfase)}
      tarea={tareas.find(tarea => tarea.id === id)}
      volumen={ajustes.volumen}
      onGuardar={guardarTarea}
      onBorrar={() => id && borrarTarea(id)}
      onCerrar={() => cerrarCapa('editor')}
    />
  )
}
