import { CATEGORIAS, type IdCategoria } from '../../shell/categorias.ts'
import { claveDeFecha, sumarDiasAClave } from '../../shell/fechas.ts'
import { dosCifras } from '../../shell/minutos.ts'
import { elegirFecha, type Formulario } from '../editor/formulario.ts'
import { IDEAS_DE_TAREAS, type IdeaTarea } from './catalogo.ts'

/** Cuántas horas antes ya está cerca. */
const CERCA_H = 6

/** Cada día salen en otro orden, y primero las de las próximas horas. */
export function ideasEnOrden(fecha = new Date()): IdeaTarea[] {
  const dia = Math.floor(fecha.getTime() / 86_400_000)
  const turno = (sitio: number) =>
    // Los 32 bits bajos del producto: como número corriente perdería los últimos.
    (Math.imul(sitio, 2654435761) + Math.imul(dia, 40503)) >>> 0
  const deHoy = IDEAS_DE_TAREAS.map((idea, i) => ({ idea, turno: turno(i + 1) }))
    .sort((una, otra) => una.turno - otra.turno)
    .map(({ idea }) => idea)
  const estaCerca = ({ hora }: IdeaTarea) =>
    (Number(hora.slice(0, 2)) - fecha.getHours() + 24) % 24 <= CERCA_H
  return [...deHoy.filter(estaCerca), ...deHoy.filter(idea => !estaCerca(idea))]
}

const DIAS_CORTOS = ['dom', 'lun', 'mar', 'mié', 'jue', 'vie', 'sáb']

/** «Cada lun, mié, vie · 18:00 · 45 min» */
export function describirIdea({ repeticion, dias = [], hora, min }: IdeaTarea): string {
  const cuando = {
    siempre: 'Cada día',
    semana:
      dias.join() === '1,2,3,4,5'
        ? 'De lunes a viernes'
        : `Cada ${dias.map(dia => DIAS_CORTOS[dia]).join(', ')}`,
    varios: 'Varios días',
    uno: 'Una vez',
  }[repeticion]
  return `${cuando} · ${hora} · ${min} min`
}

/** El editor con la idea puesta, a falta de guardarla. */
export function conIdea(formulario: Formulario, idea: IdeaTarea, ahora = new Date()): Formulario {
  const { nombre, hora, min, categoria, repeticion, dias = [] } = idea
  // Una hora que hoy ya pasó es la de mañana.
  const hoy = claveDeFecha(ahora)
  const yaPaso = hora <= `${dosCifras(ahora.getHours())}:${dosCifras(ahora.getMinutes())}`
  const enSuDia =
    repeticion === 'uno' && formulario.fecha === hoy && yaPaso
      ? elegirFecha(formulario, sumarDiasAClave(hoy, 1))
      : formulario
  return {
    ...enSuDia,
    nombre,
    conHora: true,
    hora,
    duracionMin: min,
    categoria,
    timbre: 'campana',
    repite: repeticion,
    dias,
    conFin: false,
    hasta: repeticion === 'varios' ? sumarDiasAClave(enSuDia.fecha, 7) : enSuDia.hasta,
  }
}

export type Filtro = IdCategoria | 'todas'
export const FILTROS = [
  { valor: 'todas' as const, texto: 'Todas' },
  ...CATEGORIAS.map(({ id, nombre }) => ({ valor: id, texto: nombre, area: id })),
]
