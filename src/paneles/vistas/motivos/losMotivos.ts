import { pregunta } from '../../../shell/cargar/pregunta.ts'
import { pedirParaElPanel } from '../../pedir.ts'

/** Los guardados, desde el de hoy. */
export const losMotivos = pregunta(async () => (await pedirParaElPanel('/motivos/mios', {})).dias, {
  dura: 1000,
})
