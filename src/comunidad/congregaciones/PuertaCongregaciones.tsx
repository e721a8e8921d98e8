import Church from 'lucide-react/icons/church'
import { useState } from 'react'
import { Fila } from '../../shell/kit/Fila.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'

export const SalasCongregaciones = aparte(
  async () => (await import('./SalasCongregaciones.tsx')).SalasCongregaciones,
)

/** La fila que abre las preguntas sobre las salas. */
export function PuertaCongregaciones({ detalle }: { detalle: string }) {
  const [abierta, setAbierta] = useState(false)
  return (
    <>
      <Fila
        margen={<Church />}
        nombre="Salas para congregaciones"
        detalle={detalle}
        onClick={() => setAbierta(true)}
      />
      {abierta && <SalasCongregaciones onCerrar={() => setAbierta(false)} />}
    </>
  )
}
