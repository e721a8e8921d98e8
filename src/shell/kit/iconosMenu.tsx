/*
 * Gives each screen of the menu its icon by id, starting from the tab icons and adding its own. It
 * builds on `dibujo` and `ICONOS_PESTANA`, so the dependency runs one way: importing this module
 * from the tab icons would make a cycle and pull these icons into what loads first.
 */
import AlarmClock from 'lucide-react/icons/alarm-clock'
import BookMarked from 'lucide-react/icons/book-marked'
import ChartNoAxesColumnIncreasing from 'lucide-react/icons/chart-no-axes-column-increasing'
import Ellipsis from 'lucide-react/icons/ellipsis'
import GraduationCap from 'lucide-react/icons/graduation-cap'
import Layers from 'lucide-react/icons/layers'
import MessageCircle from 'lucide-react/icons/message-circle'
import MessageCircleQuestionMark from 'lucide-react/icons/message-circle-question-mark'
import MessageSquarePlus from 'lucide-react/icons/message-square-plus'
import Share from 'lucide-react/icons/share'
import SlidersHorizontal from 'lucide-react/icons/sliders-horizontal'
import Sparkle from 'lucide-react/icons/sparkle'
import TriangleAlert from 'lucide-react/icons/triangle-alert'
import UserRound from 'lucide-react/icons/user-round'
import type { ComponentType } from 'react'
import { dibujo, ICONOS_PESTANA } from './iconos.tsx'

/**
 * Several strokes share one path: each `M` lifts the pen and starts another, here the spine, the
 * two lines of the plus and the book's outline.
 */
const LibroConMas = dibujo(
  'M12 5v16M19 9v6M16 12h6M22 6V5a2 2 0 0 0-2-2h-4a5 5 0 0 0-4 2 5 5 0 0 0-4-2H4a2 2 0 0 0-2 2v12a2 2 0 0 0 2 2h4a5 5 0 0 1 4 2 5 5 0 0 1 4-2h4a2 2 0 0 0 2-2v-1',
)

/** El dibujo de cada pantalla, por su id. Aparte de los de la barra, que llegan con lo primero. */
export const ICONOS_MENU: Record<string, ComponentType> = {
  ...ICONOS_PESTANA,
  asistente: MessageCircleQuestionMark,
  compartidas: AlarmClock,
  planes: Layers,
  mensaje: MessageSquarePlus,
  cuenta: UserRound,
  fallo: TriangleAlert,
  pasar: Share,
  porque: Sparkle,
  privados: MessageCircle,
  progreso: ChartNoAxesColumnIncreasing,
  escuela: LibroConMas,
  tutoriales: GraduationCap,
  manual: BookMarked,
  ajustes: SlidersHorizontal,
}

/**
 * The table is keyed by plain strings, so the compiler does not notice a misspelled or absent id.
 */
export function IconoMenu({ id }: { id: string }) {
  // An unknown id falls back to the ellipsis, the same drawing as `mas`, so a forgotten entry
  // shows up as that icon and not as an error.
  const Icono = ICONOS_MENU[id] ?? Ellipsis
  return <Icono />
}
