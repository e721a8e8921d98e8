import { configuracion } from '../../shell/configuracion.ts'
import { numeros, textos } from '../../shell/forma.ts'
import { partidasPorDia } from '../nucleo/partidas.ts'
import { grupoDePalabra, juzgarSeleccion, type TableroConecta } from './tablero.ts'

/** Con el cuarto se acaba. */
export const ERRORES_CONECTA = 4

export interface PartidaConecta {
  /** Las cuatro palabras de cada vez, como se tocaron. */
  intentos: string[][]
  /** Los grupos que ya se ven, en orden. Si se pierde, también los que faltaban. */
  resueltos: number[]
  fin: boolean
}

const PARTIDAS = partidasPorDia<PartidaConecta>({
  clave: 'pradelo.conecta.partidas',
  caben: 40,
  leer: ({ intentos, resueltos, fin }) => ({
    intentos: Array.isArray(intentos)
      ? intentos.map(textos(4, 40).leer).filter(({ length }) => length === 4)
      : [],
    resueltos: numeros(4)
      .leer(resueltos)
      .filter(grupo => [0, 1, 2, 3].includes(grupo)),
    fin: fin === true,
  }),
})
export const partidaConecta = PARTIDAS.del
export const guardarPartidaConecta = PARTIDAS.guardar

/** Los grupos que halló la persona, sin los que se enseñan al perder. */
export const hallados = (tablero: TableroConecta, { intentos }: PartidaConecta): number[] =>
  intentos
    .map(cuatro => juzgarSeleccion(tablero, cuatro))
    .filter(({ r }) => r === 'bien')
    .map(({ grupo }) => grupo)

export const errores = (tablero: TableroConecta, partida: PartidaConecta) =>
  partida.intentos.length - hallados(tablero, partida).length

/** En cualquier orden. */
export const yaProbada = ({ intentos }: PartidaConecta, cuatro: string[]) =>
  intentos.some(antes => antes.every(palabra => cuatro.includes(palabra)))

/** Responde la misma partida si esas cuatro ya se probaron: no cuestan otro error. */
export function conIntento(
  tablero: TableroConecta,
  partida: PartidaConecta,
  cuatro: string[],
): PartidaConecta {
  if (yaProbada(partida, cuatro)) return partida
  const nueva = { ...partida, intentos: [...partida.intentos, cuatro] }
  const resueltos = hallados(tablero, nueva)
  const perdio = errores(tablero, nueva) === ERRORES_CONECTA
  const faltan = [0, 1, 2, 3].filter(grupo => !resueltos.includes(grupo))
  return {
    ...nueva,
    resueltos: perdio ? [...resueltos, ...faltan] : resueltos,
    fin: perdio || faltan.length === 0,
  }
}

/** Para el torneo: 10 sin errores, y 2 menos por cada uno. */
export const puntosConecta = ({ intentos }: PartidaConecta) => 10 - 2 * (intentos.length - 4)

const MARCAS = ['🟨', '🟩', '🟦', '🟪']

/** Cómo fue, sin decir las palabras. */
export function textoResultadoConecta(tablero: TableroConecta, partida: PartidaConecta): string {
  const bien = hallados(tablero, partida).length
  const mal = errores(tablero, partida)
  const conCuantos = mal === 0 ? 'sin errores' : `con ${mal} ${mal === 1 ? 'error' : 'errores'}`
  return [
    `🧩 Conecta #${tablero.numero} · Pradelo`,
    ...partida.intentos.map(cuatro =>
      cuatro.map(palabra => MARCAS[grupoDePalabra(tablero, palabra)]).join(''),
    ),
    bien === 4 ? `✨ ¡Los 4 grupos ${conCuantos}!` : `Encontré ${bien} de 4 grupos`,
    '',
    `¿Los encuentras tú? ${configuracion.sitio}/app?jugar=conecta`,
  ].join('\n')
}
