/*
 * Keeps the last known streak of each community in local storage, so it can be shown before the
 * network answers. `traerRacha` asks for the current one and stores it through `recordarRacha`;
 * `rachaRecordada` and `conRacha` read only what was stored.
 */
import { miUid, recordar } from '../../nube/sesion.ts'
import { diaDeReunion, type MiAsistencia, miAsistencia } from '../../personas/asistencia/asistencia.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'

const CLAVE = 'pradelo.rachas.comunidades'
/** Cómo iban la última vez. */
type Recordadas = Partial<Record<IdComunidad, MiAsistencia & { dia: string }>>

export function rachaRecordada(id: IdComunidad): MiAsistencia | undefined {
  const una = leerLocalJson<Recordadas>(CLAVE, {})[id]
  // `hoy` holds only on the day it was saved: stored as true yesterday, it comes back false today.
  return una && { ...una, hoy: una.hoy && una.dia === claveDeFecha(new Date()) }
}

export async function recordarRacha(id: IdComunidad, mia: MiAsistencia | null) {
  const uid = await miUid()
  // Read after the await, so that an entry saved meanwhile for another community isn't
  // overwritten.
  const todas = leerLocalJson<Recordadas>(CLAVE, {})
  const dia = claveDeFecha(new Date())
  // A null streak becomes `undefined`, which `JSON.stringify` drops, so the community also leaves
  // `conRacha`.
  recordar(CLAVE, JSON.stringify({ ...todas, [id]: mia ? { ...mia, dia } : undefined }), uid)
}

export async function traerRacha(id: IdComunidad): Promise<MiAsistencia | null> {
  const mia = await miAsistencia(id, diaDeReunion(id, new Date()))
  await recordarRacha(id, mia)
  return mia
}

/** Las comunidades en las que se sabe que ya tiene racha. */
export const conRacha = () => Object.keys(leerLocalJson<Recordadas>(CLAVE, {})) as IdComunidad[]
