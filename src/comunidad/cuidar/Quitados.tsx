import { FilaApartado } from '../../personas/pantallaCuenta/hermanos/FilaApartado.tsx'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'

interface Props {
  uids: string[]
  dejarVolver: (uid: string) => Promise<void>
  /** Lo que a esa persona le toca hacer después: a ella no le llega ningún aviso. */
  queLeToca: string
}

/** A quiénes se quitó de un grupo, para quien quiera dejarlos volver. */
export function Quitados({ uids, dejarVolver, queLeToca }: Props) {
  async function dejar(uid: string) {
    await dejarVolver(uid)
    mostrarAviso(`Ya puede volver. Díselo tú: ${queLeToca}`, { ms: 8000 })
  }
  if (uids.length === 0) return null
  return (
    <section className="grupo">
      <Etiqueta como="h2">los que quitaste</Etiqueta>
      <ul className="lista [--spacing-margen:60px]">
        {uids.map(uid => (
          <FilaApartado key={uid} uid={uid} hacer={() => dejar(uid)}>
            Dejar volver
          </FilaApartado>
        ))}
      </ul>
    </section>
  )
}
