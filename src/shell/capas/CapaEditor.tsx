import { ultimaDeLaCadena } from '../../rutina/cadena.ts'
import { borrarTarea, guardarTarea } from '../acciones/guardarTarea.ts'
import { cerrarCapa, usarCapas } from '../estado/capas.ts'
import { leerDocumento } from '../estado/documento.ts'
import { usarNavegacion } from '../estado/navegacion.ts'
import { claveDeFecha, sumarDiasAClave } from '../fechas.ts'
import { aparte } from '../pantallas/aparte.tsx'

const EditorTarea = aparte(async () => (await import('../../rutina/editor/EditorTarea.tsx')).EditorTarea)

export function CapaEditor() {
  const editor = usarCapas(({ editor }) => editor)
  if (!editor) return null
  const { tareas, ajustes } = leerDocumento()
  const id = editor.tarea && ultimaDeLaCadena(tareas, editor.tarea)
  return (
    <div className="fixed inset-x-0 top-0 z-hoja">
      <EditorTarea
        fecha={sumarDiasAClave(claveDeFecha(new Date()), usarNavegacion.getState().desfase)}
        tarea={tareas.find(tarea => tarea.id === id)}
        volumen={ajustes.volumen}
        onGuardar={guardarTarea}
        onBorrar={() => id && borrarTarea(id)}
        onCerrar={() => cerrarCapa('editor')}
      />
    </div>
  )
}
