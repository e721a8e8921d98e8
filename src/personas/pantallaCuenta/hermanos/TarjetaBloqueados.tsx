import { usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { leerPerfil } from '../../cuenta/perfil.ts'
import { desbloquear, usarBloqueados } from '../../muro/convivencia.ts'
import { ActoConPersona } from './ActoConPersona.tsx'
import { FilaHermano } from './FilaHermano.tsx'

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
          <Bloqueado key={uid} uid={uid} />
        ))}
      </ul>
    </Tarjeta>
  )
}

function Bloqueado({ uid }: { uid: string }) {
  const { fase, valor: perfil } = usarPregunta(leerPerfil, uid)
  if (fase === 'cargando') return null
  const persona = perfil ?? { uid, nombre: 'Alguien que ya no tiene perfil', usuario: '' }
  return (
    <FilaHermano amigo={persona}>
      <ActoConPersona nombre={persona.nombre} hacer={() => desbloquear(uid)}>
        volver a verle
      </ActoConPersona>
    </FilaHermano>
  )
}
