/*
 * Draws the reader's header and sets it aside or brings it back as the page scrolls.
 * usarCabezaApartada listens to the page that holds the header and asks cabezaApartada to decide
 * from the current state and two scroll positions; the outcome only changes a class. The title,
 * search and menu buttons just hand over to the parent.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import EllipsisVertical from 'lucide-react/icons/ellipsis-vertical'
import Search from 'lucide-react/icons/search'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { BotonesDeLetra } from '../aspecto/BotonesDeLetra.tsx'
import { SelectorTraduccion } from '../SelectorTraduccion.tsx'
import { cabezaApartada } from './reglas.ts'
import { paginaDe } from './seguirLugar.ts'

interface Props {
  /** «Juan 3». */
  titulo: string
  /** Por dónde se vuelve, si se vino a ver un versículo. */
  vuelta?: ReactNode
  /** Se queda a la vista aunque se baje leyendo. */
  fija: boolean
  alLibro: () => void
  alBuscar: () => void
  alInicio: () => void
}

export function CabezaLector({ titulo, vuelta, fija, alLibro, alBuscar, alInicio }: Props) {
  const [cabeza, apartada] = usarCabezaApartada(fija)
  return (
    <header ref={cabeza} className={apartada ? 'cabeza-lector apartada' : 'cabeza-lector'}>
      {vuelta}
      <button type="button" className="palabra toque" onClick={alLibro}>
        {titulo}
        <span className="oculto">. Cambiar de libro o capítulo</span> <ChevronDown />
      </button>
      <SelectorTraduccion />
      <span className="flex">
        <BotonesDeLetra compacto />
        <button type="button" className="solo toque" aria-label="Buscar en la Biblia" onClick={alBuscar}>
          <Search />
        </button>
        <button
          type="button"
          className="solo toque"
          aria-label="Más: tamaño de letra, plan, versículo de la semana y marcas"
          onClick={alInicio}
        >
          <EllipsisVertical />
        </button>
      </span>
    </header>
  )
}

function usarCabezaApartada(fija: boolean) {
  const cabeza = useRef<HTMLElement>(null)
  const [apartada, setApartada] = useState(false)

  useEffect(() => {
    // A fixed header needs no listener. When fija turns true later, the cleanup has already
    // removed the old one.
    if (fija || !cabeza.current) return
    const pagina = paginaDe(cabeza.current)
    // Reference position, moved only by a change of more than 10 pixels. From 100, readings of 104
    // and 109 leave it at 100; 112 becomes the new reference.
    let antes = pagina.scrollTop
    const alDesplazar = () => {
      const ahora = pagina.scrollTop
      setApartada(apartada => cabezaApartada(apartada, antes, ahora))
      // Despacio, cada aviso trae muy pocos píxeles: se cuentan juntos.
      if (Math.abs(ahora - antes) > 10) antes = ahora
    }
    pagina.addEventListener('scroll', alDesplazar, { passive: true })
    return () => {
      pagina.removeEventListener('scroll', alDesplazar)
      // Brings the header back when fija turns true; with the listener gone, nothing else here
      // would.
      setApartada(false)
    }
  }, [fija])

  return [cabeza, apartada] as const
}
