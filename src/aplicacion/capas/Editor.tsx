import { leerDocumento } from '../../documento/usarDocumento.ts'
import { ultimaDeLaCadena } from '../../rutina/cadena.ts'
import { EditorTarea } from '../../rutina/editor/EditorTarea.tsx'
import type { Formulario } from '../../rutina/editor/formulario.ts'
import { borrarTarea, guardarTarea } from '../../rutina/guardarTarea.ts'
import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'

/** El editor de tareas, con lo que hace falta para guardar lo que se escribe en él. */
export function Editor() {
  const editor = usarCapas(({ editor }) => editor)
  if (!editor) return null
  const { tareas, ajustes } = leerDocumento()
  const id = editor.tarea && ultimaDeLaCadena(tareas, editor.tarea)
  return (
    <EditorTarea
      fecha={sumarDiasAClave(claveDeFecha(new Date()), usarNavegacion.getState().desfase)}
      tarea={tareas.find(tarea => tarea.id === id)}
      escrito={editor.escrito as Formulario | undefined}
      dictar={editor.dictar}
      volumen={ajustes.volumen}
      onGuardar={guardarTarea}
      onBorrar={() => id && borrarTarea(id)}
      onCerrar={() => cerrarCapa('editor')}
      onRecuperar={escrito => abrirCapa('editor', { ...editor, escrito })}
    />
  )
}
