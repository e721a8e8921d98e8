/*
 * Maps tab and streak ids to icon components, mixing Lucide's with ones drawn here from a single
 * path string. Each table is read by a small component that looks up its id and renders the
 * result; `dibujo` and the tab table are also exported for the larger menu table.
 */
import BookOpen from 'lucide-react/icons/book-open'
import Check from 'lucide-react/icons/check'
import Ellipsis from 'lucide-react/icons/ellipsis'
import Flame from 'lucide-react/icons/flame'
import List from 'lucide-react/icons/list'
import Pencil from 'lucide-react/icons/pencil'
import Sunrise from 'lucide-react/icons/sunrise'
import type { ComponentType } from 'react'
import type { IdPestana } from '../estado/navegacion.ts'

/** Los que Lucide no tiene, o dibuja de otra manera, con sus mismos trazos. */
export function dibujo(trazos: string): ComponentType {
  // Every call creates a new component type, so call `dibujo` once at module level. Called during
  // a render, it would make React or Preact remount the icon each time.
  return () => (
    <svg viewBox="0 0 24 24" className="i" aria-hidden="true">
      <path d={trazos} />
    </svg>
  )
}
const Personas = dibujo(
  'M16 21v-2a4 4 0 0 0-4-4H6a4 4 0 0 0-4 4v2M16 3.1a4 4 0 0 1 0 7.8M22 21v-2a4 4 0 0 0-3-3.9M13 7a4 4 0 1 1-8 0 4 4 0 0 1 8 0Z',
)
const LibroConCruz = dibujo(
  'M4 19.5v-15A2.5 2.5 0 0 1 6.5 2H19a1 1 0 0 1 1 1v18a1 1 0 0 1-1 1H6.5a1 1 0 0 1 0-5H20M12 5v8M9.5 8h5',
)
const Candela = dibujo('M12 2c2 2 3 3.4 3 5a3 3 0 0 1-6 0c0-1.6 1-3 3-5ZM12 10v3M8 13h8v8H8ZM5 21h14')

/**
 * Typed by `IdPestana`, so a new tab without an icon does not compile. That is why `IconoPestana`
 * needs no fallback.
 */
export const ICONOS_PESTANA: Record<IdPestana, ComponentType> = {
  hoy: Sunrise,
  biblia: BookOpen,
  comunidad: Personas,
  diario: Pencil,
  mas: Ellipsis,
}

export function IconoPestana({ id }: { id: IdPestana }) {
  // The capital matters: JSX takes a lowercase name for an HTML tag.
  const Icono = ICONOS_PESTANA[id]
  return <Icono />
}

const ICONOS_AREA: Record<string, ComponentType> = {
  tareas: Check,
  biblia: LibroConCruz,
  voz: Sunrise,
  oracion: Flame,
  semanal: Candela,
}

/** El dibujo de cada racha. */
export function IconoArea({ id }: { id: string }) {
  // Here the id is any string, so one without an entry gets the list icon.
  const Icono = ICONOS_AREA[id] ?? List
  return <Icono />
}
