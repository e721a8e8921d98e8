import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { type DefinicionComunidad, proximaReunion } from '../../shell/comunidades.ts'
import { claveEnCaracas, fechaDeClave, fechaEnPalabras, sumarDiasAClave } from '../../shell/fechas.ts'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { MotivosDeOracion } from './MotivosDeOracion.tsx'

interface Props {
  comunidad: DefinicionComunidad
  esParte: boolean
  ahora: Date
}

/** Por qué se orará en la próxima reunión: lo ven los suyos, y quien cuida de los miembros lo escribe. */
export function MotivosDeLaProxima({ comunidad, esParte, ahora }: Props) {
  const escribe = usarPuedoModerar('miembros')
  // El mismo día para todos: donde se convoca la reunión, aunque aquí ya sea el siguiente.
  const hoy = claveEnCaracas(ahora)
  const fecha = proximaReunion(comunidad, fechaDeClave(hoy))
  if (!esParte && !escribe) return null
  return (
    <Desplegable
      id={`motivos-${comunidad.id}`}
      titulo="📜 motivos de oración"
      resumen={`Para ${cuando(fecha, hoy)}`}
      abierta={fecha === hoy}
    >
      <MotivosDeOracion com={comunidad.id} fecha={fecha} puedeEditar={escribe} titulo="los de ese día" />
    </Desplegable>
  )
}

function cuando(fecha: string, hoy: string): string {
  if (fecha === hoy) return 'hoy'
  return fecha === sumarDiasAClave(hoy, 1) ? 'mañana' : `el ${fechaEnPalabras(fecha)}`
}
