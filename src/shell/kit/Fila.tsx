import type { ComponentProps, ReactNode } from 'react'
import { apartarSigno } from './signo.ts'

interface Props extends ComponentProps<'button'> {
  /** La hora, el dibujo o la cara. Si falta, va ahí el emoji que abra el nombre. */
  margen?: ReactNode
  nombre: string
  detalle?: ReactNode
  /** Una palabra o una marca. */
  acto?: ReactNode
  /** Se queda en su nombre; el detalle sólo se oye. */
  breve?: boolean
}

/** La fila de todas las listas: margen, cosa y acto. Entera se toca si trae `onClick`. */
export function Fila({ margen, nombre, detalle, acto, breve, onClick, className = '', ...resto }: Props) {
  const [signo, texto] = margen === undefined ? apartarSigno(nombre) : ['', nombre]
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
        {detalle && <small>{detalle}</small>}
      </span>
      {acto && <span className="acto">{acto}</span>}
    </>
  )
  const clases = `fila ${breve ? 'breve ' : ''}${className}`
  if (!onClick) return <div className={clases}>{contenido}</div>
  return (
    <button {...resto} type="button" className={`${clases} toque`} onClick={onClick}>
      {contenido}
    </button>
  )
}
