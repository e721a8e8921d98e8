import type { DatosLocales, Tarea } from '../documento/tipos.ts'
import { sumarDiasAClave } from '../shell/fechas.ts'
import { minutosDeHora } from '../shell/minutos.ts'
import { diaDelMes, proximaFechaDeTarea, tocaEnFecha } from './agenda.ts'
import { estaVencido } from './fases.ts'

/**
 * Al cambiar una tarea que se repite, el pasado se queda con la de antes y el futuro sigue en otra:
 * `sigue` las une, y para la persona todas son la misma tarea.
 */

/** Dos tareas se repiten igual cuando este texto es el mismo. */
export function claveDeRepeticion({ repiteHasta, diasSemana = [], cada }: Tarea): string {
  if (!repiteHasta) return ''
  return `${repiteHasta}|${cada ?? [...new Set(diasSemana)].sort()}`
}

export function ultimaDeLaCadena(tareas: Tarea[], id: string): string {
  const vistas = new Set([id])
  let ultima = id
  for (;;) {
    const siguiente = tareas.find(tarea => tarea.id === ultima)?.sigue
    if (!siguiente || vistas.has(siguiente) || !tareas.some(tarea => tarea.id === siguiente)) return ultima
    vistas.add(siguiente)
    ultima = siguiente
  }
}

/** Todas las que están unidas a ésa, antes o después. */
export function cadenaDeTarea(tareas: Tarea[], id: string): Set<string> {
  const cadena = new Set([id])
  let antes = 0
  while (cadena.size > antes) {
    antes = cadena.size
    for (const { id, sigue } of tareas) {
      if (sigue && (cadena.has(id) || cadena.has(sigue))) cadena.add(id).add(sigue)
    }
  }
  return cadena
}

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

/** Si la tarea y la que ella continúa caen las dos en ese día, el día y su registro son de la tarea. */
export function fundirConAnterior(
  tareas: Tarea[],
  registros: DatosLocales['registros'],
  tarea: Tarea,
  dia: string,
): Pick<DatosLocales, 'tareas' | 'registros'> {
  const anterior = tareas.find(({ sigue }) => sigue === tarea.id)
  if (!anterior || !tocaEnFecha(anterior, dia) || !tocaEnFecha(tarea, dia)) return { tareas, registros }

  const { [`${dia}|${anterior.id}`]: registro, ...otros } = registros
  return {
    tareas: terminar(tareas, anterior, sumarDiasAClave(tarea.fecha, -1)),
    registros: registro ? { [`${dia}|${tarea.id}`]: registro, ...otros } : registros,
  }
}

/** Al borrar lo de hoy: si la tarea sólo llegaba hasta hoy por eso, termina ayer y queda la que la sigue. */
export function deshacerCorte(tareas: Tarea[], id: string, hoy: string): Tarea[] {
  const tarea = tareas.find(tarea => tarea.id === id)
  const siguiente = tareas.find(({ id }) => id === tarea?.sigue)
  if (!tarea || !siguiente || tocaEnFecha(siguiente, hoy)) return tareas
  if ((tarea.repiteHasta ?? tarea.fecha) !== hoy) return tareas
  return terminar(tareas, tarea, sumarDiasAClave(hoy, -1))
}

/** Si con ese final no le queda ningún día, la tarea se va, y la que llevaba a ella lleva a la siguiente. */
function terminar(tareas: Tarea[], tarea: Tarea, fin: string): Tarea[] {
  if (tarea.repiteHasta && fin >= tarea.fecha)
    return tareas.map(otra => (otra === tarea ? { ...tarea, repiteHasta: fin } : otra))
  return tareas
    .filter(otra => otra !== tarea)
    .map(otra => (otra.sigue === tarea.id ? { ...otra, sigue: tarea.sigue } : otra))
}
