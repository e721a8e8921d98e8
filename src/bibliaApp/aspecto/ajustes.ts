import { useLayoutEffect, useSyncExternalStore } from 'react'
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

/** «auto» sigue a la aplicación: en una pantalla oscura no amanece sola la Biblia. */
export function resolverTemaLectura(tema: AjustesLectura['tema'], deNoche: boolean): TemaLectura {
  if (tema !== 'auto') return tema
  return deNoche ? 'noche' : 'pergamino'
}

/**
 * Mientras se ve quien lo usa, toda la pantalla tiene los colores de la lectura. Con el capítulo abierto no cambian
 * solos, aunque amanezca: se miran otra vez al abrir otro, que es otra `vez`.
 */
export function usarColoresDeLectura(vez: number) {
  const { tema } = usarAjustesLectura()
  // biome-ignore lint/correctness/useExhaustiveDependencies: cada vez puede ser otra la hora.
  useLayoutEffect(() => {
    const { dataset } = document.documentElement
    dataset.lectura = resolverTemaLectura(tema, dataset.tema === 'noche')
    cambiarDeGolpe()
  }, [tema, vez])
  useLayoutEffect(
    () => () => {
      delete document.documentElement.dataset.lectura
      cambiarDeGolpe()
    },
    [],
  )
}

/** Los botones cambian de color poco a poco: del papel a la noche, a medio camino no se verían sobre el fondo. */
function cambiarDeGolpe() {
  requestAnimationFrame(() => {
    for (const cambio of document.getAnimations?.() ?? []) {
      if (cambio instanceof CSSTransition && cambio.transitionProperty.endsWith('color')) cambio.finish()
    }
  })
}
