import type { DiaDevocional } from '../../devocional/dias.ts'
import type { EntradaOrden } from '../../devocional/orden.ts'
import { PLAN } from '../../devocional/plan.ts'
import { anteriorLector, puestoVivo, siguienteLector } from '../../devocional/rueda.ts'
import type { LecturaDeSala } from '../tipos.ts'

/** Cómo queda la lectura tras un cambio; `desde` lo pone el servidor. */
export type Turno = Omit<LecturaDeSala, 'desde'>

type Elegido = ReturnType<typeof siguienteLector>
export type PuedeLeer = (entrada: EntradaOrden) => boolean

/** Ya se leyeron todos los trozos, y empieza el tiempo de comentar. */
export function terminada(lectura?: LecturaDeSala): boolean {
  return lectura?.total !== undefined && lectura.total > 0 && lectura.trozo >= lectura.total
}

export function enMarcha(lectura?: LecturaDeSala): lectura is LecturaDeSala {
  return lectura !== undefined && !terminada(lectura)
}

export function esElUltimo(lectura: LecturaDeSala): boolean {
  return terminada({ ...lectura, trozo: lectura.trozo + 1 })
}

export function quienSigue(lectura: LecturaDeSala, lista: EntradaOrden[], puedeLeer: PuedeLeer): Elegido {
  return siguienteLector(lista, puestoVivo(lista, lectura), puedeLeer)
}

export function empezada({ dia, trozos }: DiaDevocional, lista: EntradaOrden[], puedeLeer: PuedeLeer): Turno {
  const nadie = { plan: PLAN, dia, trozo: 0, total: trozos.length, puesto: -1, lector: '', lectorUid: '' }
  return conLector(nadie, siguienteLector(lista, -1, puedeLeer))
}

/** El trozo siguiente. Si no se nombra a nadie, el sitio no se mueve: de ahí se busca después quién lee. */
export function pasada(lectura: LecturaDeSala, elegido: Elegido): Turno {
  const turno = { ...turnoDe(lectura), trozo: lectura.trozo + 1 }
  return elegido ? conLector(turno, elegido) : sinLector(turno)
}

/** El trozo anterior, que de una lectura terminada es el último y vuelve a quien lo leyó. */
export function devuelta(lectura: LecturaDeSala, lista: EntradaOrden[], puedeLeer: PuedeLeer): Turno {
  const desde = puestoVivo(lista, lectura) + (terminada(lectura) ? 1 : 0)
  const turno = { ...turnoDe(lectura), trozo: lectura.trozo - 1 }
  return conLector(turno, anteriorLector(lista, desde, puedeLeer))
}

/** El mismo trozo, para otra persona; null si no hay otra que pueda. */
export function conOtroLector(
  lectura: LecturaDeSala,
  lista: EntradaOrden[],
  puedeLeer: PuedeLeer,
): Turno | null {
  const esOtra = (entrada: EntradaOrden) => entrada.uid !== lectura.lectorUid && puedeLeer(entrada)
  const otro = quienSigue(lectura, lista, esOtra)
  return otro && conLector(turnoDe(lectura), otro)
}

/** El mismo trozo, para quien se elija. */
export function paraEste(lectura: LecturaDeSala, lista: EntradaOrden[], elegida: EntradaOrden): Turno {
  return conLector(turnoDe(lectura), { puesto: lista.indexOf(elegida), lector: elegida })
}

/** El día se corrigió y tiene otros trozos. Con menos de los que ya se leyeron, la lectura termina. */
export function conTotal(lectura: LecturaDeSala, total: number): Turno {
  const turno = { ...turnoDe(lectura), total, trozo: Math.min(lectura.trozo, total) }
  return turno.trozo === total ? sinLector(turno) : turno
}

const turnoDe = ({ desde, ...turno }: LecturaDeSala): Turno => turno

const sinLector = (turno: Turno): Turno => ({ ...turno, lector: '', lectorUid: '' })

/** Si no se eligió a nadie, sigue quien estuviera. */
function conLector(turno: Turno, elegido: Elegido): Turno {
  if (!elegido) return turno
  const { puesto, lector } = elegido
  return { ...turno, puesto, lector: lector.id, lectorUid: lector.uid ?? '' }
}
