import type { DatosLocales, SucesoAgenda, Tarea } from '../documento/tipos.ts'
import { diasEntre, fechaDeClave, NOMBRES_DIAS, sumarDiasAClave } from '../shell/fechas.ts'
import { minutosDeHora } from '../shell/minutos.ts'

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
  const semana = fechaDeClave(dia).getDay()
  const conRegistro = (item: Omit<SucesoAgenda, 'minuto' | 'registro'>): SucesoAgenda => ({
    ...item,
    minuto: item.hora === null ? null : minutosDeHora(item.hora),
    registro: datos.registros[`${dia}|${item.id}`] ?? null,
  })

  const compromisos = datos.planes
    .filter(plan => plan.activo && plan.desde <= dia)
    .flatMap(plan =>
      plan.compromisos
        .filter(compromiso => compromiso.dias.includes(semana))
        .map(({ clase, dias, ...compromiso }) =>
          conRegistro({
            ...compromiso,
            origen: 'rutina',
            categoria: plan.categoria,
            porque: compromiso.porque || plan.proposito,
            plan: plan.id,
          }),
        ),
    )
  const bloques = datos.rutina
    .filter(bloque => bloque.activo && bloque.dias.includes(semana))
    .map(({ activo, dias, ...bloque }) => conRegistro({ ...bloque, origen: 'rutina' }))
  const tareas = datos.tareas
    .filter(tarea => tocaEnFecha(tarea, dia))
    .map(({ id, nombre, hora, duracionMin, categoria, timbre, enReloj }) =>
      conRegistro({
        id,
        nombre,
        hora,
        duracionMin,
        categoria,
        timbre,
        enReloj,
        origen: 'tarea',
        avisoPrevioMin: 0,
        porque: '',
      }),
    )
  return [...compromisos, ...bloques, ...tareas].sort(
    (una, otra) => (una.minuto ?? Infinity) - (otra.minuto ?? Infinity) || 0,
  )
}

/** Un momento en que algo de la agenda avisa: a su hora o, si lo pide, un rato antes. */
export interface MomentoDeSuceso {
  suceso: SucesoAgenda
  minuto: number
  tipo: 'inicio' | 'previo'
}

/** El aviso previo nunca cae en la víspera. */
export function momentosDeSuceso(suceso: SucesoAgenda): MomentoDeSuceso[] {
  const { minuto, avisoPrevioMin } = suceso
  if (minuto === null) return []
  const inicio: MomentoDeSuceso = { suceso, minuto, tipo: 'inicio' }
  const previo: MomentoDeSuceso = { suceso, minuto: minuto - avisoPrevioMin, tipo: 'previo' }
  return avisoPrevioMin > 0 && previo.minuto >= 0 ? [inicio, previo] : [inicio]
}

/** Lo próximo que avisa ese día, desde ese minuto. Lo ya respondido, y lo que calla siempre, no cuenta. */
export function proximoSuceso(agenda: SucesoAgenda[], ahora: number): MomentoDeSuceso | null {
  const [proximo = null] = agenda
    .filter(
      ({ registro, timbre, avisoPrevioMin }) => !registro && (timbre !== 'ninguno' || avisoPrevioMin > 0),
    )
    .flatMap(momentosDeSuceso)
    .filter(({ minuto }) => minuto >= ahora)
    .sort((uno, otro) => uno.minuto - otro.minuto)
  return proximo
}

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
