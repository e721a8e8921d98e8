/*
 * Starts a recording, remembers that today's question is settled and finds out what this phone is
 * recording or has just recorded. The room is told first and the recording is then noted under the
 * user's uid, a note that is skipped if the room refuses.
 */
import { apuntarMia, misGrabaciones } from '../../grabaciones/misGrabaciones.ts'
import { SALA_DURA_MS } from '../../salas/abierta.ts'
import { intentar } from '../../salas/enSala/avisos.ts'
import { enSala } from '../../salas/enSala/estado.ts'
import { grabarSala } from '../../salas/ficha.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { nombreDeSala } from '../nombres.ts'

const RECORDADO = 'pradelo.grabar.recordado'
/**
 * Day in the phone's local time, so the reminder can return after local midnight.
 */
const hoy = () => new Date().toDateString()

/** Hoy ya se contestó si se graba. */
export const yaSeRecordo = () => leerLocal(RECORDADO) === hoy()
export const noRecordarMas = () => guardarLocal(RECORDADO, hoy())

export function empezarAGrabar() {
  darTacto()
  // Noted before the attempt, so a start that fails also settles today's question.
  noRecordarMas()
  return intentar('grabacion-sin-empezar', grabar())
}

async function grabar() {
  const { canal, yo } = enSala.getState()
  const { desde = Date.now() } = await grabarSala(canal, true)
  apuntarMia(desde, yo.uid)
}

/** Desde cuándo graba este teléfono, si lo hace; y lo último que grabó de esta reunión. */
export async function loQueGrabo(seGraba: boolean) {
  const { canal, yo } = enSala.getState()
  const { lista, grabando, desde } = await misGrabaciones(yo.uid)
  // The underscore closes the channel name: 'sala_1' belongs to 'sala', 'salados_1' does not. The
  // age limit leaves out earlier meetings on the same channel.
  const hecha = lista.find(
    ({ nombre, fecha }) => nombre.startsWith(`${canal}_`) && Date.now() - fecha < SALA_DURA_MS,
  )
  return {
    desde: seGraba && grabando ? (desde ?? Date.now()) : undefined,
    hecha: hecha && { ...hecha, sala: nombreDeSala(enSala.getState()) },
  }
}
