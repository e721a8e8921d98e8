const PIEZA = String.raw`(?:\[[^\]]+\]|[^[\](){}|*+?.^$])`
const FIJAS = String.raw`(?:${PIEZA}(?:\{\d+\})?)*`
const SEGURO = new RegExp(String.raw`^${FIJAS}(?:${PIEZA}(?:[*+?]|\{\d+,\d*\})${FIJAS})?$`)

/**
 * Un patrón al que ha de ajustarse un texto entero: letras y clases entre corchetes, y una sola repetición que
 * no diga cuántas veces. Con dos, o con una dentro de otra, un texto preparado tendría al servidor pensando
 * durante horas; y lo demás no significa lo mismo en JavaScript que en las reglas de Google.
 */
export function comoPatron(fuente: string): RegExp {
  if (!SEGURO.test(fuente)) throw new SyntaxError(`el patrón «${fuente}» no es de los que se admiten aquí`)
  return new RegExp(`^${fuente}$`, 'u')
}
