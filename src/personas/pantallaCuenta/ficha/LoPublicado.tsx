/*
 * Shows the phrases and the wall notes of one person as two cards, each of which disappears when
 * it has nothing to list. Both lists arrive already loaded from the parent. Withdrawn phrases are
 * remembered here by id and filtered out on each render, so the list shrinks without loading the
 * profile again.
 */
import { useState } from 'react'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { TextoDeGente } from '../../actividad/TextoDeGente.tsx'
import { usarPuedoModerar } from '../../cuenta/moderar.ts'
import { type FrasePublicada, retirarFrase } from '../../muro/frases.ts'
import type { NotaMuro } from '../../muro/notas.ts'
import { ActoConPersona } from '../hermanos/ActoConPersona.tsx'

/** Las frases que una persona enseña en su perfil. Quien modera puede retirarlas. */
export function LoQueLeSostiene({ frases }: { frases: FrasePublicada[] }) {
  const puedoRetirar = usarPuedoModerar('borrar')
  const [retiradas, setRetiradas] = useState<string[]>([])
  const quedan = frases.filter(({ id }) => !retiradas.includes(id))
  if (quedan.length === 0) return null

  // The id is hidden after the remote withdrawal succeeds. If that rejects, the phrase stays in
  // the list and ActoConPersona, which awaits this promise, shows the notice.
  async function retirar(id: string) {
    await retirarFrase(id)
    // Builds on the latest list rather than the one from this render, so two withdrawals in flight
    // at once both stay hidden.
    setRetiradas(retiradas => [...retiradas, id])
  }

  return (
    <Tarjeta>
      <Etiqueta como="h3">lo que le sostiene</Etiqueta>
      <ul className="grid gap-5 pt-2">
        {quedan.map(({ id, nombre, texto, fuente }) => (
          <li key={id}>
            <blockquote className="gente">
              <TextoDeGente texto={`«${texto}»`} />
            </blockquote>
            {fuente && <p className="nota wrap-anywhere">— {fuente}</p>}
            {puedoRetirar && (
              <ActoConPersona className="palabra nota" nombre={nombre} hacer={() => retirar(id)}>
                retirar (moderación)
              </ActoConPersona>
            )}
          </li>
        ))}
      </ul>
    </Tarjeta>
  )
}

/** Sus notas del muro. */
export function LoQueHaPublicado({ notas }: { notas: NotaMuro[] }) {
  if (notas.length === 0) return null
  return (
    <Tarjeta>
      <Etiqueta como="h3">lo que ha publicado</Etiqueta>
      <ul className="grid gap-5 pt-2">
        {notas.map(({ id, texto, momento }) => (
          <li key={id}>
            <p className="gente">
              <TextoDeGente texto={texto} />
            </p>
            <p className="nota">{diaDe(momento)}</p>
          </li>
        ))}
      </ul>
    </Tarjeta>
  )
}

/** «9 de marzo» */
function diaDe(momento: number): string {
  // The day is worked out in the device's own time zone, and the year is left out, so notes from
  // different years can read the same.
  return new Date(momento).toLocaleDateString('es', { day: 'numeric', month: 'long' })
}
