import { miUid, recordar } from '../../nube/sesion.ts'
import { leerMiAsistencia, type MiAsistencia } from '../../personas/asistencia/asistencia.ts'
import { BotonRachaGrande } from '../../rutina/racha/BotonRachaGrande.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'

/** Las reuniones seguidas a las que vino quien es de esta comunidad. Quien aún no ha venido no la ve. */
export function RachaComunidad({ id }: { id: IdComunidad }) {
  const { valor = recordada(id) } = usarCarga(() => traer(id), [id])
  if (!valor) return null
  const { racha, ...asistencia } = valor
  return <BotonRachaGrande id={id} n={racha} {...asistencia} alIr={() => irACumplir(id)} />
}

const CLAVE = 'pradelo.rachas.comunidades'
/** Cómo iban la última vez. */
type Recordadas = Partial<Record<IdComunidad, MiAsistencia & { dia: string }>>

function recordada(id: IdComunidad): MiAsistencia | undefined {
  const una = leerLocalJson<Recordadas>(CLAVE, {})[id]
  return una && { ...una, hoy: una.hoy && una.dia === claveDeFecha(new Date()) }
}

async function traer(id: IdComunidad): Promise<MiAsistencia | null> {
  const uid = await miUid()
  const mia = await leerMiAsistencia(id)
  const todas = leerLocalJson<Recordadas>(CLAVE, {})
  const dia = claveDeFecha(new Date())
  recordar(CLAVE, JSON.stringify({ ...todas, [id]: mia ? { ...mia, dia } : undefined }), uid)
  return mia
}
