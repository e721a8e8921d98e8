/*
 * Runs voice sessions over fake tubes and plays the browser's side with short descriptions. The
 * fakes record what is sent and expose the callbacks, so a test can inject a packet or a tube's
 * death and see the effect on other sessions. Tubes are told apart by the order in which they were
 * opened.
 */
import { expect, test } from 'vitest'
import { leerSdp } from './sdp.ts'
import { crearSesion } from './sesion.ts'
import type { AlTubo, Trozo } from './tubo.ts'

/** Tubos que no salen de la prueba: apuntan lo que se manda por ellos y dejan hablar al navegador. */
function tubosDeMentira() {
  // A session that changes transport adds another entry here, so an index names a tube, not a
  // session.
  const tubos: { avisos: AlTubo; enviado: { trozo: Trozo; opus: number }[]; cerrado: boolean }[] = []
  const abrir = async (avisos: AlTubo) => {
    const tubo: (typeof tubos)[number] = { avisos, enviado: [], cerrado: false }
    // Pushed before local is built, so the first tube is casa1, the second casa2.
    tubos.push(tubo)
    return {
      local: { ufrag: `casa${tubos.length}`, clave: 'c', huella: 'sha-256 AA' },
      candidatos: ['1 1 udp 1 127.0.0.1 5000 typ host'],
      conectado: true,
      conectar() {},
      enviar: (trozo: Trozo, _ssrc: number, opus: number) => void tubo.enviado.push({ trozo, opus }),
      cerrar() {
        tubo.cerrado = true
      },
    }
  }
  return { tubos, abrir }
}

/** Lo que dice un navegador: sus líneas como `mid dirección`, o `mid no` si la rechaza. */
const dice = (...lineas: string[]) =>
  `v=0\r\na=ice-ufrag:u\r\na=ice-pwd:p\r\na=fingerprint:sha-256 BB\r\na=setup:active\r\n${lineas
    .map(linea => linea.split(' '))
    .map(([mid, direccion]) =>
      direccion === 'no'
        ? `m=audio 0 UDP/TLS/RTP/SAVPF 109\r\na=mid:${mid}\r\na=inactive\r\n`
        : `m=audio 9 UDP/TLS/RTP/SAVPF 109\r\na=mid:${mid}\r\na=${direccion}\r\na=rtpmap:109 opus/48000/2\r\n`,
    )
    .join('')}`

/**
 * Reduces a description to the notation dice takes, so both sides of an exchange compare as short
 * strings.
 */
const lineasDe = (sdp: string) =>
  leerSdp(sdp).lineas.map(({ mid, direccion, rechazada }) => `${mid} ${rechazada ? 'no' : direccion}`)

const trozo: Trozo = { carga: Buffer.from('hola'), fuente: 1, secuencia: 1, momento: 1, marca: false }

/**
 * Ana publishes before Beto brings her voice, so tube 0 is hers and tube 1 his. Beto had no lines,
 * which makes his first one s0; his answer completes the exchange.
 */
async function dosQueSeOyen() {
  const { tubos, abrir } = tubosDeMentira()
  const ana = crearSesion(abrir, () => {})
  const beto = crearSesion(abrir, () => {})
  await ana.publicar(dice('0 sendonly'))
  const { mid } = await beto.traer(ana)
  await beto.responder(dice(`${mid} recvonly`))
  return { tubos, abrir, ana, beto, mid }
}

test('lo que dice uno les llega a los que lo trajeron, hasta que lo sueltan', async () => {
  const { tubos, ana, beto, mid } = await dosQueSeOyen()
  const [deAna, deBeto] = tubos
  deAna.avisos.recibir(trozo)
  expect(deBeto.enviado).toHaveLength(1)

  await ana.soltar(['0'])
  deAna.avisos.recibir(trozo)
  expect([ana.publica, deBeto.enviado.length]).toEqual([false, 1])

  await ana.publicar(dice('0 no', '1 sendonly'))
  tubos[2].avisos.recibir(trozo)
  expect([ana.publica, deBeto.enviado.length]).toEqual([true, 2])

  await beto.soltar([mid])
  tubos[2].avisos.recibir(trozo)
  expect(deBeto.enviado).toHaveLength(2)
})

// Taking the word away leaves the line in place: giving it back is enough for the next packet to
// pass, with no new negotiation.
test('sin la palabra no se le oye, y al devolvérsela sí', async () => {
  const { tubos, ana } = await dosQueSeOyen()
  ana.conPalabra = false
  tubos[0].avisos.recibir(trozo)
  expect(tubos[1].enviado).toHaveLength(0)
  ana.conPalabra = true
  tubos[0].avisos.recibir(trozo)
  expect(tubos[1].enviado).toHaveLength(1)
})

