/*
 * The course laid out as one ordered constant: levels in teaching order, with the written modules
 * grouped under them. It holds structure only, since the lessons come from the imported modules.
 */
import type { NivelEscrito } from './escrito.ts'
import { MODULO_1 } from './modulos/modulo1.ts'
import { MODULO_2 } from './modulos/modulo2.ts'
import { MODULO_3 } from './modulos/modulo3.ts'
import { MODULO_4 } from './modulos/modulo4.ts'
import { MODULO_5 } from './modulos/modulo5.ts'
import { MODULO_6 } from './modulos/modulo6.ts'
import { MODULO_7 } from './modulos/modulo7.ts'
import { MODULO_8 } from './modulos/modulo8.ts'
import { MODULO_9 } from './modulos/modulo9.ts'
import { MODULO_10 } from './modulos/modulo10.ts'
import { MODULO_11 } from './modulos/modulo11.ts'
import { MODULO_12 } from './modulos/modulo12.ts'

/**
 * A level is given no number here, so array position is the only order stated. A module imported
 * above but left out of these lists would not be part of the course.
 */
export const NIVELES: NivelEscrito[] = [
  { titulo: 'Llegar', modulos: [MODULO_1, MODULO_2, MODULO_3] },
  { titulo: 'Cuando cuesta', modulos: [MODULO_4, MODULO_5, MODULO_6] },
  { titulo: 'De lunes a domingo', modulos: [MODULO_7, MODULO_8, MODULO_9] },
  { titulo: 'Lugar para otros', modulos: [MODULO_10, MODULO_11, MODULO_12] },
]
