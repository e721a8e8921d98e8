import { useEffect, useEffectEvent, useState } from 'react'
import { create } from 'zustand'

/** Lo que hay abierto, en el orden en que se abrió: «atrás» cierra siempre lo último. */
export const usarAbiertos = create<{ cerrar: () => void }[]>(() => [])

/** Responde false si no había nada que cerrar. */
export function cerrarUltimoAbierto(): boolean {
  const ultimo = usarAbiertos.getState().at(-1)
  if (!ultimo) return false
  quitar(ultimo)
  ultimo.cerrar()
  return true
}

function quitar(este: { cerrar: () => void }) {
  usarAbiertos.setState(abiertos => abiertos.filter(otro => otro !== este), true)
}

function alTeclear(evento: KeyboardEvent) {
  if (evento.key === 'Escape' && !evento.defaultPrevented && cerrarUltimoAbierto()) evento.preventDefault()
}

/** Mientras está abierto, el botón «atrás» del teléfono y la tecla Escape lo cierran antes que a lo de debajo. */
export function usarAtras(abierto: boolean, alCerrar: () => void) {
  const cerrar = useEffectEvent(alCerrar)
  const [intentos, setIntentos] = useState(0)

  // Si alCerrar decide no cerrarse, el intento lo vuelve a poner el último de la lista.
  // biome-ignore lint/correctness/useExhaustiveDependencies: `intentos` sólo está para repetir el efecto.
  useEffect(() => {
    if (!abierto) return
    const este = {
      cerrar() {
        cerrar()
        setIntentos(cuantos => cuantos + 1)
      },
    }
    usarAbiertos.setState(abiertos => [...abiertos, este], true)
    addEventListener('keydown', alTeclear)
    return () => {
      quitar(este)
      if (usarAbiertos.getState().length === 0) removeEventListener('keydown', alTeclear)
    }
  }, [abierto, intentos])
}
