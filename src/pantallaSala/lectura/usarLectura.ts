/*
 * Gathers everything the screen needs about a room's shared reading into one object. The room's
 * ficha says where the reading is; from it come the day to follow, that day's text and the order
 * of readers. Those feed the check of who can read, which in turn feeds the controls and the steps
 * that happen on their own. The hooks run on every render, even without a reading, and get
 * undefined or a flag when there is nothing to follow.
 */
import { diaDelPlan } from '../../devocional/plan.ts'
import type { LecturaDeSala } from '../../salas/tipos.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import type { LecturaViva, PresenciaDeSala, SalaViva, VozDeSala } from '../tipos.ts'
import { esMala } from '../voz/senal.ts'
import { enMarcha, esElUltimo, lectorDe, quienSigue, terminada } from './lectura.ts'
import { type DiaYOrden, usarDiaYOrden } from './usarDiaYOrden.ts'
import { usarLoQueVaSolo } from './usarLoQueVaSolo.ts'
import { usarMandosDeLectura } from './usarMandosDeLectura.ts'
import { usarQuienLee } from './usarQuienLee.ts'
import { usarLectorCallado, usarYaLleva } from './usarTiempoDeTurno.ts'
import { usarVersos } from './usarVersos.ts'

/** Recién cambiado el turno los mandos esperan: quien toca tarde no pasa también el siguiente. */
const CALMA_MS = 1500

/** La lectura por turnos de una sala: por dónde va, quién lee y lo que se puede hacer. */
export function usarLectura(sala: SalaViva, presencia: PresenciaDeSala, voz: VozDeSala): LecturaViva {
  const { ficha, comunidad } = sala
  const hay = comunidad.conLectura && ficha?.tipo === 'devocional'
  const lectura = ficha?.lectura
  const seLee = enMarcha(lectura)

  const hoy = usarMinuto(diaDelPlan)
  // A reading under way keeps its own day, so one that runs past midnight does not switch to the
  // next day's text.
  const numero = lectura?.dia ?? hoy
  // Without a number nothing is subscribed, which covers rooms without reading and moments when
  // the room is not being followed.
  const diaYOrden = usarDiaYOrden(comunidad.id, hay && sala.siguiendo ? numero : undefined)
  const { dia, orden } = diaYOrden
  const lista = orden?.lista ?? []
  const quienLee = usarQuienLee(sala, presencia, voz, hay)
  const { puedeLeer, falta } = quienLee
  // pasarSolo is kept out of the returned controls: it goes only to the automatic steps.
  const { pasarSolo, ...mandos } = usarMandosDeLectura(sala, dia, orden, puedeLeer)
  usarLoQueVaSolo(sala, diaYOrden, quienLee, pasarSolo)
  const versosDe = usarVersos(numero)

  const lector = lectorDe(lectura, lista, sala.gente)
  const soyLector = lector?.uid === sala.yo.uid
  // Both timers hang on desde, so a new turn starts them afresh even when the same person goes on
  // reading.
  const asentado = usarYaLleva(CALMA_MS, lectura?.desde)
  const callado = usarLectorCallado(lectura?.desde, lector && voz.oidoEn(lector.uid))

  // The stored total wins over the day's length, so everyone in the room counts the same passages.
  // The silence warning is only for a host who is not the reader, and only when no known reason
  // explains it.
  return {
    ...diaYOrden,
    ...mandos,
    ...permisos(sala, hay),
    hay,
    lectura,
    enMarcha: seLee,
    terminada: terminada(lectura),
    total: lectura?.total ?? dia?.trozos.length ?? 0,
    totalCorregido: totalCorregido(diaYOrden, lectura),
    trozo: lectura && dia?.trozos[lectura.trozo],
    versosDe,
    lector,
    soyLector,
    siguiente: seLee && !esElUltimo(lectura) ? quienSigue(lectura, lista, puedeLeer)?.lector : undefined,
    falta,
    puedeLeer,
    lectores: lista.filter(puedeLeer).length,
    calma: lectura !== undefined && !asentado,
    lectorCallado: callado && seLee && sala.esAnfitrion && lector !== undefined && !soyLector && !falta,
    senal: seLee ? malaSenal(voz, soyLector ? undefined : lector) : undefined,
  }
}

function malaSenal({ senalMala }: VozDeSala, otro: LecturaViva['lector']): LecturaViva['senal'] {
  // One's own bad signal comes first; the reader's is looked at only when one's own is fine.
  if (senalMala) return 'mia'
  return esMala(otro?.persona?.senal ?? 0) ? 'lector' : undefined
}

/** La copia del teléfono puede ser de antes de que el día se corrigiera. */
function totalCorregido({ dia, deLaCopia }: DiaYOrden, lectura?: LecturaDeSala): number | undefined {
  if (!dia || deLaCopia || lectura?.total === undefined) return undefined
  // With a stored total of 4 and a day of 3 passages this gives 3; equal lengths give undefined.
  return dia.trozos.length === lectura.total ? undefined : dia.trozos.length
}

function permisos({ ficha, fase, esAnfitrion, derechos }: SalaViva, hay: boolean) {
  const { dueno, micros, sala, terminar } = derechos
  // The sala right counts only from inside the call, while the host and the owner keep control in
  // any phase.
  const lleva = esAnfitrion || dueno || (sala && fase === 'dentro')
  // Any stored reading counts, even a finished one: it must be removed before another can start.
  const hayLectura = ficha?.lectura !== undefined
  return {
    puedeEmpezar: lleva && hay && !hayLectura,
    puedeDirigir: lleva || micros,
    puedeQuitar: hayLectura && (lleva || terminar),
  }
}
