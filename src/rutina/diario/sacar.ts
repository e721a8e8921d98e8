/*
 * Turns notes into plain text to take out of the app, either the whole diary or a single note to
 * share. Both take the date wording and the plan's name from the same helpers as the screen.
 */
import type { DatosLocales, NotaDiario } from '../../documento/tipos.ts'
import { type ResultadoExportar, resultadoDeCopia } from '../../shell/compartir/archivos.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { horaDeMinutos, minutoDelDia } from '../../shell/minutos.ts'
import { fechaConAnio, planDeNota } from './diario.ts'

/** El diario como se lee en papel, desde el primer día; vacío si no hay notas. */
export function diarioComoTexto(
  { ajustes, planes, notas: todas = [] }: DatosLocales,
  notas: NotaDiario[] = todas,
): string {
  if (notas.length === 0) return ''
  const nombre = ajustes.nombre.trim()
  const lineas = [
    'MI DIARIO',
    ...(nombre ? [nombre] : []),
    `${notas.length} ${notas.length === 1 ? 'nota' : 'notas'}`,
    '',
  ]

  let dia = ''
  // Days are grouped by comparing each note with the previous one, so the order must keep equal
  // dates together. `toSorted` leaves the caller's array as it was.
  for (const nota of notas.toSorted(porCuando)) {
    if (nota.fecha !== dia) {
      dia = nota.fecha
      const titulo = fechaConAnio(dia)
      lineas.push('', titulo, '-'.repeat(titulo.length))
    }
    const hora = horaDeMinutos(minutoDelDia(new Date(nota.momento)))
    const plan = planDeNota(nota, planes)
    lineas.push(`[${hora}${plan ? ` · ${plan.nombre}${plan.fuera}` : ''}]`, nota.texto, '')
  }
  lineas.push(
    '',
    `Escrito en Pradelo · ${configuracion.lema.replace(/(^|\s)\S/g, letra => letra.toUpperCase())}`,
  )
  return lineas.join('\n')
}

/**
 * The date goes before the moment, so a note stays under its own day whatever its timestamp says;
 * year-month-day dates sort correctly as text.
 */
const porCuando = (una: NotaDiario, otra: NotaDiario) =>
  una.fecha === otra.fecha ? una.momento - otra.momento : una.fecha < otra.fecha ? -1 : 1

export function nombreDeArchivo(fecha = new Date()): string {
  return `diario-pradelo-${claveDeFecha(fecha)}.txt`
}

export async function compartirNota(
  nota: NotaDiario,
  { planes }: Pick<DatosLocales, 'planes'>,
): Promise<ResultadoExportar> {
  const plan = planDeNota(nota, planes)
  // A plan that no longer exists is left out here, while the full diary writes «un plan».
  const cuando = fechaConAnio(nota.fecha) + (plan?.existe ? ` · ${plan.nombre}` : '')
  return resultadoDeCopia(await compartirTexto(`${cuando}\n\n${nota.texto}`, 'Compartir la nota'))
}
