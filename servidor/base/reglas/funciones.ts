/*
 * Builds the table of functions under the names the rules call them by, dots included. Each name
 * holds a list of variants, and each variant pairs the classes of its arguments with a
 * calculation, so `int` has one for numbers and another for texts. Integers travel as bigint and
 * decimals as number, hence the conversions around the calculations.
 */
import { type Rutina, rutina } from './rutinas.ts'
import { claseDe, type Dato, ErrorDeRegla } from './valores.ts'

const NANOS_POR_UNIDAD: Record<string, bigint> = {
  w: 604_800_000_000_000n,
  d: 86_400_000_000_000n,
  h: 3_600_000_000_000n,
  m: 60_000_000_000n,
  s: 1_000_000_000n,
  ms: 1_000_000n,
  ns: 1n,
}

/** Las funciones que trae el lenguaje; las que leen documentos están en la evaluación. */
export const FUNCIONES: Record<string, Rutina[]> = {
  debug: [rutina(['any'], valor => valor)],
  string: [rutina(['any'], aTexto)],
  path: [rutina(['string'], texto => ({ clase: 'path', tramos: texto.replace(/^\//, '').split('/') }))],
  int: [
    rutina(['number'], aEntero),
    rutina(['string'], texto =>
      /^[+-]?\d{1,19}$/.test(texto) ? BigInt(texto) : fallar(`«${texto}» no es un entero`),
    ),
  ],
  float: [
    rutina(['number'], Number),
    rutina(['string'], texto =>
      texto.trim() && !Number.isNaN(+texto) ? +texto : fallar(`«${texto}» no es un número`),
    ),
  ],

  'math.abs': [rutina(['int'], entero => (entero < 0n ? -entero : entero)), rutina(['float'], Math.abs)],
  'math.round': conDecimal(numero => aEntero(Math.round(numero))),
  'math.ceil': conDecimal(Math.ceil),
  'math.floor': conDecimal(Math.floor),
  'math.sqrt': conDecimal(Math.sqrt),
  'math.pow': [rutina(['number', 'number'], (base, exponente) => Number(base) ** Number(exponente))],
  'math.isNaN': conDecimal(Number.isNaN),
  'math.isInfinite': conDecimal(numero => Math.abs(numero) === Infinity),

  'duration.value': [
    rutina(['int', 'string'], (cantidad, unidad) => {
      // `hasOwn` keeps out names inherited from Object, such as `constructor`. With 5 and `m`, the
      // next line gives 5 × 60,000,000,000 = 300,000,000,000 nanos.
      if (!Object.hasOwn(NANOS_POR_UNIDAD, unidad)) fallar(`«${unidad}» no es una unidad de tiempo`)
      return { clase: 'duration', nanos: cantidad * NANOS_POR_UNIDAD[unidad] }
    }),
  ],
  'duration.time': [
    rutina(['int', 'int', 'int', 'int'], (horas, minutos, segundos, nanos) => ({
      clase: 'duration',
      nanos: ((horas * 60n + minutos) * 60n + segundos) * NANOS_POR_UNIDAD.s + nanos,
    })),
  ],
  'duration.abs': [
    rutina(['duration'], ({ nanos }) => ({ clase: 'duration', nanos: nanos < 0n ? -nanos : nanos })),
  ],
  'timestamp.value': [
    rutina(['int'], millis => ({ clase: 'timestamp', nanos: millis * NANOS_POR_UNIDAD.ms })),
  ],
  'timestamp.date': [
    rutina(['int', 'int', 'int'], (ano, mes, dia) => {
      // Months count from 1 in the rules and from 0 in `Date.UTC`: 1970, 1, 2 gives 86,400,000
      // milliseconds.
      const millis = Date.UTC(Number(ano), Number(mes) - 1, Number(dia))
      return { clase: 'timestamp', nanos: BigInt(millis) * NANOS_POR_UNIDAD.ms }
    }),
  ],
}

/**
 * `Math.floor` and its siblings throw a TypeError on a bigint, so integers go through Number
 * first; beyond 2^53 they can lose their last digits.
 */
function conDecimal(hacer: (numero: number) => Dato): Rutina[] {
  return [rutina(['number'], numero => hacer(Number(numero)))]
}

/**
 * Cuts towards zero: 2.7 gives 2n and -2.7 gives -2n. BigInt throws on fractions, NaN and
 * infinities, hence the cut and the check.
 */
function aEntero(numero: bigint | number): bigint {
  if (typeof numero === 'bigint') return numero
  return Number.isFinite(numero) ? BigInt(Math.trunc(numero)) : fallar(`${numero} no cabe en un entero`)
}

/**
 * A whole float keeps a decimal: 3 is written `3.0`, while the integer 3n is written `3`. Among
 * objects, only paths can be written.
 */
export function aTexto(dato: Dato): string {
  if (typeof dato === 'number') return Number.isInteger(dato) ? dato.toFixed(1) : String(dato)
  if (dato === null || typeof dato !== 'object') return String(dato)
  return 'tramos' in dato ? `/${dato.tramos.join('/')}` : fallar(`${claseDe(dato)} no se puede escribir`)
}

function fallar(motivo: string): never {
  throw new ErrorDeRegla(motivo)
}
