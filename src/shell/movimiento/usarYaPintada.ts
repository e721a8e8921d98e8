import { useEffect, useState } from 'react'
import { trasPintar } from './trasPintar.ts'

/** Lo que no se ve al abrir una pantalla puede esperar a que lo demás esté pintado: así se abre antes. */
export function usarYaPintada(): boolean {
  const [pintada, setPintada] = useState(false)
  useEffect(() => trasPintar(() => setPintada(true)), [])
  return pintada
}
