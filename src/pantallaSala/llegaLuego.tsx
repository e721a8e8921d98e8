import { comunidadDe, usarEnSala } from '../salas/enSala/estado.ts'
import { meToca } from '../salas/lectura/quien.ts'
import { DEVOCIONAL } from '../shell/comunidades.ts'
import { aparte } from '../shell/pantallas/aparte.tsx'

/** Paneles cuyo código no se espera en la puerta: llega después, y algunos sólo si la sala los pide. */

const Nada = () => null

export const Reacciones = aparte(async () => (await import('./reacciones/Reacciones.tsx')).Reacciones, Nada)

const PasajeEnLaSala = aparte(async () => (await import('./pasaje/PasajeEnLaSala.tsx')).PasajeEnLaSala, Nada)
/** A quien lee no se le quita su texto. */
export function Pasaje() {
  const hay = usarEnSala(sala => Boolean(sala.ficha?.pasaje) && !meToca(sala))
  return hay && <PasajeEnLaSala />
}

const VerJuntos = aparte(async () => (await import('./video/VerJuntos.tsx')).VerJuntos, Nada)
/** En una llamada no hay vídeos. */
export function Video() {
  const hay = usarEnSala(({ ficha }) => ficha?.tipo !== 'llamada' && ficha?.video)
  return hay && <VerJuntos />
}

const HoyCumple = aparte(async () => (await import('./cumple/Felicitar.tsx')).HoyCumple, Nada)
/** Los cumpleaños sólo los sabe la comunidad de madrugada. */
export function Cumple() {
  const esSuya = usarEnSala(sala => comunidadDe(sala).id === DEVOCIONAL.id)
  return esSuya && <HoyCumple />
}

export const Animo = aparte(async () => (await import('./gustos/AnimoAgregarse.tsx')).AnimoAgregarse, Nada)
