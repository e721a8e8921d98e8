/*
 * Draws two views of someone's friends: the ones shared with the viewer, as small buttons, and the
 * full list, folded until asked for. Both are given their lists ready and draw nothing when theirs
 * is empty. Touching a person hands their uid to the parent, which decides what opens.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import { useId, useState } from 'react'
import { Cara } from '../../../shell/kit/Cara.tsx'
import type { Amigo } from '../../cuenta/amigos.ts'
import { FilaHermano } from '../hermanos/FilaHermano.tsx'

/** Los que se ven hasta que se piden todos. */
const PRIMEROS = 8

/**
 * Common to both components; the full list also needs the shared friends, to mark them among the
 * rest.
 */
interface Props {
  comunes: Amigo[]
  onAbrir: (uid: string) => void
}

/** A quiénes conocen los dos. */
export function EnComun({ comunes, onAbrir }: Props) {
  const [todos, setTodos] = useState(false)
  if (comunes.length === 0) return null
  // With 11 in common, 8 are shown and the button offers «Ver los 11»; with 8 or fewer the slice
  // is already complete and no button appears. Once expanded it does not fold back.
  const seVen = todos ? comunes : comunes.slice(0, PRIMEROS)
  return (
    <div className="arriba">
      <p className="nota">👥 {comunes.length === 1 ? '1 amigo' : `${comunes.length} amigos`} en común</p>
      <ul className="flex flex-wrap gap-x-2">
        {seVen.map(({ uid, nombre, foto }) => (
          <li key={uid}>
            <button type="button" className="ficha toque" onClick={() => onAbrir(uid)}>
              <Cara uid={uid} nombre={nombre} foto={foto} lado={28} />
              {nombre.split(' ').slice(0, 2).join(' ')}
            </button>
          </li>
        ))}
      </ul>
      {seVen.length < comunes.length && (
        <button type="button" className="palabra toque" onClick={() => setTodos(true)}>
          Ver los {comunes.length}
        </button>
      )}
    </div>
  )
}

/** Los hermanos de otra persona, cuando los enseña. */
export function SusHermanos({ suyos, comunes, yo, onAbrir }: Props & { suyos: Amigo[]; yo: string }) {
  const [abierta, setAbierta] = useState(false)
  // Links the button to its list for screen readers. The reference is given while the list is
  // open, because when folded that element is not in the page.
  const idLista = useId()
  if (suyos.length === 0) return null
  // A set of uids, so that marking each row does not walk the shared friends again.
  const enComun = new Set(comunes.map(({ uid }) => uid))
  return (
    <div className="arriba">
      <button
        type="button"
        className="toque flex w-full items-center justify-between"
        aria-expanded={abierta}
        aria-controls={abierta ? idLista : undefined}
        onClick={() => setAbierta(!abierta)}
      >
        Sus hermanos · {suyos.length}
        <span className="palabra">
          {abierta ? 'Ocultar' : 'Ver'} <ChevronDown className={abierta ? 'rotate-180' : undefined} />
        </span>
      </button>
      {abierta && (
        <ul id={idLista} className="lista [--spacing-margen:60px]">
          {suyos.map(amigo => {
            // The viewer can appear in someone else's list. That row gets no onAbrir, so it is
            // drawn as plain text and cannot open the viewer's own page.
            const soyYo = amigo.uid === yo
            return (
              <FilaHermano key={amigo.uid} amigo={amigo} soyYo={soyYo} onAbrir={soyYo ? undefined : onAbrir}>
                {enComun.has(amigo.uid) && <span className="acto nota">👥 en común</span>}
              </FilaHermano>
            )
          })}
        </ul>
      )}
    </div>
  )
}
