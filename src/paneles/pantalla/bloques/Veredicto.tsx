import '../panel.css'
import type { ReactNode } from 'react'
import type { Tono } from '../../informe/bloques.ts'
import { Marca } from './Marca.tsx'

interface Props {
  /** De qué se habla. */
  titulo: string
  tono?: Tono
  texto: ReactNode
  children?: ReactNode
}

/** Con lo que empieza cada parte del panel: de qué habla y, en una frase, cómo va. */
export function Veredicto({ titulo, tono, texto, children }: Props) {
  return (
    <section className="veredicto">
      <p className="etiqueta">
        {tono && <Marca tono={tono} />}
        <span>{titulo}</span>
      </p>
      <h2 className="nombre">{texto}</h2>
      {children}
    </section>
  )
}
