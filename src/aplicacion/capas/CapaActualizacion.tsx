import { AvisoActualizacion } from '../../mantenimiento/version/AvisoActualizacion.tsx'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { usarCapas } from '../../shell/estado/capas.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'

/** Sabe cuándo una versión nueva puede ponerse sola: no con una alarma, una sala o algo a medio escribir. */
export function CapaActualizacion() {
  const suena = usarDisparos(({ fila }) => fila.length > 0)
  const ocupada = usarCapas(({ sala, editor }) => Boolean(sala || editor))
  const escribe = usarNavegacion(({ pantalla }) => pantalla === 'diario' || pantalla === 'mensaje')
  const bloqueada = usarCapas(({ cerradura }) => cerradura)
  return bloqueada ? null : <AvisoActualizacion libre={!suena && !ocupada && !escribe} />
}
