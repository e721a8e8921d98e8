import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../../shell/kit/Tarjeta.tsx'
import { desbloquear, listarBloqueados } from '../../muro/convivencia.ts'
import { ActoConPersona } from './ActoConPersona.tsx'
import { FilaHermano } from './FilaHermano.tsx'

/** A quiénes no quiere leer en el muro, para quien quiera volver a hacerlo. */
export function TarjetaBloqueados() {
  const { valor: bloqueados = [], cambiar } = usarCarga(listarBloqueados, [])
  if (bloqueados.length === 0) return null

  async function soltar(uid: string) {
    await desbloquear(uid)
    cambiar(bloqueados => bloqueados.filter(bloqueado => bloqueado.uid !== uid))
  }

  return (
    <Tarjeta>
      <Etiqueta como="h2">a quién no estás leyendo</Etiqueta>
      <p className="nota">
        No verás sus notas en el muro. Ellos no saben que los bloqueaste, y no se van a enterar si los
        sueltas.
      </p>
      <ul className="lista arriba [--spacing-margen:60px]">
        {bloqueados.map(persona => (
          <FilaHermano key={persona.uid} amigo={persona}>
            <ActoConPersona nombre={persona.nombre} hacer={() => soltar(persona.uid)}>
              volver a verle
            </ActoConPersona>
          </FilaHermano>
        ))}
      </ul>
    </Tarjeta>
  )
}
