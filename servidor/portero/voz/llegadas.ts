/** De cada paquete de voz, lo que hace falta para llevar la cuenta. */
export interface Paquete {
  ssrc: number
  sequenceNumber: number
  timestamp: number
}

/** Lo que se le cuenta a quien habla de cómo llega su voz; de ahí saca su navegador la calidad de la subida. */
export interface Recepcion {
  ssrc: number
  /** Perdidos desde el informe anterior, en partes de 256. */
  fractionLost: number
  packetsLost: number
  highestSequence: number
  jitter: number
}

export const RITMO_OPUS = 48_000

/** Lleva la cuenta de una voz que llega, como manda el RFC 3550 en su apéndice A. */
export function contarLlegadas(ssrc: number) {
  let primera = 0
  let ultima = -1
  let recibidos = 0
  let antes = { esperados: 0, recibidos: 0 }
  let transito = 0
  let vaiven = 0

  return {
    ssrc,
    apuntar({ sequenceNumber, timestamp }: Paquete, ahoraMs: number) {
      if (recibidos === 0) {
        primera = sequenceNumber
        ultima = sequenceNumber
      }
      recibidos += 1
      // La secuencia da la vuelta cada 65 536 paquetes: lo que avanza menos de media vuelta es más nuevo.
      const avance = (sequenceNumber - ultima) & 0xffff
      if (avance < 0x8000) ultima += avance

      const nuevo = (ahoraMs * RITMO_OPUS) / 1000 - timestamp
      if (recibidos > 1) vaiven += (Math.abs(nuevo - transito) - vaiven) / 16
      transito = nuevo
    },
    informar(): Recepcion {
      const esperados = ultima - primera + 1
      const tramo = esperados - antes.esperados
      const perdidosAhora = tramo - (recibidos - antes.recibidos)
      antes = { esperados, recibidos }
      return {
        ssrc,
        fractionLost: perdidosAhora > 0 ? Math.floor((perdidosAhora * 256) / tramo) : 0,
        packetsLost: Math.max(0, esperados - recibidos),
        highestSequence: ultima >>> 0,
        jitter: Math.round(vaiven),
      }
    },
  }
}
