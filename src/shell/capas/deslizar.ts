import { useEffect, useEffectEvent, useState } from 'react'

/** Arrastrar la hoja hacia abajo la cierra. Lo que devuelve va en su `ref`. */
export function usarDeslizarParaCerrar(alCerrar: () => void) {
  const [hoja, setHoja] = useState<HTMLElement | null>(null)
  const cerrar = useEffectEvent(alCerrar)

  useEffect(() => {
    if (!hoja) return
    const fin = new AbortController()
    const escuchar = { passive: true, signal: fin.signal }
    let inicio: { y: number; cuando: number } | undefined
    let reloj: ReturnType<typeof setTimeout>

    const bajar = (cuanto: string) => {
      hoja.style.transform = `translateY(${cuanto})`
    }
    const empezar = ({ touches }: TouchEvent) => {
      // Con el contenido bajado, el dedo lo que quiere es subirlo.
      if (hoja.scrollTop > 0 || (hoja.parentElement?.scrollTop ?? 0) > 0) return
      inicio = { y: touches[0].clientY, cuando: performance.now() }
      // Mientras dura, la animación de entrada manda sobre `transform`.
      hoja.style.animation = 'none'
      hoja.style.transition = 'none'
    }
    const mover = ({ touches }: TouchEvent) => {
      if (inicio) bajar(`${Math.max(0, touches[0].clientY - inicio.y)}px`)
    }
    const soltar = ({ changedTouches }: TouchEvent) => {
      if (!inicio) return
      const recorrido = changedTouches[0].clientY - inicio.y
      const velocidad = recorrido / (performance.now() - inicio.cuando)
      inicio = undefined
      hoja.style.transition = 'transform 220ms cubic-bezier(0.2, 0.9, 0.3, 1)'
      if (recorrido <= 80 && !(recorrido > 30 && velocidad > 0.6)) return bajar('0')
      bajar('110%')
      reloj = setTimeout(() => {
        cerrar()
        // Si quien decide no quiso cerrarla, la hoja vuelve a su sitio.
        reloj = setTimeout(bajar, 220, '0')
      }, 180)
    }

    hoja.addEventListener('touchstart', empezar, escuchar)
    hoja.addEventListener('touchmove', mover, escuchar)
    hoja.addEventListener('touchend', soltar, escuchar)
    hoja.addEventListener('touchcancel', soltar, escuchar)
    return () => {
      fin.abort()
      clearTimeout(reloj)
    }
  }, [hoja])

  return setHoja
}
