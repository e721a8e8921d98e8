/*
 * Checks two functions against tables of input and expected output: ajustarOpus over whole SDP
 * texts, and esDeApple over browser agents. The usedtx=1 expected in the SDP rows depends on
 * esApple being false where the tests run, because queFalta leaves that setting out when it is
 * true.
 */
import { expect, test } from 'vitest'
import { esDeApple } from '../../../shell/aparato.ts'
import { ajustarOpus } from './opus.ts'

/**
 * Every line ends in CRLF, the same break ajustarNumero puts before a line it adds.
 */
const linea = (...lineas: string[]) => lineas.map(una => `${una}\r\n`).join('')

test.each([
  [
    'completa lo que falta, sin repetir lo que ya dice',
    linea('a=rtpmap:111 opus/48000/2', 'a=fmtp:111 minptime=10;useinbandfec=1', 'a=sendonly'),
    linea('a=rtpmap:111 opus/48000/2', 'a=fmtp:111 minptime=10;useinbandfec=1;usedtx=1', 'a=sendonly'),
  ],
  [
    'respeta lo que se pidió apagado',
    linea('a=rtpmap:111 opus/48000/2', 'a=fmtp:111 useinbandfec=0;usedtx=0'),
    linea('a=rtpmap:111 opus/48000/2', 'a=fmtp:111 useinbandfec=0;usedtx=0'),
  ],
  [
    'sin línea de formato, la pone detrás',
    linea('a=rtpmap:11 PCMU/8000', 'a=rtpmap:109 OPUS/48000/2', 'a=sendonly'),
    linea(
      'a=rtpmap:11 PCMU/8000',
      'a=rtpmap:109 OPUS/48000/2',
      'a=fmtp:109 useinbandfec=1;usedtx=1',
      'a=sendonly',
    ),
  ],
])('%s', (_caso, sdp, ajustado) =>
  expect(ajustarOpus({ type: 'offer', sdp })).toEqual({ type: 'offer', sdp: ajustado }),
)

// The same Macintosh agent with Chrome counts as Apple with 5 fingers and not with 0.
test.each([
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 18_0) AppleWebKit/605 CriOS/130 Safari/604', 5, true],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X) AppleWebKit/537 Chrome/140 Safari/537', 5, true],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X) AppleWebKit/605 Version/18 Safari/605', 0, true],
  ['Mozilla/5.0 (Macintosh; Intel Mac OS X) AppleWebKit/537 Chrome/140 Safari/537', 0, false],
  ['Mozilla/5.0 (Linux; Android 15) AppleWebKit/537 Chrome/140 Mobile Safari/537', 5, false],
])('%s con %i dedos es de Apple: %s', (agente, dedos, si) => expect(esDeApple(agente, dedos)).toBe(si))
