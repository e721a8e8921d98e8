const BLANCOS = /(?:\s+|\/\/[^\n]*|\/\*[\s\S]*?\*\/)*/y
const FICHA =
  /(?<numero>\d+(?:\.\d*)?)|(?<texto>"(?:[^"\\\n]|\\.)*"|'(?:[^'\\\n]|\\.)*')|(?<nombre>[A-Za-z_]\w*)|(?<signo>&&|\|\||[<>=!]=|=\*\*|[^\s\w])/y
const TRAMO = /[\w.~-]+|\([\w-]+\)/y
const ESCAPE = /\\(?:u([\dA-Fa-f]{4})|(.))/g
const ESCAPADAS: Record<string, string> = { n: '\n', t: '\t', r: '\r', '\\': '\\', "'": "'", '"': '"' }

/**
 * Parte el texto de las reglas según se lo van pidiendo. A demanda, porque una barra es a veces una división
 * y a veces el comienzo de una ruta, y sólo la gramática sabe cuál toca.
 */
export function crearLector(texto: string) {
  let inicio = 0
  let fin = 0
  let ficha: Record<string, string | undefined> = {}

  function avanzar() {
    BLANCOS.lastIndex = fin
    BLANCOS.test(texto)
    inicio = fin = FICHA.lastIndex = BLANCOS.lastIndex
    const encaje = FICHA.exec(texto)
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
    return (ficha.signo ?? ficha.nombre) === palabra
  }

  function tomar(palabra: string) {
    if (!hay(palabra)) return false
    avanzar()
    return true
  }

  avanzar()
  return {
    linea,
    aqui,
    fallar,
    hay,
    tomar,
    acabado: () => inicio === texto.length,
    exigir(palabra: string) {
      if (!tomar(palabra)) fallar(`se esperaba «${palabra}» y hay «${aqui()}»`)
    },
    nombre(): string {
      const { nombre } = ficha
      if (!nombre) fallar(`se esperaba un nombre y hay «${aqui()}»`)
      avanzar()
      return nombre
    },
    numero(): bigint | number | undefined {
      const { numero } = ficha
      if (!numero) return
      avanzar()
      return numero.includes('.') ? Number(numero) : BigInt(numero)
    },
    texto(): string | undefined {
      const literal = ficha.texto
      if (literal === undefined) return
      avanzar()
      return sinEscapes(literal.slice(1, -1), fallar)
    },
    /** Con la barra ya a la vista, el nombre fijo que la sigue (`usuarios`, `a-b`, `(default)`), si lo hay. */
    tramo(): string | undefined {
      TRAMO.lastIndex = fin
      const encaje = TRAMO.exec(texto)
      if (!encaje) return
      fin = TRAMO.lastIndex
      avanzar()
      return encaje[0]
    },
  }
}

function sinEscapes(texto: string, fallar: (motivo: string) => never): string {
  return texto.replace(ESCAPE, (todo, codigo, letra) =>
    codigo
      ? String.fromCharCode(parseInt(codigo, 16))
      : (ESCAPADAS[letra] ?? fallar(`«${todo}» no es un escape: una barra se escribe «\\\\»`)),
  )
}
