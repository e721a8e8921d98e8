import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { NOMBRES_JUEGOS } from '../nucleo/catalogo.ts'
import type { JuegoDeSala } from '../nucleo/codigos.ts'
import { dejar, volver } from '../reto/partida.ts'
import { hacerEnElReto } from '../reto/usarReto.ts'
import { JUEGOS, RETO } from './juegosDeSala.tsx'
import { laUltima, sigueViva } from './relevo.ts'
import type { Gente } from './usarGente.ts'
import { usarOtraPartida } from './usarOtraPartida.ts'

const nada = () => {}

/** En una sala se juega a una cosa: lo último que alguien empezó. Quien sale de ella se queda en la sala, y puede volver. */
export function usarLoQueSeJuega(canal: string, yo: string, { presentes, nombreDe }: Gente) {
  const partidas = JUEGOS.map(({ usar }) => usar(canal))
  const [dejadas, setDejadas] = useState<string[]>([])
  const partida = laUltima(partidas, ahoraServidor())
  const juego = partida && JUEGOS[partidas.indexOf(partida)]
  const enMarcha = partida !== undefined && partida.fase !== 'fin'
  const seVe = partida !== undefined && !dejadas.includes(partida.juego)
  const quienes = (enMarcha && juego?.quienes(presentes)) || []

  // Lo que quedó a medias se borra: si no, al acabar lo nuevo se volvería a ello. De dos que empiezan a la vez queda una.
  const acabarLasDemas = useEffectEvent(() => {
    if (partida?.director !== yo) return
    for (const [i, otra] of partidas.entries()) {
      if (otra && otra !== partida && otra.fase !== 'fin') JUEGOS[i].quitar(otra.juego).catch(nada)
    }
  })
  const cuales = partidas.map(otra => otra?.juego).join(' ')
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada vez que alguien empieza algo.
  useEffect(() => acabarLasDemas(), [cuales, partida?.director])

  // A quien estaba en otra cosa se le dice por qué ya no.
  const juega = enMarcha && seVe ? partida.juego : undefined
  const jugaba = useRef(juega)
  const decirQuien = useEffectEvent(() => {
    if (juego && juega && jugaba.current && partida.director !== yo) {
      const quien = primerNombre(nombreDe(partida.director))
      mostrarAviso(`${quien} empezó otro juego: ${NOMBRES_JUEGOS[juego.id]}`)
    }
    // Salió el último que la jugaba, y quien mira seguía en ella.
    const seAcabo = jugaba.current && !juega && partida?.juego !== jugaba.current
    if (seAcabo && !dejadas.includes(jugaba.current!))
      mostrarAviso('Quien jugaba salió, y la partida se acabó. Pueden empezar otra.')
    jugaba.current = juega
  })
  // biome-ignore lint/correctness/useExhaustiveDependencies: cuando se pasa de una a otra.
  useEffect(() => decirQuien(), [juega])
  usarOtraPartida(juega)

  // Del Reto no se sabe quién lo juega, sino quién salió.
  const vuelveAlReto = juego?.id === 'reto' && !quienes.includes(yo) ? juega : undefined
  useEffect(() => {
    if (vuelveAlReto) hacerEnElReto(RETO, vuelveAlReto, volver(yo)).catch(nada)
  }, [vuelveAlReto, yo])

  return {
    partida,
    juego,
    enMarcha,
    /** No salió de ella. */
    seVe,
    /** Los demás que la juegan. */
    otros: quienes.filter(uid => uid !== yo && presentes.includes(uid)),
    seVeElFinal(id: JuegoDeSala) {
      const cual = JUEGOS.findIndex(otro => otro.id === id)
      const suya = partidas[cual]
      return suya?.fase === 'fin' && sigueViva(suya, ahoraServidor(), JUEGOS[cual].finalMs ?? 0)
    },
    salir() {
      if (!juego || !seVe) return
      setDejadas([...dejadas, partida.juego])
      if (!enMarcha) return
      if (juego.id === 'reto') hacerEnElReto(RETO, partida.juego, dejar(yo)).catch(nada)
      // El último que sale no se borra de la suya: para los de la sala seguiría jugando.
      else if (presentes.length > 1 && quienes.every(uid => uid === yo))
        juego.quitar(partida.juego).catch(nada)
    },
    volver: () => setDejadas(dejadas.filter(otra => otra !== partida?.juego)),
  }
}
