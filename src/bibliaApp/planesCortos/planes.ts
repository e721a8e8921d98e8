import { claveDeFecha } from '../../shell/fechas.ts'
import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import { sinTildes } from '../../shell/textos.ts'
import type { TemaBiblico } from '../temas/temas.ts'

/** Siete días con la Palabra sobre un tema. El avance es de este teléfono. */

export const DIAS_PLAN_CORTO = 7
export const PREGUNTAS_DE_LECTURA = ['¿Qué dice el texto?', '¿Qué me dice a mí?', '¿Qué voy a hacer hoy?']

/** Los que más se buscan, delante. */
const TEMAS_DESTACADOS = [
  'Ansiedad y preocupación',
  'Paz',
  'Perdón',
  'Esperanza',
  'Fe',
  'Fortaleza',
  'Duelo y consuelo',
  'Soledad',
  'Tristeza y depresión',
  'Matrimonio',
  'Familia',
  'Hijos y crianza',
  'Dinero y finanzas',
  'Tentación',
  'Identidad en Cristo',
  'Gratitud',
  'Oración',
  'Sabiduría',
]

export interface PlanCorto {
  /** «ansiedad-y-preocupacion» */
  id: string
  tema: TemaBiblico
  /** Lo que se lee cada día: «PHI.4.6-7». */
  dias: string[]
}

/** Hay un plan por cada tema con pasajes para los siete días. */
export async function listarPlanesCortos(): Promise<PlanCorto[]> {
  const { TEMAS_BIBLIA } = await import('../temas/temas.ts')
  const puesto = ({ n }: TemaBiblico) => TEMAS_DESTACADOS.indexOf(n) + 1 || Infinity
  const porNombre = new Intl.Collator('es')
  return TEMAS_BIBLIA.filter(({ r }) => r.length >= DIAS_PLAN_CORTO)
    .sort((uno, otro) =>
      puesto(uno) === puesto(otro) ? porNombre.compare(uno.n, otro.n) : puesto(uno) - puesto(otro),
    )
    .map(tema => ({ id: claveDeTema(tema.n), tema, dias: tema.r.slice(0, DIAS_PLAN_CORTO) }))
}

const claveDeTema = (nombre: string) =>
  sinTildes(nombre)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')

export interface AvancePlanCorto {
  /** El día en que se marcó el primero. */
  inicio: string
  leidos: number[]
}
/** Los planes empezados, por su id. */
export type Avances = Record<string, AvancePlanCorto>

const CLAVE_PLANES_CORTOS = 'pradelo.planesCortos'

export const leerPlanesCortos = (): Avances => avancesDe(leerLocalMapa(CLAVE_PLANES_CORTOS))

function avancesDe(valor: unknown): Avances {
  const guardados = Object.entries<Partial<AvancePlanCorto> | null>(Object(valor))
  return Object.fromEntries(
    guardados.map(([id, avance]) => {
      const leidos = Array.isArray(avance?.leidos) ? avance.leidos : []
      return [id, { inicio: String(avance?.inicio ?? ''), leidos }]
    }),
  )
}

export function guardarPlanesCortos(avances: unknown) {
  guardarLocal(CLAVE_PLANES_CORTOS, JSON.stringify(avancesDe(avances)))
}

/** Empieza el plan, si no lo estaba. */
export function marcarDiaPlanCorto(plan: string, dia: number, leido = true): AvancePlanCorto {
  const avances = leerPlanesCortos()
  const { inicio, leidos } = avances[plan] ?? { inicio: claveDeFecha(new Date()), leidos: [] }
  const otros = leidos.filter(otro => otro !== dia)
  const avance = { inicio, leidos: leido ? [...otros, dia].sort((uno, otro) => uno - otro) : otros }
  guardarPlanesCortos({ ...avances, [plan]: avance })
  return avance
}

export function dejarPlanCorto(plan: string) {
  const { [plan]: _, ...otros } = leerPlanesCortos()
  guardarPlanesCortos(otros)
}

/** El primero sin leer; 8, si se leyeron todos. */
export function diaSiguientePlanCorto(avance?: AvancePlanCorto): number {
  let dia = 1
  while (avance?.leidos.includes(dia)) dia++
  return dia
}
