import { type Clases, claseDe, type Dato, ErrorDeRegla, esNumero } from './valores.ts'

/** Lo que puede pedir una función del lenguaje: una clase de valores, un número cualquiera o lo que sea. */
interface Pedidos extends Clases {
  number: bigint | number
  any: Dato
}

/** Una función del lenguaje para unos argumentos; con el mismo nombre puede haber otra para otros. */
export interface Rutina {
  pide: string[]
  hacer(...argumentos: never[]): Dato
}

export function rutina<const P extends (keyof Pedidos)[]>(
  pide: P,
  hacer: (...argumentos: { [I in keyof P]: Pedidos[P[I]] }) => Dato,
): Rutina {
  return { pide, hacer: hacer as unknown as Rutina['hacer'] }
}

export function aplicar(nombre: string, rutinas: Rutina[], argumentos: Dato[]): Dato {
  const indicada = rutinas.find(
    ({ pide }) => pide.length === argumentos.length && pide.every((clase, i) => cumple(argumentos[i], clase)),
  )
  if (!indicada) throw new ErrorDeRegla(`«${nombre}» no admite (${argumentos.map(claseDe).join(', ')})`)
  return indicada.hacer(...(argumentos as never[]))
}

export function cumple(dato: Dato, clase: string): boolean {
  return clase === 'any' || (clase === 'number' && esNumero(dato)) || claseDe(dato) === clase
}
