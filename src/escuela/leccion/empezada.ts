import { barajar } from '../contenido/cargar.ts'
import type { LeccionEscuela } from '../contenido/formas.ts'
import type { LeccionEmpezada, PreguntaEmpezada } from '../pantalla/vista.ts'

/** Los pasos: el vídeo, la Palabra, la enseñanza y las tres preguntas. */
export const PASO = { video: 0, palabra: 1, ensenanza: 2, preguntas: 3, ultimo: 5 }

export const empezar = ({ id, preguntas }: LeccionEscuela): LeccionEmpezada => ({
  id,
  paso: PASO.video,
  leyendo: false,
  preguntas: preguntas.map(pregunta => barajar(pregunta)),
})

export const elegir = (preguntas: PreguntaEmpezada[], k: number, elegida: number) =>
  preguntas.map((pregunta, i) => (i === k ? { ...pregunta, elegida } : pregunta))

/** Cuáles se acertaron a la primera. */
export const respuestasDe = ({ preguntas }: LeccionEmpezada) =>
  preguntas.map(({ elegida, correcta }) => elegida === correcta)
