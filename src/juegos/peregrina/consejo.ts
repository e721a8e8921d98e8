import { LAS_VIRTUDES, type Personaje } from './estaciones.ts'
import { cartasPorPersonaje, cuantoFalta, manoDe, pideDe, type Suma, sumarPuestas } from './loPuesto.ts'
import type { PartidaPeregrina } from './partida.ts'

/** Los puntos de cada virtud, en su orden, y al final las promesas. Se prueban miles de combinaciones. */
type Puntos = number[]

/**
 * Qué cartas de su mano conviene que pongan esos personajes, con lo que ya pusieron los demás: lo que menos deje sin
 * cubrir, y de ello lo que menos cartas gaste.
 */
export function consejoDeNatan(partida: PartidaPeregrina, mios: Personaje[]): Record<string, number[]> {
  const pide = Object.fromEntries(pideDe(partida))
  const hacenFalta = LAS_VIRTUDES.map(virtud => pide[virtud] ?? 0)
  const otros = partida.grupo.filter(personaje => !mios.includes(personaje))
  const opciones = mios.map(personaje => {
    const mano = manoDe(partida, personaje)
    const todas = conjuntos(mano.length, cartasPorPersonaje(partida.grupo.length)).map(puestas => {
      const suma = sumarPuestas({ ...partida, eleccion: { [personaje]: puestas } }, [personaje])
      return { puestas, puntos: enPuntos(suma).map((n, i) => (hacenFalta[i] === 0 ? 0 : n)) }
    })
    return sinRepetir(todas)
  })
  let mejor = { falta: Number.POSITIVE_INFINITY, cartas: 0, puestas: [] as number[][] }

  function probar(puntos: Puntos, cartas: number, puestas: number[][]) {
    if (puestas.length < mios.length) {
      for (const opcion of opciones[puestas.length]) {
        const juntos = puntos.map((n, i) => n + opcion.puntos[i])
        probar(juntos, cartas + opcion.puestas.length, [...puestas, opcion.puestas])
      }
      return
    }
    const sinCubrir = hacenFalta.reduce((suma, pide, i) => suma + Math.max(0, pide - puntos[i]), 0)
    const falta = Math.max(0, sinCubrir - puntos[LAS_VIRTUDES.length])
    if (falta < mejor.falta || (falta === mejor.falta && cartas < mejor.cartas)) {
      mejor = { falta, cartas, puestas }
    }
  }
  probar(enPuntos(sumarPuestas(partida, otros)), 0, [])
  return Object.fromEntries(mios.map((personaje, i) => [personaje, mejor.puestas[i]]))
}

/** Si lo que pusieron los demás no le deja mejorar, su parte de lo que conviene a todos: cuando se lo pidan también, llegan. */
export function consejoEntreTodos(partida: PartidaPeregrina, mios: Personaje[]): Record<string, number[]> {
  const falta = (eleccion: Record<string, number[]>) =>
    cuantoFalta(pideDe(partida), sumarPuestas({ ...partida, eleccion: { ...partida.eleccion, ...eleccion } }))
  const consejo = consejoDeNatan(partida, mios)
  if (falta(consejo) === 0 || falta(consejo) < falta({})) return consejo
  const deTodos = consejoDeNatan(partida, partida.grupo)
  return Object.fromEntries(mios.map(personaje => [personaje, deTodos[personaje]]))
}

interface Opcion {
  puestas: number[]
  puntos: Puntos
}

/** De las que dan lo mismo queda la que gasta menos cartas y, entre ellas, la primera. */
function sinRepetir(opciones: Opcion[]): Opcion[] {
  const mejores = new Map<string, Opcion>()
  for (const opcion of opciones) {
    const mejor = mejores.get(opcion.puntos.join())
    if (!mejor || opcion.puestas.length < mejor.puestas.length) mejores.set(opcion.puntos.join(), opcion)
  }
  return opciones.filter(opcion => mejores.get(opcion.puntos.join()) === opcion)
}

const enPuntos = ({ total, promesas }: Suma): Puntos => [
  ...LAS_VIRTUDES.map(virtud => total[virtud] ?? 0),
  promesas,
]

/** Todos los de hasta `caben` puestos, cada uno seguido de los que lo alargan: ninguno, 0, 0 y 1, 0 y 2… */
function conjuntos(cartas: number, caben: number, tiene: number[] = []): number[][] {
  if (tiene.length === caben) return [tiene]
  const siguientes = Array.from({ length: cartas }, (_, i) => i).filter(i => i > (tiene.at(-1) ?? -1))
  return [tiene, ...siguientes.flatMap(i => conjuntos(cartas, caben, [...tiene, i]))]
}
