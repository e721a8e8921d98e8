import { type Clases, claseDe, type Dato, ErrorDeRegla } from './valores.ts'

/** Lo que puede pedir un método: una clase de valores o lo que sea. */
interface Pedidos extends Clases {
  any: Dato
}

/** Un método para unos argumentos; con el mismo nombre puede haber otro para otros. */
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
    ({ pide }) =>
      pide.length === argumentos.length &&
      pide.every((clase, i) => clase === 'any' || clase === claseDe(argumentos[i])),
  )
  if (!indicada) throw new ErrorDeRegla(`«${nombre}» no admite (${argumentos.map(claseDe).join(', ')})`)
  return indicada.hacer(...(argumentos as never[]))
}
