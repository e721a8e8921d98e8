import type { Tarea } from '../documento/tipos.ts'
import { claveDeFecha, fechaEnPalabras, sumarDiasAClave } from '../shell/fechas.ts'
import { diasEnPalabras, tocaEnFecha } from './agenda.ts'
import { dentroDeCuanto, proximoDia } from './proximaVez.ts'

interface Guardado {
  ahora: Date
  /** El día que la persona tiene delante. */
  diaVisto: string
  esNueva: boolean
  teniaAlarmas: boolean
}

/** Cuándo sonará lo que se acaba de guardar. Sin texto si ya se ve en el día que hay delante. */
export function mensajeAlGuardar(
  tarea: Tarea,
  { ahora, diaVisto, esNueva, teniaAlarmas }: Guardado,
): { texto?: string; esPrimeraAlarma?: boolean } {
  const hoy = claveDeFecha(ahora)
  const proximo = proximoDia(tarea, ahora)
  const seVe = tocaEnFecha(tarea, diaVisto)
  if (seVe && !(esNueva && tarea.hora)) return {}
  // Una alarma nueva en un día que ya pasó no suena en él.
  if (!seVe || diaVisto < hoy) return { texto: guardada(tarea, proximo, ahora, esNueva) }

  const cuando = diaVisto === hoy ? cuandoSuena(tarea, proximo, hoy) : `ese día a las ${tarea.hora}`
  const saludo = teniaAlarmas ? '⏰ Lista.' : '🎉 ¡Tu primera alarma!'
  return { texto: `${saludo} «${tarea.nombre}» te sonará ${cuando}.`, esPrimeraAlarma: !teniaAlarmas }
}

function cuandoSuena({ hora }: Tarea, proximo: string | null, hoy: string): string {
  if (!proximo) return `hoy a las ${hora} (esa hora ya pasó)`
  if (proximo === hoy) return `hoy a las ${hora}`
  if (proximo === sumarDiasAClave(hoy, 1)) return `mañana a las ${hora}`
  return `el ${fechaEnPalabras(proximo)} a las ${hora}`
}

function guardada(tarea: Tarea, proximo: string | null, ahora: Date, esNueva: boolean): string {
  const { hora, repiteHasta, diasSemana, cada } = tarea
  if (!proximo) return repiteHasta ? 'Guardada, pero ya no le queda ningún día por delante.' : 'Guardada.'
  const falta = dentroDeCuanto(tarea, ahora)
  // Quien pone la de cada mañana oye lo que pidió, y no la fecha de mañana.
  if (repiteHasta && falta && (cada || !diasSemana?.length))
    return `${CADA[cada ?? 'dia']} a las ${hora}. La ${esNueva ? 'primera' : 'próxima'}, ${falta}.`
  if (!repiteHasta || !diasSemana?.length)
    return `Guardada para el ${fechaEnPalabras(proximo)}.${hora ? ` Te sonará a las ${hora}.` : ''}`

  const dias = diasEnPalabras(diasSemana)
  const suena = hora ? `Sonará ${dias} a las ${hora}` : `Aparecerá ${dias}`
  return `Guardada. ${suena}; la próxima, el ${fechaEnPalabras(proximo)}.`
}

const CADA = { dia: 'Cada día', quincena: 'Cada 15 días', mes: 'Cada mes' }
