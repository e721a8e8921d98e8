import { useEffect, useEffectEvent, useRef } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'
import { PERSONAJES, type Personaje } from './estaciones.ts'
import { type Movimiento, type PartidaPeregrina, volver } from './partida.ts'
import { seguidos } from './sala.ts'

/** El primero que llevó quien juega, y en qué partida. Cerrada la página, sigue siendo el suyo. */
const CLAVE = 'pradelo.peregrina.llevaba'
/** Quienes siguieron sin mí pasan antes a lo siguiente: si no, me esperarían otra vez. */
const QUE_SIGAN_MS = 2000

/** A quien se fue y volvió le devuelven lo suyo, y a cada uno se le dice cuándo cambian las cartas que lleva. */
export function usarMiPersonaje(
  partida: PartidaPeregrina | null,
  yo: string,
  { nombreDe, mover }: { nombreDe: (uid: string) => string; mover: (movimiento: Movimiento) => unknown },
) {
  const { juego, inicio, grupo = [], jugadores = {} } = partida ?? {}
  const quienes = grupo.map(personaje => jugadores[personaje]).join(' ')
  const jugaba = useRef<string>(undefined)
  const volverSiPuedo = useEffectEvent(() => {
    if (!juego) return
    const mio = grupo.find(personaje => jugadores[personaje] === yo)
    const llevaba = leerLocalMapa(CLAVE)
    const esDeEsta = llevaba.juego === juego && llevaba.yo === yo
    if (mio) {
      jugaba.current = juego
      if (!esDeEsta) guardarLocal(CLAVE, JSON.stringify({ juego, yo, personaje: mio }))
    } else if (esDeEsta) {
      const pedirlo = () => void mover(volver(yo, llevaba.personaje as Personaje))
      return setTimeout(pedirlo, jugaba.current === juego ? QUE_SIGAN_MS : 0)
    }
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: se mira cuando cambia quién lleva a quién, y en cada fase.
  useEffect(() => {
    const espera = volverSiPuedo()
    return () => clearTimeout(espera)
  }, [juego, inicio, quienes])

  const previa = useRef<PartidaPeregrina>(null)
  const decirLoQueCambia = useEffectEvent(() => {
    const antes = previa.current
    previa.current = partida
    if (!partida || antes?.juego !== juego) return
    const cambian = grupo.filter(personaje => jugadores[personaje] !== antes?.jugadores[personaje])
    const tomo = cambian.filter(personaje => jugadores[personaje] === yo)
    const doy = cambian.filter(personaje => antes?.jugadores[personaje] === yo)
    // Quien no llevaba a nadie ve que le toca, y quien ya no lleva a nadie, que mira.
    if (!antes?.uids.includes(yo) || !partida.uids.includes(yo)) return
    if (tomo.length > 0) {
      const otraVez = antes.listos.includes(yo) && !partida.listos.includes(yo)
      const de = tomo.map(personaje => antes.jugadores[personaje])
      mostrarAviso(
        `Ahora llevas también a ${losNombres(tomo)}, en lugar de ${gente(de)}.${otraVez ? ' Elige sus cartas y toca «¡Listo!».' : ''}`,
      )
    } else if (doy.length > 0) {
      mostrarAviso(
        `${gente(doy.map(personaje => jugadores[personaje]))} volvió y lleva a ${losNombres(doy)}.`,
      )
    }
  })
  const gente = (uids: string[]) => seguidos([...new Set(uids)].map(uid => primerNombre(nombreDe(uid))))
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada vez que cambia para todos.
  useEffect(() => decirLoQueCambia(), [partida])
}

const losNombres = (personajes: Personaje[]) =>
  seguidos(personajes.flatMap(personaje => PERSONAJES[personaje].nombre.split(' y ')))
