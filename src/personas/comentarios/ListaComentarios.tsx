import { type ReactNode, useState } from 'react'
import type { Carga } from '../../shell/cargar/carga.ts'
import { haceCuanto } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { TextoDeGente } from '../actividad/TextoDeGente.tsx'
import { usarBloqueados } from '../muro/convivencia.ts'

export interface Comentado {
  /** Vacío mientras no ha salido. */
  id: string
  uid: string
  nombre: string
  texto: string
  cuando: number
}

interface Props<C extends Comentado> {
  fase: Carga<C[]>['fase']
  lista?: C[]
  repetir?: () => void
  yo?: string | null
  /** Quien mira borra también los de otros. Los suyos, siempre. */
  borraTodos: boolean
  borrar: (id: string) => Promise<unknown>
  cargando?: string
  /** Lo que se lee cuando nadie ha dicho nada. */
  vacia: ReactNode
  /** Cómo se ve cada uno, si no es como siempre. */
  children?: (comentario: C, alBorrar?: () => void) => ReactNode
}

/** Lo que se ha dicho de algo, sin lo de quienes se bloqueó. Para escribir en ella, `CampoComentario`. */
export function ListaComentarios<C extends Comentado>({
  fase,
  lista = [],
  repetir,
  yo,
  borraTodos,
  borrar,
  cargando = 'Cargando comentarios…',
  vacia,
  children = (comentario, alBorrar) => (
    <Comentario
      key={comentario.id}
      comentario={comentario}
      esMio={comentario.uid === yo}
      alBorrar={alBorrar}
    />
  ),
}: Props<C>) {
  const bloqueados = usarBloqueados()
  const [fallo, setFallo] = useState(false)
  const seLeen = lista.filter(({ uid }) => !bloqueados.includes(uid))

  function alBorrar({ id, uid }: C) {
    if (!id || !yo || (!borraTodos && uid !== yo)) return
    return () => {
      setFallo(false)
      borrar(id).catch(() => setFallo(true))
    }
  }

  return (
    <>
      {fase === 'cargando' && <Espera>{cargando}</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={repetir && { texto: 'Reintentar', hacer: repetir }}>
          No se pudieron cargar los comentarios.
        </Perdido>
      )}
      {fase === 'lista' && seLeen.length === 0 && <p className="nota">{vacia}</p>}
      {seLeen.length > 0 && (
        <ol className="grid gap-4">{seLeen.map(comentario => children(comentario, alBorrar(comentario)))}</ol>
      )}
      {fallo && <Perdido>No se pudo borrar. Revisa tu conexión y vuelve a probar.</Perdido>}
    </>
  )
}

function Comentario({
  comentario,
  esMio,
  alBorrar,
}: {
  comentario: Comentado
  esMio: boolean
  alBorrar?: () => void
}) {
  const { id, uid, nombre, texto, cuando } = comentario
  return (
    // Apagado, todavía no ha salido.
    <li className={`grid grid-cols-[36px_minmax(0,1fr)] gap-3 ${id ? '' : 'opacity-60'}`}>
      <Cara uid={uid} nombre={nombre} lado={36} />
      <div>
        <header className="nota flex justify-between gap-3">
          <p className="wrap-anywhere">
            <b className="font-medio text-texto">{esMio ? 'Tú' : nombre}</b> {haceCuanto(cuando)}
          </p>
          {alBorrar && (
            <button type="button" className="toque -my-3.5 text-right underline" onClick={alBorrar}>
              Borrar
            </button>
          )}
        </header>
        <p className="gente">
          <TextoDeGente texto={texto} />
        </p>
      </div>
    </li>
  )
}
