/*
 * Shows those who run the community who wants the five o'clock call, and lets them take it away
 * from someone or give it back. One loaded list feeds the summary, the section of refusals with
 * their reasons and the full list. Each row saves its own change and, once saved, corrects that
 * person in the shared list, so the totals follow without loading again. What the member chose and
 * what was removed for them are separate facts and are kept apart.
 */
import { useState } from 'react'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido, Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { listarLlamada5, type MiembroLlamada5, quitarLlamada5 } from './llamada5.ts'
import { sinLlamada5 } from './quien.ts'

/** Quiénes quieren que les suene la llamada de las 5, y a quiénes no se despierta. */
export function PanelLlamada5({ onCerrar }: { onCerrar: () => void }) {
  const { valor: gente, fase, repetir, cambiar } = usarCarga(listarLlamada5, [])
  // Empty while loading or after a failure, so the section of refusals stays hidden without a
  // check of its own.
  const noQuieren = gente?.filter(({ llamada5 }) => llamada5 === 'no') ?? []

  return (
    <PaginaConVuelta
      titulo="La llamada de las 5"
      nota="Cada hermano elige. A los 🔕 y a los que se la quitas no les suena entre las 3 y las 9 de la mañana, hora de Caracas; las llamadas de la noche, sí. Si los llamas por su nombre desde la sala, les suena igual."
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      {fase === 'cargando' && (
        <div className="arriba">
          <Espera />
        </div>
      )}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo leer la comunidad. Mira tu conexión.
        </Perdido>
      )}
      {gente?.length === 0 && <Vacio>Todavía no se ha unido nadie.</Vacio>}
      {gente && gente.length > 0 && <p className="arriba">{resumen(gente)}</p>}
      {noQuieren.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">no la quieren, y por qué</Etiqueta>
          <div className="lista corta">
            {noQuieren.map(uno => (
              <Fila
                key={uno.uid}
                margen="🔕"
                nombre={nombreDe(uno)}
                detalle={<span className="gente">{uno.motivo5 ? `«${uno.motivo5}»` : 'sin motivo'}</span>}
                acto={uno.llamada5En && <small>{enCaracas(uno.llamada5En)}</small>}
              />
            ))}
          </div>
        </section>
      )}
      {gente && gente.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">todos los de la comunidad</Etiqueta>
          <div className="lista corta [--spacing-margen:0px]">
            {gente.map(uno => (
              <FilaDeMiembro
                key={uno.uid}
                miembro={uno}
                alCambiar={excluido =>
                  cambiar(todos => todos.map(otro => (otro.uid === uno.uid ? { ...otro, excluido } : otro)))
                }
              />
            ))}
          </div>
        </section>
      )}
    </PaginaConVuelta>
  )
}

interface PropsFila {
  miembro: MiembroLlamada5
  alCambiar: (excluido: boolean) => void
}

/**
 * Each row has its own guardando, so saving one person does not block the buttons of the others.
 */
function FilaDeMiembro({ miembro, alCambiar }: PropsFila) {
  const [guardando, setGuardando] = useState(false)
  const { uid, excluido } = miembro
  const nombre = nombreDe(miembro)

  // Flips only excluido; the member's own answer is left as it was. Someone who said no can also
  // have the call removed, and giving it back does not turn their no into a yes.
  async function cambiar() {
    setGuardando(true)
    try {
      await quitarLlamada5(uid, nombre, !excluido)
      // Runs only after the save succeeds, so a failed attempt leaves the row and the totals as
      // they were.
      alCambiar(!excluido)
    } catch {
      mostrarAviso('No se pudo cambiar. Mira tu conexión.')
    }
    // Reached after success and after failure alike, because the catch does not throw again; the
    // button can then be used once more.
    setGuardando(false)
  }

  return (
    <Fila
      className="[content-visibility:auto] [contain-intrinsic-height:auto_4rem]"
      margen=""
      nombre={nombre}
      detalle={queEligio(miembro)}
      tono={sinLlamada5(miembro) ? 'perdido' : undefined}
      acto={
        <button type="button" className="palabra toque" disabled={guardando} onClick={cambiar}>
          {excluido ? 'Devolver' : 'Quitar'}
          <span className="oculto"> la llamada a {nombre}</span>
        </button>
      }
    />
  )
}

const nombreDe = ({ nombre, usuario }: MiembroLlamada5) => nombre || `@${usuario}`

/**
 * The order matters: the member's own no is shown before the removal. A person with both reads as
 * «eligió que no», matching how the summary counts them.
 */
function queEligio({ llamada5, excluido }: MiembroLlamada5): string {
  if (llamada5 === 'no') return '🔕 eligió que no'
  if (excluido) return '✋ se la quitaste'
  // No answer counts as a yes for ringing, which is why the text says so.
  return llamada5 === 'si' ? '🔔 eligió que sí' : '⏳ no ha respondido (le suena)'
}

/** A quien no ha contestado y se le quitó se le cuenta en los dos sitios. */
function resumen(gente: MiembroLlamada5[]): string {
  // The counts can add up to more than the number of people. With one yes, one yes removed, one
  // unanswered removed and one no, they read 1 sí, 1 no, 2 se la quitaste and 1 sin responder:
  // five for four people.
  const cuantos = (son: (uno: MiembroLlamada5) => boolean) => gente.filter(son).length
  return [
    `🔔 ${cuantos(({ llamada5, excluido }) => llamada5 === 'si' && !excluido)} sí`,
    `🔕 ${cuantos(({ llamada5 }) => llamada5 === 'no')} no`,
    `✋ ${cuantos(({ llamada5, excluido }) => excluido && llamada5 !== 'no')} se la quitaste`,
    `⏳ ${cuantos(({ llamada5 }) => !llamada5)} sin responder`,
  ].join(' · ')
}

/**
 * The time zone is fixed so that the day shown is the one in Caracas, wherever the reader's device
 * is.
 */
const enCaracas = (momento: number) =>
  new Date(momento).toLocaleDateString('es', { day: 'numeric', month: 'short', timeZone: 'America/Caracas' })
