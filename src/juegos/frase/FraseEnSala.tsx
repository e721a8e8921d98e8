/*
 * Runs the game for the people in a room, on top of a shared match that each phone reads and
 * moves. Until there is a match, or while this screen is not in view, it shows the lobby and its
 * start button; afterwards it shows the match itself. Around that it keeps the turn clock going,
 * takes and gives up this player's place in the order, and records the result once when the match
 * ends.
 */
import Play from 'lucide-react/icons/play'
import { useEffect, useEffectEvent, useRef } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { contarUnaVez } from '../nucleo/contarUnaVez.ts'
import { MarcoDeJuego } from '../piezas/MarcoDeJuego.tsx'
import { AvisoDeRed, sinConexion } from '../sala/AvisoDeRed.tsx'
import { decirQueNoSePudo, Empezar } from '../sala/Empezar.tsx'
import type { PropsEnSala } from '../sala/enSala.ts'
import { Llegan } from '../sala/Llegan.tsx'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import { FinDeFrase } from './FinDeFrase.tsx'
import { anotarFin } from './FraseEscondida.tsx'
import { FRASES_POR_PARTIDA } from './frases.ts'
import { estrenarFrases } from './guardado.ts'
import { TITULO } from './Jugando.tsx'
import { PartidaEnPantalla } from './PartidaEnPantalla.tsx'
import {
  cuandoVence,
  dejar,
  empezar,
  entrar,
  moverReloj,
  nuevaPartida,
  type PartidaFrase,
} from './partida.ts'

interface Props extends PropsEnSala {
  juntos: Juntos<PartidaFrase>
}

/** La frase escondida, por turnos entre los de una sala. */
export function FraseEnSala({ juntos, canal, yo, gente, seVe, invitar, onSalir }: Props) {
  // Two views of one match: `deTodos` is what gets drawn, and `conLoMio` lends its last move,
  // shown as pending, only while `llego` is false.
  const { partida: conLoMio, deTodos: partida, llego, aviso, mover } = usarPartida(juntos)
  const { presentes, nombreDe, quienesSiguen } = gente
  // Both the deadline and the clock's move are worked out from the players in the order who are
  // still following, so the two agree on whom to wait for.
  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: ({ orden }) => orden,
    cuandoVence: partida => cuandoVence(partida, quienesSiguen(partida.orden)),
    movimiento: (partida, ahora) => moverReloj(yo.uid, quienesSiguen(partida.orden))(partida, ahora),
  })
  usarMiSitio(juntos, yo.uid, seVe)

  // Holds the match's identifier only once it is over. The effect below depends on that value
  // alone, so further changes to a finished match don't run it again.
  const acabada = partida?.fase === 'fin' ? partida.juego : undefined
  // An effect event reads the latest match and account without making them dependencies of the
  // effect.
  const anotar = useEffectEvent((juego: string) => {
    // Someone dropped from the order may still have points, so either one counts as having played.
    // A mere spectator has neither and records nothing.
    const jugue = partida && (partida.orden.includes(yo.uid) || yo.uid in partida.puntos)
    // Coming back to this screen would run the effect again for the same match; this check by room
    // and match keeps the result from being counted twice.
    if (jugue && contarUnaVez('frase', canal, juego)) anotarFin(partida, yo.uid, yo)
  })
  useEffect(() => {
    if (acabada) anotar(acabada)
  }, [acabada])

  // Serves both the first start and a rematch. The order is whoever is present at that moment, and
  // the start time is the server's, which all phones share. It returns the promise so the caller
  // can report a failure.
  const poner = () =>
    juntos.mover(
      empezar(nuevaPartida({ frases: estrenarFrases(), orden: presentes, ahora: ahoraServidor() })),
    )

  if (!partida || !seVe) {
    return (
      <MarcoDeJuego titulo={TITULO} volverA="Sala" alVolver={onSalir}>
        <Llegan gente={gente} />
        <div className="abajo">
          <h1 className="nombre">La frase escondida</h1>
          <p className="mt-3 mb-5 text-fila">
            Una frase de la Biblia escondida. Por turnos, cada uno dice una letra; quien la sepa, la dice
            entera.
          </p>
          <Empezar onEmpezar={poner}>
            <Play className="fill-current" />
            Empezar la partida
          </Empezar>
          {invitar}
        </div>
      </MarcoDeJuego>
    )
  }

  return (
    <>
      <AvisoDeRed>
        {aviso ?? (partida.fase === 'jugando' ? sinConexion(gente, partida.turno) : undefined)}
      </AvisoDeRed>
      <PartidaEnPantalla
        partida={partida}
        enCamino={(!llego && conLoMio?.ultimo) || undefined}
        yo={yo.uid}
        nombreDe={nombreDe}
        mover={mover}
        onSalir={onSalir}
        alResolver={
          <p className="toca">
            {partida.ronda < FRASES_POR_PARTIDA
              ? 'La siguiente frase viene enseguida…'
              : 'Ahora, los resultados…'}
          </p>
        }
        final={antes => (
          <FinDeFrase
            partida={partida}
            yo={yo.uid}
            nombreDe={nombreDe}
            antes={antes}
            onOtraVez={() => void poner().catch(decirQueNoSePudo)}
            onSalir={onSalir}
          />
        )}
      />
    </>
  )
}

/**
 * Quien llega a una partida entra en el orden, detrás de los demás. A quien salió de él por no contestar no se le espera otra
 * vez hasta que toque la pantalla.
 */
function usarMiSitio(juntos: Juntos<PartidaFrase>, yo: string, seVe: boolean) {
  // The identifier of a match in progress that lacks this player, or undefined when there is
  // nothing to join.
  const falto = juntos.usar(({ hay }) =>
    hay && hay.fase !== 'fin' && !hay.orden.includes(yo) ? hay.juego : undefined,
  )
  // Remembers the last match joined without being asked. It is a ref because changing it must not
  // cause a render.
  const apuntadoEn = useRef<string>(undefined)
  useEffect(() => {
    if (!falto || !seVe) return
    const apuntarme = () =>
      void juntos.mover(hay => (hay ? entrar(yo)(hay, ahoraServidor()) : undefined)).catch(() => {})
    // In a match not seen before, the player joins at once. If they are later dropped from that
    // same match, `falto` returns with the value already remembered, so only the touch listener
    // below can bring them back.
    if (apuntadoEn.current !== falto) apuntarme()
    apuntadoEn.current = falto
    addEventListener('pointerdown', apuntarme, { once: true })
    // Once the player is in the order, `falto` becomes undefined and this takes the listener away,
    // so ordinary touches don't ask to join.
    return () => removeEventListener('pointerdown', apuntarme)
  }, [falto, seVe, yo, juntos])
  // Lo deje como lo deje, los demás siguen sin esperarlo.
  useEffect(
    () => () => void juntos.mover(hay => (hay ? dejar(yo)(hay, ahoraServidor()) : undefined)).catch(() => {}),
    [yo, juntos],
  )
}
