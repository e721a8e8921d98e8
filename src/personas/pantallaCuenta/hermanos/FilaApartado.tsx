import { usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { leerPerfil } from '../../cuenta/perfil.ts'
import { ActoConPersona } from './ActoConPersona.tsx'
import { FilaHermano } from './FilaHermano.tsx'

interface Props {
  uid: string
  hacer: () => Promise<void>
  /** Cómo se llama lo que se hace. */
  children: string
}

/** Alguien a quien se apartó, que quizá ya no tiene perfil, y cómo deshacerlo. */
export function FilaApartado({ uid, hacer, children }: Props) {
  const { fase, valor: perfil } = usarPregunta(leerPerfil, uid)
  if (fase === 'cargando') return null
  const persona = perfil ?? { uid, nombre: 'Alguien que ya no tiene perfil', usuario: '' }
  return (
    <FilaHermano amigo={persona}>
      <ActoConPersona nombre={persona.nombre} hacer={hacer}>
        {children}
      </ActoConPersona>
    </FilaHermano>
  )
}
