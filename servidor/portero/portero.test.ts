/*
 * Checks who gets a pass to a room, with or without the right to speak, and what that pass then
 * allows in the voice requests. One server, seeded once, serves the whole run: the entry cases
 * come first, then the voice tests, which change its data and push its clock, so their order
 * matters. Requests go over real HTTP, while some tests also touch guardado and borradas directly.
 * The last tests cover services this server does not offer and the time it gives.
 */
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest'
import { LIMITES } from './limites.ts'
import { servirPortero } from './porteroDePrueba.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
// In callados, reunion is matched with the room's desde: ruidosa has 7, so a 7 silences now and
// diana's 6 no longer does. A padre makes a subgroup heed its parent's expulsions and invitations.
beforeAll(async () => {
  // Date is faked so that hours can pass in an instant; setTimeout stays real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
  portero = await servirPortero({
    'salas/madrugada': {
      anfitrion: 'ana',
      tipo: 'devocional',
      micLibre: false,
      lectura: { lectorUid: 'lea' },
    },
    'salas/madrugada/dentro/pablo': { palabra: true },
    'salas/libre/dentro/callado': { palabra: true, silenciado: true },
    'salas/ruidosa': {
      anfitrion: 'ana',
      tipo: 'devocional',
      micLibre: true,
      desde: 7,
      lectura: { lectorUid: 'lea' },
    },
    'salas/ruidosa~a1': { anfitrion: 'ana', tipo: 'subgrupo', micLibre: true, desde: 8, padre: 'ruidosa' },
    'salas/ruidosa/callados/beto': { reunion: 7 },
    'salas/ruidosa/callados/caro': { reunion: 7, hastaSuTurno: true },
    'salas/ruidosa/callados/lea': { reunion: 7, hastaSuTurno: true },
    'salas/ruidosa/callados/diana': { reunion: 6 },
    'salas/ruidosa/callados/pablo': { reunion: 7 },
    'salas/ruidosa/dentro/pablo': { palabra: false, silenciado: false },
    // Salió y volvió a apuntarse, como si nada.
    'salas/ruidosa/dentro/beto': { palabra: false },
    'salas/madrugada/expulsados/judas': { cuando: 1 },
    'salas/libre': { anfitrion: 'ana', tipo: 'devocional', micLibre: true },
    'salas/oracion-semanal': { anfitrion: 'ana', tipo: 'devocional', micLibre: true },
    'salas/devocional-madrugada': { anfitrion: 'ana', tipo: 'devocional', micLibre: true },
    'salas/devocional-madrugada/dentro/dora': { palabra: true },
    'comunidad/voz/miembros/beto': { nombre: 'Beto' },
    'comunidad/voz/quitados/quitada': { en: 1 },
    'comunidad/voz/miembros/diego': { nombre: 'Diego' },
    'menores/diego': { en: 1 },
    'comunidad/semanal/invitados/beto': { nombre: 'Beto' },
    'salas/celula-1': { anfitrion: 'ana', tipo: 'llamada', micLibre: true, miembros: ['ana', 'beto'] },
    'salas/madrugada~a1': {
      anfitrion: 'ana',
      tipo: 'subgrupo',
      micLibre: true,
      padre: 'madrugada',
      miembros: ['beto', 'judas'],
    },
    'salas/oracion-semanal~b1': { anfitrion: 'ana', padre: 'oracion-semanal', miembros: ['caro'] },
    'salas/oracion-semanal~c1': { anfitrion: 'ana', padre: 'oracion-semanal', miembros: [], micLibre: true },
    'salas/oracion-semanal~c1/reparto/gente': { miembros: ['beto'] },
    'comunidad/semanal/invitados/pablo': { nombre: 'Pablo' },
    'salas/celula-2': { anfitrion: 'ana', tipo: 'llamada', micLibre: true, miembros: ['beto', 'caro'] },
    'celulas/2': { miembros: ['beto'] },
    'moderadores/duena': { dueno: true, permisos: {} },
    'moderadores/marta': { permisos: { sala: true, micros: true } },
    'moderadores/nuevo': { permisos: { sala: false, micros: 'true' } },
  })
})
afterAll(async () => {
  // Closes before the real clock returns, so that an interval created on the faked clock is also
  // cleared on it.
  await portero.cerrar()
  vi.useRealTimers()
})

