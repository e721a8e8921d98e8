import type { HTMLAttributes, ReactNode } from 'react'
import { apartarSigno } from './signo.ts'

interface Props extends Omit<HTMLAttributes<HTMLElement>, 'children'> {
  /** La hora, el dibujo o la cara. Si falta, va ahí el emoji que abra el nombre. */
  margen?: ReactNode
  nombre: string
  detalle?: ReactNode
  /** Lo que pasa ahora, en verde, o lo que se ha perdido. */
  tono?: 'vivo' | 'perdido'
  /** Una palabra o una marca. */
  acto?: ReactNode
  /** Se queda en su nombre: el detalle sólo se oye, salvo que esté vivo. */
  breve?: boolean
}

/** La fila de todas las listas: margen, cosa y acto. Se toca entera si trae `onClick`. */
export function Fila({ margen, nombre, detalle, tono, acto, breve, className = '', ...resto }: Props) {
  const [signo, texto] = margen === undefined ? apartarSigno(nombre) : ['', nombre]
  const clases = `fila ${breve ? 'breve ' : ''}${className}`
  const contenido = (
    <>
      {signo ? (
        <span className="margen signo" aria-hidden="true">
          {signo}
        </span>
      ) : (
        <span className="margen">{margen}</span>
      )}
      <span className="cosa">
        <b>{texto}</b>
        {detalle && <small className={tono}>{detalle}</small>}
      </span>
      {acto && <span className="acto">{acto}</span>}
    </>
  )
  if (!resto.onClick) {
    return (
      <div {...resto} className={clases}>
        {contenido}
      </div>
    )
  }
  return (
    <button {...resto} type="button" className={`${clases} toque`}>
      {contenido}
    </button>
  )
}
