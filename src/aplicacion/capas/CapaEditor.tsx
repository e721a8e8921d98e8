import { useEffect } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { BarreraDeFallo } from '../../shell/pantallas/BarreraDeFallo.tsx'

const Editor = aparte(async () => (await import('./Editor.tsx')).Editor)

export function CapaEditor() {
  const abierto = usarCapas(({ editor }) => editor !== undefined)
  if (!abierto) return null
  return (
    // Sólo se ve mientras llega el código del editor, que tiene su propia página.
    <div className="pantalla fixed inset-0 z-hoja empty:hidden">
      <BarreraDeFallo lugar="capa editor" enSuLugar={() => <NoSeAbrio />}>
        <Editor />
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
