import type {
  BloqueRutina,
  Compromiso,
  DatosLocales,
  PlanDisciplina,
  RegistroDia,
  Tarea,
} from '../documento/tipos.ts'
import type { IdCategoria } from '../shell/categorias.ts'
import { diasEntre, fechaDeClave, NOMBRES_DIAS, sumarDiasAClave, TODOS_LOS_DIAS } from '../shell/fechas.ts'
import { horaDe, horaDeMinutos, MINUTOS_DEL_DIA, minutosDeHora } from '../shell/minutos.ts'
import type { IdTimbre } from '../shell/sonido/timbres.ts'
import { inicioLocal } from '../shell/zonas.ts'

/** Una cosa de la agenda de un día, con lo que pasó con ella. */
export interface SucesoAgenda {
  id: string
  origen: 'rutina' | 'tarea'
  nombre: string
  hora: string | null
  /** La hora en minutos del día; null si no tiene. */
  minuto: number | null
  /** La noche en que se atrasa, el reloj da dos veces la misma hora: lo que va de una a otra, si es la segunda. */
  repetida?: number
  duracionMin: number
  categoria: IdCategoria
  timbre: IdTimbre
  avisoPrevioMin: number
  porque: string
  registro: RegistroDia | null
  plan?: string
  sala?: string
  /** Quien dirige la reunión la cerró antes de su hora. */
  seCerro?: boolean
  compartir?: boolean
  enReloj?: boolean
  /** Sonó antes de que otro le cambiara la hora: no suena a la de ahora. */
  yaSono?: boolean
}

/** Si la tarea cae en ese día. `cada` manda sobre los días de la semana. */
export function tocaEnFecha(
  { fecha, repiteHasta, diasSemana, cada, diaDelMes: elegido }: Tarea,
  dia: string,
): boolean {
  if (!repiteHasta) return dia === fecha
  const enPlazo = dia >= fecha && (repiteHasta === 'siempre' || dia <= repiteHasta)
  if (cada === 'quincena') return enPlazo && diasEntre(fecha, dia) % 14 === 0
  if (cada) return enPlazo && diaDelMes(dia) === Math.min(elegido ?? diaDelMes(fecha), ultimoDelMes(dia))
  if (diasSemana?.length) return enPlazo && diasSemana.includes(fechaDeClave(dia).getDay())
  return enPlazo || dia === fecha
}

export function diaDelMes(dia: string): number {
  return fechaDeClave(dia).getDate()
}

function ultimoDelMes(dia: string): number {
  const [año, mes] = dia.split('-').map(Number)
  return new Date(año, mes, 0).getDate()
}

/** Lo que hay ese día, por hora y con lo que pasó con cada cosa. Lo que no tiene hora va al final. */
export function agendaDelDia(datos: DatosLocales, dia: string): SucesoAgenda[] {
  return agendaDeCadaDia(datos)(dia)
}

/** Como se ve ahora: lo que se contestó en una prueba con el reloj adelantado aún está por hacer. */
export function agendaVista(datos: DatosLocales, dia: string, ahora: Date): SucesoAgenda[] {
  return agendaDelDia(datos, dia).map(suceso =>
    suceso.registro?.enDuda && suceso.registro.momento > ahora.getTime()
      ? { ...suceso, registro: null }
      : suceso,
  )
}

/** Ya no hace falta que suene. */
export function estaContestado({ registro }: Pick<SucesoAgenda, 'registro'>): boolean {
  return registro !== null && !registro.enDuda
}

/**
 * Lo mismo, para quien mira muchos días: buscar en cada uno entre miles de tareas viejas se nota, y así se reparten una
 * sola vez.
 */
