/*
 * Switches between the map and one open station, and keeps what must outlive both: the best stars
 * so far and the map's scroll position. A station reports its stars through superar, which stores
 * them, refreshes the state and announces the win; the map then reads the new stars when it is
 * shown again.
 */
import { useRef, useState } from 'react'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { subirRecord } from '../nucleo/copia.ts'
import { alTerminar } from '../nucleo/terminar.ts'
import type { PropsDeJuego } from '../piezas/propsDeJuego.ts'
import { EstacionDelCamino } from './EstacionDelCamino.tsx'
import { ESTACIONES } from './estaciones.ts'
import { apuntarEstrellas, estrellasTotales, leerEstrellas, puntosDeTorneo } from './estrellas.ts'
import { Mapa } from './Mapa.tsx'

const ULTIMA = ESTACIONES.length - 1

/** Trece estaciones, de la Ciudad de Destrucción a la Ciudad Celestial. */
export function CaminoDelPeregrino({ yo, onSalir }: PropsDeJuego) {
  const [estrellas, setEstrellas] = useState(leerEstrellas)
  const [abierta, setAbierta] = useState<number>()
  // Kept here because the map is unmounted while a station is open.
  const altura = useRef<number>(undefined)

  function superar(indice: number, ganadas: number) {
    const { id } = ESTACIONES[indice]
    const ahora = apuntarEstrellas(id, ganadas)
    setEstrellas(ahora)
    // Counts the stored stars, not those just won, so a poorer repeat leaves the total as it was.
    const total = estrellasTotales(ahora)
    if (yo) void subirRecord(yo, 'peregrino', total)
    const semana = yo ? puntosDeTorneo(id, ganadas) : 0
    alTerminar({ juego: 'peregrino', estrellas: ganadas, total, completo: indice === ULTIMA, semana }, yo)
  }

  if (abierta === undefined)
    return (
      <Mapa
        estrellas={estrellas}
        altura={altura}
        onAbrir={indice => {
          hacerVibrar(10)
          setAbierta(indice)
        }}
        onSalir={onSalir}
      />
    )
  // The key changes with the station, so moving on to the next one starts with no result left over
  // from the last.
  return (
    <EstacionDelCamino
      key={abierta}
      indice={abierta}
      estrellas={estrellas[ESTACIONES[abierta].id] ?? 0}
      yo={yo}
      onSuperada={ganadas => superar(abierta, ganadas)}
      onSiguiente={abierta < ULTIMA ? () => setAbierta(abierta + 1) : undefined}
      onMapa={() => setAbierta(undefined)}
    />
  )
}
