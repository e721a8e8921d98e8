import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { type ControlDictado, dictadoDisponible, empezarDictado, unirDictado } from './dictado.ts'

interface Campo {
  /** Lo que hay en él. */
  valor: string
  /** Lo que ha de haber, con lo dictado detrás. */
  onTexto: (texto: string) => void
}

/** Escribe en un campo lo que se dice. `tocar` empieza a escuchar o, si ya escucha, acaba. */
export function usarDictado({ valor, onTexto }: Campo) {
  const [hay, setHay] = useState(false)
  const [escuchando, setEscuchando] = useState(false)
  const [oido, setOido] = useState('')
  const [nivel, setNivel] = useState(0)
  const [fallo, setFallo] = useState('')
  const control = useRef<ControlDictado | null>(null)
  // Lo que se teclea mientras tanto también cuenta: se une a lo que haya entonces.
  const unir = useEffectEvent((trozo: string) => onTexto(unirDictado(valor, trozo)))

  useEffect(() => {
    dictadoDisponible().then(setHay)
    return () => void control.current?.cancelar()
  }, [])

  async function tocar() {
    if (escuchando) return control.current?.parar()
    setFallo('')
    setOido('')
    setEscuchando(true)
    control.current = await empezarDictado({
      onTexto: trozo => unir(trozo),
      onParcial: setOido,
      onNivel: setNivel,
      onError: setFallo,
      onFin() {
        control.current = null
        setEscuchando(false)
        setOido('')
        setNivel(0)
      },
    })
  }

  return { hay, escuchando, oido, nivel, fallo, tocar }
}
