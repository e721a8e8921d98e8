import { type ReactNode, useState } from 'react'
import { alAcercarse } from '../../shell/cargar/alAcercarse.ts'

const TANDA = 60

/** Una lista que puede traer miles: llegan según se baja, y abrirla no detiene el dedo. */
export function PorTandas<T>({ lista, children: pintar }: { lista: T[]; children: (uno: T) => ReactNode }) {
  const [caben, setCaben] = useState(TANDA)
  return (
    <>
      {lista.slice(0, caben).map(pintar)}
      {lista.length > caben && <div key={caben} ref={alAcercarse(() => setCaben(caben + TANDA))} />}
    </>
  )
}
