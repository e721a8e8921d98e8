import { type CSSProperties, type ReactNode, useState } from 'react'
import { fotoDeFiar } from './jpeg.ts'

interface Props {
  /** De él sale el color, siempre el mismo para cada persona. */
  uid: string
  nombre: string
  /** La de su perfil. Si falta, no llega o no es de fiar, se ve la inicial. */
  foto?: string | null
  /** La sirve el portero, que ya miró si era de fiar. */
  mirada?: boolean
  /** Sin estado, la persona está. */
  apagada?: boolean
  lee?: boolean
  habla?: boolean
  /** En píxeles; por defecto, el de la lista en que está. */
  lado?: number
  /** Una marca pequeña en la esquina. */
  children?: ReactNode
}

/** La cara de una persona, como una luz. No se lee en voz alta: va junto a su nombre o dentro de un botón con él. */
export function Cara({ uid, nombre, foto, mirada, apagada, lee, habla, lado, children }: Props) {
  const [rota, setRota] = useState<string>()
  const direccion = foto && foto !== rota && (mirada ? foto : fotoDeFiar(foto))
  const clases = ['cara', apagada && 'apagada', lee && 'lee', habla && 'habla']
  return (
    <span
      className={clases.filter(Boolean).join(' ')}
      data-persona={colorDePersona(uid)}
      style={lado ? ({ '--cara': `${lado}px` } as CSSProperties) : undefined}
      aria-hidden="true"
    >
      {direccion ? (
        // `src` al final: Safari y Firefox piden la foto en cuanto lo ven, sin esperar a saber cómo.
        <img
          alt=""
          loading="lazy"
          referrerPolicy="no-referrer"
          onError={() => setRota(foto)}
          src={direccion}
        />
      ) : (
        inicial(nombre)
      )}
      {children && <em>{children}</em>}
    </span>
  )
}

/** Cuál de los diez colores de persona le toca. */
export function colorDePersona(uid: string): number {
  let suma = 0
  for (let i = 0; i < uid.length; i++) suma = (suma * 31 + uid.charCodeAt(i)) >>> 0
  return suma % 10
}

function inicial(nombre: string): string {
  const [letra = '·'] = nombre.trim()
  return letra.toLocaleUpperCase('es')
}