describe('el pase de una sala', () => {
  // Two silenced people differ by their record in dentro: pablo's says silenciado: false and he
  // speaks; beto's only has palabra: false and he does not. hastaSuTurno is milder: lea speaks
  // because she is the reader, and caro speaks in the subgroup. The micros of nuevo is the text
  // 'true', which does not count as a permission.
  test.each([
    ['quien la abrió', 'ana', 'madrugada', { esAnfitrion: true, habla: true }],
    [
      'un hermano más, con los micrófonos cerrados',
      'caro',
      'madrugada',
      { esAnfitrion: false, habla: false },
    ],
    ['quien tiene la palabra', 'pablo', 'madrugada', { esAnfitrion: false, habla: true }],
    ['quien está leyendo', 'lea', 'madrugada', { habla: true }],
    ['un moderador con permiso de micrófonos', 'marta', 'madrugada', { habla: true }],
    ['un moderador sin él', 'nuevo', 'madrugada', { habla: false }],
    ['la dueña', 'duena', 'madrugada', { habla: true }],
    ['cualquiera, con los micrófonos libres', 'caro', 'libre', { habla: true }],
    ['quien tiene el micrófono cerrado, aunque sean libres', 'callado', 'libre', { habla: false }],
    ['a quien se lo cerraron, aunque salga y vuelva', 'beto', 'ruidosa', { habla: false }],
    ['ni en su grupo', 'beto', 'ruidosa~a1', { habla: false }],
    ['a quien se lo permitieron desde un teléfono sin actualizar', 'pablo', 'ruidosa', { habla: true }],
    ['a quien callaron hasta que le toque', 'caro', 'ruidosa', { habla: false }],
    ['esa misma, en un grupo, donde hablan todos', 'caro', 'ruidosa~a1', { habla: true }],
    ['a quien callaron, y ya le toca leer', 'lea', 'ruidosa', { habla: true }],
    ['a quien se lo cerraron en la reunión de ayer', 'diana', 'ruidosa', { habla: true }],
    ['uno de la comunidad, en su reunión', 'beto', 'devocional-madrugada', { habla: true }],
    ['uno de fuera, a escucharla', 'caro', 'devocional-madrugada', { habla: false }],
    ['uno de fuera a quien dan la palabra', 'dora', 'devocional-madrugada', { habla: true }],
    ['una sala que nadie ha abierto', 'caro', 'sin-abrir', { esAnfitrion: false, habla: false }],
    ['un invitado a la reunión privada', 'beto', 'oracion-semanal', { habla: true }],
    ['la dueña, en la privada', 'duena', 'oracion-semanal', { habla: true }],
    ['uno de la llamada', 'beto', 'celula-1', { habla: true }],
    ['quien dirige salas, en la llamada de otros', 'marta', 'celula-1', { habla: true }],
    ['uno del subgrupo', 'beto', 'madrugada~a1', { habla: true }],
    ['uno del subgrupo, en la privada', 'beto', 'oracion-semanal~c1', { habla: true }],
    ['quien sigue en la célula', 'beto', 'celula-2', { habla: true }],
  ])('entra %s', async (_quien, uid, canal, papel) => {
    // cuenta and habla are sent to be ignored: who it is comes from the token, and what they may
    // do from the stored data.
    const pase = await portero.pedir('/', { canal, token: uid, cuenta: 'otro', habla: true })
    expect(pase).toMatchObject({ estado: 200, motor: 'cf', canal, cuenta: uid, ...papel })
    expect(pase.ahora).toBeGreaterThanOrEqual(pase.llegada)
    // The pass is JSON in base64url, a dot and the signature, so its expiry can be read without
    // the key.
    const { x, hx } = JSON.parse(Buffer.from(pase.pase.split('.')[0], 'base64url').toString())
    // x and hx are in seconds and ahora in milliseconds. With paseMs at two hours both lie some
    // 7200 s ahead, well over the ten minutes asked for.
    expect(Math.min(x, hx) * 1000).toBeGreaterThan(pase.ahora + 10 * 60_000)
  })

  // Some refusals outrank an apparent right: diego is a member but also in menores; judas is
  // listed in the subgroup but expelled from its parent; caro is in the miembros of celula-2 but
  // not in celulas/2, which prevails. The sala permission of marta opens celula-1, yet not the
  // private meeting. The last canal would otherwise turn into a longer path under salas.
  test.each([
    ['nadie', '', 'libre', 401, 'sin-cuenta'],
    ['un expulsado', 'judas', 'madrugada', 403, 'expulsado'],
    ['un expulsado, por el subgrupo', 'judas', 'madrugada~a1', 403, 'expulsado'],
    ['a quien quitaron de la comunidad', 'quitada', 'devocional-madrugada', 403, 'quitado'],
    ['quien dijo que es menor, aunque fuera de la comunidad', 'diego', 'devocional-madrugada', 403, 'menor'],
    ['ni en otra sala', 'diego', 'libre', 403, 'menor'],
    ['quien no fue invitado', 'caro', 'oracion-semanal', 403, 'sin-invitacion'],
    ['quien no fue invitado, por el subgrupo', 'caro', 'oracion-semanal~b1', 403, 'sin-invitacion'],
    ['quien es de otro grupo', 'caro', 'celula-1', 403, 'otro-grupo'],
    ['ni, siendo de otro, en los de la privada', 'pablo', 'oracion-semanal~c1', 403, 'otro-grupo'],
    ['quien dejó la célula con la llamada abierta', 'caro', 'celula-2', 403, 'otro-grupo'],
    ['en la llamada de otros quien modera sin dirigir salas', 'nuevo', 'celula-1', 403, 'otro-grupo'],
    ['quien dirige salas en la privada, sin invitación', 'marta', 'oracion-semanal', 403, 'sin-invitacion'],
    ['ni por el subgrupo', 'marta', 'oracion-semanal~b1', 403, 'sin-invitacion'],
    ['quien pide otra cosa por sala', 'caro', 'libre/dentro/caro', 400, 'canal-invalido'],
  ])('no entra %s', async (_quien, token, canal, estado, error) => {
    const negativa = await portero.pedir('/', { canal, token })
    // toEqual allows no extra field, and the pattern asks for a whole sentence, capital first and
    // full stop last, because it may be read to the person.
    expect(negativa).toEqual({ estado, error, porque: expect.stringMatching(/^[A-ZÁÉ].+\.$/) })
  })
})

