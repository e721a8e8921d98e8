/** Un archivo AAC es una fila de tramas ADTS, cada una con su cabecera de siete octetos: se corta entre dos de ellas. */

/** Lo que se manda a escuchar de una vez. */
export const MINUTOS_POR_PARTE = 10

/** Muestras por segundo, por el número que lleva la cabecera. */
const FRECUENCIAS_ADTS = [
  96_000, 88_200, 64_000, 48_000, 44_100, 32_000, 24_000, 22_050, 16_000, 12_000, 11_025, 8_000, 7_350,
]
const OTRA_FRECUENCIA = 32_000
const MUESTRAS_POR_TRAMA = 1024
const CABECERA = 7

type Octetos = Uint8Array<ArrayBuffer>

/** Las partes comparten los octetos. Lo que no es ADTS va entero; lo que deja de serlo a medias, hasta ahí. */
export function partirAac(octetos: Octetos, minutos = MINUTOS_POR_PARTE): Octetos[] {
  if (!hayTrama(octetos, 0)) return [octetos]
  const frecuencia = FRECUENCIAS_ADTS[(octetos[2] >> 2) & 0x0f] ?? OTRA_FRECUENCIA
  const porParte = Math.max(1, Math.round((minutos * 60 * frecuencia) / MUESTRAS_POR_TRAMA))

  const partes: Octetos[] = []
  let desde = 0
  let hasta = 0
  for (let tramas = 1; hayTrama(octetos, hasta); tramas++) {
    const largo = largoDeTrama(octetos, hasta)
    if (largo < CABECERA) break
    hasta += largo
    if (tramas % porParte === 0) {
      partes.push(octetos.subarray(desde, hasta))
      desde = hasta
    }
  }
  if (desde < Math.min(hasta, octetos.length)) partes.push(octetos.subarray(desde, hasta))
  return partes.length > 0 ? partes : [octetos]
}

/** Doce unos seguidos y, sea cual sea la versión, la capa a cero. */
const hayTrama = (octetos: Octetos, en: number) =>
  en + CABECERA <= octetos.length && octetos[en] === 0xff && (octetos[en + 1] & 0xf6) === 0xf0

const largoDeTrama = (octetos: Octetos, en: number) =>
  ((octetos[en + 3] & 0x03) << 11) | (octetos[en + 4] << 3) | (octetos[en + 5] >> 5)
