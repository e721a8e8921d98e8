import { type De, forma, numero, texto, textoSiHay, textos, unoDe } from '../../shell/forma.ts'
import {
  deCadaUno,
  enteroEntre,
  enteroSiHay,
  oNinguno,
  siEsCierto,
  siNoSiHay,
} from '../../shell/formaDeDentro.ts'

const UID = 128
const SALEN = 60

/** Un reto entre varios, `retoPalabra/{canal}`: lo siguen y lo mueven todos los teléfonos de la sala. */
export const PARTIDA_RETO = forma({
  /** La pregunta espera a alguien; alguien la contestó; se ve la buena; se acabó. */
  fase: unoDe('pregunta', 'responde', 'revelada', 'fin'),
  nivel: enteroEntre(1, 15),
  /** Con su nombre y su semilla, todos los teléfonos arman la misma. */
  pregunta: texto(12),
  semilla: enteroEntre(0, 2_000_000_000),
  /** Cuándo empezó la fase. */
  inicio: numero,
  /** El primero que tocó, y qué tocó. */
  quien: oNinguno(textoSiHay(UID)),
  eleccion: oNinguno(enteroSiHay),
  /** Si era la buena; de la que nadie contestó no se dice. */
  acierto: oNinguno(siNoSiHay),
  puntos: deCadaUno(enteroSiHay),
  /** Quienes salieron y siguen en la sala. */
  fuera: textos(SALEN, UID),
  /** Alguien lo cerró para todos antes de acabar: su `director`. */
  cerrado: siEsCierto,
  /** El teléfono que lleva el reloj. */
  director: texto(UID),
  /** De qué partida se trata: cada una estrena el suyo. */
  juego: texto(20),
})
export type PartidaReto = De<typeof PARTIDA_RETO>
