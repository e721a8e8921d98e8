import AlarmClock from 'lucide-react/icons/alarm-clock'
import BookOpen from 'lucide-react/icons/book-open'
import ChartNoAxesColumnIncreasing from 'lucide-react/icons/chart-no-axes-column-increasing'
import Check from 'lucide-react/icons/check'
import Ellipsis from 'lucide-react/icons/ellipsis'
import Flame from 'lucide-react/icons/flame'
import GraduationCap from 'lucide-react/icons/graduation-cap'
import Layers from 'lucide-react/icons/layers'
import List from 'lucide-react/icons/list'
import MessageCircleQuestionMark from 'lucide-react/icons/message-circle-question-mark'
import MessageSquarePlus from 'lucide-react/icons/message-square-plus'
import Pencil from 'lucide-react/icons/pencil'
import Share from 'lucide-react/icons/share'
import SlidersHorizontal from 'lucide-react/icons/sliders-horizontal'
import Sparkle from 'lucide-react/icons/sparkle'
import Sunrise from 'lucide-react/icons/sunrise'
import TriangleAlert from 'lucide-react/icons/triangle-alert'
import UserRound from 'lucide-react/icons/user-round'
import type { ComponentType } from 'react'

/** Los que Lucide no tiene, o dibuja de otra manera, con sus mismos trazos. */
function dibujo(trazos: string): ComponentType {
  return () => (
    <svg viewBox="0 0 24 24" className="i" aria-hidden="true">
      <path d={trazos} />
    </svg>
  )
}
const Personas = dibujo(
  'M16 21v-2a4 4 0 0 0-4-4H6a4 4 0 0 0-4 4v2M16 3.1a4 4 0 0 1 0 7.8M22 21v-2a4 4 0 0 0-3-3.9M13 7a4 4 0 1 1-8 0 4 4 0 0 1 8 0Z',
)
const LibroConMas = dibujo(
  'M12 5v16M19 9v6M16 12h6M22 6V5a2 2 0 0 0-2-2h-4a5 5 0 0 0-4 2 5 5 0 0 0-4-2H4a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h4a5 5 0 0 1 4 2 5 5 0 0 1 4-2h4a2 2 0 0 0 2-2v-1',
)
const LibroConCruz = dibujo(
  'M4 19.5v-15A2.5 2.5 0 0 1 6.5 2H19a1 1 0 0 1 1 1v18a1 1 0 0 1-1 1H6.5a1 1 0 0 1 0-5H20M12 5v8M9.5 8h5',
)
const Candela = dibujo('M12 2c2 2 3 3.4 3 5a3 3 0 0 1-6 0c0-1.6 1-3 3-5ZM12 10v3M8 13h8v8H8ZM5 21h14')

/** El dibujo de cada pantalla, por su id. */
export const ICONOS_MENU: Record<string, ComponentType> = {
  asistente: MessageCircleQuestionMark,
  compartidas: AlarmClock,
  hoy: Sunrise,
  planes: Layers,
  diario: Pencil,
  mensaje: MessageSquarePlus,
  comunidad: Personas,
  biblia: BookOpen,
  cuenta: UserRound,
  fallo: TriangleAlert,
  pasar: Share,
  porque: Sparkle,
  progreso: ChartNoAxesColumnIncreasing,
  escuela: LibroConMas,
  tutoriales: GraduationCap,
  ajustes: SlidersHorizontal,
  mas: Ellipsis,
}

export function IconoMenu({ id }: { id: string }) {
  const Icono = ICONOS_MENU[id] ?? Ellipsis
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
  const Icono = ICONOS_AREA[id] ?? List
  return <Icono />
}
