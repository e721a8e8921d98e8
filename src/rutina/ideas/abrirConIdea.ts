/*
 * Fills a new form from an idea and opens the editor on it, without saving anything.
 */
import { abrirCapa } from '../../shell/estado/capas.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { enRelojPorDefecto } from '../editor/enReloj.ts'
import { formularioNuevo } from '../editor/formulario.ts'
import type { IdeaTarea } from './catalogo.ts'
import { conIdea } from './orden.ts'

/** Abre el editor con la idea ya escrita. */
export function abrirConIdea(idea: IdeaTarea) {
  // One instant serves all three calls, so they agree on the day even around midnight.
  const ahora = new Date()
  const nuevo = formularioNuevo(claveDeFecha(ahora), enRelojPorDefecto(), ahora)
  abrirCapa('editor', { escrito: conIdea(nuevo, idea, ahora) })
}
