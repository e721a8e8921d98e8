/**
 * Splits the text into tokens on demand, holding one at a time between `inicio` and `fin`. Both
 * patterns are sticky and shared by all lexers, so `avanzar` sets their `lastIndex` before each
 * use. The asking functions look at the current token and move on only when it matches.
 */
const BLANCOS = /(?:\s+|\/\/[^\n]*|\/\*[\s\S]*?\*\/)*/y
const FICHA =
  /\/(?<tramo>[\w.~-]+)|(?<numero>\d+(?:\.\d*)?)|(?<texto>"[^"\n]*"|'[^'\n]*')|(?<nombre>[A-Za-z_]\w*)|(?<signo>&&|\|\||[<>=!]=|=\*\*|[^\s\w])/y

/** Parte el texto de las reglas según se lo van pidiendo. */
export function crearLector(texto: string) {
  let inicio = 0
  let fin = 0
  let ficha: Record<string, string | undefined> = {}

  function avanzar() {
    BLANCOS.lastIndex = fin
    BLANCOS.test(texto)
    inicio = fin = FICHA.lastIndex = BLANCOS.lastIndex
    const encaje = FICHA.exec(texto)
    // A failed `exec` puts `lastIndex` back to 0, so `fin` moves only after a match. At the end of
    // the text both positions coincide and `aqui` gives an empty text.
    if (encaje) fin = FICHA.lastIndex
    else if (inicio < texto.length) fallar(`no se entiende «${texto[inicio]}»`)
    ficha = encaje?.groups ?? {}
  }

  function linea() {
    return texto.slice(0, inicio).split('\n').length
  }

  function fallar(motivo: string, donde = linea()): never {
    throw new SyntaxError(`Reglas, línea ${donde}: ${motivo}`)
  }

  function aqui() {
    return texto.slice(inicio, fin)
  }

  function hay(palabra: string) {
    // Quoted texts and path pieces are left out, so `'match'` in quotes is not taken for the
    // keyword.
    return (ficha.signo ?? ficha.nombre) === palabra
  }

  function tomar(palabra: string) {
    if (!hay(palabra)) return false
    avanzar()
    return true
  }

  /** Lo que toca, si es de esa clase. El tramo de una ruta viene sin su barra. */
  function tomarUn(clase: 'tramo' | 'numero' | 'texto' | 'nombre') {
    const valor = ficha[clase]
    if (valor !== undefined) avanzar()
    return valor
  }

  avanzar()
  return {
    linea,
    aqui,
    fallar,
    hay,
    tomar,
    tomarUn,
    acabado: () => inicio === texto.length,
    exigir(palabra: string) {
      if (!tomar(palabra)) fallar(`se esperaba «${palabra}» y hay «${aqui()}»`)
    },
    nombre: () => tomarUn('nombre') ?? fallar(`se esperaba un nombre y hay «${aqui()}»`),
  }
}
