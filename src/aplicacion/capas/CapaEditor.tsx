/*
 * Opens the editor in a page of its own while the layer store holds an `editor`; only undefined
 * counts as closed.
 */
import { usarCapas } from '../../shell/estado/capas.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { PaginaAparte } from './PaginaAparte.tsx'

const Editor = aparte(async () => (await import('./Editor.tsx')).Editor)

export function CapaEditor() {
  const abierto = usarCapas(({ editor }) => editor !== undefined)
  if (!abierto) return null
  return (
    <PaginaAparte capa="editor">
      <Editor />
    </PaginaAparte>
  )
}
