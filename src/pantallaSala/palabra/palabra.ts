import { diaDelAnio } from '../../shell/fechas.ts'
import { CITADOS } from './citados.ts'

type Palabra = (typeof CITADOS.palabras)[number]

export const palabraDelDia = (fecha: Date): Palabra =>
  CITADOS.palabras[(diaDelAnio(fecha) - 1) % CITADOS.palabras.length]

/** Como se manda a otros. */
export const paraCompartir = ({ titulo, mensaje, texto, fuente }: Palabra) =>
  `✨ *${titulo}*\n\n${mensaje}\n\n«${texto}»\n— ${fuente}`