test('quien ya oía no pierde el hilo cuando el otro publica de nuevo', async () => {
  const { tubos, ana } = await dosQueSeOyen()
  tubos[0].avisos.recibir({ ...trozo, secuencia: 65_535 })
  await ana.soltar(['0'])
  await ana.publicar(dice('0 no', '1 sendonly'))
  for (const secuencia of [300, 301]) tubos[2].avisos.recibir({ ...trozo, fuente: 2, secuencia })
  // The new source starts at 300, but the listener gets 65,535 + 1, which wraps to 0, and then 1.
  expect(tubos[1].enviado.map(({ trozo }) => trozo.secuencia)).toEqual([65_535, 0, 1])
})

// Releasing s0 leaves it waiting for the browser's answer, so the second voice must take a new
// line, s1. Once the answer says s0 is inactive it becomes free, and the third voice reuses it
// instead of adding s2.
test('una línea soltada no se rechaza: se ocupa de nuevo cuando el navegador ya la sabe inactiva', async () => {
  const { abrir, beto } = await dosQueSeOyen()
  const otra = async () => {
    const sesion = crearSesion(abrir, () => {})
    await sesion.publicar(dice('0 sendonly'))
    return sesion
  }
  await beto.soltar(['s0'])
  const segunda = await beto.traer(await otra())
  expect(lineasDe(segunda.oferta)).toEqual(['s0 inactive', 's1 sendonly'])
  await beto.responder(dice('s0 inactive', 's1 recvonly'))
  const tercera = await beto.traer(await otra())
  expect(lineasDe(tercera.oferta)).toEqual(['s0 sendonly', 's1 sendonly'])
})

// The repeated request releases s0 and offers the voice on s1. One packet must therefore go out
// once, even before Beto answers the new offer.
test('pedir otra vez la misma voz no la hace sonar dos veces', async () => {
  const { tubos, ana, beto } = await dosQueSeOyen()
  const { oferta } = await beto.traer(ana)
  expect(lineasDe(oferta)).toEqual(['s0 inactive', 's1 sendonly'])
  tubos[0].avisos.recibir(trozo)
  expect(tubos[1].enviado).toHaveLength(1)
})

test('al cambiar la primera línea viva se estrena transporte', async () => {
  const { tubos, abrir } = tubosDeMentira()
  const sesion = crearSesion(abrir, () => {})
  const primera = leerSdp(await sesion.publicar(dice('0 sendonly')))
  const igual = leerSdp(await sesion.publicar(dice('0 sendonly', '1 sendonly')))
  const nueva = leerSdp(await sesion.publicar(dice('0 no', '1 sendonly')))
  expect([primera, igual, nueva].map(({ transporte }) => transporte?.ufrag)).toEqual([
    'casa1',
    'casa1',
    'casa2',
  ])
  expect(tubos.map(({ cerrado }) => cerrado)).toEqual([true, false])
})

test('la oferta del navegador manda sobre una nuestra que no llegó a ver', async () => {
  const { ana, beto } = await dosQueSeOyen()
  await ana.traer(beto)
  const respuesta = await ana.publicar(dice('0 no', '1 sendonly'))
  expect(lineasDe(respuesta)).toEqual(['0 no', '1 recvonly'])
})

// The listener's description maps Opus to 109, not the usual 111. The line that brings the voice
// down takes its number from the listener's first line, so 109 is what must reach the tube.
test('cada línea habla con el número de Opus del navegador que oye', async () => {
  const { tubos, abrir, ana } = await dosQueSeOyen()
  const caro = crearSesion(abrir, () => {})
  await caro.publicar(dice('0 sendonly'))
  await caro.traer(ana)
  tubos[0].avisos.recibir(trozo)
  expect(tubos[2].enviado[0].opus).toBe(109)
})

// The second publication replaces tube 0, so its late death notice must not end a session that
// already lives on tube 1.
test('al morir el tubo termina la sesión, pero no si fue uno ya cambiado', async () => {
  const { tubos, abrir } = tubosDeMentira()
  let muertes = 0
  const sesion = crearSesion(abrir, () => {
    muertes += 1
  })
  await sesion.publicar(dice('0 sendonly'))
  await sesion.publicar(dice('0 no', '1 sendonly'))
  tubos[0].avisos.morir()
  expect(muertes).toBe(0)
  tubos[1].avisos.morir()
  expect(muertes).toBe(1)
})
