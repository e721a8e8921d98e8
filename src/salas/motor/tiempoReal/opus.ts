/*
 * Rewrites the SDP text once per Opus payload number found, each pass working on the result of the
 * one before; a text without Opus keeps its SDP as it was.
 */
import { esApple } from '../../../shell/aparato.ts'

/** Pide a Opus que cubra los paquetes perdidos y que calle del todo en los silencios. */
export function ajustarOpus(descripcion: RTCSessionDescriptionInit): RTCSessionDescriptionInit {
  const { type, sdp = '' } = descripcion
  const numeros = [...sdp.matchAll(/^a=rtpmap:(\d+) opus\/48000/gim)].map(([, numero]) => numero)
  return { type, sdp: numeros.reduce(ajustarNumero, sdp) }
}

function ajustarNumero(sdp: string, numero: string): string {
  // The dot stops at the carriage return, so added settings land before the line break.
  const formato = new RegExp(`^a=fmtp:${numero} .*`, 'gm')
  if (formato.test(sdp)) return sdp.replace(formato, linea => [linea, ...queFalta(linea)].join(';'))
  const nueva = `a=fmtp:${numero} ${queFalta('').join(';')}`
  return sdp.replace(new RegExp(`^a=rtpmap:${numero} .*`, 'm'), mapa => `${mapa}\r\n${nueva}`)
}

function queFalta(linea: string): string[] {
  // A setting already present, even as =0, is left alone.
  const pedir = (ajuste: string) => (linea.includes(`${ajuste}=`) ? [] : [`${ajuste}=1`])
  return [...pedir('useinbandfec'), ...(esApple ? [] : pedir('usedtx'))]
}
