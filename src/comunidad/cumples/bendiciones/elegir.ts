import { primerNombre } from '../../../personas/cuenta/nombreBonito.ts'
import { CITADOS } from './citados.ts'

/** Lo que se le desea a alguien, y el versículo que va con ello. */
export interface Bendicion {
  frase: string
  texto: string
  fuente: string
}
const BENDICIONES: readonly Bendicion[] = CITADOS.bendiciones

/** Cada una tiene su número. Enviadas todas, la siguiente vuelta sigue contando: la 76 es otra vez la primera. */
export const bendicionPorNumero = (numero: number): Bendicion => BENDICIONES[numero % BENDICIONES.length]

/**
 * Un número que nadie le haya enviado en esta vuelta, buscando desde `semilla`: así cada uno empieza por un sitio. `menos`
 * es la que no se quiere.
 */
export function elegirBendicion(
  usados: number[],
  semilla: number,
  total = BENDICIONES.length,
  menos?: number,
): number {
  const vuelta = Math.floor(Math.max(0, ...usados) / total)
  const desde = semilla % total
  for (let i = 0; i < total; i++) {
    const numero = vuelta * total + ((desde + i) % total)
    if (numero !== menos && !usados.includes(numero)) return numero
  }
  const otraVuelta = (vuelta + 1) * total
  return otraVuelta + desde === menos ? otraVuelta + ((desde + 1) % total) : otraVuelta + desde
}

/** La felicitación entera, lista para mandar. */
export function textoFelicitacion(nombre: string, numero: number): string {
  const { frase, texto, fuente } = bendicionPorNumero(numero)
  return [`¡Feliz cumpleaños, ${primerNombre(nombre)}! 🎂🙏`, frase, `«${texto}» (${fuente})`].join('\n\n')
}
