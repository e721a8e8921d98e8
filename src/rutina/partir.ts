import type { Tarea } from '../documento/tipos.ts'
import { sumarDiasAClave } from '../shell/fechas.ts'
import { minutosDeHora } from '../shell/minutos.ts'
import { diaDelMes, proximaFechaDeTarea, tocaEnFecha } from './agenda.ts'
import { claveDeRepeticion } from './cadena.ts'
import { estaVencido } from './fases.ts'

/** Lo que hay que saber del día en que se guarda un cambio. */
interface DiaDelCambio {
  hoy: string
  minutoAhora: number
  graciaMin: number
  /** Ya se dijo qué pasó con la tarea: hoy, si se repite; en su día, si es de uno solo. */
  respondida: boolean
}

/**
 * Las tareas que ocupan el sitio de `guardada` cuando alguien la cambia por `editada`. Lo normal es que sea
 * una, la editada tal cual. Si eso cambiaría días ya vividos, son dos: la de antes, que se queda con ellos, y
 * la nueva. La última es siempre la que vale desde hoy.
 */
export function partirDesdeHoy(
  guardada: Tarea | undefined,
  editada: Tarea,
  idNuevo: string,
  dia: DiaDelCambio,
): Tarea[] {
  if (!guardada || cabeEntera(guardada, editada, dia)) return [editada]
  // Lo hecho un día suelto se queda en él, y la tarea se repite otro día.
  if (!guardada.repiteHasta && seMovio(guardada, editada))
    return [
      { ...guardada, sigue: idNuevo },
      { ...editada, id: idNuevo },
    ]
  // Se le puso un final que ya pasó: no queda nada por delante, y lo de atrás sólo se acorta.
  if (guardada.repiteHasta && editada.repiteHasta && editada.repiteHasta < dia.hoy) {
    const { fecha, diasSemana, cada } = guardada
    return [
      { ...editada, fecha, diasSemana, cada, repiteHasta: antes(editada.repiteHasta, guardada.repiteHasta) },
    ]
  }

  const inicio = inicioDeLaNueva(guardada, editada, dia)
  // Lo que hoy ya se respondió se queda con la de antes, salvo que la nueva también toque hoy.
  const hoyEsDeLaDeAntes = dia.respondida && tocaEnFecha(guardada, dia.hoy) && inicio !== dia.hoy
  const fin = hoyEsDeLaDeAntes ? dia.hoy : sumarDiasAClave(dia.hoy, -1)
  const anterior = guardada.repiteHasta
    ? { ...guardada, repiteHasta: antes(guardada.repiteHasta, fin) }
    : guardada
  if (!inicio) return [anterior]
  return [
    { ...anterior, sigue: idNuevo },
    {
      ...editada,
      id: idNuevo,
      fecha: inicio,
      ...(editada.cada === 'mes' && { diaDelMes: editada.diaDelMes ?? diaDelMes(editada.fecha) }),
    },
  ]
}

/** Si la editada puede ocupar el sitio de la guardada sin llevarse por delante lo vivido. */
function cabeEntera(guardada: Tarea, editada: Tarea, { hoy, respondida }: DiaDelCambio) {
  const movida = seMovio(guardada, editada)
  const empiezaHoy = guardada.fecha === hoy && (!respondida || tocaEnFecha(editada, hoy))
  if (guardada.fecha > hoy) return true
  if (!guardada.repiteHasta) return movida ? !respondida : !editada.repiteHasta || empiezaHoy

  const corrigeCuandoEmpezo = movida && editada.fecha < hoy
  const seRepiteIgual = !movida && claveDeRepeticion(guardada) === claveDeRepeticion(editada)
  return empiezaHoy || corrigeCuandoEmpezo || seRepiteIgual
}

/** El primer día de la nueva; null si ya no le queda ninguno. */
function inicioDeLaNueva(guardada: Tarea, editada: Tarea, dia: DiaDelCambio): string | null {
  if (seMovio(guardada, editada)) return proximaFechaDeTarea(editada, editada.fecha)

  const { hoy, respondida } = dia
  const mañana = sumarDiasAClave(hoy, 1)
  const tocabaHoy = tocaEnFecha(guardada, hoy)
  const vencio = yaVencio(editada, dia)
  // Ahora es de un solo día: el primero que le tocaba.
  if (!editada.repiteHasta) return proximaFechaDeTarea(guardada, respondida || !vencio ? hoy : mañana)
  // Si hoy no tocaba, no se estrena con la hora ya perdida.
  return proximaFechaDeTarea(editada, tocabaHoy || !vencio ? hoy : mañana)
}

function seMovio(guardada: Tarea, editada: Tarea) {
  return guardada.fecha !== editada.fecha
}

function yaVencio({ hora, duracionMin }: Tarea, { minutoAhora, graciaMin }: DiaDelCambio) {
  const minuto = hora === null ? null : minutosDeHora(hora)
  return estaVencido({ minuto, duracionMin, registro: null }, minutoAhora, graciaMin, true)
}

/** El final que llega antes. «siempre» va detrás de cualquier fecha, también como texto. */
function antes(uno: string, otro: string) {
  return uno < otro ? uno : otro
}
