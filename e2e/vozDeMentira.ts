import { writeFileSync } from 'node:fs'
import { sitioPropio } from './apoyo.ts'

const MUESTRAS_POR_SEGUNDO = 48_000
const SEGUNDOS = 4

/**
 * Para los navegadores de las pruebas, un micrófono que habla sin parar. El que traen sólo pita a ratos, y un tono
 * seguido lo borraría la supresión de ruido: éste sube y baja como una voz.
 */
export function vozDeMentira(): string {
  const muestras = Buffer.alloc(MUESTRAS_POR_SEGUNDO * SEGUNDOS * 2)
  let fase = 0
  for (let i = 0; i < muestras.length / 2; i++) {
    const t = i / MUESTRAS_POR_SEGUNDO
    fase += (140 + 60 * Math.sin(t * 5) + 40 * Math.sin(t * 13)) / MUESTRAS_POR_SEGUNDO
    const silaba = 0.6 + 0.4 * Math.sin(t * 2 * Math.PI * 4)
    muestras.writeInt16LE(Math.round(((fase % 1) * 2 - 1) * silaba * 12_000), i * 2)
  }
  const archivo = sitioPropio('voz.wav')
  writeFileSync(archivo, Buffer.concat([cabeceraWav(muestras.length), muestras]))
  return `--use-file-for-fake-audio-capture=${archivo}`
}

function cabeceraWav(bytes: number): Buffer {
  const cabecera = Buffer.from('RIFF....WAVEfmt ....................data....')
  cabecera.writeUInt32LE(36 + bytes, 4)
  cabecera.writeUInt32LE(16, 16)
  cabecera.writeUInt16LE(1, 20)
  cabecera.writeUInt16LE(1, 22)
  cabecera.writeUInt32LE(MUESTRAS_POR_SEGUNDO, 24)
  cabecera.writeUInt32LE(MUESTRAS_POR_SEGUNDO * 2, 28)
  cabecera.writeUInt16LE(2, 32)
  cabecera.writeUInt16LE(16, 34)
  cabecera.writeUInt32LE(bytes, 40)
  return cabecera
}
