/*
 * Builds the message a player shares to challenge someone: the result, a verse, and a link
 * carrying the seed and the score to beat, joined by blank lines.
 */
import { VERSIONES } from '../../bibliaApp/versiones.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { CITADOS } from './citados.ts'
import type { Partida } from './partida.ts'

const ESCUDO_DE_LA_FE = CITADOS.armadura.find(({ fuente }) => fuente === 'Efesios 6:16')!

/** El enlace que lee `desafioDeEnlace`, y cómo fue. */
export function textoParaRetar({ semilla, total, batalla }: Partida, nombre = ''): string {
  const { maxN, nivel } = batalla
  // Only the first word of the name goes in the link. A blank name splits into one empty string,
  // so the `de` parameter is left out altogether.
  const [de] = nombre.trim().split(/\s+/)
  const enlace =
    `${configuracion.sitio}/app?jugar=ejercito&reto=${semilla}&meta=${total}` +
    (de && `&de=${encodeURIComponent(de)}`)
  return [
    `🛡️ Jugué *Ejército de luz* en Pradelo: junté ${maxN} evangelistas y llegué al nivel ${nivel} con ${total} puntos.`,
    `«${ESCUDO_DE_LA_FE.texto}» — ${ESCUDO_DE_LA_FE.fuente} (${VERSIONES.rv1909.corto})`,
    `¿Me superas en el mismo camino? ${enlace}`,
  ].join('\n\n')
}
