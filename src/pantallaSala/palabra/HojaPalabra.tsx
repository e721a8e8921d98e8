/*
 * Shows today's word of encouragement in a sheet, to be closed with «Amén» or shared. Opening it
 * records the room's channel as seen, which is what `SaleLaPalabra` checks before opening it by
 * itself. Sharing leads to a brief thanks, and then the sheet closes alone.
 */
import { useEffect, useState } from 'react'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { compartirTexto } from '../../shell/compartir/compartir.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { palabraDelDia, paraCompartir } from './palabra.ts'
import { apuntarQueSeVio } from './vista.ts'

const GRACIAS_MS = 900

/** Una palabra de ánimo para quien viene a orar. */
export function HojaPalabra() {
  const canal = usarEnSala(({ canal }) => canal)
  // It may come out empty; the greeting then goes without a name.
  const nombre = usarEnSala(({ yo }) => primerNombre(yo.nombre))
  const palabra = usarMinuto(palabraDelDia)
  const [gracias, setGracias] = useState(false)

  // Runs on opening, and again if the room changes while the sheet is up.
  useEffect(() => {
    apuntarQueSeVio(canal)
    hacerVibrar([10, 50, 14])
  }, [canal])

  useEffect(() => {
    if (!gracias) return
    const reloj = setTimeout(cerrarHoja, GRACIAS_MS)
    // If the sheet is closed before time, the pending close is cancelled and can't shut another
    // one opened meanwhile.
    return () => clearTimeout(reloj)
  }, [gracias])

  async function compartir() {
    hacerVibrar(8)
    const como = await compartirTexto(paraCompartir(palabra), 'Palabra para hoy')
    // Only 'fallo' keeps the sheet open, with the button still offering to share.
    setGracias(como !== 'fallo')
  }
  return (
    <HojaSala nombre={palabra.titulo}>
      <p className="ahora">
        {nombre ? `${nombre}, Dios tiene una palabra para ti` : 'Dios tiene una palabra para ti'}
      </p>
      <h2 className="nombre">{palabra.titulo}</h2>
      <p className="mt-4">{palabra.mensaje}</p>
      <p className="escritura mt-6">«{palabra.texto}»</p>
      <p className="nota">{palabra.fuente}</p>
      <div className="mt-8 grid gap-2">
        <Boton
          variante="fuerte"
          ancho
          onClick={() => {
            hacerVibrar(12)
            cerrarHoja()
          }}
        >
          Amén
        </Boton>
        <Boton variante="fantasma" ancho onClick={compartir}>
          {gracias ? '✓ ¡Gracias!' : 'Compartir'}
        </Boton>
      </div>
    </HojaSala>
  )
}
