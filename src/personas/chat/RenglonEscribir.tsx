import { type ComponentProps, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { leerBorrador, ponerBorrador, usarBorrador } from './borradores.ts'
import { TOPE_MENSAJE } from './hilo.ts'
import { Renglon } from './Renglon.tsx'

interface Props extends Pick<ComponentProps<typeof Renglon>, 'introEnvia' | 'antes' | 'sinTexto' | 'campo'> {
  /** Bajo ella se guarda lo que queda a medio escribir: la de ese chat. */
  clave: string
  placeholder?: string
  /** Cumple cuando el servidor lo tiene. Mientras, ya está en la lista y se puede escribir otro. */
  alEnviar: (texto: string) => Promise<unknown>
  /** Lo que se dice si el servidor no lo quiso: el texto vuelve al renglón. */
  siNo: string
  /** Quien contesta ofrece él mismo la ayuda. */
  sinAyuda?: boolean
}

/** Donde se escribe en un chat. */
export function RenglonEscribir({
  clave,
  placeholder = 'Escribe un mensaje',
  alEnviar,
  siNo,
  sinAyuda,
  ...resto
}: Props) {
  const [texto, ponerTexto] = usarBorrador(clave)
  const [fallo, setFallo] = useState(false)

  async function enviar() {
    setFallo(false)
    ponerTexto('')
    try {
      await alEnviar(texto.trim())
    } catch {
      // Lo que haya escrito mientras tanto va detrás.
      ponerBorrador(clave, [texto, leerBorrador(clave)].filter(Boolean).join('\n'))
      setFallo(true)
    }
  }

  return (
    <>
      {fallo && <Perdido>{siNo}</Perdido>}
      {!sinAyuda && <AyudaSi texto={texto} />}
      <Renglon
        {...resto}
        texto={texto}
        alEscribir={ponerTexto}
        alEnviar={enviar}
        pista={placeholder}
        tope={TOPE_MENSAJE}
      />
    </>
  )
}
