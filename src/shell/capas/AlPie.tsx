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
 * los avisos salen por encima. Si hay varios, ninguno tapa a otro.
 */
export function AlPie({ nombre, className = '', children }: Props) {
  return (
    <Portal>
      <section className={`hoja fija ${className}`} aria-label={nombre} ref={ponerEnPila}>
        {children}
      </section>
    </Portal>
  )
}

function ponerEnPila(pie: HTMLElement | null) {
  if (!pie) return
  const pagina = pie.ownerDocument
  const medida = new ResizeObserver(() => apilar(pagina))
  medida.observe(pie)
  return () => {
    medida.disconnect()
    // Otros mandos pueden estar llegando, y quitar la medida para ponerla otra vez repasa la página entera dos veces.
    setTimeout(apilar, 100, pagina)
  }
}

function apilar(pagina: Document) {
  const { style } = pagina.documentElement
  // La ayuda está siempre en el mismo sitio: lo demás va encima.
  const pies = [
    ...pagina.querySelectorAll<HTMLElement>('.hoja.fija.auxilio'),
    ...pagina.querySelectorAll<HTMLElement>('.hoja.fija:not(.auxilio)'),
  ]
  let alto = 0
  for (const pie of pies) {
    pie.style.bottom = `${alto}px`
    alto += pie.offsetHeight
  }
  if (pies.length > 0) style.setProperty('--alto-pie', `${alto}px`)
  else style.removeProperty('--alto-pie')
}
