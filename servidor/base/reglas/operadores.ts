/*
 * Applies a binary operator to two values already evaluated. `operar` sends equality, membership,
 * order and arithmetic each to its own function, and operands of classes that do not go together
 * end in an ErrorDeRegla instead of being converted as JavaScript would.
 */
import {
  claseDe,
  completo,
  conjunto,
  type Dato,
  ErrorDeRegla,
  es,
  esNumero,
  huella,
  iguales,
} from './valores.ts'

/** JavaScript hace estas cuentas y comparaciones igual con dos `number`, dos `bigint` o dos textos. */
const CUENTAS: Record<string, (a: number, b: number) => number> = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
  '*': (a, b) => a * b,
}
const ORDENES: Record<string, (a: number, b: number) => boolean> = {
  '<': (a, b) => a < b,
  '<=': (a, b) => a <= b,
  '>': (a, b) => a > b,
  '>=': (a, b) => a >= b,
}

export function operar(signo: string, a: Dato, b: Dato): Dato {
  if (signo === '==') return iguales(a, b)
  if (signo === '!=') return !iguales(a, b)
  if (signo === 'in') return estaEn(a, b)
  return signo in ORDENES ? comparar(signo, a, b) : calcular(signo, a, b)
}

function estaEn(a: Dato, b: Dato): boolean {
  if (es(b, 'list')) return conjunto(b).has(huella(a))
  if (es(b, 'set')) return b.has(huella(a))
  // `completo` is consulted only when the key is absent; what it returns is an object, so the
  // negation gives false unless the call throws.
  if (es(b, 'map') && es(a, 'string')) return b.has(a) || !completo(b)
  // A `contiene` can only confirm its own element; for any other the answer is unknown, so it
  // throws rather than returning false.
  if (es(b, 'contiene') && huella(a) === huella(b.elemento)) return true
  throw new ErrorDeRegla(`no se sabe si está en ${claseDe(b)}`)
}

function comparar(signo: string, a: Dato, b: Dato): boolean {
  if (es(a, 'timestamp') && es(b, 'timestamp')) return comparar(signo, a.instante, b.instante)
  const comparables = (esNumero(a) && esNumero(b)) || (es(a, 'string') && es(b, 'string'))
  if (!comparables) throw new ErrorDeRegla(`no hay orden entre ${claseDe(a)} y ${claseDe(b)}`)
  return ORDENES[signo](a as never, b as never)
}

function calcular(signo: string, a: Dato, b: Dato): Dato {
  if (es(a, 'string') && es(b, 'string') && signo === '+') return a + b
  if (!esNumero(a) || !esNumero(b)) throw new ErrorDeRegla(`no se hace ${claseDe(a)} ${signo} ${claseDe(b)}`)
  // JavaScript refuses to add a bigint and a number. Two integers stay exact, 2n + 3n = 5n; with a
  // decimal both go through Number, 2n + 0.5 = 2.5.
  const enteros = es(a, 'int') && es(b, 'int')
  return enteros ? CUENTAS[signo](a as never, b as never) : CUENTAS[signo](Number(a), Number(b))
}
