/*
 * Row that gives or takes back the user's like for one person, with the total that person has.
 * Whether it is pressed is read from the shared list of likes, not kept here, so a tap shows once
 * that list changes.
 */
import Heart from 'lucide-react/icons/heart'
import { intentar } from '../../salas/enSala/avisos.ts'
import { enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { ponerGusto } from '../../salas/gustos.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { usarGustos } from './gustos.ts'

/** A cada persona, uno en cada reunión; otro toque lo quita. */
export function MeGusta({ uid }: { uid: string }) {
  const yo = usarEnSala(({ yo }) => yo.uid)
  const suyos = usarGustos(({ lista }) => lista).filter(({ a }) => a === uid)
  const mio = suyos.some(({ de }) => de === yo)
  // Nobody likes themselves; the return comes after the hooks so that their order stays the same.
  if (uid === yo) return null
  function alternar() {
    darTacto('suave')
    const { canal, ficha } = enSala.getState()
    // Sends the opposite of what is shown, tied to this meeting by its start; without a ficha
    // nothing is sent.
    if (ficha) void intentar('gusto-sin-dar', ponerGusto(canal, ficha.desde, yo, uid, !mio))
  }
  return (
    <li>
      <Fila
        margen={<Heart className={mio ? 'fill-current text-acento' : ''} />}
        nombre="Me gusta lo que dice"
        acto={suyos.length > 0 && suyos.length}
        aria-pressed={mio}
        onClick={alternar}
      />
    </li>
  )
}
