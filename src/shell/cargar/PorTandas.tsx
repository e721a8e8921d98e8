import { type ReactNode, useState } from 'react'
import { alAcercarse } from './alAcercarse.ts'

const TANDA = 60

interface Props<T> {
  lista: T[]
  children: (uno: T) => ReactNode
  /** Qué va al final mientras faltan: `li`, dentro de un `ul`. */
  final?: 'div' | 'li'
}

/** Una lista que puede traer miles: llegan según se baja, y abrirla no detiene el dedo ni pide la foto de todos. */
export function PorTandas<T>({ lista, children: pintar, final: Final = 'div' }: Props<T>) {
  const [caben, setCaben] = useState(TANDA)
  return (
    <>
      {lista.slice(0, caben).map(pintar)}
      {lista.length > caben && <Final key={caben} ref={alAcercarse(() => setCaben(caben + TANDA))} />}
    </>
  )
}
