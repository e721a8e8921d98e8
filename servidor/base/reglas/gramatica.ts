/*
 * Turns the text of the rules into a tree of blocks, by recursive descent: each inner function
 * reads one construction from the shared lexer and leaves it at the token that follows. `actual`
 * is the block being filled; permissions and functions go into it, and nested blocks replace it
 * while they are read. Calls are noted down along the way and tied to their functions once the
 * whole text has been read. Unknown fields, methods and operations fail here, with their line,
 * before any request is evaluated.
 */
import type { Bloque, Expresion, Llamada, Tramo } from './arbol.ts'
import { crearLector } from './lexico.ts'
import { METODOS } from './metodos.ts'
import { comoPatron } from './patron.ts'

/** Los operadores, de los que menos unen a los que más. No es un descuido: `in` e `is` unen menos que `==`. */
const NIVELES = [['||'], ['&&'], ['in'], ['is'], ['==', '!='], ['<', '<=', '>', '>='], ['+', '-'], ['*']]

/**
 * Every operation maps to the concrete ones it covers, the single ones to themselves, so
 * permissions only ever store the five basic names.
 */
const OPERACIONES = new Map([
  ['read', ['get', 'list']],
  ['write', ['create', 'update', 'delete']],
  ...['get', 'list', 'create', 'update', 'delete'].map((una): [string, string[]] => [una, [una]]),
])

const CLASES = ['bool', 'float', 'int', 'list', 'map', 'number', 'string', 'timestamp']
const CONSTANTES = new Map([
  ['true', true],
  ['false', false],
  ['null', null],
])
/**
 * Functions that need no definition in the rules. Each takes a single argument, which
 * `unirLlamadas` checks.
 */
const FUNCIONES = ['get', 'exists', 'getAfter', 'existsAfter', 'string', 'int']
/** Lo que se sabe de la petición y del documento; de sus datos, cualquier campo. */
const CAMPOS = new Map([
  ['request', ['auth', 'query', 'resource', 'time']],
  ['request.auth', ['token', 'uid']],
  ['request.query', ['limit']],
  ['request.resource', ['data']],
  ['resource', ['data']],
])

