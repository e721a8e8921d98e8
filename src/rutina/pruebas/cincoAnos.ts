/*
 * Builds large documents, of five and ten years, that come out the same on each call with the same
 * hoy. cincoAnos lays down blocks and tasks, then walks day by day marking what was due and
 * sealing the day. diezAnos calls it twice, with end dates five years apart, and joins both halves
 * before adding reviews, notes and verses. The times come from siempreElMismo, which starts afresh
 * in each call, so adding or moving a call to azar changes the times that follow it.
 */
import { datosIniciales } from '../../documento/documento.ts'
import type { BloqueRutina, DatosLocales, RegistroDia, Tarea } from '../../documento/tipos.ts'
import { fechaDeClave, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { tocaEnFecha } from '../agenda.ts'

/**
 * Five years of 365 days and one leap day: 5 × 365 + 1.
 */
const DIAS = 1826

const HORAS = ['05:00', '05:30', '06:30', '08:00', '13:00', '18:00', '21:30']
/**
 * The choices hang on the position in HORAS: 06:30 and 18:00 (2 and 5) are for weekdays only, the
 * categories alternate, and 08:00 (3) is the one with an early warning.
 */
const bloques: BloqueRutina[] = HORAS.map((hora, i) => ({
  id: `bloque${i}x`,
  nombre: `Bloque de las ${hora}`,
  hora,
  duracionMin: 30,
  dias: i % 3 === 2 ? [1, 2, 3, 4, 5] : TODOS_LOS_DIAS,
  activo: true,
  categoria: i % 2 ? 'cuerpo' : 'fe',
  porque: 'Porque el día se gana temprano.',
  timbre: 'campana',
  avisoPrevioMin: i === 3 ? 10 : 0,
}))

/**
 * El documento de quien lleva cinco años usando la aplicación cada día, todos ganados hasta ayer: 18.000 marcas,
 * cientos de tareas viejas y cerca de un mega como JSON. Siempre sale igual.
 */
export function cincoAnos(hoy: string): DatosLocales {
  const dia = (hace: number) => sumarDiasAClave(hoy, -hace)
  // resto is spread last, so it can replace any of the values above it. A task without an hour
  // gets no chime.
  const tarea = (id: string, fecha: string, hora: string | null, resto?: Partial<Tarea>): Tarea => ({
    id,
    fecha,
    nombre: `Tarea ${id}`,
    hora,
    duracionMin: 15,
    categoria: 'trabajo',
    timbre: hora ? 'campana' : 'ninguno',
    ...resto,
  })

  const repetidas = [
    tarea('diaria01', dia(DIAS), '07:15', { repiteHasta: 'siempre' }),
    tarea('diaria02', dia(DIAS), '12:00', { repiteHasta: 'siempre' }),
    tarea('diaria03', dia(DIAS), null, { repiteHasta: 'siempre' }),
    tarea('laborabl', dia(DIAS), '09:00', { repiteHasta: 'siempre', diasSemana: [1, 2, 3, 4, 5] }),
    tarea('domingos', dia(DIAS), '10:00', { repiteHasta: 'siempre', diasSemana: [0] }),
    tarea('quincena', dia(DIAS), '17:00', { repiteHasta: 'siempre', cada: 'quincena' }),
    tarea('cadames1', dia(DIAS), '17:30', { repiteHasta: 'siempre', cada: 'mes' }),
  ]
  // One loose task each three days: the first was yesterday and the last, with i = 599, 1798 days
  // ago. The loop below turns this formula round to find them, so both must change together.
  const sueltas = Array.from({ length: 600 }, (_, i) => tarea(`suelta${i + 100}`, dia(3 * i + 1), '16:00'))

  const azar = siempreElMismo()
  const registros: Record<string, RegistroDia> = {}
  const historialDias: Record<string, 0 | 1> = {}
  // Goes from the oldest day to yesterday; today is left without marks or seal.
  for (let hace = DIAS; hace > 0; hace--) {
    const fecha = dia(hace)
    const semana = fechaDeClave(fecha).getDay()
    const medianoche = fechaDeClave(fecha).getTime()
    // For loose tasks, hace = 1798 gives (1798 - 1) / 3 = 599, the last index. The limit of 1800
    // keeps the older days from asking for a task that does not exist.
    const hechas = [
      ...bloques.filter(({ dias }) => dias.includes(semana)),
      ...repetidas.filter(tarea => tocaEnFecha(tarea, fecha)),
      ...(hace % 3 === 1 && hace < 1800 ? [sueltas[(hace - 1) / 3]] : []),
    ]
    // Cada marca, a su hora: una misma para todas ocuparía menos de lo que ocupan.
    const momento = () => medianoche + Math.floor(azar() * 80_000_000)
    for (const { id } of hechas) registros[`${fecha}|${id}`] = { estado: 'cumplido', momento: momento() }
    // Writes over the mark just made under the same key, so one task is skipped and the number of
    // marks stays the same. The shortest days have five blocks and three daily tasks, and 7 of 8
    // is 87.5 %, still above the 80 % that wins a day.
    if (hace % 5 === 0)
      registros[`${fecha}|diaria03`] = { estado: 'saltado', momento: momento(), excusa: 'No pude' }
    historialDias[fecha] = 1
  }

  return {
    ...datosIniciales(fechaDeClave(hoy)),
    motivos: [{ id: 'porque01', texto: 'Por los míos.', ancla: true }],
    rutina: bloques,
    tareas: [...sueltas, ...repetidas],
    registros,
    historialDias,
    notas: Array.from({ length: 200 }, (_, i) => ({
      id: `nota${i + 1000}`,
      fecha: dia(i * 9),
      texto: 'Hoy costó levantarse, pero valió la pena. Gracias por la calma de esta mañana.',
      momento: fechaDeClave(dia(i * 9)).getTime(),
    })),
    biblia: { marcas: [], leidos: Array.from({ length: 800 }, (_, i) => dia(800 - i)) },
  }
}

/**
 * A multiplicative generator with the prime modulus 2^31 - 1. Starting from 7, n never reaches 0,
 * so the results lie strictly between 0 and 1, and the products stay far below 2^53, where whole
 * numbers are still exact. The first result is 337897 / 2147483647, about 0.00016.
 */
function siempreElMismo(): () => number {
  let n = 7
  return () => {
    n = (n * 48_271) % 2_147_483_647
    return n / 2_147_483_647
  }
}

/**
 * Diez años, con todo lo que se va juntando: 39.000 marcas, un plan repasado cada noche, una nota cada dos días y
 * 4.000 versículos subrayados.
 */
export function diezAnos(hoy: string): DatosLocales {
  const dia = (hace: number) => sumarDiasAClave(hoy, -hace)
  // The halves do not overlap: ahora covers from 1 to 1826 days ago and antes from 1827 to 3652,
  // so joining their marks and seals loses none.
  const [ahora, antes] = [cincoAnos(hoy), cincoAnos(dia(DIAS))]
  const azar = siempreElMismo()
  const momentoDe = (fecha: string) => fechaDeClave(fecha).getTime() + Math.floor(azar() * 80_000_000)
  // One review a night, from 3652 days ago to yesterday, with each of its five points kept about
  // four times in five.
  const repasos = Array.from({ length: 2 * DIAS }, (_, hace) => {
    const puntos = Object.fromEntries(
      ['a', 'b', 'c', 'd', 'e'].map(punto => [`punto-${punto}`, azar() > 0.2]),
    )
    return [`${dia(2 * DIAS - hace)}|paz`, { puntos, repasado: momentoDe(dia(2 * DIAS - hace)) }]
  })
  // Loose tasks carry the same ids in both halves, so the old ones are renamed. The old repeating
  // ones are dropped, since ahora already brings tasks with those ids. Among the verses, the
  // chapter turns with i % 150 and the verse goes up after each full turn, from 1 to 27, so no
  // pair is repeated.
  return {
    ...ahora,
    tareas: [...ahora.tareas, ...antes.tareas.filter(({ repiteHasta }) => !repiteHasta).map(conOtroId)],
    registros: { ...antes.registros, ...ahora.registros },
    planesRegistros: Object.fromEntries(repasos),
    historialDias: { ...antes.historialDias, ...ahora.historialDias },
    notas: Array.from({ length: DIAS }, (_, i) => ({
      id: `nota${i + 1000}`,
      fecha: dia(i * 2),
      texto: 'Hoy costó levantarse, pero valió la pena. Gracias por la calma de esta mañana. '.repeat(
        1 + (i % 4),
      ),
      momento: momentoDe(dia(i * 2)),
    })),
    biblia: {
      marcas: Array.from({ length: 4000 }, (_, i) => ({
        cod: 'PSA',
        cap: 1 + (i % 150),
        v: 1 + Math.floor(i / 150),
        momento: momentoDe(dia(i % 3600)),
        color: 'oro',
      })),
      leidos: ahora.biblia!.leidos,
      // Así la deja quien lee el documento.
      plan: undefined,
    },
  }
}

const conOtroId = (tarea: Tarea): Tarea => ({ ...tarea, id: `de-antes-${tarea.id}` })
