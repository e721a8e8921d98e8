import ArrowLeftRight from 'lucide-react/icons/arrow-left-right'
import { cambiarVersionBiblia, otraVersion } from './traduccion.ts'
import { AVISO_NBV, usarVersionBiblia, VERSIONES } from './versiones.ts'

/** Cambia de traducción con un toque; si sólo hay una, no está. */
export function SelectorTraduccion() {
  const version = usarVersionBiblia()
  if (AVISO_NBV.length === 0) return null
  const otra = otraVersion(version)
  return (
    <button
      type="button"
      className="palabra toque whitespace-nowrap"
      aria-label={`Traducción: ${VERSIONES[version].nombre}. Tocar para leer en ${VERSIONES[otra].nombre}`}
      title={`Cambiar a ${VERSIONES[otra].nombre}`}
      onClick={() => cambiarVersionBiblia(otra)}
    >
      {VERSIONES[version].corto} <ArrowLeftRight />
    </button>
  )
}
