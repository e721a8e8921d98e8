/*
 * A button that shows the current translation's short name and, when tapped, switches to the one
 * otraVersion gives for it; the title announces that destination.
 */
import ArrowLeftRight from 'lucide-react/icons/arrow-left-right'
import { cambiarVersionBiblia, otraVersion } from './traduccion.ts'
import { AVISO_NBV, usarVersionBiblia, VERSIONES } from './versiones.ts'

/** Cambia de traducción con un toque; si sólo hay una, no está. */
export function SelectorTraduccion() {
  const version = usarVersionBiblia()
  // This exit comes after the hook, so the hook order is the same on every render.
  if (AVISO_NBV.length === 0) return null
  const otra = otraVersion(version)
  return (
    <button
      type="button"
      className="palabra toque whitespace-nowrap"
      title={`Cambiar a ${VERSIONES[otra].nombre}`}
      onClick={() => cambiarVersionBiblia(otra)}
    >
      <span className="oculto">Traducción: </span>
      {VERSIONES[version].corto} <ArrowLeftRight />
    </button>
  )
}
