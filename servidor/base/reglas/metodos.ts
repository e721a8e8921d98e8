import { aInstante } from '../instantes.ts'
import { comoPatron } from './patron.ts'
import { type Rutina, rutina } from './rutinas.ts'
import { aTexto, completo, conjunto, huella, iguales } from './valores.ts'

/**
 * Los métodos de los valores; el primer argumento es el valor al que se le piden. Sólo los que se usan: los demás
 * del lenguaje se rechazan al leer las reglas, y se añaden aquí cuando hagan falta.
 */
export const METODOS: Record<string, Rutina[]> = {
  size: [
    rutina(['string'], texto => BigInt(texto.length)),
    rutina(['list'], lista => BigInt(lista.length)),
    rutina(['map'], mapa => BigInt(completo(mapa).size)),
    rutina(['set'], elementos => BigInt(elementos.size)),
  ],
  matches: [rutina(['string', 'string'], (texto, patron) => comoPatron(patron).test(texto))],
  split: [rutina(['string', 'string'], (texto, separador) => texto.split(separador))],

  hasAny: entreColecciones((unos, otros) => [...otros].some(otro => unos.has(otro))),
  hasAll: entreColecciones((unos, otros) => [...otros].every(otro => unos.has(otro))),
  hasOnly: entreColecciones((unos, otros) => [...unos].every(uno => otros.has(uno))),
  concat: [rutina(['list', 'list'], (lista, otra) => [...lista, ...otra])],
  removeAll: [
    rutina(['list', 'list'], (lista, otra) => {
      const sobran = conjunto(otra)
      return lista.filter(elemento => !sobran.has(huella(elemento)))
    }),
  ],
  join: [rutina(['list', 'string'], (lista, entre) => lista.map(aTexto).join(entre))],

  keys: [rutina(['map'], mapa => [...completo(mapa).keys()].sort())],
  values: [rutina(['map'], mapa => [...completo(mapa).values()])],
  get: [
    rutina(['map', 'string', 'any'], (mapa, clave, defecto) => {
      const valor = mapa.get(clave)
      // De un documento que promete una consulta no se sabe que falte la clave: ahí el defecto no vale.
      return valor === undefined ? completo(mapa) && defecto : valor
    }),
  ],
  diff: [
    rutina(['map', 'map'], (ahora, antes) => {
      const claves = [...completo(ahora).keys(), ...completo(antes).keys()]
      const cambia = (clave: string) => {
        const [valor, anterior] = [ahora.get(clave), antes.get(clave)]
        if (valor === undefined || anterior === undefined) return true
        // Un NaN que sigue ahí no cambia, aunque no sea igual a nada.
        return !iguales(valor, anterior) && huella(valor) !== huella(anterior)
      }
      return { clase: 'map_diff', cambian: conjunto(claves.filter(cambia)) }
    }),
  ],
  affectedKeys: [rutina(['map_diff'], ({ cambian }) => cambian)],

  date: [
    // Lo que se le pide a `timestamp`: la medianoche de un día, en UTC.
    rutina(['cerrado', 'int', 'int', 'int'], (_timestamp, anio, mes, dia) => ({
      clase: 'timestamp',
      instante: aInstante(Date.UTC(Number(anio), Number(mes) - 1, Number(dia)) * 1000),
    })),
  ],
  dayOfWeek: [rutina(['timestamp'], ({ instante }) => BigInt(new Date(instante).getUTCDay() || 7))],
  toMillis: [rutina(['timestamp'], ({ instante }) => BigInt(Date.parse(instante)))],
}

/** A una lista o a un conjunto se le pregunta por una lista. */
function entreColecciones(pregunta: (unos: Set<string>, otros: Set<string>) => boolean): Rutina[] {
  return [
    rutina(['list', 'list'], (unos, otros) => pregunta(conjunto(unos), conjunto(otros))),
    rutina(['set', 'list'], (unos, otros) => pregunta(unos, conjunto(otros))),
  ]
}
