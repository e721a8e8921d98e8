/*
 * Draws a sideways strip with one card per suggestion and keeps no state of its own: the caller
 * passes the list, the friendship lookup and both handlers. Each card holds two sibling buttons,
 * one that opens the person by uid and one that hands the whole profile to alAgregar.
 */
import { Cara } from '../../shell/kit/Cara.tsx'
import type { EstadoAmistad } from '../cuenta/amigos.ts'
import { nombreBonito } from '../cuenta/nombreBonito.ts'
import type { PerfilUsuario } from '../cuenta/perfil.ts'
import type { Sugerencia } from './sugerencias.ts'

interface Props {
  sugerencias: Sugerencia[]
  /**
   * Undefined is the only answer that leaves the add button enabled; a state of whatever kind
   * counts as already asked.
   */
  estadoCon: (uid: string) => EstadoAmistad | undefined
  alAgregar: (perfil: PerfilUsuario) => void
  alAbrir: (uid: string) => void
}

/** Gente que se puede conocer, en una tira que se recorre de lado. */
export function TiraSugerencias({ sugerencias, estadoCon, alAgregar, alAbrir }: Props) {
  return (
    <ul className="-mx-orilla flex gap-4 overflow-x-auto px-orilla py-3 [scrollbar-width:none]">
      {sugerencias.map(({ perfil, comunes }) => {
        // Worked out on each render, so after alAgregar the button reads "✓ Pedido" only once the
        // parent renders again and estadoCon answers with a state.
        const pedido = estadoCon(perfil.uid) !== undefined
        return (
          <li key={perfil.uid} className="grid w-[9rem] flex-none justify-items-center text-center">
            <button
              type="button"
              className="toque grid w-full justify-items-center gap-1 text-center"
              onClick={() => alAbrir(perfil.uid)}
            >
              <Cara uid={perfil.uid} nombre={perfil.nombre} foto={perfil.foto} lado={64} />
              <span className="w-full truncate font-medio">{nombreBonito(perfil.nombre)}</span>
              <span className="nota">{comunes > 0 ? `👥 ${comunes} en común` : 'De la comunidad'}</span>
            </button>
            <button
              type="button"
              className="palabra toque"
              disabled={pedido}
              onClick={() => alAgregar(perfil)}
            >
              {pedido ? '✓ Pedido' : 'Añadir hermano'}
            </button>
          </li>
        )
      })}
    </ul>
  )
}
