import type { EntradaOrden } from '../../devocional/orden.ts'
import { anteriorLector, puestoVivo, siguienteLector } from '../../devocional/rueda.ts'
import { quienComenta } from '../../salas/comentario/quien.ts'
import { manosEnOrden } from '../../salas/direccion/quien.ts'
import type { EnSala } from '../../salas/enSala/estado.ts'
import { puedeLeerEn, seLee, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { miTurno } from '../../salas/turnos/misTurnos.ts'

/** Las personas que se ven junto a quien tiene la voz, por su uid. */
export interface Luces {
  /** Quien leyó antes que él. */
  antes?: string
  /** Vacío si no hay nadie. */
  grande: string
  otros: string[]
}

const CABEN = 3
/** Los que siempre tienen su luz, aunque no lean: yo, y quien habla o lo pide. */
const APARTE = 2

let ultimas: { sala: EnSala; luces: Luces } | undefined

/** Lo pregunta cada luz: se mira una vez por cada cambio de la sala. */
export function lucesDe(sala: EnSala): Luces {
  if (ultimas?.sala !== sala) ultimas = { sala, luces: seLee(sala) ? alLeer(sala) : alHablar(sala) }
  return ultimas.luces
}

/** Los de los turnos y, si no caben todos, antes los que están diciendo algo. */
function alLeer(sala: EnSala): Luces {
  const { gente, yo, ficha, hablan } = sala
  const grande = ficha?.lectura?.lectorUid ?? ''
  const { antes, despues } = turnosCerca(sala)
  const salen = new Set([grande, antes, ...despues])
  const aparte = gente
    .filter(({ uid, mano }) => !salen.has(uid) && (uid === yo.uid || mano || hablan.includes(uid)))
    .map(({ uid }) => uid)
    .slice(0, APARTE)
  const sitios = CABEN + (antes ? 0 : 1) - aparte.length
  return { antes, grande, otros: [...despues.slice(0, sitios), ...aparte] }
}

/** Quien comenta o, si aún no se lee, quien habla; a su lado, la fila de los que piden la palabra, y yo. */
function alHablar(sala: EnSala): Luces {
  const { gente, yo, ficha, hablan } = sala
  const comenta = terminada(ficha?.lectura) && quienComenta(sala)?.uid
  const estan = gente.map(({ uid }) => uid)
  const grande =
    [comenta, ...hablan, ficha?.anfitrion, ...estan].find(uid => uid && estan.includes(uid)) || ''
  const piden = manosEnOrden(sala).map(({ uid }) => uid)
  const mios = estan.filter(uid => uid === yo.uid)
  const otros = new Set([...piden.slice(0, APARTE), ...mios, ...piden, ...hablan, ...estan])
  otros.delete(grande)
  return { grande, otros: [...otros].slice(0, CABEN) }
}

/** Quien leyó antes, si lo hay, y quienes siguen. Nadie sale dos veces. */
function turnosCerca(sala: EnSala): { antes?: string; despues: string[] } {
  const { orden, ficha } = sala
  const lectura = ficha?.lectura
  if (!orden || !lectura) return { despues: [] }
  const { lista } = orden
  const puedeLeer = puedeLeerEn(sala)
  const yaSalen = new Set<string | undefined>([lectura.lectorUid])
  const vale = (entrada: EntradaOrden) => !yaSalen.has(entrada.uid) && puedeLeer(entrada)

  const suyo = puestoVivo(lista, lectura)
  const quedan = Math.min(CABEN, totalDeTrozos(sala) - lectura.trozo - 1)
  const despues: string[] = []
  let sigue = siguienteLector(lista, suyo, vale)
  while (sigue && despues.length < quedan) {
    despues.push(sigue.lector.uid!)
    yaSalen.add(sigue.lector.uid)
    sigue = siguienteLector(lista, sigue.puesto, vale)
  }
  const antes = lectura.trozo > 0 ? anteriorLector(lista, suyo, vale)?.lector.uid : undefined
  return { antes, despues }
}

/** En la esquina de su luz: que pide la palabra, y qué lugar tiene en la fila; en la mía, cuántos turnos me faltan. */
export function marcaDe(uid: string, sala: EnSala): string {
  const puesto = manosEnOrden(sala).findIndex(persona => persona.uid === uid) + 1
  if (puesto > 0) return terminada(sala.ficha?.lectura) ? String(puesto) : '✋'
  const faltan = uid === sala.yo.uid && seLee(sala) ? miTurno(sala).faltan : 0
  return faltan > 0 ? String(faltan) : ''
}
