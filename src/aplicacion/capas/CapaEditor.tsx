import { useEffect } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { ultimaDeLaCadena } from '../../rutina/cadena.ts'
import type { Formulario } from '../../rutina/editor/formulario.ts'
import { borrarTarea, guardarTarea } from '../../rutina/guardarTarea.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { BarreraDeFallo } from '../../shell/pantallas/BarreraDeFallo.tsx'

const EditorTarea = aparte(async () => (await import('../../rutina/editor/EditorTarea.tsx')).EditorTarea)

export function CapaEditor() {
  const editor = usarCapas(({ editor }) => editor)
  if (!editor) return null
  const { tareas, ajustes } = leerDocumento()
  const id = editor.tarea && ultimaDeLaCadena(tareas, editor.tarea)
  return (
    // Sólo se ve mientras llega el código del editor, que tiene su propia página.
    <div className="pantalla fixed inset-0 z-hoja empty:hidden">
      <BarreraDeFallo lugar="capa editor" enSuLugar={() => <NoSeAbrio />}>
        <EditorTarea
          fecha={sumarDiasAClave(claveDeFecha(new Date()), usarNavegacion.getState().desfase)}
          tarea={tareas.find(tarea => tarea.id === id)}
          escrito={editor.escrito as Formulario | undefined}
          volumen={ajustes.volumen}
          onGuardar={guardarTarea}
          onBorrar={() => id && borrarTarea(id)}
          onCerrar={() => cerrarCapa('editor')}
          onRecuperar={escrito => abrirCapa('editor', { ...editor, escrito })}
        />
      </BarreraDeFallo>
    </div>
  )
}

/** Abierto y sin nada a la vista, retrasaría las alarmas y aparecería de pronto. */
function NoSeAbrio() {
  useEffect(() => {
    cerrarCapa('editor')
    mostrarAviso('No se pudo abrir. Revisa la conexión y vuelve a intentarlo.')
  }, [])
  return null
}
