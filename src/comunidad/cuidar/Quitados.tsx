import { FilaApartado } from '../../personas/pantallaCuenta/hermanos/FilaApartado.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'

interface Props {
  uids: string[]
  dejarVolver: (uid: string) => Promise<void>
}

/** A quiénes se quitó de un grupo, para quien quiera dejarlos volver. */
export function Quitados({ uids, dejarVolver }: Props) {
  if (uids.length === 0) return null
  return (
    <section className="grupo">
      <Etiqueta como="h2">los que quitaste</Etiqueta>
      <ul className="lista [--spacing-margen:60px]">
        {uids.map(uid => (
          <FilaApartado key={uid} uid={uid} hacer={() => dejarVolver(uid)}>
            Dejar volver
          </FilaApartado>
        ))}
      </ul>
    </section>
  )
}
