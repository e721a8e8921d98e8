import { recordar } from '../../nube/sesion.ts'
import { losQueFaltan } from '../../personas/asistencia/asistencia.ts'
import { pregunta } from '../../shell/cargar/pregunta.ts'
import { claveDeFecha, diasEntre, sumarDiasAClave } from '../../shell/fechas.ts'
import { leerLocalJson } from '../../shell/local.ts'
import { type Resumen, resumenDelLider, SE_EXTRANA } from './resumen.ts'

/** A quién se le escribió y qué día, y el último día que se hizo o se dejó para otro. */
const CLAVE = 'pradelo.cuidar.escritos'
interface Escritos {
  ultimo?: string
  a?: Record<string, string>
}
/** Lo que se espera antes de escribir otra vez a la misma persona. */
const DIAS = 7

const hoy = () => claveDeFecha(new Date())
const escritos = () => leerLocalJson<Escritos>(CLAVE, {})

/** A quien ya se le escribió estos días no se le escribe otra vez. */
export function yaSeLeEscribio(uid: string): boolean {
  const dia = escritos().a?.[uid]
  return dia !== undefined && diasEntre(dia, hoy()) < DIAS
}

/** Una persona al día: a quien se extraña hoy, o null si a nadie, si ya se hizo o si se dejó para otro día. */
export const aQuienEscribir = pregunta(
  async (yo: string): Promise<Resumen['apagandose'][number] | null> => {
    const dia = hoy()
    if (escritos().ultimo === dia) return null
    const hace = (dias: number) => sumarDiasAClave(dia, -dias)
    // Uno por cada día en que se pudo escribir, y quien mira.
    const faltan = await losQueFaltan(hace(SE_EXTRANA.hasta), hace(SE_EXTRANA.desde), DIAS + 1)
    return resumenDelLider(faltan, dia, yo).apagandose.find(({ quien }) => !yaSeLeEscribio(quien.uid)) ?? null
  },
  { dura: 10 * 60_000 },
)

/** Sin nadie, hoy no se escribe. */
export function apuntarEscrito(uid?: string) {
  const dia = hoy()
  const siguen = Object.entries(escritos().a ?? {}).filter(([, otro]) => diasEntre(otro, dia) < DIAS)
  const a = Object.fromEntries(uid ? [...siguen, [uid, dia]] : siguen)
  recordar(CLAVE, JSON.stringify({ ultimo: dia, a }))
  aQuienEscribir.olvidar()
}
