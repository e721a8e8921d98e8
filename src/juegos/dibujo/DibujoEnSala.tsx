import { useEffect, useState } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import type { PropsEnSala } from '../sala/enSala.ts'
import { type Juntos, usarPartida, usarReloj } from '../sala/usarPartida.ts'
import { DibujaYAdivina } from './DibujaYAdivina.tsx'
import {
  cuandoVence,
  dejar,
  empezar,
  entrar,
  type Movimiento,
  moverReloj,
  nuevaPartida,
  type PartidaDibujo,
} from './partida.ts'

interface Props extends PropsEnSala {
  juntos: Juntos<PartidaDibujo>
}

/** Dibuja y adivina, con la partida que siguen todos los de una sala. */
export function DibujoEnSala({ juntos, canal, yo, gente, seVe, invitar, onSalir }: Props) {
  const { partida, mover } = usarPartida(juntos)
  const { presentes, nombreDe, quienesSiguen } = gente
  const ahora = juntos.usar(({ ahora }) => ahora)

  const seFue = usarSiSeFue(partida?.dibujante, presentes)
  usarReloj(juntos, {
    yo: yo.uid,
    presentes,
    juegan: ({ orden }) => orden,
    cuandoVence: partida => cuandoVence(partida, seFue),
    movimiento: (partida, ahora) => moverReloj(yo.uid, { presentes: quienesSiguen(), seFue })(partida, ahora),
  })
  usarMiSitio(juntos, yo.uid, seVe)

  return (
    <DibujaYAdivina
      yo={yo}
      sala={{ canal, presentes, nombreDe, ahora, invitar }}
      partida={partida && seVe ? partida : null}
      mover={mover}
      onEmpezar={() => juntos.mover(empezar(nuevaPartida({ presentes, ahora: ahoraServidor() })))}
      onSalir={onSalir}
    />
  )
}

/** Lo que se espera a quien dibuja si deja de estar: puede ser un túnel corto. */
const VUELVE_MS = 10_000

function usarSiSeFue(dibujante: string | undefined, presentes: string[]): boolean {
  const falta = dibujante !== undefined && !presentes.includes(dibujante)
  const [seFue, setSeFue] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: a cada uno se le espera lo suyo.
  useEffect(() => {
    setSeFue(false)
    if (!falta) return
    const espera = setTimeout(setSeFue, VUELVE_MS, true)
    return () => clearTimeout(espera)
  }, [falta, dibujante])
  return falta && seFue
}

/** Quien llega dibuja en un sitio libre, y quien se va, como sea que se vaya, deja el suyo. */
function usarMiSitio(juntos: Juntos<PartidaDibujo>, yo: string, seVe: boolean) {
  const juego = juntos.usar(({ hay }) => hay?.juego)
  useEffect(() => {
    if (!seVe || !juego) return
    const hacer = (movimiento: Movimiento) =>
      void juntos
        .mover(hay => (hay?.juego === juego ? movimiento(hay, ahoraServidor()) : undefined))
        .catch(() => {})
    hacer(entrar(yo))
    return () => hacer(dejar(yo))
  }, [juntos, yo, seVe, juego])
}
