import { plano, sinCorchetes } from '../texto/versos.ts'

export interface TrozoMarcado {
  t: string
  marca: boolean
}

/** Parte un versículo por donde están las palabras buscadas, que vienen ya llanas. */
export function trozosConMarca(verso: string, palabras: readonly string[]): TrozoMarcado[] {
  const texto = sinCorchetes(verso)
  const llano = plano(texto)
  const marcada = new Array<boolean>(texto.length).fill(false)
  for (const palabra of palabras) {
    for (let en = llano.indexOf(palabra); en >= 0; en = llano.indexOf(palabra, en + palabra.length)) {
      marcada.fill(true, en, en + palabra.length)
    }
  }
  const trozos: TrozoMarcado[] = []
  for (const [i, marca] of marcada.entries()) {
    if (marca !== trozos.at(-1)?.marca) trozos.push({ t: '', marca })
    trozos.at(-1)!.t += texto[i]
  }
  return trozos
}
