import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { ActoConPersona } from '../../personas/pantallaCuenta/hermanos/ActoConPersona.tsx'
import { FilaHermano } from '../../personas/pantallaCuenta/hermanos/FilaHermano.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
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
          <Quitado key={uid} uid={uid} dejar={() => dejarVolver(uid)} />
        ))}
      </ul>
    </section>
  )
}

function Quitado({ uid, dejar }: { uid: string; dejar: () => Promise<void> }) {
  const { fase, valor: perfil } = usarPregunta(leerPerfil, uid)
  if (fase === 'cargando') return null
  const persona = perfil ?? { uid, nombre: 'Alguien que ya no tiene perfil', usuario: '' }
  return (
    <FilaHermano amigo={persona}>
      <ActoConPersona nombre={persona.nombre} hacer={dejar}>
        Dejar volver
      </ActoConPersona>
    </FilaHermano>
  )
}
