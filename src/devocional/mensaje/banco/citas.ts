import { SERIE_01 } from './serie01.ts'
import { SERIE_02 } from './serie02.ts'
import { SERIE_03 } from './serie03.ts'
import { SERIE_04 } from './serie04.ts'
import { SERIE_05 } from './serie05.ts'
import { SERIE_06 } from './serie06.ts'
import { SERIE_07 } from './serie07.ts'
import { SERIE_08 } from './serie08.ts'
import { SERIE_09 } from './serie09.ts'
import { SERIE_10 } from './serie10.ts'
import { SERIE_11 } from './serie11.ts'
import { SERIE_12 } from './serie12.ts'
import { SERIE_13 } from './serie13.ts'
import { SERIE_14 } from './serie14.ts'
import { SERIE_15 } from './serie15.ts'

/** El banco entero. El puesto de cada mensaje decide su día del año: no se cambian de orden. */
export const CITAS = {
  serie01: SERIE_01,
  serie02: SERIE_02,
  serie03: SERIE_03,
  serie04: SERIE_04,
  serie05: SERIE_05,
  serie06: SERIE_06,
  serie07: SERIE_07,
  serie08: SERIE_08,
  serie09: SERIE_09,
  serie10: SERIE_10,
  serie11: SERIE_11,
  serie12: SERIE_12,
  serie13: SERIE_13,
  serie14: SERIE_14,
  serie15: SERIE_15,
}
