import { idAlAzar, tieneAlarmaPropia } from '../../rutina/documento.ts'
import { mensajeAlGuardar } from '../../rutina/mensajeAlGuardar.ts'
import { conTarea, sinTarea } from '../../rutina/tareas.ts'
import type { Tarea } from '../../rutina/tipos.ts'
import { mostrarMensaje } from '../avisos/avisos.ts'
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
  if (esPrimeraAlarma) celebrar()
}

/** Sin red puede faltar la fiesta; la alarma ya está guardada. */
function celebrar() {
  import('../../rutina/frases/celebrar.ts').then(({ celebrarDia }) => celebrarDia()).catch(() => {})
}

/** Borra la tarea con todo su pasado, y cierra el editor. */
export function borrarTarea(id: string) {
  cambiarDocumento(datos => sinTarea(datos, id))
  cerrarCapa('editor')
}
