import { claveDeFecha, fechaDeClave, sumarDiasAClave } from '../../shell/fechas.ts'
import { minutosDeHora } from '../../shell/minutos.ts'
import { relojEn } from '../../shell/zonas.ts'
import type { AlarmaCompartida, PersonaAlarma } from './registros.ts'

/** Hasta dónde se mira atrás, en días. */
export const DIAS_QUE_CUENTAN = 120

/** Lo menos que se espera a quien no ha contestado, en minutos. */
const GRACIA = 30

type Cuando = Pick<AlarmaCompartida, 'dias' | 'fecha' | 'hora'>
type Persona = Pick<PersonaAlarma, 'estado' | 'respondio' | 'dias'> & { zona?: string }

export type EstadoDiaAlarma = 'cumplio' | 'sonando' | 'pospuso' | 'espera' | 'no'

/** Los últimos días que tocaba, el más nuevo primero. Hoy cuenta también antes de la hora. */
export function diasQueTocaron(alarma: Cuando, n = 14, ahora = new Date()): string[] {
  return diasHasta(claveDeFecha(ahora), alarma, n)
}

function diasHasta(hoy: string, { dias, fecha }: Cuando, n: number): string[] {
  return ultimosDias(hoy)
    .filter(({ dia, semana }) => (dias.length ? dia >= fecha && dias.includes(semana) : dia === fecha))
    .slice(0, n)
    .map(({ dia }) => dia)
}

/** Los preguntan por cada persona de cada alarma: se cuentan una vez al día. A la vez hay dos, o tres, en el mundo. */
function ultimosDias(hoy: string) {
  const antes = contados.get(hoy)
  if (antes) return antes
  const dias = Array.from({ length: DIAS_QUE_CUENTAN }, (_, i) => sumarDiasAClave(hoy, -i)).map(dia => ({
    dia,
    semana: fechaDeClave(dia).getDay(),
  }))
  if (contados.size > 3) contados.clear()
  contados.set(hoy, dias)
  return dias
}
const contados = new Map<string, { dia: string; semana: number }[]>()

/** Cómo le va a alguien un día. Sólo lo dicen lo que contestó y la hora que es donde está: no si su teléfono sonó. */
export function estadoDelDia(
  alarma: Cuando,
  persona: Persona | undefined,
  fecha: string,
  ahora = new Date(),
  graciaMin = GRACIA,
): EstadoDiaAlarma {
  const { cumplido, saltado, pospuesto } = persona?.dias[fecha] ?? {}
  if (cumplido) return 'cumplio'
  const { dia: hoy, minuto } = relojEn(persona?.zona, ahora)
  if (saltado || fecha < hoy) return 'no'
  const pasados = minuto - minutosDeHora(alarma.hora)
  if (fecha > hoy || pasados < 0) return 'espera'
  if (pasados > Math.max(GRACIA, graciaMin)) return 'no'
  return pospuesto ? 'pospuso' : 'sonando'
}

/** Desde qué día se le cuentan: antes de aceptarla no le tocaba. */
function desdeCuando({ fecha }: Cuando, persona: Persona | undefined, ahora: Date): string {
  if (!persona?.respondio) return fecha
  return relojEn(persona.zona, new Date(Math.min(persona.respondio, ahora.getTime()))).dia
}

/** De los últimos catorce, los que perdió; el más viejo, primero. */
export function diasFallados(
  alarma: Cuando,
  persona: Persona | undefined,
  ahora = new Date(),
  graciaMin = GRACIA,
): string[] {
  if (persona?.estado !== 'aceptada') return []
  const desde = desdeCuando(alarma, persona, ahora)
  return diasHasta(relojEn(persona.zona, ahora).dia, alarma, 14)
    .filter(dia => dia >= desde && estadoDelDia(alarma, persona, dia, ahora, graciaMin) === 'no')
    .reverse()
}

export interface EstadisticasAlarma {
  racha: number
  mejor: number
  cumplidos: number
  fallos: number
  pospuestos: number
}

/** Se cuentan los días que tocaba, no los del calendario. */
export function estadisticas(
  alarma: Cuando,
  persona: Persona | undefined,
  ahora = new Date(),
  graciaMin = GRACIA,
): EstadisticasAlarma {
  const desde = desdeCuando(alarma, persona, ahora)
  const hoy = relojEn(persona?.zona, ahora).dia
  const marcas = persona?.dias ?? {}
  const suyos = diasHasta(hoy, alarma, DIAS_QUE_CUENTAN).filter(dia => dia >= desde || marcas[dia]?.cumplido)
  // Hoy cuenta cuando ya se sabe cómo acabó.
  const cumplio = suyos
    .filter(
      dia => dia !== hoy || ['cumplio', 'no'].includes(estadoDelDia(alarma, persona, dia, ahora, graciaMin)),
    )
    .map(dia => Boolean(marcas[dia]?.cumplido))
  const perdido = cumplio.indexOf(false)
  const seguidos = cumplio.map(si => (si ? '1' : ' ')).join('')
  return {
    racha: perdido < 0 ? cumplio.length : perdido,
    mejor: Math.max(...seguidos.split(' ').map(tramo => tramo.length)),
    cumplidos: cumplio.filter(Boolean).length,
    fallos: cumplio.filter(si => !si).length,
    pospuestos: suyos.filter(dia => marcas[dia]?.pospuesto).length,
  }
}
