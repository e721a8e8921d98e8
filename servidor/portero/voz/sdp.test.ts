/*
 * Checks reading and writing of session descriptions: first a browser offer with a dead line, a
 * normal one and a bundled one, then a written description that is read back.
 */
import { expect, test } from 'vitest'
import { escribirSdp, leerSdp } from './sdp.ts'

/** Una oferta de Chromium, sin lo que no leemos: la primera línea murió y las demás viajan juntas. */
const oferta = `v=0
o=- 569266841574578052 7 IN IP4 127.0.0.1
s=-
t=0 0
a=group:BUNDLE s1 3
m=audio 0 UDP/TLS/RTP/SAVPF 111 63
a=mid:2
a=inactive
a=rtpmap:111 opus/48000/2
m=audio 9 UDP/TLS/RTP/SAVPF 111 63
c=IN IP4 0.0.0.0
a=ice-ufrag:Em/B
a=ice-pwd:RjcnlEO/+8AcJj4fWevTED1a
a=fingerprint:sha-256 9C:FD:39
a=setup:actpass
a=mid:s1
a=recvonly
a=rtpmap:63 red/48000/2
a=rtpmap:111 opus/48000/2
m=audio 0 UDP/TLS/RTP/SAVPF 111 63
a=bundle-only
a=mid:3
a=sendonly
a=rtpmap:111 opus/48000/2
`.replaceAll('\n', '\r\n')

test('de una oferta saca el transporte común y cada línea', () => {
  expect(leerSdp(oferta)).toEqual({
    transporte: { ufrag: 'Em/B', clave: 'RjcnlEO/+8AcJj4fWevTED1a', huella: 'sha-256 9C:FD:39' },
    papel: 'actpass',
    lineas: [
      { mid: '2', rechazada: true, direccion: 'inactive', opus: 111 },
      { mid: 's1', rechazada: false, direccion: 'recvonly', opus: 111 },
      { mid: '3', rechazada: false, direccion: 'sendonly', opus: 111 },
    ],
  })
})

// A rejected line is written with port 0 and inactive, which is why it reads back as rejected with
// that direction.
test('lo que escribe se vuelve a leer igual, y lo rechazado queda fuera del grupo', () => {
  const transporte = { ufrag: 'u', clave: 'c', huella: 'sha-256 AA:BB' }
  const sdp = escribirSdp({
    version: 3,
    transporte,
    candidatos: ['1 1 udp 1 127.0.0.1 5000 typ host'],
    papel: 'actpass',
    lineas: [
      { mid: '0', opus: 111, direccion: 'rechazada' },
      { mid: 's1', opus: 109, direccion: 'sendonly', voz: { ssrc: 7, nombre: 'ana' } },
    ],
  })
  expect(leerSdp(sdp)).toEqual({
    transporte,
    papel: 'actpass',
    lineas: [
      { mid: '0', rechazada: true, direccion: 'inactive', opus: 111 },
      { mid: 's1', rechazada: false, direccion: 'sendonly', opus: 109 },
    ],
  })
  expect(sdp).toContain('a=group:BUNDLE s1\r\n')
  // Reading does not return the voice of a line, so it is looked for in the raw text.
  expect(sdp).toContain('a=ssrc:7 cname:ana\r\n')
})
