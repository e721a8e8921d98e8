import {
  claseDe,
  completo,
  type Dato,
  ErrorDeRegla,
  es,
  esNumero,
  huella,
  identicos,
  iguales,
  ordenar,
} from './valores.ts'

const DEL_REVES: Record<string, string> = { '<': '>', '<=': '>=', '>': '<', '>=': '<=' }

/** JavaScript hace estas cuentas igual con dos number que con dos bigint. */
const CUENTAS: Record<string, (a: number, b: number) => number> = {
  '+': (a, b) => a + b,
  '-': (a, b) => a - b,
  '*': (a, b) => a * b,
  '/': (a, b) => a / b,
  '%': (a, b) => a % b,
}

export function operar(signo: string, a: Dato, b: Dato): Dato {
  if (signo === '==') return iguales(a, b)
  if (signo === '!=') return !iguales(a, b)
  if (signo === 'in') return estaEn(a, b)
  return signo in DEL_REVES ? comparar(signo, a, b) : calcular(signo, a, b)
}

function estaEn(a: Dato, b: Dato): boolean {
  if (es(b, 'list')) return b.some(otro => identicos(a, otro))
  if (es(b, 'map')) return b.has(a as string) || !completo(b)
  if (es(b, 'set')) return b.elementos.has(huella(a))
  if (es(b, 'constraint')) return b.contieneAlguno([a])
  throw new ErrorDeRegla(`no se puede buscar dentro de ${claseDe(b)}`)
}

function comparar(signo: string, a: Dato, b: Dato): boolean {
  if (es(a, 'constraint')) return a.comparar(signo, b)
  if (es(b, 'constraint')) return b.comparar(DEL_REVES[signo], a)
  const orden = ordenar(a, b)
  return orden === 0 ? signo.endsWith('=') : orden < 0 === signo.startsWith('<')
}

function calcular(signo: string, a: Dato, b: Dato): Dato {
  if (typeof a === 'bigint' && typeof b === 'bigint') return conEnteros(signo, a, b)
  if (esNumero(a) && esNumero(b)) return CUENTAS[signo](Number(a), Number(b))
  if (typeof a === 'string' && typeof b === 'string' && signo === '+') return a + b
  const tiempo = conTiempos(signo, a, b)
  if (!tiempo) throw new ErrorDeRegla(`no se puede hacer ${claseDe(a)} ${signo} ${claseDe(b)}`)
  return tiempo
}

function conEnteros(signo: string, a: bigint, b: bigint): Dato {
  if (b === 0n && (signo === '/' || signo === '%')) throw new ErrorDeRegla('división entre cero')
  const exacto = CUENTAS[signo](a as never, b as never) as unknown as bigint
  if (BigInt.asIntN(64, exacto) !== exacto) throw new ErrorDeRegla('el resultado no cabe en un entero')
  return exacto
}

/** Un instante y una duración dan otro instante; dos instantes se restan, y queda lo que pasó entre ellos. */
function conTiempos(signo: string, a: Dato, b: Dato): Dato | undefined {
  const suman = signo === '+'
  if (!suman && signo !== '-') return
  if (es(a, 'duration') && es(b, 'timestamp') && suman) return { ...b, nanos: a.nanos + b.nanos }
  if (es(b, 'duration') && (es(a, 'timestamp') || es(a, 'duration')))
    return { ...a, nanos: suman ? a.nanos + b.nanos : a.nanos - b.nanos }
  if (es(a, 'timestamp') && es(b, 'timestamp') && !suman)
    return { clase: 'duration', nanos: a.nanos - b.nanos }
}
