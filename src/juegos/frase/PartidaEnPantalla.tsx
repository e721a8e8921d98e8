import { type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { sonarEfecto } from '../../shell/sonido/efectos.ts'
import { Jugando, type PropsDePartida } from './Jugando.tsx'
import type { PartidaFrase } from './partida.ts'

interface Props extends PropsDePartida {
  /** Lo que se ve al terminar. `antes` son las letras que se veían: las demás faltaron. */
  final: (antes: string) => ReactNode
}

/** Enseña la partida que se le da, a solas o por turnos, y cuenta lo que hace quien la mira. */
export function PartidaEnPantalla({ final, ...juego }: Props) {
  const antes = usarLetrasDeAntes(juego.partida)
  usarSonidos(juego.partida, juego.yo)
  return juego.partida.fase === 'fin' ? final(antes) : <Jugando {...juego} antes={antes} />
}

/** Las que se veían antes de las últimas: lo nuevo se distingue por un momento. */
function usarLetrasDeAntes({ juego, ronda, letras }: PartidaFrase): string {
  const cual = `${juego} ${ronda}`
  const [vista, setVista] = useState({ cual, letras, antes: letras })
  if (vista.cual === cual && vista.letras === letras) return vista.antes
  const antes = vista.cual === cual ? vista.letras : ''
  setVista({ cual, letras, antes })
  return antes
}

/** Suena lo que pasa, lo haga quien lo haga; lo que ya estaba al llegar, no. */
function usarSonidos({ juego, inicio, fase, ultimo, gano }: PartidaFrase, yo: string) {
  const cual = `${juego} ${inicio} ${ultimo?.tipo}`
  const oido = useRef(cual)
  useLayoutEffect(() => {
    if (oido.current === cual) return
    oido.current = cual
    if (ultimo?.tipo !== 'letra' && ultimo?.tipo !== 'resolver') return
    if (fase === 'resuelta') {
      sonarEfecto('palabra')
      if (gano === yo) celebrarDia()
    } else if (fase === 'jugando' || !ultimo.bien) sonarEfecto(ultimo.bien ? 'bien' : 'mal')
  }, [cual, fase, ultimo, gano, yo])
}
