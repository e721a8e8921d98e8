import { idAlAzar, tieneAlarmaPropia } from '../documento/documento.ts'
import type { Tarea } from '../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../documento/usarDocumento.ts'
import { mostrarAviso, mostrarMensaje } from '../shell/avisos/avisos.ts'
import { cerrarCapa } from '../shell/estado/capas.ts'
import { usarNavegacion } from '../shell/estado/navegacion.ts'
import { claveDeFecha, sumarDiasAClave } from '../shell/fechas.ts'
import { avisarEvento, usarFuncion } from '../shell/uso.ts'
import { celebrarDia } from './frases/celebrar.ts'
import { mensajeAlGuardar } from './mensajeAlGuardar.ts'
import { sellarHistorial } from './resultados.ts'
import { conTarea, conTareaBorrada, sinTarea } from './tareas.ts'

/** Guarda la tarea del editor, lo cierra y dice cuándo sonará. */
export function guardarTarea(tarea: Tarea) {
  const ahora = new Date()
  const idNuevo = idAlAzar()
  const antes = leerDocumento()
  let desdeHoy = tarea
  cambiarDocumento(actual => {
    const guardada = conTarea(actual, tarea, idNuevo, ahora)
    desdeHoy = guardada.desdeHoy
    return guardada.datos
  })
  cerrarCapa('editor')

  const esNueva = antes.tareas.every(({ id }) => id !== tarea.id)
  if (esNueva) {
    usarFuncion('accion:tarea_nueva')
    avisarEvento('alarma', 'creó una alarma')
  }
  const { texto, esPrimeraAlarma } = mensajeAlGuardar(desdeHoy, {
    ahora,
    diaVisto: sumarDiasAClave(claveDeFecha(ahora), usarNavegacion.getState().desfase),
    esNueva,
    teniaAlarmas: tieneAlarmaPropia(antes),
  })
  if (texto) mostrarMensaje(texto)
  if (esPrimeraAlarma) celebrarDia()
}

/** Borra la tarea con todo su pasado, y cierra el editor. Se puede deshacer mientras dura el aviso. */
export function borrarTarea(id: string) {
  // Lo de ayer puede estar sin cerrar, y sus marcas se van con ella.
  cambiarDocumento(datos => sellarHistorial(datos))
  const antes = leerDocumento()
  cambiarDocumento(datos => sinTarea(datos, id))
  cerrarCapa('editor')
  const conHora = antes.tareas.some(tarea => tarea.id === id && tarea.hora)
  mostrarAviso(conHora ? 'Alarma borrada' : 'Tarea borrada', {
    accion: 'Deshacer',
    hacer: () => cambiarDocumento(datos => conTareaBorrada(datos, antes, id)),
  })
}
