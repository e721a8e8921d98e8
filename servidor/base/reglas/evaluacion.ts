import type { Bloque, Expresion, Llamada } from './arbol.ts'
import { METODOS } from './metodos.ts'
import { operar } from './operadores.ts'
import { aplicar } from './rutinas.ts'
import { aEntero, aTexto, claseDe, type Dato, ErrorDeRegla, es, esNumero, SinJuicio } from './valores.ts'

// Los límites de Firestore: lo que aquí se permite tiene que poder permitirse también allí.
const MAXIMO_DE_PASOS = 1000
const MAXIMO_DE_LLAMADAS = 20

/** Lo que se ve desde un sitio de las reglas; lo que aquí no está, se busca fuera. */
export interface Ambito {
  bloque?: Bloque
  variables: Map<string, () => Dato>
  fuera?: Ambito
}

/** El estado de una petición mientras se juzga. */
export interface Juicio {
  pasos: number
  llamadas: number
  /** `get`, `exists`, `getAfter` y `existsAfter`. */
  consultar(funcion: string, ruta: Dato): Dato
}

export function evaluar(expresion: Expresion, ambito: Ambito, juicio: Juicio): Dato {
  const ver = (otra: Expresion) => evaluar(otra, ambito, juicio)
  darPaso(juicio)
  switch (expresion.tipo) {
    case 'literal':
      return expresion.valor
    case 'variable':
      return variable(expresion.nombre, ambito)
    case 'campo':
      return elemento(ver(expresion.de), expresion.nombre)
    case 'indice':
      return elemento(ver(expresion.de), ver(expresion.indice))
    case 'lista':
      return expresion.elementos.map(ver)
    case 'mapa':
      return new Map(expresion.pares.map(([clave, valor]) => [aTexto(ver(clave)), ver(valor)]))
    case 'ruta':
      return { clase: 'path', tramos: expresion.tramos.map(tramo => aTexto(ver(tramo))) }
    case 'llamada':
      return llamar(expresion, ambito, juicio)
    case 'metodo':
      return aplicar(expresion.nombre, METODOS[expresion.nombre], expresion.argumentos.map(ver))
    case 'operacion':
      return operar(expresion.signo, ver(expresion.a), ver(expresion.b))
    case 'is':
      return esDeClase(ver(expresion.de), expresion.clase)
    case 'no':
      return !comoLogico(ver(expresion.de))
    case 'menos':
      return operar('-', 0n, ver(expresion.de))
    case 'eleccion': {
      const elegida = comoLogico(ver(expresion.condicion)) ? expresion.si : expresion.no
      darPaso(juicio)
      return ver(elegida)
    }
    case 'logica': {
      // Basta con que un lado decida, aunque el otro no tenga respuesta.
      const decide = expresion.signo === '||'
      const primero = intentar(() => comoLogico(ver(expresion.a)))
      if (primero === decide) return decide
      darPaso(juicio)
      if (comoLogico(ver(expresion.b)) === decide) return decide
      if (primero instanceof Error) throw primero
      return !decide
    }
  }
}

function darPaso(juicio: Juicio) {
  if (++juicio.pasos > MAXIMO_DE_PASOS) throw new SinJuicio('las reglas piden demasiados pasos')
}

/** Lo que sale de `hacer`, o el fallo si no tiene respuesta: a veces la de al lado basta. */
export function intentar(hacer: () => boolean): boolean | Error {
  try {
    return hacer()
  } catch (error) {
    if (error instanceof ErrorDeRegla) return error
    throw error
  }
}

function variable(nombre: string, ambito: Ambito): Dato {
  for (let aqui: Ambito | undefined = ambito; aqui; aqui = aqui.fuera) {
    const ver = aqui.variables.get(nombre)
    if (ver) return ver()
  }
  throw new ErrorDeRegla(`no existe «${nombre}»`)
}

function llamar({ nombre, argumentos, funcion }: Llamada, ambito: Ambito, juicio: Juicio): Dato {
  if (!funcion) {
    const dato = evaluar(argumentos[0], ambito, juicio)
    if (nombre === 'string') return aTexto(dato)
    return nombre === 'int' ? aEntero(dato) : juicio.consultar(nombre, dato)
  }
  if (juicio.llamadas >= MAXIMO_DE_LLAMADAS) throw new SinJuicio(`demasiadas llamadas dentro de «${nombre}»`)
  let fuera: Ambito | undefined = ambito
  while (fuera && fuera.bloque !== funcion.bloque) fuera = fuera.fuera
  const dentro: Ambito = { variables: new Map(), fuera }
  // Un argumento o un `let` sólo se calcula si se usa: así, uno que falla no estropea lo que no lo necesita.
  const aplazar = (nombre: string, valor: Expresion, desde: Ambito) =>
    dentro.variables.set(
      nombre,
      unaVez(() => evaluar(valor, desde, juicio)),
    )
  funcion.parametros.forEach((parametro, i) => void aplazar(parametro, argumentos[i], ambito))
  for (const { nombre, valor } of funcion.variables) aplazar(nombre, valor, dentro)
  juicio.llamadas++
  try {
    return evaluar(funcion.resultado, dentro, juicio)
  } finally {
    juicio.llamadas--
  }
}

function unaVez(calcular: () => Dato): () => Dato {
  let valor: Dato | undefined
  return () => {
    if (valor === undefined) valor = calcular()
    return valor
  }
}

function elemento(de: Dato, cual: Dato): Dato {
  let hallado: Dato | undefined
  if (es(de, 'map')) hallado = de.get(cual as string)
  else if (es(de, 'list') && es(cual, 'int')) hallado = de[Number(cual)]
  if (hallado === undefined) throw new ErrorDeRegla(`no hay «${cual}» en ${claseDe(de)}`)
  return hallado
}

function esDeClase(dato: Dato, clase: string): boolean {
  if (es(dato, 'contiene')) throw new ErrorDeRegla('la consulta no dice de qué clase es')
  return clase === 'number' ? esNumero(dato) : clase === claseDe(dato)
}

export function comoLogico(dato: Dato): boolean {
  if (typeof dato === 'boolean') return dato
  throw new ErrorDeRegla(`se esperaba verdadero o falso, y hay ${claseDe(dato)}`)
}