export function agendaDeCadaDia({
  planes,
  rutina,
  tareas,
  registros,
}: DatosLocales): (dia: string) => SucesoAgenda[] {
  /** Con su sitio en la lista: las de la misma hora salen como se guardaron. */
  type Puesta = [sitio: number, tarea: Tarea]
  const repetidas: Puesta[] = []
  const sueltas = new Map<string, Puesta[]>()
  for (const puesta of tareas.entries()) {
    const { repiteHasta, fecha } = puesta[1]
    const deEseDia = sueltas.get(fecha)
    if (repiteHasta) repetidas.push(puesta)
    else if (deEseDia) deEseDia.push(puesta)
    else sueltas.set(fecha, [puesta])
  }
  return dia => {
    const semana = fechaDeClave(dia).getDay()
    const compromisos = planes
      .filter(plan => plan.activo && plan.desde <= dia)
      .flatMap(plan =>
        plan.compromisos
          .filter(compromiso => tocaCompromiso(plan, compromiso, dia, semana, registros))
          .map(({ clase, dias, ...compromiso }) => ({
            ...compromiso,
            origen: 'rutina' as const,
            categoria: plan.categoria,
            porque: compromiso.porque || plan.proposito,
            plan: plan.id,
          })),
      )
    const bloques = rutina
      .filter(({ activo, desde = '' }) => activo && desde <= dia)
      .map(bloque => conHorarioDe(bloque, dia))
      .filter(({ dias }) => dias.includes(semana))
      .map(({ activo, dias, desde, enZona, ...bloque }) => ({ ...bloque, origen: 'rutina' as const }))
    const delDia = [...repetidas.filter(([, tarea]) => tocaEnFecha(tarea, dia)), ...(sueltas.get(dia) ?? [])]
      .sort(([uno], [otro]) => uno - otro)
      .map(([, { id, nombre, hora, duracionMin, categoria, timbre, enReloj, yaSono }]) => ({
        id,
        nombre,
        hora,
        duracionMin,
        categoria,
        timbre,
        enReloj,
        ...(yaSono === dia && { yaSono: true }),
        origen: 'tarea' as const,
        avisoPrevioMin: 0,
        porque: '',
      }))
    return [...compromisos, ...bloques, ...delDia]
      .map(item => ({
        ...item,
        minuto: item.hora === null ? null : minutosDeHora(item.hora),
        registro: registros[`${dia}|${item.id}`] ?? null,
      }))
      .sort((una, otra) => (una.minuto ?? Infinity) - (otra.minuto ?? Infinity) || 0)
  }
}

/** Si ese día le toca a su plan: es uno de los suyos, y su hora no pasó mientras el plan estaba en pausa. */
export function tocaCompromiso(
  { retomado }: PlanDisciplina,
  { id, dias, hora }: Compromiso,
  dia: string,
  semana: number,
  registros: DatosLocales['registros'],
): boolean {
  const enPausa = retomado?.dia === dia && hora <= retomado.hora && !registros[`${dia}|${id}`]
  return dias.includes(semana) && !enPausa
}

/** El bloque con la hora y los días que tiene aquí ese día. */
export function conHorarioDe(
  bloque: BloqueRutina,
  dia: string,
): BloqueRutina & Pick<SucesoAgenda, 'repetida'> {
  const { enZona } = bloque
  if (!enZona) return bloque
  const mediodia = fechaDeClave(dia).setHours(12)
  const antes = MINUTOS_DEL_DIA / 2 - enElDia(inicioLocal(enZona, new Date(mediodia)))
  // La noche en que cambia el reloj, la hora es la de entonces y no la del mediodía.
  const empieza = new Date(mediodia - antes * 60_000)
  const minuto = inicioLocal(enZona, empieza)
  const salto = Math.floor(minuto / MINUTOS_DEL_DIA)
  const hora = horaDeMinutos(minuto)
  const repetida = (+empieza - fechaDeClave(dia).setHours(0, enElDia(minuto))) / 60_000
  return {
    ...bloque,
    hora,
    ...(repetida > 0 && horaDe(empieza) === hora && { repetida }),
    dias: enZona.dias.length ? enZona.dias.map(dia => (dia + salto + 7) % 7) : TODOS_LOS_DIAS,
  }
}

const enElDia = (minuto: number) => (minuto + 2 * MINUTOS_DEL_DIA) % MINUTOS_DEL_DIA

/** El primer día, desde ése, en que cae la tarea. En 62 días hay siempre una quincena y un fin de mes. */
export function proximaFechaDeTarea(tarea: Tarea, desde: string): string | null {
  let dia = desde > tarea.fecha ? desde : tarea.fecha
  for (let quedan = tarea.cada ? 62 : 7; quedan > 0; quedan--) {
    if (tocaEnFecha(tarea, dia)) return dia
    dia = sumarDiasAClave(dia, 1)
  }
  return null
}

/** «todos los domingos», «los lunes y jueves», «de lunes a viernes» */
export function diasEnPalabras(dias: number[]): string {
  const semana = [1, 2, 3, 4, 5, 6, 0].filter(dia => dias.includes(dia))
  if (semana.length === 0) return 'ningún día'
  if (semana.length === 7) return 'todos los días'
  if (semana.join() === '1,2,3,4,5') return 'de lunes a viernes'

  const nombres = semana.map(dia => NOMBRES_DIAS[dia] + (dia === 6 || dia === 0 ? 's' : ''))
  const ultimo = nombres.pop()
  return nombres.length ? `los ${nombres.join(', ')} y ${ultimo}` : `todos los ${ultimo}`
}
