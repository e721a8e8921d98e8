import { comentaristaDe } from '../../devocional/rueda.ts'
import { ahoraServidor } from '../../nube/reloj.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { claveEnCaracas } from '../../shell/fechas.ts'
import type { EnSala } from '../enSala/estado.ts'
import { terminada } from '../lectura/turno.ts'
import { type LimiteComentario, limiteDelComentario } from '../limite.ts'
import { gruposEnMarcha } from '../subgrupos/quien.ts'

/** Acabada la lectura, una persona la comenta, y tiene un rato para ello. */

/** El día que se convoca: en todos los teléfonos comenta la misma persona. */
export const hoyEnCaracas = () => claveEnCaracas(new Date(ahoraServidor()))

export interface Comentarista {
  uid: string
  nombre: string
}

export function quienComenta({ orden }: Pick<EnSala, 'orden'>): Comentarista | undefined {
  const toca = orden && comentaristaDe(orden, hoyEnCaracas())
  // Quien se ofrece sin estar en el orden se apunta con su uid.
  return toca ? { uid: toca.uid ?? toca.id, nombre: nombreBonito(toca.nombre) } : undefined
}

export const comentoYo = (sala: EnSala) => quienComenta(sala)?.uid === sala.yo.uid

/** Hasta cuándo comenta; falta mientras no se acabe de leer, o con la gente en sus grupos. */
export function limiteDeHoy({ ficha }: Pick<EnSala, 'ficha'>): LimiteComentario | undefined {
  const { lectura, campana, prorroga } = ficha ?? {}
  return lectura && terminada(lectura) && !gruposEnMarcha({ ficha })
    ? limiteDelComentario(lectura.desde, campana, prorroga)
    : undefined
}

export const cambioDeHoy = ({ orden }: Pick<EnSala, 'orden'>) => orden?.cambio?.fecha === hoyEnCaracas()

export const puedeElegirQuienComenta = ({ orden, derechos }: EnSala) =>
  Boolean(orden) && (derechos.dueno || derechos.miembros)
