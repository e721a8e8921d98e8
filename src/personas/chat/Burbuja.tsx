import { type HTMLAttributes, type ReactNode, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import { esAmenaza } from '../../shell/ayuda/riesgo.ts'
import { primerNombre } from '../cuenta/nombreBonito.ts'
import { usarNombre } from '../cuenta/nombres.ts'
import type { Mensaje } from './hilo.ts'
import { horaDeMensaje } from './horas.ts'
import type { Puesto } from './ListaMensajes.tsx'

interface Props extends HTMLAttributes<HTMLDivElement> {
  mensaje: Mensaje
  puesto: Puesto
  /** De quién es, donde escriben varios: su cara. Con ella, lo ajeno se aparta del borde. */
  cara?: ReactNode
  /** Delante de la hora. */
  nota?: ReactNode
  /** Al lado de la hora. */
  acto?: ReactNode
  /** Debajo de todo, sobre la página. */
  debajo?: ReactNode
}

/** Un mensaje con su hora. Lo ajeno se escribe sobre la página, y lo mío, sobre una superficie. */
export function Burbuja({ mensaje, puesto, cara, nota, acto, debajo, children, ...resto }: Props) {
  const { esMio, hoy } = puesto
  return (
    <div className={`mensaje gente ${esMio ? 'mio' : cara ? 'de-varios' : ''}`}>
      {!esMio && cara}
      <div {...resto} className="burbuja">
        {children}
        <div className="nota">
          <span>
            {nota}
            {horaDeMensaje(mensaje.cuando, hoy)}
            {esMio && mensaje.espera && <span className="sin-salir"> · espera a que haya conexión</span>}
          </span>
          {acto}
        </div>
      </div>
      {debajo}
      {!esMio && (
        <AyudaSi texto={mensaje.texto}>
          <ParaQuienLoLee {...mensaje} />
        </AyudaSi>
      )}
    </div>
  )
}

/** Quien lee que alguien está en peligro puede acompañarle. Si lo amenazan, la ayuda es para quien lee. */
function ParaQuienLoLee({ uid, nombre, texto = '' }: Mensaje) {
  const [amenaza] = useState(() => esAmenaza(texto))
  const suNombre = primerNombre(usarNombre(uid, nombre)) || 'quien lo escribe'
  return <FilaAyuda acompanar={amenaza ? undefined : suNombre} />
}

/** Lo que escribe la gente, con sus renglones. */
export const Texto = ({ children }: { children: string }) => (
  <p className="whitespace-pre-wrap wrap-anywhere">{children}</p>
)
