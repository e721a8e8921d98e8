import { useLayoutEffect, useRef } from 'react'
import type { EntradaOrden } from '../../devocional/orden.ts'
import { anteriorLector, puestoVivo, siguienteLector } from '../../devocional/rueda.ts'
import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { faltaDelLector, lectorDe, puedeLeerEn, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { nombreCorto } from '../nombres.ts'

/** La fila de luces: quien ya leyó, apagado; quien lee, en grande; y quienes siguen. */
export function Turnos() {
  const lector = usarEnSala(lectorDe) ?? { uid: '', nombre: '…' }
  const seFue = usarEnSala(sala => ['nadie', 'fuera', 'caido'].includes(faltaDelLector(sala)))
  const [antes, ...despues] = usarEnSala(turnosCerca)
  const fila = usarDesfile(lector.uid)
  return (
    <ol className="turnos" aria-label="Orden de lectura" ref={fila}>
      {/* En una sola lista: quien cambia de sitio sigue siendo el mismo, y se le ve moverse. */}
      {[antes, lector, ...despues].map(
        entrada =>
          entrada && (
            <Turno
              key={entrada.uid}
              uid={entrada.uid}
              nombre={entrada.nombre}
              lee={entrada === lector}
              apagada={entrada === lector ? seFue : entrada === antes}
            />
          ),
      )}
    </ol>
  )
}

interface PropsTurno {
  uid?: string
  nombre: string
  lee?: boolean
  apagada?: boolean
}

function Turno({ uid = '', nombre, lee, apagada }: PropsTurno) {
  const habla = usarEnSala(({ hablan }) => hablan.includes(uid))
  const yo = usarEnSala(({ yo }) => yo.uid)
  return (
    <li className={lee ? 'lee' : undefined} aria-current={lee || undefined}>
      <CaraConFoto uid={uid} nombre={nombre} lee={lee} apagada={apagada} habla={habla} />
      <span className={lee ? 'oculto' : undefined}>{nombreCorto({ uid, nombre }, yo)}</span>
    </li>
  )
}

const CABEN = 3

/** A los lados de quien lee: quien leyó antes, si lo hay, y quienes siguen. Nadie sale dos veces. */
function turnosCerca(sala: EnSala): [antes?: EntradaOrden, ...despues: EntradaOrden[]] {
  const { orden, ficha } = sala
  const lectura = ficha?.lectura
  if (!orden || !lectura) return []
  const { lista } = orden
  const puedeLeer = puedeLeerEn(sala)
  const yaSalen = new Set<string | undefined>([lectura.lectorUid])
  const vale = (entrada: EntradaOrden) => !yaSalen.has(entrada.uid) && puedeLeer(entrada)

  const suyo = puestoVivo(lista, lectura)
  const quedan = Math.min(CABEN, totalDeTrozos(sala) - lectura.trozo - 1)
  const despues: EntradaOrden[] = []
  let sigue = siguienteLector(lista, suyo, vale)
  while (sigue && despues.length < quedan) {
    despues.push(sigue.lector)
    yaSalen.add(sigue.lector.uid)
    sigue = siguienteLector(lista, sigue.puesto, vale)
  }
  const antes = lectura.trozo > 0 ? anteriorLector(lista, suyo, vale)?.lector : undefined
  return [antes, ...despues]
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
