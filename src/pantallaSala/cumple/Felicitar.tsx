/*
 * Lets people congratulate whoever has a birthday today, from a row in the room or from a compact
 * button in the tray. Both use the same hook for sending and its progress, though each mounted
 * copy keeps its own state. The outcome replaces the usual label and is also passed to an
 * announcement.
 */
import Cake from 'lucide-react/icons/cake'
import Play from 'lucide-react/icons/play'
import { useEffect, useState } from 'react'
import { juntarNombres } from '../../comunidad/cumples/usarAvisoDeCumples.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { abrirHoja } from '../hojas/hojas.ts'
import { felicitar } from '../reacciones/reacciones.ts'
import { usarCumplenHoy } from './cumplenHoy.ts'

const SE_DICE_MS = 4000

/** Felicitar a quien cumple hoy, y cómo va: que les llegó se dice cuando llegó. */
function usarFelicitar() {
  const [como, setComo] = useState<'mandando' | 'llego' | 'fallo'>()
  // Only success fades, after four seconds; a failure stays until the next attempt. The third
  // argument of setTimeout is what setComo receives, which clears the state. The cleanup cancels
  // the timer if the component unmounts or the state changes first.
  useEffect(() => {
    if (como !== 'llego') return
    const reloj = setTimeout(setComo, SE_DICE_MS, undefined)
    return () => clearTimeout(reloj)
  }, [como])
  async function mandar() {
    // Taps during a pending send are ignored. After success or failure, another tap sends again.
    if (como === 'mandando') return
    darTacto('suave')
    setComo('mandando')
    setComo((await felicitar()) ? 'llego' : 'fallo')
  }
  return { como, mandar }
}

const COMO_VA = {
  mandando: 'Mandando…',
  llego: '✓ Les llegó a todos en la sala',
  fallo: 'Aún no ha salido. Mira tu conexión.',
}

/** En la sala, mientras no se lee. */
export function HoyCumple() {
  const nombres = juntarNombres(usarCumplenHoy())
  const { como, mandar } = usarFelicitar()
  // Lo tiene fijado quien lleva la aplicación.
  const ponen = usarEnSala(({ derechos }) => derechos.dueno)
  // An empty list of names means no birthday, so the row disappears, along with the video option
  // beneath it.
  if (!nombres) return null
  return (
    <div className="corta">
      <Fila
        margen={<Cake />}
        nombre={`¡Hoy cumple ${nombres}!`}
        tono={como === 'llego' ? 'vivo' : como === 'fallo' ? 'perdido' : undefined}
        detalle={como ? COMO_VA[como] : `Mandar «¡Felicitaciones, ${nombres}!» a la sala`}
        onClick={mandar}
      />
      {ponen && (
        <Fila margen={<Play />} nombre="Vídeo de cumpleaños" onClick={() => abrirHoja('poner-video')} />
      )}
      <Anuncio>{como && COMO_VA[como]}</Anuncio>
    </div>
  )
}

/** También mientras se lee: a los demás les sale suave, y a quien lee, nada. */
export function FelicitarDesdeLaBandeja() {
  const nombres = juntarNombres(usarCumplenHoy())
  const { como, mandar } = usarFelicitar()
  if (!nombres) return null
  return (
    <>
      <button type="button" className="palabra ahora toque" onClick={mandar}>
        {como ? COMO_VA[como] : `Felicitar a ${nombres}`}
      </button>
      <Anuncio>{como && COMO_VA[como]}</Anuncio>
    </>
  )
}
