import type { ReactNode } from 'react'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Gema } from '../../shell/kit/luz.tsx'

interface Props {
  titulo: string
  /** Lo que va bajo el nombre de la aplicación. */
  lema: string
  antetitulo?: string
  /** Lo que toca hacer. */
  acto: ReactNode
  /** «Ahora no», lo diga como lo diga. */
  alAplazar: () => void
  children: ReactNode
}

/** La hoja de cada invitación. Por larga que sea, «Ahora no» está siempre a mano. */
export function Paso({ titulo, lema, antetitulo, acto, alAplazar, children }: Props) {
  const lista = usarLista()
  return (
    <Hoja nombre={titulo} alCerrar={alAplazar}>
      <p className="mb-5 flex items-center gap-3">
        <Gema className="-ml-2 size-12" />
        <span className="grid">
          <b className="text-fila font-medio">Pradelo</b>
          <span className="nota">{lema}</span>
        </span>
      </p>
      {antetitulo && <Etiqueta>{antetitulo}</Etiqueta>}
      <h2 className="nombre">{titulo}</h2>
      {children}
      <div className="mt-6 grid gap-2" inert={!lista}>
        {acto}
      </div>
      <Boton
        variante="fantasma"
        ancho
        className="sticky -bottom-7 rounded-none bg-superficie-alta"
        onClick={alAplazar}
      >
        Ahora no
      </Boton>
    </Hoja>
  )
}
