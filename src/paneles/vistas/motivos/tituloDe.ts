import { conMayuscula } from '../../../shell/textos.ts'
import type { DiaDeMotivos } from './pedir.ts'

/** El renglón que dice el día, que suele ir entre paréntesis. */
export const tituloDe = ({ titulo }: DiaDeMotivos) => conMayuscula(titulo.replace(/^\((.+)\)$/, '$1'))
