import { abrirCapa, cerrarCapa } from '../../shell/estado/capas.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { enRelojPorDefecto } from '../editor/enReloj.ts'
import { formularioNuevo, tareaDelFormulario } from '../editor/formulario.ts'
import { guardarTarea } from '../guardarTarea.ts'
import { aplicarDictado } from './aplicarDictado.ts'
import type { AlarmaPorVoz } from './dictado.ts'

/** La alarma que se pidió hablando al teléfono: queda puesta, si lo dice todo, o se abre para acabarla. */
export function atenderAlarmaPorVoz({ texto, automatica }: AlarmaPorVoz, ahora = new Date()) {
  const hoy = claveDeFecha(ahora)
  const { formulario, completa } = aplicarDictado(
    formularioNuevo(hoy, enRelojPorDefecto(), ahora),
    texto,
    ahora,
  )
  if (automatica && completa && formulario.nombre.trim()) {
    guardarTarea(tareaDelFormulario(formulario, hoy))
    return
  }
  // Si ya había otra abierta, ésta empieza de nuevo.
  cerrarCapa('editor')
  setTimeout(() => abrirCapa('editor', { escrito: formulario }))
}
