import { claveDeFecha } from '../shell/fechas.ts'
import { horaDeMinutos, minutoDelDia } from '../shell/minutos.ts'
import type { Ajustes, BloqueRutina, DatosLocales, MotivoPorque, Tarea } from './tipos.ts'
import { VERSION_DATOS } from './versiones.ts'

export const ID_ALARMA_PRUEBA = 'alarma-de-prueba'
export const ID_COMPARTIR_NOCHE = 'compartir-noche'

export const AJUSTES_INICIALES: Ajustes = {
  nombre: '',
  graciaMin: 20,
  usarVersiculos: true,
  usarEstoicos: true,
  frasesPropias: [],
  volumen: 0.7,
  horaRepaso: '21:30',
  posponerMin: 10,
  menosMovimiento: false,
  tema: 'noche',
}

/** El documento de quien abre la aplicación por primera vez. */
export function datosIniciales(ahora = new Date()): DatosLocales {
  return {
    version: VERSION_DATOS,
    planes: [],
    planesRegistros: {},
    rutina: [],
    tareas: [tareaDePrueba(ahora)],
    registros: {},
    motivos: motivosIniciales(),
    ajustes: AJUSTES_INICIALES,
  }
}

/** Suena entre 4 y 9 minutos después, en un minuto redondo: así se oye una alarma antes de confiarle la mañana. */
export function tareaDePrueba(ahora = new Date()): Tarea {
  const cuando = new Date(ahora)
  cuando.setMinutes(Math.ceil(ahora.getMinutes() / 5) * 5 + 5, 0, 0)
  return {
    id: ID_ALARMA_PRUEBA,
    fecha: claveDeFecha(cuando),
    nombre: '⏰ Alarma de prueba',
    hora: horaDeMinutos(minutoDelDia(cuando)),
    duracionMin: 5,
    categoria: 'fe',
    timbre: 'campana',
  }
}

/** Está en el sitio del motivo hasta que la persona escribe el suyo. */
export const MOTIVO_POR_ESCRIBIR =
  'Escribe aquí tu razón principal. La que te levanta cuando no quieres levantarte.'

export function motivosIniciales(): MotivoPorque[] {
  return [{ id: idAlAzar(), texto: MOTIVO_POR_ESCRIBIR, ancla: true }]
}

export function idAlAzar(): string {
  return Math.random().toString(36).slice(2, 10)
}

/** La persona ya tiene algo suyo que suene; la alarma de prueba no cuenta. */
export function tieneAlarmaPropia({ planes, rutina, tareas }: DatosLocales): boolean {
  return (
    planes.some(({ activo, compromisos }) => activo && compromisos.length > 0) ||
    rutina.some(({ activo, timbre }) => activo && timbre !== 'ninguno') ||
    tareas.some(({ id, hora, timbre }) => hora !== null && timbre !== 'ninguno' && id !== ID_ALARMA_PRUEBA)
  )
}

/** Sólo está lo que trae la aplicación. */
export function sinNadaSuyo({ planes, rutina, tareas }: DatosLocales): boolean {
  return (
    rutina.length === 0 &&
    tareas.every(({ id }) => id === ID_ALARMA_PRUEBA) &&
    planes.every(({ compromisos }) => compromisos.length === 0)
  )
}

/** `nombre`, `hora` y `porque` de los bloques que las primeras versiones ponían de ejemplo. */
export const BLOQUES_DE_EJEMPLO = [
  ['Levantarse', '05:30', 'El día lo gana quien se levanta primero.'],
  ['Oración y lectura', '05:45', 'Antes de hablar con nadie, hablar con Dios.'],
  ['Ejercicio', '06:30', 'Un cuerpo fuerte sostiene todo lo demás.'],
  ['Planificar el día', '08:00', 'Un día sin plan lo planifica otro.'],
  ['Trabajo profundo', '08:30', 'Aquí se decide si el negocio crece o se queda igual.'],
  ['Comida', '13:00', 'Comer despacio también es disciplina.'],
  ['Segundo bloque de trabajo', '15:00', 'La tarde no es de relleno.'],
  ['Tiempo con la familia', '19:00', 'Por ellos es todo esto. Que lo noten.'],
  ['Repaso del día', '21:30', 'Lo que no se revisa, no mejora.'],
  ['Apagar pantallas', '22:00', 'El día de mañana empieza esta noche.'],
]

/** Los que siguen tal como vinieron: el que alguien cambió ya es suyo. */
export function bloquesDeEjemplo(bloques: BloqueRutina[]): BloqueRutina[] {
  return bloques.filter(bloque =>
    BLOQUES_DE_EJEMPLO.some(
      ([nombre, hora, porque]) =>
        bloque.nombre === nombre && bloque.hora === hora && bloque.porque === porque,
    ),
  )
}
