/*
 * Builds the streak entries for the weekly meetings, asking for them all at once and using the
 * remembered streak for any request that fails.
 */
import { conRacha, rachaRecordada, traerRacha } from '../../comunidad/comunidades/rachas.ts'
import type { RachaDeHoy } from '../../rutina/hoy/TiraRachas.tsx'
import { AREAS_DE_RACHA } from '../../rutina/racha/areas.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'

const NOMBRES = { voz: 'Devocional', oracion: 'Oración', semanal: 'Semanal' }

/** Las de las reuniones de cada semana. Sin red, como iban la última vez que se supo. */
export async function rachasSemanales(): Promise<RachaDeHoy[]> {
  // The devotional is left out because usarRachasDeComunidad adds it separately.
  const suyas = conRacha().filter(id => id !== DEVOCIONAL.id)
  const leidas = await Promise.all(
    suyas.map(async id => ({ id, mia: await traerRacha(id).catch(() => rachaRecordada(id)) })),
  )
  // Returning an empty array drops the entry, which happens both for an unknown streak and for one
  // of 0.
  return leidas.flatMap(({ id, mia }) => {
    if (!mia?.racha) return []
    const { titulo, unidad } = AREAS_DE_RACHA[id]
    const dias = mia.racha
    return [{ id, titulo, nombre: NOMBRES[id], dias, hoy: mia.hoy, unidad: unidad[dias === 1 ? 0 : 1] }]
  })
}
