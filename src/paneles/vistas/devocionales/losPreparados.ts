import { pregunta } from '../../../shell/cargar/pregunta.ts'
import { pedirParaElPanel } from '../../pedir.ts'

/** Los días del plan que ya tienen texto, en su orden. La dirección de cada uno vale un día. */
export const losPreparados = pregunta(
  async () => (await pedirParaElPanel('/devocional/mios', {})).dias.toSorted((a, b) => a.dia - b.dia),
  { dura: 60_000 },
)
