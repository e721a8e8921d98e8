/*
 * Listens to the motor's volume reports while inside the room and gives back who is speaking, in
 * the order of `gente`, and when each was last heard. Reports land first in `oidos`, sorted so
 * that the same voices compare as equal, and a second effect turns them into the visible list.
 */
import { useEffect, useRef, useState } from 'react'
import { verQuienHabla } from '../../salas/motor/motorSala.ts'
import type { SalaViva, VozDeSala } from '../tipos.ts'

const SE_OYE = 15
/** Entre frase y frase nadie deja de hablar. */
const PAUSA_MS = 2_000

/** El motor lo cuenta tres veces por segundo: las listas sólo cambian si cambia quién habla. */
export function usarQuienHabla({ fase, yo, gente }: SalaViva): Pick<VozDeSala, 'hablan' | 'oidoEn'> {
  const dentro = fase === 'dentro'
  const [oidos, ponerOidos] = useState<string[]>([])
  const [hablan, ponerHablan] = useState<string[]>([])
  const momentos = useRef(new Map<string, number>())

  useEffect(() => {
    if (!dentro) return
    const soltar = verQuienHabla(quienes => {
      const ahora = quienes
        .filter(({ volumen }) => volumen > SE_OYE)
        .map(voz => (voz.yo ? yo.uid : voz.cuenta))
        .sort()
      // Kept in a ref, so a repeated voice refreshes its time without a render.
      for (const uid of ahora) momentos.current.set(uid, Date.now())
      ponerOidos(antes => siCambia(antes, ahora))
    })
    return () => {
      soltar()
      ponerOidos([])
    }
  }, [dentro, yo.uid])

  useEffect(() => {
    const ahora = gente.map(({ uid }) => uid).filter(uid => oidos.includes(uid))
    const poner = () => ponerHablan(antes => siCambia(antes, ahora))
    // While someone present is heard, the list changes at once, dropping whoever fell quiet. The
    // pause applies only before it empties.
    if (ahora.length > 0) return poner()
    const espera = setTimeout(poner, PAUSA_MS)
    return () => clearTimeout(espera)
  }, [oidos, gente])

  return { hablan, oidoEn: uid => momentos.current.get(uid) }
}

function siCambia(antes: string[], ahora: string[]): string[] {
  return antes.join() === ahora.join() ? antes : ahora
}
