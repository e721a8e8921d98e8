import { useLayoutEffect, useSyncExternalStore } from 'react'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { guardarLocal, leerLocalJson } from '../../shell/local.ts'
import './temas.css'

export interface AjustesLectura {
  tema: 'auto' | TemaLectura
  formato: 'libro' | 'versos'
}

export type TemaLectura = 'pergamino' | 'noche' | 'grande'

const CLAVE = 'pradelo.biblia.lectura'
const CAMBIO = 'pradelo:lectura'

let ajustes = leerGuardados()

function leerGuardados(): AjustesLectura {
  const { tema = '', formato = '' } = leerLocalJson<Partial<AjustesLectura>>(CLAVE, {})
  const valen = /^(auto|pergamino|noche|grande)$/.test(tema) && /^(libro|versos)$/.test(formato)
  return valen ? ({ tema, formato } as AjustesLectura) : { tema: 'auto', formato: 'libro' }
}

export const leerAjustesLectura = () => ajustes

export function cambiarAjustesLectura(cambio: Partial<AjustesLectura>) {
  ajustes = { ...ajustes, ...cambio }
  guardarLocal(CLAVE, JSON.stringify(ajustes))
  dispatchEvent(new Event(CAMBIO))
}

function escuchar(avisar: () => void) {
  addEventListener(CAMBIO, avisar)
  return () => removeEventListener(CAMBIO, avisar)
}

export const usarAjustesLectura = () => useSyncExternalStore(escuchar, leerAjustesLectura)

const AMANECE = 6 * 60
const ANOCHECE = 18 * 60 + 30

export function resolverTemaLectura(tema: AjustesLectura['tema'], ahora = new Date()): TemaLectura {
  if (tema !== 'auto') return tema
  const minuto = ahora.getHours() * 60 + ahora.getMinutes()
  return minuto >= AMANECE && minuto < ANOCHECE ? 'pergamino' : 'noche'
}

/** El que toca ahora: «auto» ya resuelto. */
export function usarTemaLectura(): TemaLectura {
  const { tema } = usarAjustesLectura()
  return usarMinuto(ahora => resolverTemaLectura(tema, ahora))
}

/** Mientras se ve quien lo usa, toda la pantalla tiene los colores de la lectura. */
export function usarColoresDeLectura() {
  const tema = usarTemaLectura()
  useLayoutEffect(() => {
    const { dataset } = document.documentElement
    dataset.lectura = tema
    cambiarDeGolpe()
    return () => {
      delete dataset.lectura
      cambiarDeGolpe()
    }
  }, [tema])
}

/** Los botones cambian de color poco a poco: del papel a la noche, a medio camino no se verían sobre el fondo. */
function cambiarDeGolpe() {
  requestAnimationFrame(() => {
    for (const cambio of document.getAnimations?.() ?? []) {
      if (cambio instanceof CSSTransition && cambio.transitionProperty.endsWith('color')) cambio.finish()
    }
  })
}
