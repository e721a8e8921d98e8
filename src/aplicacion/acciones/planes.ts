/*
 * Starts, changes, deletes and reviews discipline plans, writing to the shared document. Changes
 * to the list go through cambiarPlanes, which works on the current plans, so nothing saved
 * meanwhile is lost. Text written along with a plan becomes a diary note tied to its id, and goes
 * on to the wall only if asked; that sending is not awaited.
 */
import type { PlanDisciplina } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { claveDePlan, estadoDePlan } from '../../rutina/planes/estado.ts'
import type { Repaso } from '../../rutina/planes/repaso.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { guardarEnElDiario } from './notas.ts'
import { publicarNotaDelDiario } from './publicar.ts'

export function empezarPlan(plan: PlanDisciplina) {
  cambiarPlanes(planes => [...planes, plan])
}

export function cambiarPlan(plan: PlanDisciplina) {
  cambiarPlanes(planes => planes.map(otro => (otro.id === plan.id ? plan : otro)))
}

/** Sus notas y sus marcas se quedan donde están. */
export function eliminarPlan(plan: PlanDisciplina) {
  const esEl = ({ id }: PlanDisciplina) => id === plan.id
  // The position has to be taken before filtering, since undo needs it: the second of three goes
  // back to index 1. If the plan is already there, undo changes nothing.
  const estaba = leerDocumento().planes.findIndex(esEl)
  cambiarPlanes(planes => planes.filter(otro => !esEl(otro)))
  mostrarAviso('Plan eliminado', {
    accion: 'Deshacer',
    hacer: () => cambiarPlanes(planes => (planes.some(esEl) ? planes : planes.toSpliced(estaba, 0, plan))),
  })
}

function cambiarPlanes(cambio: (planes: PlanDisciplina[]) => PlanDisciplina[]) {
  cambiarDocumento(datos => ({ ...datos, planes: cambio(datos.planes) }))
}

export function anotarEnPlan(plan: PlanDisciplina, texto: string, publicar: boolean) {
  const nota = guardarEnElDiario(texto, { plan: plan.id })
  if (publicar) publicarNotaDelDiario(nota)
}

/** El último repaso de un día es el que vale. Lo que se escribió con él recuerda cómo acabó. */
export function guardarRepaso(
  plan: PlanDisciplina,
  dia: string,
  repaso: Repaso,
  texto: string,
  publicar: boolean,
) {
  const registro = { ...repaso, repasado: Date.now() }
  cambiarDocumento(datos => ({
    ...datos,
    planesRegistros: { ...datos.planesRegistros, [claveDePlan(dia, plan.id)]: registro },
  }))
  if (!texto) return
  // Reads the document again, after the change above, so that the state takes this review into
  // account.
  const estado = estadoDePlan(plan, dia, leerDocumento(), true)
  const nota = guardarEnElDiario(texto, { plan: plan.id, estado, fecha: dia })
  if (publicar) publicarNotaDelDiario(nota)
}
