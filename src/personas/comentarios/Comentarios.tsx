import type { ReactNode } from 'react'
import type { Carga } from '../../shell/cargar/carga.ts'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'

export interface PropsComentarios<C> {
  fase: Carga<unknown>['fase']
  lista?: readonly C[]
  repetir?: () => void
  cargando?: string
  /** Lo que se lee si no llegan. */
  perdida?: ReactNode
  /** Lo que se lee cuando nadie ha dicho nada. */
  vacia: ReactNode
  children: (comentario: C) => ReactNode
}

/** Lo que la gente ha dicho de algo, esté como esté: llegando, sin llegar, por empezar o a la vista. */
export function Comentarios<C>({
  fase,
  lista = [],
  repetir,
  cargando = 'Cargando comentarios…',
  perdida = 'No se pudieron cargar los comentarios.',
  vacia,
  children,
}: PropsComentarios<C>) {
  return (
    <>
      {fase === 'cargando' && <Espera>{cargando}</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={repetir && { texto: 'Reintentar', hacer: repetir }}>{perdida}</Perdido>
      )}
      {fase === 'lista' &&
        lista.length === 0 &&
        (typeof vacia === 'string' ? <p className="nota">{vacia}</p> : vacia)}
      {lista.length > 0 && <ol className="grid gap-4">{lista.map(children)}</ol>}
    </>
  )
}
