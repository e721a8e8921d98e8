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
  for (const palabra of palabras) {
    for (const en of dondeSeVe(llano, palabra)) marcada.fill(true, en, en + palabra.length)
  }
  const trozos: TrozoMarcado[] = []
  for (const [i, marca] of marcada.entries()) {
    if (marca !== trozos.at(-1)?.marca) trozos.push({ t: '', marca })
    trozos.at(-1)!.t += texto[i]
  }
  return trozos
}

const CORTA = 3

/** Donde empieza una palabra del texto; una corta, como «es», sólo entera. Si no hay ninguna así, dentro de otras. */
function dondeSeVe(llano: string, palabra: string): number[] {
  const sitios: number[] = []
  for (let en = llano.indexOf(palabra); en >= 0; en = llano.indexOf(palabra, en + palabra.length))
    sitios.push(en)
  const hayLetra = (en: number) => /\p{L}/u.test(llano.charAt(en))
  const sueltas = sitios.filter(
    en => !hayLetra(en - 1) && (palabra.length > CORTA || !hayLetra(en + palabra.length)),
  )
  return sueltas.length ? sueltas : sitios
}
