/*
 * Opens the sheet around `TarjetaEstado`, reading from the session whether this is the owner,
 * which decides both the title and what the card offers.
 */
import { Hoja } from '../shell/capas/Hoja.tsx'
import { usarSesion } from '../shell/estado/sesion.ts'
import { TarjetaEstado } from './TarjetaEstado.tsx'

/** Los vídeos de Pradelo que uno puede ver y publicar. */
export function HojaVideos({ onCerrar }: { onCerrar: () => void }) {
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const titulo = esDueno ? 'Hoy toca Estado' : 'Vídeos para ti'
  return (
    <Hoja nombre={titulo} alCerrar={onCerrar}>
      <h2 className="titulo">{titulo}</h2>
      <TarjetaEstado esDueno={esDueno} />
    </Hoja>
  )
}
