/*
 * Introduces one station of the route with its number, name, video and story, before its test is
 * played. The station comes from the route in partida, and conVerso adds its verse at the end.
 */
import { VideoHistoria } from '../piezas/VideoHistoria.tsx'
import { ESTACIONES } from './estaciones.ts'
import type { PartidaPeregrina } from './partida.ts'
import { VersoDeEstacion } from './VersoDeEstacion.tsx'

interface Props {
  partida: PartidaPeregrina
  /** Cuál de su camino. */
  paso: number
  conVerso?: boolean
}

/** Lo que pasa en una estación, contado antes de su prueba. */
export function Historia({ partida: { camino }, paso, conVerso }: Props) {
  // camino holds positions in ESTACIONES, so with camino [0, 3] a paso of 1 shows ESTACIONES[3]. A
  // paso beyond the route falls back to the first station instead of breaking the screen.
  const { id, nombre, color, historia } = ESTACIONES[camino[paso] ?? 0]
  return (
    <>
      <p className="nota">
        ESTACIÓN {paso + 1} DE {camino.length}
      </p>
      <h1 className="nombre" style={{ color }}>
        {nombre}
      </h1>
      <VideoHistoria archivo={`peregrina-${id}`} titulo={nombre} color={color} />
      <p className="mt-2.5 text-pretty">{historia}</p>
      {conVerso && <VersoDeEstacion id={id} />}
    </>
  )
}
