/*
 * Keeps the room's reactions connected while mounted and draws the ones now floating. The store in
 * reacciones.ts holds what is on screen; this component decides from the room's mode and the hide
 * switch whether to draw it.
 */
import './reacciones.css'
import { type CSSProperties, useEffect, useRef } from 'react'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { Felicitacion } from '../cumple/Felicitacion.tsx'
import { seguirGustos } from '../gustos/seguirGustos.ts'
import { conectar, type Flotante, modoDe, oirLasDeLaBase, quitarTodas, usarReacciones } from './reacciones.ts'

/** Lo que la gente manda sube por un lado de la sala, sin estorbar a ningún toque. */
export function Reacciones() {
  const canal = usarEnSala(({ canal }) => canal)
  const yo = usarEnSala(({ yo }) => yo.uid)
  const modo = usarEnSala(modoDe)
  const flotan = usarReacciones(({ flotan }) => flotan)
  const ocultas = usarReacciones(({ ocultas }) => ocultas)
  const seVen = modo !== 'lector' && !ocultas

  // Does not depend on seVen: whoever hides reactions stays connected and can still send theirs.
  useEffect(() => conectar(canal, yo), [canal, yo])
  // While they are visible, the effect returns the way to stop listening. Otherwise it clears the
  // screen and leaves nothing to undo.
  useEffect(() => (seVen ? oirLasDeLaBase(canal) : quitarTodas()), [canal, seVen])
  useEffect(() => {
    // Lo mira quien suelta los globos de cumpleaños.
    document.documentElement.toggleAttribute('data-sin-reacciones', ocultas)
    return () => document.documentElement.removeAttribute('data-sin-reacciones')
  }, [ocultas])

  const sesion = usarEnSala(({ ficha }) => ficha?.desde)
  const bloqueados = useRef<string[]>([])
  // Refreshed at each render, so seguirGustos reads the latest list through its callback without
  // having to start again.
  bloqueados.current = usarBloqueados()
  useEffect(() => {
    if (sesion) return seguirGustos(canal, sesion, () => bloqueados.current)
  }, [canal, sesion])

  // After all the hooks, so the connection and effects above go on while nothing is drawn.
  if (!seVen) return null
  return (
    <>
      <div className={`carril ${modo}`} aria-hidden="true">
        {flotan.map(flotante => (
          <Sube key={flotante.id} {...flotante} conNombre={modo !== 'sutil'} />
        ))}
      </div>
      {modo !== 'sutil' && <Felicitacion />}
    </>
  )
}

function Sube({ etiqueta, de, x, dura, giro, conNombre }: Flotante & { conNombre: boolean }) {
  const estilo = { '--x': x, '--giro': `${giro}deg`, animationDuration: `${dura}ms` } as CSSProperties
  // Any letter makes it a phrase: «Amén» gets the phrase style, 🙏 the emoji one.
  return (
    <span className="reaccion" style={estilo}>
      <span className={/\p{L}/u.test(etiqueta) ? 'dicho' : 'emoji gente'}>{etiqueta}</span>
      {conNombre && de && <small>{de}</small>}
    </span>
  )
}
