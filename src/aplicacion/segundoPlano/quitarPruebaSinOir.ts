import { ID_ALARMA_PRUEBA } from '../../documento/documento.ts'
import type { Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { fechaDeClave } from '../../shell/fechas.ts'
import { minutosDeHora } from '../../shell/minutos.ts'

/** La alarma de prueba que tocaba con la aplicación cerrada no se pudo oír: no queda como falta del primer día. */
export function quitarPruebaSinOir() {
  const { tareas, registros, ajustes } = leerDocumento()
  const sobra = ({ id, fecha, hora, duracionMin, repiteHasta }: Tarea) => {
    if (id !== ID_ALARMA_PRUEBA || !hora || repiteHasta || registros[`${fecha}|${id}`]) return false
    const fin = fechaDeClave(fecha).setHours(0, minutosDeHora(hora) + duracionMin + ajustes.graciaMin)
    return fin < Date.now()
  }
  if (tareas.some(sobra))
    cambiarDocumento(datos => ({ ...datos, tareas: datos.tareas.filter(t => !sobra(t)) }))
}