describe('la voz', () => {
  // The session request trades the pass for a sello and a sesion; the requests for pistas then
  // carry pase and sello together.
  const entrar = async (uid: string, canal: string) => {
    const { pase } = await portero.pedir('/', { canal, token: uid })
    const { sello, sesion } = await portero.pedir('/rtc/sesion', { pase })
    return { pase, sello, sesion }
  }

  test('no acepta un pase retocado', async () => {
    const { pase } = await entrar('caro', 'madrugada')
    const [datos, firma] = pase.split('.')
    const leidos = JSON.parse(Buffer.from(datos, 'base64url').toString())
    // Puts ana's uid under the signature made for caro. The loop then tries an empty signature,
    // none at all, an empty text and values that are not text; each must end in 403 rather than in
    // a server error.
    const retocado = Buffer.from(JSON.stringify({ ...leidos, uid: 'ana' })).toString('base64url')
    for (const falso of [`${retocado}.${firma}`, `${datos}.`, datos, '', undefined, 7])
      expect(await portero.pedir('/rtc/sesion', { pase: falso })).toMatchObject({ estado: 403 })
  })

  test('el pase que dejó quien borró su cuenta ya no abre nada', async () => {
    const { pase } = await entrar('ida', 'libre')
    // The signature and the expiry still hold at this point, so the refusal has to come from
    // looking at the account again.
    portero.borradas.add('ida')
    expect(await portero.pedir('/rtc/sesion', { pase })).toMatchObject({ estado: 401, error: 'sin-cuenta' })
  })

  test('un pase no abre la sesión de otro, ni un sello sirve de pase', async () => {
    const ana = await entrar('ana', 'libre')
    const beto = await entrar('beto', 'libre')
    const pistas = [{ location: 'remote', sessionId: beto.sesion, trackName: 'micro' }]
    // Both credentials are genuine but belong to different people, so checking each one on its own
    // would not be enough.
    const mezcla = { pase: beto.pase, sello: ana.sello, pistas }
    expect(await portero.pedir('/rtc/pistas', mezcla)).toMatchObject({ estado: 403 })
    expect(await portero.pedir('/rtc/sesion', { pase: ana.sello })).toMatchObject({ estado: 403 })
  })

  test('sin la palabra no se publica, ni con el pase de cuando se tenía', async () => {
    const credencial = await entrar('pablo', 'madrugada')
    // Written after the pass was given: the request must look at palabra as stored now, not as it
    // was when pablo came in.
    portero.guardado.set('salas/madrugada/dentro/pablo', { palabra: false })
    const pistas = [{ location: 'local', mid: '0', trackName: 'micro' }]
    const intento = await portero.pedir('/rtc/pistas', { ...credencial, pistas, sdp: { sdp: 'v=0' } })
    expect(intento).toMatchObject({ estado: 403, error: 'sin-palabra' })
  })

  test('una voz que aún no suena se dice sin dar la unidad por rota', async () => {
    const ana = await entrar('ana', 'libre')
    const beto = await entrar('beto', 'libre')
    // beto has a session but has published nothing. The request still answers 200 and the failure
    // goes in that track's errorCode, which tells a missing voice from a broken service.
    const pistas = [{ location: 'remote', sessionId: beto.sesion, trackName: 'micro' }]
    const { estado, tracks } = await portero.pedir('/rtc/pistas', { ...ana, pistas })
    expect([estado, tracks[0].errorCode]).toEqual([200, 'not_found_track_error'])
  })

  test('dura lo que su pase, y se alarga al pedir otro', async () => {
    const { sello } = await entrar('ana', 'libre')
    // Asking for a pass is what extends the session, through alRenovar, so each check also renews
    // it.
    const estado = async () => {
      const { pase } = await portero.pedir('/', { canal: 'libre', token: 'ana' })
      return (await portero.pedir('/rtc/pistas', { pase, sello })).estado
    }
    // 108 minutes each time: the second check falls at 216, past the 120 of the first pass, and
    // works only thanks to the renewal in between. The last jump outlasts the pass and adds one
    // round; the new pass requested then does not bring the session back.
    vi.advanceTimersByTime(LIMITES.paseMs * 0.9)
    expect(await estado()).toBe(200)
    vi.advanceTimersByTime(LIMITES.paseMs * 0.9)
    expect(await estado()).toBe(200)
    vi.advanceTimersByTime(LIMITES.paseMs + LIMITES.rondaMs)
    expect(await estado()).toBe(502)
  })
})

test('lo que este servidor no puede hacer lo dice', async () => {
  expect(await portero.pedir('/dueno-avisos', { token: 'ana' })).toMatchObject({
    estado: 501,
    error: 'sin-servicio',
  })
  // The whole answer is compared here, porque included, since the person has to be told why
  // nothing rings.
  expect(await portero.pedir('/probar', { token: 'ana' })).toEqual({
    estado: 503,
    error: 'sin-servicio',
    porque: expect.stringContaining('no puede hacer sonar los teléfonos'),
  })
})

test('da la hora', async () => {
  const antes = Date.now()
  // No token is needed. Server and test share one process and its faked Date, so the three times
  // can be compared directly.
  const { llegada, ahora } = await (await fetch(`${portero.direccion}/hora`)).json()
  expect(llegada).toBeGreaterThanOrEqual(antes)
  expect(ahora).toBeGreaterThanOrEqual(llegada)
})
