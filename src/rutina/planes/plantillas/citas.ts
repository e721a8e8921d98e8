import { PLANTILLAS_DE_PLAN } from './plantillas.ts'

/** Las de los planes y, detrás, las que cierran un repaso. Con cada una va cómo se pidió: por ahí se encuentra. */
const pedidas = [
  ...PLANTILLAS_DE_PLAN.flatMap(({ cita, puntos = [] }) => [cita, ...puntos.map(([, suya]) => suya)]),
  'Mateo 25:21 :2',
  '1 Juan 1:9',
  'Santiago 1:12',
  'Salmos 34:18',
]

export const CITAS = {
  versiculos: [...new Set(pedidas)].map(cita => ({ cita, pedida: cita })),
}
