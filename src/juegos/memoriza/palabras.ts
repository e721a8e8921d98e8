import { sinTildes } from '../../shell/textos.ts'

export const palabrasDe = (texto: string) => texto.split(/\s+/).filter(Boolean)

/** Para comparar dos palabras no cuentan tildes, mayúsculas ni signos. */
export const normalizarParaMemorizar = (palabra: string) => sinTildes(palabra).replace(/[^a-z0-9]/g, '')

/** Sin los signos que lleva pegados: así se ofrece en un botón. */
export const sinSignos = (palabra: string) => palabra.replace(/[.,;:!¡?¿«»"()]/g, '')

/** Qué palabras se esconden en cada nivel: una de cada cuatro, la mitad, todas. */
export function huecosDelNivel(cuantas: number, nivel: number): Set<number> {
  const seEsconde = [(i: number) => i % 4 === 2, (i: number) => i % 2 === 1, () => true][nivel - 1]
  return new Set(Array.from({ length: cuantas }, (_, i) => i).filter(seEsconde))
}

/** Una copia en otro orden; con la misma semilla, el mismo. */
export function barajarConSemilla<T>(lista: readonly T[], semilla: number): T[] {
  const barajada = [...lista]
  let estado = semilla || 1
  for (let i = barajada.length - 1; i > 0; i--) {
    estado = (estado * 1103515245 + 12345) % 2 ** 31
    const j = estado % (i + 1)
    ;[barajada[i], barajada[j]] = [barajada[j], barajada[i]]
  }
  return barajada
}

/** El versículo con la primera letra de cada palabra y sus signos: «P d t m a D a m,» */
export const conIniciales = (palabras: readonly string[]) =>
  palabras.map(palabra => palabra.replace(/^([«"¿¡(]*)(.).*?([.,;:!?»")]*)$/su, '$1$2$3')).join(' ')
