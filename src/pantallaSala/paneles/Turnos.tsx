import { useLayoutEffect, useRef } from 'react'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { ordenaMicros } from '../../salas/direccion/quien.ts'
import { type EnSala, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { faltaDelLector, seLee } from '../../salas/lectura/quien.ts'
import { colorDePersona } from '../../shell/kit/Cara.tsx'
import { curvaDe, movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { CaraConFoto } from '../CaraConFoto.tsx'
import { Corazones } from '../gustos/Corazones.tsx'
import { abrirPersona } from '../hojas/hojas.ts'
import { nombreCorto } from '../nombres.ts'
import { lucesDe, marcaDe } from './luces.ts'

/** La fila de luces: quien tiene la voz, en grande; a los lados, quienes siguen; y los demás, que nadie falta de ella. */
export function Turnos() {
  const leyendo = usarEnSala(seLee)
  const antes = usarEnSala(sala => lucesDe(sala).antes)
  const grande = usarEnSala(sala => lucesDe(sala).grande)
  const otros = usarEnSala(sala => lucesDe(sala).otros)
  const nadie = usarEnSala(sala => sala.listaCargada && sala.gente.length === 0 && !seLee(sala))
  const fila = usarDesfile(grande)
  if (nadie) return null
  return (
    <ol className="turnos" aria-label={leyendo ? 'Orden de lectura' : 'En la llamada'} ref={fila}>
      {/* En una sola lista: quien cambia de sitio sigue siendo el mismo, y se le ve moverse. */}
      {[antes, grande, ...otros].map(
        uid => uid !== undefined && <Luz key={uid} uid={uid} grande={uid === grande} />,
      )}
      <LosDemas />
    </ol>
  )
}

/** Con más puntos no se distingue a nadie: cuántos son lo dice la cabecera. */
const PUNTOS = 16

function LosDemas() {
  const demas = usarEnSala(sala => {
    const { antes, grande, otros } = lucesDe(sala)
    const seVen = new Set([antes, grande, ...otros])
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

function Luz({ uid, grande }: { uid: string; grande: boolean }) {
  const nombre = usarEnSala(sala => nombreDe(uid, sala))
  const marca = usarEnSala(sala => marcaDe(uid, sala))
  const habla = usarEnSala(({ hablan }) => hablan.includes(uid))
  const lee = usarEnSala(sala => grande && seLee(sala))
  // Su nombre está debajo, en grande.
  const seNombra = usarEnSala(({ ficha }) => grande && ficha?.lectura !== undefined)
  const seFue = usarEnSala(sala => lee && ['nadie', 'fuera', 'caido'].includes(faltaDelLector(sala)))
  const yo = usarEnSala(({ yo }) => yo.uid)
  return (
    <li className={lee ? 'grande lee' : grande ? 'grande' : undefined} aria-current={lee || undefined}>
      <CaraConFoto uid={uid} nombre={nombre} lee={lee} apagada={seFue} habla={habla}>
        {marca}
      </CaraConFoto>
      <Corazones uid={uid} />
      {uid !== '' && uid !== yo && <VerPerfil uid={uid} nombre={nombre} />}
      <span className={seNombra ? 'oculto' : undefined}>{nombreCorto({ uid, nombre }, yo)}</span>
    </li>
  )
}

/** Tocar la luz de alguien es preguntar quién es. Quien pone orden tiene ahí lo que puede hacer con él: quizá toca al que hace ruido. */
export function VerPerfil({ uid, nombre }: { uid: string; nombre: string }) {
  const ordeno = usarEnSala(
    sala => estaDentro(sala) && ordenaMicros(sala) && sala.gente.some(una => una.uid === uid),
  )
  return (
    <button
      type="button"
      className="toda-la-luz"
      aria-label={ordeno ? `Ver a ${nombre}` : `Ver el perfil de ${nombre}`}
      onClick={() => abrirPersona(uid, ordeno ? 'persona' : 'perfil')}
    />
  )
}

function nombreDe(uid: string, { orden, gente }: EnSala): string {
  if (!uid) return '…'
  const suya = orden?.lista.find(entrada => entrada.uid === uid) ?? gente.find(una => una.uid === uid)
  return nombreBonito(suya?.nombre)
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
