import { useLayoutEffect, useRef } from 'react'
import type { EntradaOrden } from '../../devocional/orden.ts'
import { anteriorLector, puestoVivo, siguienteLector } from '../../devocional/rueda.ts'
import { type EnSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { faltaDelLector, lectorDe, puedeLeerEn, totalDeTrozos } from '../../salas/lectura/quien.ts'
import { colorDePersona } from '../../shell/kit/Cara.tsx'
import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { nombreCorto } from '../nombres.ts'

/** La fila de luces: quien lee, en grande; a los lados, quien leyó y quienes siguen; y los demás, que nadie falta de ella. */
export function Turnos() {
  const lector = usarEnSala(lectorDe) ?? { uid: '', nombre: '…' }
  const seFue = usarEnSala(sala => ['nadie', 'fuera', 'caido'].includes(faltaDelLector(sala)))
  const antes = usarEnSala(sala => turnosCerca(sala)[0])
  const otros = usarEnSala(sala => aLaVista(sala).filter(entrada => entrada !== turnosCerca(sala)[0]))
  const fila = usarDesfile(lector.uid)
  return (
    <ol className="turnos" aria-label="Orden de lectura" ref={fila}>
      {/* En una sola lista: quien cambia de sitio sigue siendo el mismo, y se le ve moverse. */}
      {[antes, lector, ...otros].map(
        entrada =>
          entrada && (
            <Turno
              key={entrada.uid}
              uid={entrada.uid}
              nombre={entrada.nombre}
              lee={entrada === lector}
              apagada={entrada === lector && seFue}
            />
          ),
      )}
      <LosDemas />
    </ol>
  )
}

/** Con más puntos no se distingue a nadie: cuántos son lo dice la cabecera. */
const PUNTOS = 16

function LosDemas() {
  const demas = usarEnSala(sala => {
    const seVen = new Set([sala.ficha?.lectura?.lectorUid, ...aLaVista(sala).map(({ uid }) => uid)])
    return sala.gente.map(({ uid }) => uid).filter(uid => !seVen.has(uid))
  })
  if (demas.length === 0) return null
  return (
    <li key="demas" className="los-demas">
      <span className="puntos" aria-hidden="true">
        {demas.slice(0, PUNTOS).map(uid => (
          <i key={uid} data-persona={colorDePersona(uid)} />
        ))}
      </span>
      <span>+{demas.length}</span>
    </li>
  )
}

interface PropsTurno {
  uid?: string
  nombre: string
  lee?: boolean
  apagada?: boolean
}

function Turno({ uid = '', nombre, lee, apagada }: PropsTurno) {
  const pide = usarEnSala(({ gente }) => gente.some(una => una.uid === uid && una.mano))
  const habla = usarEnSala(({ hablan }) => hablan.includes(uid))
  const yo = usarEnSala(({ yo }) => yo.uid)
  return (
    <li className={lee ? 'lee' : undefined} aria-current={lee || undefined}>
      <CaraConFoto uid={uid} nombre={nombre} lee={lee} apagada={apagada} habla={habla}>
        {pide && '✋'}
      </CaraConFoto>
      <span className={lee ? 'oculto' : undefined}>{nombreCorto({ uid, nombre }, yo)}</span>
    </li>
  )
}

const CABEN = 3
/** Los que siempre tienen su luz, aunque no lean: yo, y quien habla o lo pide. */
const APARTE = 2

/** Quienes se ven junto a quien lee: los de los turnos y, si no caben todos, antes los que están diciendo algo. */
function aLaVista(sala: EnSala): { uid?: string; nombre: string }[] {
  const { gente, yo, ficha, hablan } = sala
  const cerca = turnosCerca(sala).flatMap(entrada => entrada ?? [])
  const salen = new Set([ficha?.lectura?.lectorUid, ...cerca.map(({ uid }) => uid)])
  const aparte = gente
    .filter(({ uid, mano }) => !salen.has(uid) && (uid === yo.uid || mano || hablan.includes(uid)))
    .slice(0, APARTE)
  return [...cerca.slice(0, CABEN + 1 - aparte.length), ...aparte]
}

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
