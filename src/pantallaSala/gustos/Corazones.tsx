import { usarGustos } from './gustos.ts'

/** Sobre la luz de alguien, cuando a otro le gusta lo que dice. */
export function Corazones({ uid }: { uid: string }) {
  const suben = usarGustos(({ suben }) => suben)
  return suben.map(
    ({ id, a }) =>
      a === uid && (
        <i key={id} className="corazon gente" aria-hidden="true">
          ❤️
        </i>
      ),
  )
}

/** «❤️ 3», los que lleva hoy. */
export function CuantosGustos({ uid }: { uid: string }) {
  const cuantos = usarGustos(({ lista }) => lista.filter(({ a }) => a === uid).length)
  if (cuantos === 0) return null
  return (
    <span>
      ❤️ {cuantos}
      <span className="oculto"> me gusta</span>
    </span>
  )
}
