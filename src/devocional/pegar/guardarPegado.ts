import { puedoModerar } from '../../personas/cuenta/moderar.ts'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { sinPermiso } from '../../shell/errores.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { type DiaDevocional, guardarDia, leerDia } from '../dias.ts'
import { fechaDelDia } from '../plan.ts'
import { elTextoQueToca } from '../textoQueToca.ts'
import type { DevocionalPegado } from './partirDevocional.ts'

/** Pone lo pegado como el texto de ese día. */
export async function guardarPegado(
  { tema, capitulos, trozos }: DevocionalPegado,
  dia: number,
  aprendi?: string,
): Promise<DiaDevocional> {
  const fecha = claveDeFecha(fechaDelDia(dia))
  const nuevo = { dia, fecha, tema, capitulos, trozos, ...(aprendi && { aprendi }) }
  await guardarDia(nuevo)
  elTextoQueToca.olvidar()
  return nuevo
}

/**
 * Lo mismo en un día que no se tiene delante: si ya hay otro texto se pregunta antes, y se conserva lo que se aprendió.
 * Null si la persona prefiere dejarlo como está.
 */
export async function guardarEnOtroDia(pegado: DevocionalPegado, dia: number): Promise<DiaDevocional | null> {
  const puesto = await leerDia(dia, { fresco: true }).catch(() => null)
  const pregunta = `El día ${dia} ya está en el archivo. ¿Sustituirlo por este texto?`
  if (puesto && !(await pedirConfirmacion(pregunta))) return null
  return guardarPegado(pegado, dia, pegado.aprendi ?? puesto?.aprendi)
}

export async function porQueNoSeGuardo(error: unknown): Promise<string> {
  if (!sinPermiso(error)) return 'No se pudo guardar. Mira tu conexión y vuelve a probar.'
  return (await puedoModerar('sala'))
    ? 'El servidor no aceptó el texto. Revisa que sea sólo el Bloque 1 de un día.'
    : 'Tu cuenta no puede subir devocionales: eso lo hace quien modera la comunidad.'
}
