import './alPie.css'
import type { ReactNode } from 'react'
import { Portal } from './Portal.tsx'

interface Props {
  /** Cómo lo anuncia un lector de pantalla. */
  nombre: string
  className?: string
  children: ReactNode
}

/**
 * Unos mandos que se quedan sobre la barra de pestañas mientras se usa la pantalla. Debajo cabe la página entera, y
 * los avisos salen por encima. Hay sitio para uno.
 */
export function AlPie({ nombre, className = '', children }: Props) {
  return (
    <Portal>
      <section className={`hoja fija ${className}`} aria-label={nombre} ref={publicarAlto}>
        {children}
      </section>
    </Portal>
  )
}

function publicarAlto(pie: HTMLElement | null) {
  if (!pie) return
  const { style } = document.documentElement
  const medida = new ResizeObserver(() => style.setProperty('--alto-pie', `${pie.offsetHeight}px`))
  medida.observe(pie)
  return () => {
    medida.disconnect()
    // Otros mandos pueden estar llegando, y quitar la medida para ponerla otra vez repasa la página entera dos veces.
    setTimeout(() => {
      if (!pie.ownerDocument.querySelector('.hoja.fija')) style.removeProperty('--alto-pie')
    }, 100)
  }
}
