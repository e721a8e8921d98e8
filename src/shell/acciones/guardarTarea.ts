import { idAlAzar, tieneAlarmaPropia } from '../../rutina/documento.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { mensajeAlGuardar } from '../../rutina/mensajeAlGuardar.ts'
import { conTarea, conTareaBorrada, sinTarea } from '../../rutina/tareas.ts'
import type { Tarea } from '../../rutina/tipos.ts'
import { mostrarAviso, mostrarMensaje } from '../avisos/avisos.ts'
import { cerrarCapa } from '../estado/capas.ts'
import { cambiarDocumento, leerDocumento } from '../estado/documento.ts'
import { usarNavegacion } from '../estado/navegacion.ts'
import { claveDeFecha, sumarDiasAClave } from '../fechas.ts'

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

  const { texto, esPrimeraAlarma } = mensajeAlGuardar(desdeHoy, {
    ahora,
    diaVisto: sumarDiasAClave(claveDeFecha(ahora), usarNavegacion.getState().desfase),
    esNueva: antes.tareas.every(({ id }) => id !== tarea.id),
    teniaAlarmas: tieneAlarmaPropia(antes),
  })
  if (texto) mostrarMensaje(texto)
  if (esPrimeraAlarma) celebrarDia()
}

/** Borra la tarea con todo su pasado, y cierra el editor. Se puede deshacer mientras dura el aviso. */
export function borrarTarea(id: string) {
  const antes = leerDocumento()
  cambiarDocumento(datos => sinTarea(datos, id))
  cerrarCapa('editor')
  mostrarAviso('Tarea borrada', {
    accion: 'Deshacer',
    hacer: () => cambiarDocumento(datos => conTareaBorrada(datos, antes, id)),
  })
}
