import { type ComponentType, type FunctionComponent, type ReactNode, useState } from 'react'
import { alAcercarse } from './alAcercarse.ts'

/** Lo que va al final de una pantalla larga: no existe, ni pide nada, hasta que se baja hacia ello. */
export function SinPrisa({ children }: { children: ReactNode }) {
  const [cerca, setCerca] = useState(false)
  return cerca ? children : <div ref={alAcercarse(() => setCerca(true), '200px')} />
}

/** La misma tarjeta, que espera así. */
export function sinPrisa<P extends object>(Tarjeta: ComponentType<P>): FunctionComponent<P> {
  return props => (
    <SinPrisa>
      <Tarjeta {...props} />
    </SinPrisa>
  )
}
