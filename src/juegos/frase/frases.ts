import { sinTildes } from '../../shell/textos.ts'
import { CITADOS } from './citados.ts'

/** En el orden del teclado. La Ñ es otra letra, no una N con tilde. */
export const ABECEDARIO = [...'ABCDEFGHIJKLMNÑOPQRSTUVWXYZ']

export interface FraseOculta {
  texto: string
  /** «Juan 14:6». */
  cita: string
  nombreLibro: string
  nivel: 1 | 2 | 3
}

/** Todas. Cada una se llama por su posición. */
export const FRASES_ESCONDIDAS: readonly FraseOculta[] = CITADOS.frases.map(({ texto, fuente, nivel }) => ({
  texto: texto.slice(0, -1),
  cita: fuente,
  nombreLibro: fuente.slice(0, fuente.lastIndexOf(' ')),
  nivel,
}))

/** Qué letra destapa ese signo: «á» es la A; una coma, ninguna. */
export function letraDe(signo: string): string | undefined {
  const mayuscula = signo.toUpperCase()
  const letra = mayuscula === 'Ñ' ? mayuscula : sinTildes(mayuscula).toUpperCase()
  return ABECEDARIO.includes(letra) ? letra : undefined
}

export const vecesLetra = (texto: string, letra: string) =>
  [...texto].filter(signo => letraDe(signo) === letra).length

/** Las que tiene, cada una una vez. */
export const letrasDe = (texto: string) =>
  [...new Set([...texto].flatMap(signo => letraDe(signo) ?? []))].join('')

/** Cuántas casillas siguen tapadas cuando se han dicho esas letras. */
export const ocultas = (texto: string, letras: string) =>
  [...texto].filter(signo => {
    const letra = letraDe(signo)
    return letra && !letras.includes(letra)
  }).length

const comoSeCompara = (texto: string) =>
  sinTildes(texto)
    .replace(/[^a-z]+/g, ' ')
    .trim()

/** Las erratas que se perdonan, por cada letra de la frase. */
const ERRATAS = 0.08

/** Dice esa frase, aunque se escriba sin tildes ni comas o se escape alguna letra. */
export function esLaFrase(intento: string, texto: string): boolean {
  const dicha = comoSeCompara(intento)
  const frase = comoSeCompara(texto)
  return dicha !== '' && distanciaEdicion(dicha, frase) <= Math.max(1, Math.floor(frase.length * ERRATAS))
}

/** Cuántas letras hay que poner, quitar o cambiar para ir de una a otra. */
function distanciaEdicion(una: string, otra: string): number {
  let fila = Array.from({ length: otra.length + 1 }, (_, i) => i)
  for (let i = 1; i <= una.length; i++) {
    const nueva = [i]
    for (let j = 1; j <= otra.length; j++) {
      const cambiar = fila[j - 1] + (una[i - 1] === otra[j - 1] ? 0 : 1)
      nueva.push(Math.min(cambiar, fila[j] + 1, nueva[j - 1] + 1))
    }
    fila = nueva
  }
  return fila[otra.length]
}

/** De qué nivel es cada frase de una partida. */
const NIVELES_POR_RONDA = [1, 1, 2, 2, 3]
export const FRASES_POR_PARTIDA = NIVELES_POR_RONDA.length

/** Las de una partida: las que este teléfono no ha visto o, si las vio todas, de las que hace más tiempo. */
export function elegirFrases(vistas: number[], azar = Math.random): number[] {
  const elegidas: number[] = []
  for (const nivel of NIVELES_POR_RONDA) {
    const quedan = FRASES_ESCONDIDAS.flatMap((frase, i) =>
      frase.nivel === nivel && !elegidas.includes(i) ? i : [],
    )
    const nuevas = quedan.filter(i => !vistas.includes(i))
    const antiguas = quedan.sort((una, otra) => vistas.indexOf(una) - vistas.indexOf(otra))
    const entre = nuevas.length > 0 ? nuevas : antiguas.slice(0, Math.ceil(antiguas.length / 2))
    elegidas.push(entre[Math.floor(azar() * entre.length)])
  }
  return elegidas
}
