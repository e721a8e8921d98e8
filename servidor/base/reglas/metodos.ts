import { aTexto } from './funciones.ts'
import { patronDe } from './patron.ts'
import { type Rutina, rutina } from './rutinas.ts'
import { type Clases, completo, conjunto, type Dato, ErrorDeRegla, huella, iguales } from './valores.ts'

const NANOS_POR_MILLI = 1_000_000n
const NANOS_POR_SEGUNDO = 1_000_000_000n
const MILLIS_POR_DIA = 86_400_000

/** Los métodos de los valores; el primer argumento es el valor al que se le piden. */
export const METODOS: Record<string, Rutina[]> = {
  size: [
    rutina(['string'], texto => BigInt(texto.length)),
    rutina(['list'], lista => BigInt(lista.length)),
    rutina(['map'], mapa => BigInt(completo(mapa).size)),
    rutina(['set'], ({ elementos }) => BigInt(elementos.size)),
    rutina(['bytes'], ({ octetos }) => BigInt(octetos.length)),
  ],

  matches: [rutina(['string', 'string'], (texto, patron) => patronDe(patron).encaja(texto))],
  replace: [rutina(['string', 'string', 'string'], sustituir)],
  split: [rutina(['string', 'string'], partir)],
  trim: [rutina(['string'], texto => texto.trim())],
  // Sólo las letras sin tilde cambian: así lo hace el lenguaje.
  lower: [rutina(['string'], texto => texto.replace(/[A-Z]+/g, letras => letras.toLowerCase()))],
  upper: [rutina(['string'], texto => texto.replace(/[a-z]+/g, letras => letras.toUpperCase()))],

  hasAny: [
    rutina(['constraint', 'list'], (acotado, otros) => acotado.contieneAlguno(otros)),
    ...entreColecciones((unos, otros) => [...otros.keys()].some(otro => unos.has(otro))),
  ],
  hasAll: entreColecciones((unos, otros) => todosEstan(otros, unos)),
  hasOnly: entreColecciones((unos, otros) => todosEstan(unos, otros)),

  toSet: [rutina(['list'], conjunto)],
  concat: [rutina(['list', 'list'], (lista, otra) => [...lista, ...otra])],
  join: [rutina(['list', 'string'], (lista, entre) => lista.map(aTexto).join(entre))],
  removeAll: [
    rutina(['list', 'list'], (lista, otra) => {
      const sobran = conjunto(otra).elementos
      return lista.filter(elemento => !sobran.has(huella(elemento)))
    }),
  ],

  union: [
    rutina(['set', 'set'], (uno, otro) => conjunto([...uno.elementos.values(), ...otro.elementos.values()])),
  ],
  intersection: [rutina(['set', 'set'], (uno, otro) => parteDe(uno, clave => otro.elementos.has(clave)))],
  difference: [rutina(['set', 'set'], (uno, otro) => parteDe(uno, clave => !otro.elementos.has(clave)))],

  keys: [rutina(['map'], mapa => [...completo(mapa).keys()].sort())],
  values: [rutina(['map'], mapa => [...completo(mapa).values()])],
  get: [
    rutina(['map', 'string', 'any'], (mapa, clave, defecto) => buscar(mapa, [clave], defecto)),
    rutina(['map', 'list', 'any'], buscar),
  ],

  diff: [
    rutina(['map', 'map'], (ahora, antes) => ({
      clase: 'map_diff',
      ahora: completo(ahora),
      antes: completo(antes),
    })),
  ],
  addedKeys: clavesDeUnDiff((antes, ahora) => !antes && ahora),
  removedKeys: clavesDeUnDiff((antes, ahora) => antes && !ahora),
  changedKeys: clavesDeUnDiff((antes, ahora, igual) => antes && ahora && !igual),
  unchangedKeys: clavesDeUnDiff((_antes, _ahora, igual) => igual),
  affectedKeys: clavesDeUnDiff((_antes, _ahora, igual) => !igual),

  year: delInstante(fecha => fecha.getUTCFullYear()),
  month: delInstante(fecha => fecha.getUTCMonth() + 1),
  day: delInstante(fecha => fecha.getUTCDate()),
  dayOfWeek: delInstante(fecha => fecha.getUTCDay() || 7),
  dayOfYear: delInstante(fecha =>
    Math.ceil((fecha.getTime() + 1 - Date.UTC(fecha.getUTCFullYear(), 0)) / MILLIS_POR_DIA),
  ),
  hours: delInstante(fecha => fecha.getUTCHours()),
  minutes: delInstante(fecha => fecha.getUTCMinutes()),
  seconds: [
    ...delInstante(fecha => fecha.getUTCSeconds()),
    rutina(['duration'], ({ nanos }) => nanos / NANOS_POR_SEGUNDO),
  ],
  nanos: [
    rutina(['timestamp'], ({ nanos }) => nanos % NANOS_POR_SEGUNDO),
    rutina(['duration'], ({ nanos }) => nanos % NANOS_POR_SEGUNDO),
  ],
  toMillis: [rutina(['timestamp'], ({ nanos }) => nanos / NANOS_POR_MILLI)],
  date: [rutina(['timestamp'], ({ nanos }) => ({ clase: 'timestamp', nanos: medianoche(nanos) }))],
  time: [rutina(['timestamp'], ({ nanos }) => ({ clase: 'duration', nanos: nanos - medianoche(nanos) }))],
}

