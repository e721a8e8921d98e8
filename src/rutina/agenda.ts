import { fechaDeClave } from '../shell/fechas.ts'
import { minutosDeHora } from '../shell/minutos.ts'
import type { DatosLocales, SucesoAgenda, Tarea } from './tipos.ts'

/** Si la tarea cae en ese día. `cada` manda sobre los días de la semana. */
export function tocaEnFecha({ fecha, repiteHasta, diasSemana, cada }: Tarea, dia: string): boolean {
  if (!repiteHasta) return dia === fecha
  if (dia < fecha || (repiteHasta !== 'siempre' && dia > repiteHasta)) return false
  if (cada === 'quincena') return diasEntre(fecha, dia) % 14 === 0
  if (cada) return fechaDeClave(dia).getDate() === Math.min(fechaDeClave(fecha).getDate(), ultimoDelMes(dia))
  return !diasSemana?.length || diasSemana.includes(fechaDeClave(dia).getDay())
}

/** En UTC todos los días duran 24 horas: el cambio de hora no estorba. */
function diasEntre(desde: string, hasta: string): number {
  return (Date.parse(hasta) - Date.parse(desde)) / 86_400_000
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
