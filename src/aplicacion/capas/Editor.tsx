import { leerDocumento } from '../../documento/usarDocumento.ts'
import { ultimaDeLaCadena } from '../../rutina/cadena.ts'
import { EditorCorto } from '../../rutina/editor/EditorCorto.tsx'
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
  const fecha = sumarDiasAClave(claveDeFecha(new Date()), usarNavegacion.getState().desfase)
  const cerrar = () => cerrarCapa('editor')
  if (editor.corto)
    return (
      <EditorCorto
        onGuardar={guardarTarea}
        onCerrar={cerrar}
        onLoDemas={escrito => abrirCapa('editor', { escrito })}
      />
    )
  const id = editor.tarea && ultimaDeLaCadena(tareas, editor.tarea)
  return (
    <EditorTarea
      fecha={fecha}
      tarea={tareas.find(tarea => tarea.id === id)}
      escrito={editor.escrito as Formulario | undefined}
      dictar={editor.dictar}
      volumen={ajustes.volumen}
      onGuardar={guardarTarea}
      onBorrar={() => id && borrarTarea(id)}
      onCerrar={cerrar}
      onRecuperar={escrito => abrirCapa('editor', { ...editor, escrito })}
    />
  )
}
