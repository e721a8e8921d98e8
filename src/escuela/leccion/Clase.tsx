import './clase.css'
import X from 'lucide-react/icons/x'
import type { CSSProperties, ReactNode } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { alInicio, usarVista } from '../pantalla/vista.ts'

/** Tapa la pantalla entera: se aprende una cosa, y nada más. `nombre`: cómo la anuncia un lector de pantalla. */
export function Clase({ nombre, children }: { nombre: string; children: ReactNode }) {
  return (
    <PaginaEncima nombre={nombre} className="clase llega" alCerrar={alInicio}>
      {children}
    </PaginaEncima>
  )
}

interface PropsCabeza {
  /** Lo que hace la equis. */
  cerrar: string
  titulo?: string
  /** A la derecha. */
  children?: ReactNode
}

export function CabezaClase({ cerrar, titulo, children }: PropsCabeza) {
  return (
    <header className="cabeza-clase">
      <button type="button" className="solo toque" aria-label={cerrar} onClick={alInicio}>
        <X />
      </button>
      <h1 className="nota">{titulo}</h1>
      {children}
    </header>
  )
}

interface PropsPaso {
  nombre: string
  /** Hacia dónde se fue para llegar: 1 adelante, −1 atrás. Si es lo primero que se ve, nada. */
  direccion?: number
  className?: string
  children: ReactNode
}

/** Lo que se ve cada vez. Con una `key` para cada paso, el foco va a él, y quien escucha la pantalla oye dónde está. */
export function Paso({ nombre, direccion, className = 'pagina', children }: PropsPaso) {
  const llega = direccion !== undefined
  return (
    <section
      className={`${className} outline-none ${llega ? 'llega' : ''}`}
      style={{ '--dir': direccion } as CSSProperties}
      aria-label={nombre}
      tabIndex={-1}
      ref={llega ? enfocar : volverAlSitio}
    >
      {children}
    </section>
  )
}

function enfocar(paso: HTMLElement | null) {
  paso?.focus({ preventScroll: true })
}

/** Quien salió a leer un versículo en la Biblia sigue leyendo donde estaba. */
function volverAlSitio(paso: HTMLElement | null) {
  if (paso) paso.scrollTop = usarVista.getState().empezada?.bajado ?? 0
}

interface PropsPie {
  /** «Paso 1 de 6». */
  nombre: string
  va: number
  de: number
  children: ReactNode
}

/** La mesa. Su raya es también el camino: hasta dónde se ha llegado. */
export function PieDeClase({ nombre, va, de, children }: PropsPie) {
  return (
    <footer className="pie pie-clase">
      <div className="camino-clase" role="img" aria-label={nombre}>
        {Array.from({ length: de }, (_, i) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: es una raya partida, y ninguna parte cambia de sitio.
          <i key={i} className={i < va ? 'andado' : undefined} />
        ))}
      </div>
      {children}
    </footer>
  )
}
