/*
 * Feeds the routine editor with today's view of the document: the tasks that repeat, and the
 * routine blocks with the schedule that applies today. An edit goes back through
 * `cambiarDocumento` and is applied to the stored `rutina`, not to the adjusted copies shown here.
 * The `bloque` in the navigation store tells the editor which block to open.
 */
import { cambiarDocumento, usarDocumento } from '../../../documento/usarDocumento.ts'
import { idDeTarea } from '../../../personas/compartidas/misAlarmas.ts'
import { conHorarioDe } from '../../../rutina/agenda.ts'
import { tareasQueSeRepiten } from '../../../rutina/bloques/bloques.ts'
import { MiRutina } from '../../../rutina/bloques/MiRutina.tsx'
import { borrarBloque } from '../../../rutina/borrarBloque.ts'
import { abrirCapa } from '../../../shell/estado/capas.ts'
import { irAPantalla, usarNavegacion } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { Subpantalla } from '../../../shell/pantallas/Subpantalla.tsx'

export function Rutina() {
  // A day key is enough, because both the repeating tasks and the block schedules are worked out
  // per day.
  const hoy = usarMinuto(claveDeFecha)
  return (
    <Subpantalla volverA="Hoy" onVolver={() => irAPantalla('hoy')}>
      <MiRutina
        hoy={hoy}
        tareas={tareasQueSeRepiten(
          usarDocumento(({ tareas }) => tareas),
          hoy,
        )}
        onEditarTarea={tarea => abrirCapa('editor', { tarea })}
        rutina={usarDocumento(({ rutina }) => rutina).map(bloque => conHorarioDe(bloque, hoy))}
        volumen={usarDocumento(({ ajustes }) => ajustes.volumen)}
        onCambiar={cambio => cambiarDocumento(datos => ({ ...datos, rutina: cambio(datos.rutina) }))}
        onBorrar={borrarBloque}
        esMia={id => idDeTarea(id) === null}
        abrir={usarNavegacion(({ bloque }) => bloque)}
      />
    </Subpantalla>
  )
}
