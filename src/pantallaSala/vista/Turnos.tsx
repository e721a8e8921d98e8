import { useLayoutEffect, useRef } from 'react'
import { Cara } from '../../shell/kit/Cara.tsx'
import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { nombreCorto } from '../estancia/nombres.ts'
import { turnosCerca } from '../lectura/turnos.ts'
import type { ModeloSala } from '../tipos.ts'

/** La fila de luces: quien ya leyó, apagado; quien lee, en grande; y quienes siguen. */
export function Turnos({ sala, voz, lectura }: Pick<ModeloSala, 'sala' | 'voz' | 'lectura'>) {
  const { antes, despues } = turnosCerca(lectura)
  const { lector = { uid: '', nombre: '…' }, falta } = lectura
  const seFue = falta === 'nadie' || falta === 'fuera' || falta === 'caido'
  const fila = usarDesfile(lector.uid)
  return (
    <ol className="turnos" aria-label="Orden de lectura" ref={fila}>
      {[antes, lector, ...despues].map(entrada => {
        if (!entrada) return null
        const { uid = '', nombre } = entrada
        const lee = entrada === lector
        return (
          <li key={uid} className={lee ? 'lee' : undefined} aria-current={lee || undefined}>
            <Cara
              uid={uid}
              nombre={nombre}
              foto={sala.gente.find(persona => persona.uid === uid)?.foto}
              lee={lee}
              apagada={lee ? seFue : entrada === antes}
              habla={voz.hablan.includes(uid)}
            />
            <span className={lee ? 'oculto' : undefined}>{nombreCorto(entrada, sala.yo.uid)}</span>
          </li>
        )
      })}
    </ol>
  )
}

/** Al pasar el turno, cada luz va de donde estaba a su sitio, y crece o mengua por el camino. */
function usarDesfile(turno: string) {
  const fila = useRef<HTMLOListElement>(null)
  const sitios = useRef(new Map<Element, Sitio>())

  // biome-ignore lint/correctness/useExhaustiveDependencies: sólo se mueven al pasar el turno.
  useLayoutEffect(() => {
    const antes = sitios.current
    const personas = [...(fila.current?.querySelectorAll('li') ?? [])]
    sitios.current = new Map(personas.map(persona => [persona, sitioDe(persona)]))
    if (movimientoReducido()) return
    for (const [persona, ahora] of sitios.current) {
      const sitio = antes.get(persona)
      // El que no cabe en una pantalla estrecha no mide nada.
      if (!sitio?.lado || !ahora.lado) continue
      const lejos = `translate(${sitio.x - ahora.x}px, ${sitio.y - ahora.y}px)`
      persona.animate([{ transform: `${lejos} scale(${sitio.lado / ahora.lado})` }, { transform: 'none' }], {
        duration: 600,
        easing: curvaDe('brisel'),
      })
    }
  }, [turno])

  return fila
}

type Sitio = ReturnType<typeof sitioDe>

/** Dónde está el centro de su luz, y cuánto mide. */
function sitioDe(persona: HTMLLIElement) {
  const { offsetWidth: lado } = persona.children[0] as HTMLElement
  const fila = persona.parentElement!
  return {
    x: persona.offsetLeft + persona.offsetWidth / 2,
    y: persona.offsetTop - fila.offsetTop + lado / 2,
    lado,
  }
}
