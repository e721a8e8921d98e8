import { type ReactNode, useState } from 'react'
import { haceCuanto } from '../../shell/hace.ts'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { TextoDeGente } from '../actividad/TextoDeGente.tsx'
import { usarBloqueados } from '../muro/convivencia.ts'
import { Comentarios, type PropsComentarios } from './Comentarios.tsx'

export interface Comentado {
  /** Vacío mientras no ha salido. */
  id: string
  uid: string
  nombre: string
  texto: string
  cuando: number
}

interface Props<C extends Comentado> extends Omit<PropsComentarios<C>, 'children' | 'perdida'> {
  yo?: string | null
  /** Quien mira borra también los de otros. Los suyos, siempre. */
  borraTodos: boolean
  borrar: (id: string) => Promise<unknown>
  /** Cómo se ve cada uno, si no es como siempre. */
  children?: (comentario: C, alBorrar?: () => void) => ReactNode
}

/** Lo que se ha dicho de algo, sin lo de quienes se bloqueó. Para escribir en ella, `CampoComentario`. */
export function ListaComentarios<C extends Comentado>({
  lista = [],
  yo,
  borraTodos,
  borrar,
  children = (comentario, alBorrar) => (
    <Comentario
      key={comentario.id}
      comentario={comentario}
      esMio={comentario.uid === yo}
      alBorrar={alBorrar}
    />
  ),
  ...resto
}: Props<C>) {
  const bloqueados = usarBloqueados()
  const [fallo, setFallo] = useState(false)

  function alBorrar({ id, uid }: C) {
    if (!id || !yo || (!borraTodos && uid !== yo)) return
    return () => {
      setFallo(false)
      borrar(id).catch(() => setFallo(true))
    }
  }

  return (
    <>
      <Comentarios {...resto} lista={lista.filter(({ uid }) => !bloqueados.includes(uid))}>
        {comentario => children(comentario, alBorrar(comentario))}
      </Comentarios>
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
