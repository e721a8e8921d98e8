import { CITADOS } from './citados.ts'

const POR_CITA = new Map<string, { texto: string; fuente: string }>(
  CITADOS.versiculos.map(citado => [citado.pedida, citado]),
)

/** Las palabras de esa cita, que tiene que estar en `citas.ts`. */
export function versiculo(pedida: string): { versiculo: string; cita: string } {
  const { texto, fuente } = POR_CITA.get(pedida)!
  return { versiculo: texto, cita: fuente }
}
