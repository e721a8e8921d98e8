import { type EnSala, enSala, estaSiguiendo, padreDe } from '../salas/enSala/estado.ts'
import { dejarDePedirlo, TALLER } from './estado.ts'

/** Los grupos en que se parte una sala siguen con su mismo taller. */
const canalDe = (sala: EnSala) => (estaSiguiendo(sala) ? (padreDe(sala) ?? sala.canal) : '')

let canal = ''
let empezado = false

/** Desde la primera vez que una sala lo enseña, se sigue el de cada una, también con ella minimizada. */
export function seguirTaller() {
  if (!empezado) enSala.subscribe(mirarSala)
  empezado = true
  mirarSala(enSala.getState())
}

function mirarSala(sala: EnSala) {
  const ahora = canalDe(sala)
  if (ahora === canal) return
  // Lo que se pidió antes de que llegara este código sigue pedido.
  if (canal) dejarDePedirlo()
  canal = ahora
  TALLER.seguir(canal)
}
