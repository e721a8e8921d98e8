import { useSyncExternalStore } from 'react'

/**
 * El único reloj de la página. Mira la hora cada segundo, y no espera al minuto siguiente, porque el aparato
 * duerme, se cambia de hora y viaja; pero sólo avisa a quien enseña lo que cambió.
 */
let segundo = new Date()
let minuto = segundo
let minutoEscrito = escribirMinuto(minuto)
let siguiente: ReturnType<typeof setTimeout>
let metronomo: Worker | undefined

const porSegundo = new Set<() => void>()
const porMinuto = new Set<() => void>()

/**
 * A una página escondida el navegador le frena los relojes hasta uno por minuto, pero no a sus «workers». Éste
 * sólo la despierta cuando cambia el minuto.
 */
const METRONOMO = `data:text/javascript,${encodeURIComponent(`
let minuto
;(function mirar() {
  const este = Date().slice(0, 21)
  if (este !== minuto) postMessage((minuto = este))
  setTimeout(mirar, 1040 - new Date().getMilliseconds())
})()`)}`

/** El día, la hora y el minuto de aquí: «Mon Mar 09 2026 08:00». */
function escribirMinuto(momento: Date): string {
  return momento.toString().slice(0, 21)
}

function mirar() {
  segundo = new Date()
  clearTimeout(siguiente)
  // Los relojes del sistema se adelantan un poco: 40 ms después, el segundo ya cambió seguro.
  siguiente = setTimeout(mirar, 1040 - segundo.getMilliseconds())
  if (!document.hidden) for (const avisar of porSegundo) avisar()

  const este = escribirMinuto(segundo)
  if (este === minutoEscrito) return
  minutoEscrito = este
  minuto = segundo
  for (const avisar of porMinuto) avisar()
}

function alCambiarLaVista() {
  mirar()
  metronomo?.terminate()
  metronomo = document.hidden ? new Worker(METRONOMO) : undefined
  if (metronomo) metronomo.onmessage = mirar
}

function escuchar(oyentes: Set<() => void>, avisar: () => void) {
  const parado = porSegundo.size + porMinuto.size === 0
  oyentes.add(avisar)
  if (parado) {
    addEventListener('focus', mirar)
    document.addEventListener('visibilitychange', alCambiarLaVista)
    alCambiarLaVista()
  }
  return () => {
    oyentes.delete(avisar)
    if (porSegundo.size + porMinuto.size > 0) return
    removeEventListener('focus', mirar)
    document.removeEventListener('visibilitychange', alCambiarLaVista)
    clearTimeout(siguiente)
    metronomo?.terminate()
  }
}

const escucharMinutos = (avisar: () => void) => escuchar(porMinuto, avisar)
const escucharSegundos = (avisar: () => void) => escuchar(porSegundo, avisar)

/** Cambia con cada minuto. `usarMinuto(claveDeFecha)` repinta sólo cuando cambia el día. */
export function usarMinuto<T>(elegir: (ahora: Date) => T): T {
  return useSyncExternalStore(escucharMinutos, () => elegir(minuto))
}

/** Cambia cada segundo mientras se ve la página: sólo para lo que enseña segundos. */
export function usarSegundo<T>(elegir: (ahora: Date) => T): T {
  return useSyncExternalStore(escucharSegundos, () => elegir(segundo))
}
