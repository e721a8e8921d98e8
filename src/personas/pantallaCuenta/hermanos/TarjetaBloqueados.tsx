/*
 * Lists the people whose notes the user chose not to read, each row with an action that undoes it,
 * and takes up no space while the list is empty. The rows get nothing but a uid, because that is
 * all `usarBloqueados` gives.
 */
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { desbloquear, usarBloqueados } from '../../muro/convivencia.ts'
import { FilaApartado } from './FilaApartado.tsx'

/** A quiénes no quiere leer en el muro, para quien quiera volver a hacerlo. */
export function TarjetaBloqueados() {
  const bloqueados = usarBloqueados()
  if (bloqueados.length === 0) return null

  return (
    <Tarjeta>
      <Etiqueta como="h2">a quién no estás leyendo</Etiqueta>
      <p className="nota">
        No verás sus notas en el muro. A ellos no se les avisa, ni al bloquearlos ni al soltarlos.
      </p>
      <ul className="lista arriba [--spacing-margen:60px]">
        {bloqueados.map(uid => (
          <FilaApartado key={uid} uid={uid} hacer={() => desbloquear(uid)}>
            volver a verle
          </FilaApartado>
        ))}
      </ul>
    </Tarjeta>
  )
}
