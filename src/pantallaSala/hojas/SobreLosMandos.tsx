import { type ReactNode, useLayoutEffect, useRef } from 'react'

/** Una hoja de la sala acaba donde empiezan los mandos: con ella abierta se puede hablar. Lo demás queda detrás. */
export function SobreLosMandos({ children }: { children: ReactNode }) {
  const sitio = useRef<HTMLDivElement>(null)

  useLayoutEffect(() => {
    const hueco = sitio.current!
    const sala = hueco.parentElement!
    const pie = sala.querySelector('.pie-de-sala')
    function colocar() {
      const mandos = pie?.querySelector('.mandos, .mi-turno')
      const desde = mandos ? mandos.getBoundingClientRect().top - AIRE : 0
      // En una pantalla baja no cabría nada sobre ellos.
      const caben = desde > sala.clientHeight / 2
      hueco.style.bottom = caben ? `${sala.getBoundingClientRect().bottom - desde}px` : '0'
    }
    colocar()
    const alCambiar = new ResizeObserver(colocar)
    for (const uno of [sala, ...(pie ? [pie] : [])]) alCambiar.observe(uno)

    const detras = [...sala.children, ...(pie?.children ?? [])].filter(
      uno => uno !== hueco && uno !== pie && !uno.matches('.mandos, .mi-turno'),
    )
    for (const uno of detras) uno.toggleAttribute('inert', true)
    return () => {
      alCambiar.disconnect()
      for (const uno of detras) uno.toggleAttribute('inert', false)
    }
  }, [])

  return (
    <div className="sobre-los-mandos" ref={sitio}>
      {children}
    </div>
  )
}

const AIRE = 12