/** Entiende un archivo de reglas entero; si algo no se entiende, falla diciendo en qué línea. */
export function entender(texto: string): Bloque {
  const lector = crearLector(texto)
  const { tomar, tomarUn, exigir, fallar, nombre } = lector
  // The block and the line are kept with each call because, when they are resolved, `actual` is
  // the root again and the lexer has reached the end.
  const llamadas: { llamada: Llamada; desde: Bloque; linea: number }[] = []
  let actual = crearBloque([])

  function crearBloque(tramos: Tramo[], fuera?: Bloque): Bloque {
    return { tramos, permisos: [], funciones: new Map(), hijos: [], fuera }
  }

  function contenido() {
    exigir('{')
    while (!tomar('}')) {
      if (tomar('match')) bloque()
      else if (tomar('function')) funcion()
      else if (tomar('allow')) permiso()
      else fallar(`se esperaba «match», «function» o «allow» y hay «${lector.aqui()}»`)
    }
  }

  function bloque() {
    const fuera = actual
    const tramos = tramosDeBloque()
    // The outer pieces count whole and the block's own without the last: `/x/{a=**}` passes, but a
    // `match` nested inside it fails. Looking at the direct parent is enough, since a block ending
    // in `**` can have no children.
    if ([...fuera.tramos, ...tramos.slice(0, -1)].includes('**')) fallar('«=**» sólo puede ir al final')
    actual = crearBloque(tramos, fuera)
    fuera.hijos.push(actual)
    contenido()
    // Without this, whatever follows the closing brace would be added to the inner block.
    actual = fuera
  }

  function tramosDeBloque(): Tramo[] {
    const tramos = ruta<Tramo>(
      fijo => ({ fijo }),
      () => {
        exigir('{')
        const variable = nombre()
        // With `=**` the name is read and dropped; only a single-piece variable keeps its own.
        const tramo: Tramo = tomar('=**') ? '**' : { variable }
        exigir('}')
        return tramo
      },
    )
    return tramos.length ? tramos : fallar('falta la ruta de «match»')
  }

  // The lexer joins a slash and the word after it into one token, so a lone slash announces a
  // variable piece. When no slash comes next the list is empty, and `primaria` relies on that to
  // try something else.
  function ruta<T>(fijo: (nombre: string) => T, variable: () => T): T[] {
    const tramos: T[] = []
    for (;;) {
      const nombre = tomarUn('tramo')
      if (nombre) tramos.push(fijo(nombre))
      else if (tomar('/')) tramos.push(variable())
      else return tramos
    }
  }

  function permiso() {
    const operaciones: string[] = []
    do {
      const operacion = nombre()
      operaciones.push(...(OPERACIONES.get(operacion) ?? fallar(`«${operacion}» no es una operación`)))
    } while (tomar(','))
    // An `allow` without `: if` grants its operations unconditionally.
    let condicion: Expresion = { tipo: 'literal', valor: true }
    if (tomar(':')) {
      exigir('if')
      condicion = expresion()
    }
    tomar(';')
    actual.permisos.push({ operaciones, condicion })
  }

  function funcion() {
    const suyo = nombre()
    // Only the same block is checked, so an inner function may reuse an outer name, and calls
    // written inside find the inner one first.
    if (actual.funciones.has(suyo)) fallar(`la función «${suyo}» ya existe`)
    exigir('(')
    const parametros = separados(')', nombre)
    exigir('{')
    const variables: { nombre: string; valor: Expresion }[] = []
    while (tomar('let')) {
      const variable = nombre()
      exigir('=')
      variables.push({ nombre: variable, valor: expresion() })
      exigir(';')
    }
    exigir('return')
    const resultado = expresion()
    tomar(';')
    exigir('}')
    actual.funciones.set(suyo, { bloque: actual, parametros, variables, resultado })
  }

  function separados<T>(cierre: string, leer: () => T): T[] {
    const todos: T[] = []
    while (!tomar(cierre)) {
      todos.push(leer())
      // The comma is required unless the closing sign follows, and one just before the closing
      // sign is accepted: `[a, b,]` has two elements.
      if (!lector.hay(cierre)) exigir(',')
    }
    return todos
  }

  function expresion(): Expresion {
    const condicion = binaria(0)
    if (!tomar('?')) return condicion
    const si = expresion()
    exigir(':')
    // The last branch is a whole expression, so `a ? b : c ? d : e` leaves the second choice
    // inside the `no` of the first.
    return { tipo: 'eleccion', condicion, si, no: expresion() }
  }

  // Reads operators of level `desde` or tighter. The right side starts one level higher, which
  // groups equals to the left: `1 - 2 - 3` becomes `(1 - 2) - 3`, and in `a || b && c` the right
  // side of `||` takes in `b && c`.
  function binaria(desde: number): Expresion {
    let a = unaria()
    for (;;) {
      const signo = lector.aqui()
      const nivel = NIVELES.findIndex(signos => signos.includes(signo))
      // A token that is not an operator gives -1, which is below any level and ends the loop too.
      if (nivel < desde) return a
      exigir(signo)
      if (signo === 'is') a = { tipo: 'is', de: a, clase: clase() }
      else a = { tipo: nivel < 2 ? 'logica' : 'operacion', signo, a, b: binaria(nivel + 1) }
    }
  }

  function clase() {
    const suya = nombre()
    return CLASES.includes(suya) ? suya : fallar(`«${suya}» no es una clase de valores`)
  }

  // Signs in front take in the members and indexes behind, so `!a.b` denies `a.b`; they bind
  // tighter than binary operators, so `!a == b` compares `!a` with `b`.
  function unaria(): Expresion {
    if (tomar('!')) return { tipo: 'no', de: unaria() }
    if (tomar('-')) return { tipo: 'menos', de: unaria() }
    let de = primaria()
    for (;;) {
      if (tomar('.')) de = miembro(de)
      else if (tomar('[')) de = indice(de)
      else return de
    }
  }

  function miembro(de: Expresion): Expresion {
    const suyo = nombre()
    if (!tomar('(')) {
      const campo: Expresion = { tipo: 'campo', de, nombre: suyo }
      // Only a path listed in CAMPOS can fail: `request.auth.uid` passes and `request.auth.otro`
      // does not. For the rest `get` gives undefined, which is not `false`, so anything under
      // `resource.data` is accepted.
      if (CAMPOS.get(escrito(de))?.includes(suyo) === false) fallar(`no se entiende «${escrito(campo)}»`)
      return campo
    }
    const argumentos = separados(')', expresion)
    if (!Object.hasOwn(METODOS, suyo)) fallar(`no se entiende «${suyo}()»`)
    if (suyo === 'matches') comprobarPatron(argumentos[0])
    if (suyo === 'split') comprobarSeparador(argumentos[0])
    // The receiver goes first among the arguments, as the routines in METODOS expect it.
    return { tipo: 'metodo', nombre: suyo, argumentos: [de, ...argumentos] }
  }

  /** Tiene que estar escrito en las reglas: si saliera de los datos, lo elegiría quien los escribe. */
  function comprobarPatron(patron?: Expresion) {
    const escrito = patron?.tipo === 'literal' && patron.valor
    if (typeof escrito !== 'string') return fallar('el patrón de «matches» se escribe entre comillas')
    try {
      comoPatron(escrito)
    } catch (error) {
      // Thrown again through the lexer so that the message carries the line.
      fallar((error as Error).message)
    }
  }

  /** Para Google es un patrón: con un signo que no signifique nada en ellos, da lo mismo. */
  function comprobarSeparador(separador?: Expresion) {
    if (separador?.tipo !== 'literal' || !/^[-~_ ]$/.test(String(separador.valor)))
      fallar('con «split» se separa por un guion, una tilde suelta o un espacio')
  }

  function indice(de: Expresion): Expresion {
    const indice = expresion()
    exigir(']')
    return { tipo: 'indice', de, indice }
  }

  function primaria(): Expresion {
    const constante = CONSTANTES.get(lector.aqui())
    // Compared with undefined because `null` is itself one of the constants. This goes before
    // names are tried, or `true` would be read as a variable.
    if (constante !== undefined) {
      nombre()
      return { tipo: 'literal', valor: constante }
    }
    const numero = tomarUn('numero')
    // The dot decides the class: `5` becomes the integer 5n and `5.0` the decimal 5.
    if (numero) return { tipo: 'literal', valor: numero.includes('.') ? Number(numero) : BigInt(numero) }
    const texto = tomarUn('texto')
    if (texto?.includes('\\')) fallar('en un texto no caben barras invertidas: se escribe «[0-9]», «[.]»…')
    if (texto) return { tipo: 'literal', valor: texto.slice(1, -1) }
    const tramos = ruta<Expresion>(valor => ({ tipo: 'literal', valor }), interpolada)
    if (tramos.length) return { tipo: 'ruta', tramos }
    if (tomar('[')) return { tipo: 'lista', elementos: separados(']', expresion) }
    if (tomar('{')) return { tipo: 'mapa', pares: separados('}', par) }
    if (lector.hay('(')) return entreParentesis()
    // Taken before reading the name, since the lexer reports the line of the token it is standing
    // on and the arguments may span several.
    const linea = lector.linea()
    const suyo = nombre()
    if (!tomar('(')) return { tipo: 'variable', nombre: suyo }
    const llamada: Llamada = { tipo: 'llamada', nombre: suyo, argumentos: separados(')', expresion) }
    llamadas.push({ llamada, desde: actual, linea })
    return llamada
  }

  function entreParentesis(): Expresion {
    exigir('(')
    const dentro = expresion()
    exigir(')')
    return dentro
  }

  function interpolada(): Expresion {
    exigir('$')
    return entreParentesis()
  }

  function par(): [Expresion, Expresion] {
    const clave = expresion()
    exigir(':')
    return [clave, expresion()]
  }

  /** Una función se puede usar antes de escribirla, así que se buscan todas al final. */
  function unirLlamadas() {
    for (const { llamada, desde, linea } of llamadas) {
      let donde: Bloque | undefined = desde
      // Climbs from the block of the call outwards, so the nearest definition wins. One written in
      // the rules also wins over a name in FUNCIONES, which is looked at only when nothing was
      // found.
      while (donde && !donde.funciones.has(llamada.nombre)) donde = donde.fuera
      llamada.funcion = donde?.funciones.get(llamada.nombre)
      if (!llamada.funcion && !FUNCIONES.includes(llamada.nombre))
        fallar(`no se entiende la función «${llamada.nombre}»`, linea)
      const { parametros = ['dato'] } = llamada.funcion ?? {}
      if (parametros.length !== llamada.argumentos.length)
        fallar(`«${llamada.nombre}» pide ${parametros.length} argumentos`, linea)
    }
  }

  const raiz = actual
  exigir('rules_version')
  exigir('=')
  // The token still has its quotes, so the pattern allows one character on each side of the 2.
  if (!/^.2.$/.test(tomarUn('texto') ?? '')) fallar('sólo se entiende rules_version = "2"')
  tomar(';')
  for (const palabra of ['service', 'cloud', '.', 'firestore']) exigir(palabra)
  contenido()
  if (!lector.acabado()) fallar(`sobra «${lector.aqui()}»`)
  unirLlamadas()
  return raiz
}

/** `request.auth`, si la expresión no es más que nombres. */
function escrito(expresion: Expresion): string {
  // Anything that is not a name counts as empty text: `f().uid` gives `.uid`, which matches no key
  // of CAMPOS.
  if (expresion.tipo === 'campo') return `${escrito(expresion.de)}.${expresion.nombre}`
  return expresion.tipo === 'variable' ? expresion.nombre : ''
}
