/*
 * Reshapes a teaching card into what the shared image drawer takes, and keeps the chosen tone in
 * local storage. The drawing doesn't read the saved tone by itself: the caller passes it, and
 * without one the image comes out dark.
 */
import { dibujarTarjeta, type Tarjeta } from '../../shell/compartir/dibujarTarjeta.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import type { TarjetaEnsenanza } from './tarjetas.ts'

export type Tono = 'oscuro' | 'claro'

const CLAVE = 'pradelo.ensenanza.tono'

/**
 * Anything other than the exact word 'claro', nothing saved included, reads as 'oscuro'.
 */
export const tonoGuardado = (): Tono => (leerLocal(CLAVE) === 'claro' ? 'claro' : 'oscuro')
export const guardarTono = (tono: Tono) => guardarLocal(CLAVE, tono)

const ETIQUETA: Record<TarjetaEnsenanza['tipo'], string> = {
  versiculo: 'Palabra de hoy',
  ensenanza: 'Enseñanza del día',
  frase: 'Del devocional',
}

/** Lo que lleva la imagen, y lo que se ve de ella antes de mandarla. */
export const comoTarjeta = ({ tipo, texto, titulo, ref }: TarjetaEnsenanza): Tarjeta => ({
  etiqueta: ETIQUETA[tipo],
  titulo,
  texto,
  cita: tipo !== 'ensenanza',
  escritura: tipo === 'versiculo',
  fuente: ref,
})

export const dibujarEnsenanza = (tarjeta: TarjetaEnsenanza, tono: Tono = 'oscuro'): Promise<Blob> =>
  dibujarTarjeta(comoTarjeta(tarjeta), { noche: tono === 'oscuro' })
