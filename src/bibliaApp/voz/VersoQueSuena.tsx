import { useLayoutEffect, useRef } from 'react'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { usarLector } from './estado.ts'

interface Props {
  numero: number
  texto: string
  /** La voz lo está leyendo, y en esta traducción. */
  suena: boolean
}

/** Encendido hasta donde va la voz; entero, si no suena o no se sabe por qué palabra va. */
export function VersoQueSuena({ numero, texto, suena }: Props) {
  const dicho = usarLector(({ rango }) => (suena && rango?.verso === numero ? rango.fin : undefined))
  const parrafo = useRef<HTMLParagraphElement>(null)
  const porDecir = useRef<HTMLSpanElement>(null)

  useLayoutEffect(() => {
    const { current: verso } = parrafo
    const cabe = verso && verso.offsetHeight < verso.parentElement!.clientHeight
    verso?.scrollIntoView({ block: cabe ? 'center' : 'start' })
  }, [])

  // Uno que no cabe entero sube con la lectura.
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada palabra puede caer fuera de la vista.
  useLayoutEffect(() => {
    porDecir.current?.scrollIntoView({
      block: 'nearest',
      behavior: movimientoReducido() ? 'instant' : 'smooth',
    })
  }, [dicho])

  return (
    <p className="actual asoma" ref={parrafo}>
      <sup>{numero}</sup>
      {texto.slice(0, dicho)}
      {dicho !== undefined && (
        <span className="por-decir" ref={porDecir}>
          {texto.slice(dicho)}
        </span>
      )}
    </p>
  )
}
