/*
 * Offers the first raised hand to whoever can grant the floor, with buttons to grant it or lower
 * it. No queue is kept here: both answers act on the first person of meLaPiden, and the next one
 * appears when that list changes.
 */
import X from 'lucide-react/icons/x'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { bajarMano, darPalabra } from '../../salas/direccion/decidir.ts'
import { meLaPiden } from '../../salas/direccion/quien.ts'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { abrirHoja } from '../hojas/hojas.ts'

/** A quien puede dar la palabra, quién la pidió antes. Contestado uno, sale el siguiente. */
export function PidenLaPalabra() {
  // Someone not inside the room gets an empty list, so primera is undefined and nothing is drawn.
  // With three requests, the first is named and the rest read "y 2 más".
  const [primera, ...otras] = usarEnSala(sala => (estaDentro(sala) ? meLaPiden(sala) : []))
  if (!primera) return null
  const nombre = primerNombre(primera.nombre) || 'Alguien'
  return (
    <div className="entre">
      <button type="button" className="quien-pide toque" onClick={() => abrirHoja('gente')}>
        <b>{nombre} pide la palabra</b>
        {otras.length > 0 && <span> · y {otras.length} más</span>}
      </button>
      <button type="button" className="palabra ahora toque" onClick={() => darPalabra(primera)}>
        Dársela<span className="oculto"> a {nombre}: la palabra</span>
      </button>
      <button
        type="button"
        className="solo toque"
        aria-label={`Bajarle la mano a ${nombre}`}
        onClick={() => bajarMano(primera)}
      >
        <X />
      </button>
    </div>
  )
}
