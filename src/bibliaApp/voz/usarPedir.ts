import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { voces } from './catalogo.ts'
import { usarLector } from './estado.ts'

/** Para pedirle algo a la voz y, si no puede, decirlo en una frase donde se tocó. */
export function usarPedir() {
  const callada = usarLector(({ fallo }) => fallo)
  const [noPudo, setNoPudo] = useState(false)
  const fallo = callada || noPudo
  const hayVoz = usarCarga(async () => !fallo || (await voces()).length > 0, [fallo]).valor

  async function pedir(hacer: () => Promise<unknown>) {
    setNoPudo(false)
    await hacer().catch(() => setNoPudo(true))
  }
  if (!fallo || hayVoz === undefined) return { pedir }
  return {
    pedir,
    fallo: hayVoz ? 'La voz no pudo seguir. Prueba de nuevo.' : 'Este teléfono no tiene una voz para leer.',
  }
}
