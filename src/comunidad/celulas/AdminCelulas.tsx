/*
 * Lists the cells and opens the editor over the list, either on the one tapped or on a blank one.
 * The list comes from the todasLasCelulas question, whose phase decides between waiting, a retry
 * and the content. A single piece of state, editada, says whether the editor is mounted and with
 * what.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { todasLasCelulas } from './celulas.ts'
import { EditorCelula } from './EditorCelula.tsx'
import type { Celula } from './registros.ts'

/** Todas las células, para quien las crea. */
export function AdminCelulas({ onCerrar }: { onCerrar: () => void }) {
  // celulas is undefined until there is an answer, which is different from an empty list:
  // undefined hides the button for a new cell, while an empty list shows the notice and makes that
  // button the prominent one.
  const { fase, valor: celulas, repetir } = usarPregunta(todasLasCelulas)
  // Three cases: undefined keeps the editor closed, 'nueva' opens it without a cell, and a Celula
  // opens it on that one. Going back to undefined unmounts the editor, which matters because it
  // copies its cell when it mounts: the next opening starts from fresh data and not from the
  // previous draft.
  const [editada, setEditada] = useState<Celula | 'nueva'>()
  return (
    <PaginaConVuelta
      titulo="Células"
      nota="Grupos de 5 a 8 hermanos con su líder, su sala y su chat. Cada semana se les pregunta cómo están; si alguien marca 😔 dos semanas seguidas o lleva 10 días sin entrar, a su líder le llega un aviso."
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      {fase === 'cargando' && (
        <div className="arriba">
          <Espera />
        </div>
      )}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>No se pudo cargar.</Perdido>
      )}
      {celulas?.length === 0 && <p className="arriba">Todavía no hay células.</p>}
      <ul className="lista arriba [--spacing-margen:0px]">
        {celulas?.map(celula => (
          <li key={celula.id} className="[content-visibility:auto] [contain-intrinsic-height:auto_4rem]">
            <button type="button" className="fila toque" onClick={() => setEditada(celula)}>
              <span />
              <span className="cosa">
                <b>{celula.nombre}</b>
                <small>{celula.nombres[celula.lider] || 'sin líder'}</small>
              </span>
              <span className="acto nota">
                {celula.miembros.length} <ChevronRight className="flecha" />
              </span>
            </button>
          </li>
        ))}
      </ul>
      {celulas && (
        <Boton
          variante={celulas.length === 0 ? 'fuerte' : 'normal'}
          ancho
          className="arriba"
          onClick={() => setEditada('nueva')}
        >
          ＋ Nueva célula
        </Boton>
      )}
      {editada && (
        <EditorCelula
          celula={editada === 'nueva' ? undefined : editada}
          onListo={() => setEditada(undefined)}
        />
      )}
    </PaginaConVuelta>
  )
}