type Elementos = Clases['set']['elementos']

/** Listas y conjuntos responden a lo mismo, aunque a una lista sólo se le pregunta por otra lista. */
function entreColecciones(pregunta: (unos: Elementos, otros: Elementos) => boolean): Rutina[] {
  return [
    rutina(['list', 'list'], (unos, otros) => pregunta(conjunto(unos).elementos, conjunto(otros).elementos)),
    rutina(['set', 'list'], (unos, otros) => pregunta(unos.elementos, conjunto(otros).elementos)),
    rutina(['set', 'set'], (unos, otros) => pregunta(unos.elementos, otros.elementos)),
  ]
}

function todosEstan(unos: Elementos, otros: Elementos): boolean {
  return [...unos.keys()].every(uno => otros.has(uno))
}

function parteDe({ elementos }: Clases['set'], queda: (clave: string) => boolean): Clases['set'] {
  return { clase: 'set', elementos: new Map([...elementos].filter(([clave]) => queda(clave))) }
}

function clavesDeUnDiff(elegir: (antes: boolean, ahora: boolean, igual: boolean) => boolean): Rutina[] {
  return [
    rutina(['map_diff'], ({ antes, ahora }) =>
      conjunto(
        [...new Set([...ahora.keys(), ...antes.keys()])].filter(clave => {
          const [viejo, nuevo] = [antes.get(clave), ahora.get(clave)]
          const igual = viejo !== undefined && nuevo !== undefined && iguales(viejo, nuevo)
          return elegir(viejo !== undefined, nuevo !== undefined, igual)
        }),
      ),
    ),
  ]
}

function buscar(mapa: Clases['map'], claves: Dato[], defecto: Dato): Dato {
  let valor: Dato = mapa
  for (const clave of claves) {
    if (!(valor instanceof Map)) return defecto
    const dentro: Dato | undefined = valor.get(clave as string)
    // De un documento que promete una consulta no se sabe que falte la clave: ahí el defecto no vale.
    if (dentro === undefined) return completo(valor) && defecto
    valor = dentro
  }
  return valor
}

function partir(texto: string, separador: string): string[] {
  const partes: string[] = []
  let desde = 0
  for (const [comienzo, fin] of patronDe(separador).encajes(texto)) {
    partes.push(texto.slice(desde, comienzo))
    desde = fin
  }
  partes.push(texto.slice(desde))
  while (partes.length > 1 && !partes.at(-1)) partes.pop()
  return partes
}

function sustituir(texto: string, viejo: string, nuevo: string): string {
  if (/[$\\]/.test(nuevo)) throw new ErrorDeRegla('al sustituir no se pueden usar los grupos del patrón')
  let resultado = ''
  let desde = 0
  for (const [comienzo, fin] of patronDe(viejo).encajes(texto)) {
    resultado += texto.slice(desde, comienzo) + nuevo
    desde = fin
  }
  return resultado + texto.slice(desde)
}

function delInstante(parte: (fecha: Date) => number): Rutina[] {
  return [rutina(['timestamp'], ({ nanos }) => BigInt(parte(fechaDe(nanos))))]
}

function fechaDe(nanos: bigint): Date {
  return new Date(Number(nanos / NANOS_POR_MILLI))
}

function medianoche(nanos: bigint): bigint {
  return BigInt(fechaDe(nanos).setUTCHours(0, 0, 0, 0)) * NANOS_POR_MILLI
}
