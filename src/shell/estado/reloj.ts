import { useSyncExternalStore } from 'react'

let ahora = new Date()
let siguiente: ReturnType<typeof setTimeout>
const oyentes = new Set<() => void>()

function marcar() {
  ahora = new Date()
  clearTimeout(siguiente)
  // Los relojes del sistema se adelantan un poco: 40 ms después, el minuto ya cambió seguro.
  siguiente = setTimeout(marcar, 60_000 - (ahora.getTime() % 60_000) + 40)
  for (const avisar of oyentes) avisar()
}

function escuchar(avisar: () => void) {
  oyentes.add(avisar)
  if (oyentes.size === 1) {
    addEventListener('focus', marcar)
    document.addEventListener('visibilitychange', marcar)
    marcar()
  }
  return () => {
    oyentes.delete(avisar)
    if (oyentes.size > 0) return
    removeEventListener('focus', marcar)
    document.removeEventListener('visibilitychange', marcar)
    clearTimeout(siguiente)
  }
}

/**
 * El único reloj de la página: cambia con cada minuto y al volver a ella. `usarMinuto(claveDeFecha)` repinta
 * sólo cuando cambia el día.
 */
export function usarMinuto<T>(elegir: (ahora: Date) => T): T {
  return useSyncExternalStore(escuchar, () => elegir(ahora))
}

let segundo = new Date()

function escucharSegundos(avisar: () => void) {
  const marcar = () => {
    if (document.hidden) return
    segundo = new Date()
    avisar()
  }
  const reloj = setInterval(marcar, 1000)
  addEventListener('focus', marcar)
  document.addEventListener('visibilitychange', marcar)
  marcar()
  return () => {
    clearInterval(reloj)
    removeEventListener('focus', marcar)
    document.removeEventListener('visibilitychange', marcar)
  }
}

/** Como `usarMinuto`, pero cambia cada segundo mientras se ve la página. */
export function usarSegundo<T>(elegir: (ahora: Date) => T): T {
  return useSyncExternalStore(escucharSegundos, () => elegir(segundo))
}
