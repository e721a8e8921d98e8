import { type ReactNode, useRef, useState } from 'react'
import { Anuncio } from '../kit/Anuncio.tsx'
import { FilaAyuda } from './FilaAyuda.tsx'
import { hayRiesgo, loBuscaPorSi } from './riesgo.ts'

interface Props {
  texto?: string
  /** Son palabras que alguien busca: sólo sale con lo que no se entiende de otra manera. */
  busca?: boolean
  children?: ReactNode
}

/**
 * La fila de ayuda, si lo escrito suena a que alguien está en peligro. Nada sale del teléfono. Ya no se va hasta que se
 * cierra la pantalla: quien lo borra, o lo envía, la sigue necesitando. Va donde no mueva lo que se escribe: debajo del
 * campo en una página, y encima en lo que crece desde el pie. Debajo de lo que escribió otra persona, `children` ocupa su
 * lugar.
 */
export function AyudaSi({ texto = '', busca, children }: Props) {
  const hace = useRef(false)
  hace.current ||= busca ? loBuscaPorSi(texto) : hayRiesgo(texto)
  const [yaEstaba] = useState(hace.current)
  if (!hace.current) return null
  if (children) return children
  return (
    <>
      <FilaAyuda className={yaEstaba ? '' : 'asoma'} />
      {!yaEstaba && <Anuncio>Tienes a mano el botón «Necesito ayuda ahora».</Anuncio>}
    </>
  )
}
