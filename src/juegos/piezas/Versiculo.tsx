import './juegos.css'
import type { ReactNode } from 'react'
import { sinTildes } from '../../shell/textos.ts'

interface Props {
  texto: string
  /** «Génesis 6:13 · RVR 1909»; sin ella no se dice de dónde es. */
  cita?: string
  /** Lo que se enciende dentro, si está. */
  luz?: string
}

const LARGO = 110

/** La Palabra, lo más grande de la página. */
export function Versiculo({ texto, cita, luz }: Props) {
  return (
    <blockquote className={texto.length > LARGO ? 'versiculo largo' : 'versiculo'}>
      <p>«{conLuz(texto, luz)}»</p>
      {cita && <cite>— {cita}</cite>}
    </blockquote>
  )
}

/** «Cinco» se enciende también donde la Biblia dice «cinco»; «Con honda y piedra», donde dice «con honda y piedra». */
function conLuz(texto: string, luz?: string): ReactNode {
  const donde = luz ? sinTildes(texto).indexOf(sinTildes(luz)) : -1
  if (!luz || donde < 0) return texto
  const hasta = donde + luz.length
  return (
    <>
      {texto.slice(0, donde)}
      <b className="ahora">{texto.slice(donde, hasta)}</b>
      {texto.slice(hasta)}
    </>
  )
}
