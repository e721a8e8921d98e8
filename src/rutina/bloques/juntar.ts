import type { DatosLocales, Tarea } from '../../documento/tipos.ts'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { claveDeFecha, sumarDiasAClave, TODOS_LOS_DIAS } from '../../shell/fechas.ts'
import { sellarHistorial } from '../resultados.ts'

/** Una alarma de «Mi rutina», sea bloque o tarea. */
interface Alarma extends Pick<Tarea, 'id' | 'nombre' | 'hora' | 'diasSemana' | 'cada'> {
  apagada: boolean
  /** Es una reunión. */
  sala?: string
}

export interface Pareja<T> {
  queda: T
  sobra: T
}

/**
 * Dos que suenan a la misma hora, si los días de una ya los tiene la otra: basta con ésa. Una reunión se queda siempre, y
 * lo que es también de otros (`esMia`) no se quita desde aquí.
 */
export function lasQueSeJuntan<T extends Alarma>(
  alarmas: T[],
  esMia: (id: string) => boolean = () => true,
): Pareja<T> | undefined {
  const puestas = alarmas.filter(({ hora, apagada }) => hora && !apagada)
  for (const queda of puestas.toSorted((una, otra) => valor(otra) - valor(una))) {
    const sobra = puestas.find(
      otra =>
        otra !== queda && otra.hora === queda.hora && !otra.sala && esMia(otra.id) && cubre(queda, otra),
    )
    if (sobra) return { queda, sobra }
  }
}

const diasDe = ({ diasSemana }: Alarma) => (diasSemana?.length ? diasSemana : TODOS_LOS_DIAS)
const valor = (alarma: Alarma) => (alarma.sala ? 10 : 0) + diasDe(alarma).length
const cubre = (una: Alarma, otra: Alarma) => !una.cada && diasDe(otra).every(dia => diasDe(una).includes(dia))

/** Deja de sonar desde hoy, y lo que se vivió con ella se queda. */
function sinSonar(datos: DatosLocales, id: string): DatosLocales {
  const ayer = sumarDiasAClave(claveDeFecha(new Date()), -1)
  return {
    ...datos,
    rutina: datos.rutina.map(bloque => (bloque.id === id ? { ...bloque, activo: false } : bloque)),
    tareas: datos.tareas.flatMap(tarea => {
      if (tarea.id !== id) return [tarea]
      return tarea.fecha <= ayer ? [{ ...tarea, repiteHasta: ayer }] : []
    }),
  }
}

/** Queda sonando una sola. Se puede deshacer mientras dura el aviso. */
export function juntar({ queda, sobra }: Pareja<Alarma>) {
  // Lo de ayer puede estar sin cerrar, y entonces sonaban las dos.
  cambiarDocumento(datos => sellarHistorial(datos))
  const { rutina, tareas } = leerDocumento()
  cambiarDocumento(datos => sinSonar(datos, sobra.id))
  const comoEra = <T extends { id: string }>(antes: T[], ahora: T[]) => {
    const suya = antes.find(({ id }) => id === sobra.id)
    return suya ? [...ahora.filter(({ id }) => id !== sobra.id), suya] : ahora
  }
  mostrarAviso(`A las ${queda.hora} suena sólo «${queda.nombre}».`, {
    accion: 'Deshacer',
    hacer: () =>
      cambiarDocumento(datos => ({
        ...datos,
        rutina: comoEra(rutina, datos.rutina),
        tareas: comoEra(tareas, datos.tareas),
      })),
  })
}
