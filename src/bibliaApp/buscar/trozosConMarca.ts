import { plano, sinCorchetes } from '../texto/versos.ts'
import { palabrasDe } from './buscar.ts'

export interface TrozoMarcado {
  t: string
  marca: boolean
}

/** Lo que se marca en un versículo hallado: la frase entera, si la tiene, o cada palabra. */
export function loQueSeMarca(verso: string, consulta: string): string[] {
  const frase = plano(consulta).trim().replace(/\s+/g, ' ')
  return plano(sinCorchetes(verso)).includes(frase) ? [frase] : palabrasDe(consulta)
}

/** Parte un versículo por donde están las palabras buscadas, que vienen ya llanas. */
export function trozosConMarca(verso: string, palabras: readonly string[]): TrozoMarcado[] {
  const texto = sinCorchetes(verso)
  const llano = plano(texto)
  const marcada = new Array<boolean>(texto.length).fill(false)
  const halladas = palabras.flatMap(palabra => dondeEsta(llano, palabra))
  const sueltas = halladas.filter(({ suelta }) => suelta)
  for (const { desde, hasta } of sueltas.length ? sueltas : halladas) marcada.fill(true, desde, hasta)
  const trozos: TrozoMarcado[] = []
  for (const [i, marca] of marcada.entries()) {
    if (marca !== trozos.at(-1)?.marca) trozos.push({ t: '', marca })
    trozos.at(-1)!.t += texto[i]
  }
  return trozos
}

const CORTA = 3

/** Suelta no es parte de otra: una corta, como «es», está dentro de muchas que nadie buscó. */
function dondeEsta(llano: string, palabra: string) {
  const hayLetra = (en: number) => /\p{L}/u.test(llano.charAt(en))
  const sitios: { desde: number; hasta: number; suelta: boolean }[] = []
  for (
    let desde = llano.indexOf(palabra);
    desde >= 0;
    desde = llano.indexOf(palabra, desde + palabra.length)
  ) {
    const hasta = desde + palabra.length
    const suelta = palabra.length > CORTA || !(hayLetra(desde - 1) || hayLetra(hasta))
    sitios.push({ desde, hasta, suelta })
  }
  return sitios
}
