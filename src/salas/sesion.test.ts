/*
 * Checks entering, leaving and changing role in a room, above all when those operations overlap or
 * the network fails. The voice engine, the permission request and the room record are mocks, while
 * the list of people lives in the in-memory `documentos`. A test holds one step back with an
 * unresolved promise or a failing `enviar`, acts meanwhile, then releases it and compares
 * `motor.abierta`, the current room and the list. Timers are fake, so background removals and
 * retries only advance through `pasarTiempo`. The session module keeps its state between tests,
 * which is why each one ends by leaving.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { documentos, enviar, ponerBase } from '../nube/pruebas/baseDePrueba.ts'
import {
  cambiarDePapel,
  enQueSalaEstoy,
  entrarEnSala,
  salaNativaQuizas,
  salirDeSala,
  soloEscucho,
} from './sesion.ts'

const { motor, pedirAlPortero, altavoz, leerSala } = vi.hoisted(() => {
  let cortar = () => {}
  return {
    /** Como los de verdad: una sala cada vez, y salir corta la entrada que esté a medias. */
    motor: {
      abierta: null as string | null,
      conectar: vi.fn(async () => {}),
      async entrar({ canal, habla }: { canal: string; habla: boolean }) {
        // Each entry gets its own way of being cut. `salir` rejects this promise, so the race
        // below fails even when `conectar` never settles, and `abierta` is not set.
        const cortada = new Promise<never>((_, fallar) => {
          cortar = () => fallar(new Error('cortada'))
        })
        await Promise.race([cortada, motor.conectar()])
        motor.abierta = canal
        return { habla, microfono: true }
      },
      salir: vi.fn(async () => {
        cortar()
        motor.abierta = null
      }),
      rol: vi.fn(async () => {}),
      micro: vi.fn(async () => {}),
    },
    pedirAlPortero: vi.fn(),
    altavoz: vi.fn(async () => {}),
    leerSala: vi.fn(),
  }
})
vi.mock('./motor/motorSala.ts', () => ({
  hayVoz: () => true,
  motorSala: motor,
  ponerAltavozAlEntrar: altavoz,
  hablarPorElPortero: () => {},
}))
vi.mock('../nube/portero.ts', () => ({ pedirAlPortero }))
vi.mock('./ficha.ts', () => ({ leerSala }))
vi.mock('./llegada.ts', () => ({
  llegarA: async () => ({ ficha: { nombre: 'Ana', usuario: 'ana', mano: false, palabra: false } }),
}))
vi.mock('../nube/reloj.ts', () => ({ ahoraServidor: () => Date.now(), ajustarReloj() {}, medirReloj() {} }))
vi.mock('../nube/sesion.ts', () => ({
  miUid: async () => 'ana',
  tokenDeSesion: async () => 'token',
  recordar: (clave: string, texto: string) => localStorage.setItem(clave, texto),
}))
vi.mock('../nube/nube.ts', () => import('../nube/pruebas/baseDePrueba.ts'))

const ana = { uid: 'ana', nombre: 'Ana', usuario: 'ana' }
const enLista = (canal: string) => documentos.get(`salas/${canal}/dentro/ana`)
const pasarTiempo = (ms = 0) => vi.advanceTimersByTimeAsync(ms)
const MINUTO = 60_000

beforeEach(() => {
  // Months count from 0, so this is 6 March 2026 at 05:00 local time. The last test needs a known
  // day to move on from.
  vi.useFakeTimers({ now: new Date(2026, 2, 6, 5) })
  ponerBase()
  leerSala.mockImplementation(async canal => ({ canal, tipo: 'devocional', micLibre: true }))
  pedirAlPortero.mockReset().mockImplementation(async (_ruta, { canal }) => ({ canal, habla: true }))
})
afterEach(async () => {
  await salirDeSala()
  // An hour of fake time lets pending retries finish before real timers return; otherwise a late
  // removal could touch the next test's list.
  await pasarTiempo(60 * MINUTO)
  vi.useRealTimers()
  localStorage.clear()
  vi.clearAllMocks()
})

test('quien entra está en la lista mientras dura la voz', async () => {
  expect(await entrarEnSala('madrugada', ana)).toMatchObject({ habla: true, microfono: true, micLibre: true })
  expect([motor.abierta, enQueSalaEstoy()]).toEqual(['madrugada', 'madrugada'])
  expect(enLista('madrugada')).toEqual({
    nombre: 'Ana',
    usuario: 'ana',
    entro: Date.now(),
    mano: false,
    palabra: false,
  })
  // Naming a room that is neither the requested one nor the open one must change nothing.
  await salirDeSala('otra')
  expect(motor.abierta).toBe('madrugada')

  await salirDeSala('madrugada')
  // `colgar` starts the removal from the list without awaiting it, so the pending work has to run
  // before looking.
  await pasarTiempo()
  expect([motor.abierta, enQueSalaEstoy(), salaNativaQuizas(), enLista('madrugada')]).toEqual([
    null,
    null,
    null,
    undefined,
  ])
})

test('una entrada que se dejó no cuelga la sala en la que se entró después', async () => {
  const permiso = Promise.withResolvers<object>()
  // Only the first permission request hangs. The entry is dropped before it ever takes the voice
  // turn, so it fails without reaching `colgar`, which would have closed `grupo`.
  pedirAlPortero.mockReturnValueOnce(permiso.promise)
  const primera = entrarEnSala('madrugada', ana).catch(fallo => fallo.message)
  await pasarTiempo()
  await salirDeSala('madrugada')
  await entrarEnSala('grupo', ana)
  permiso.resolve({ canal: 'madrugada', habla: true })
  expect(await primera).toBe('ya-no')
  await pasarTiempo()
  expect([motor.abierta, enQueSalaEstoy()]).toEqual(['grupo', 'grupo'])
  expect(enLista('madrugada')).toBeUndefined()
})

test('la que se dejó esperando su turno no llega a empezar', async () => {
  await entrarEnSala('madrugada', ana)
  motor.conectar.mockClear()
  const colgada = Promise.withResolvers<void>()
  // This hang-up holds the voice turn, so `grupo` queues behind it and is dropped while waiting.
  // When the turn arrives, the first check in `abrir` fails before anything connects.
  motor.salir.mockReturnValueOnce(colgada.promise)
  salirDeSala('madrugada')
  const entrada = entrarEnSala('grupo', ana).catch(fallo => fallo.message)
  await pasarTiempo()
  salirDeSala('grupo')
  colgada.resolve()
  expect(await entrada).toBe('ya-no')
  expect(motor.conectar).not.toHaveBeenCalled()
})

test('quien sale no espera a que la voz termine de conectar', async () => {
  // The connection never settles. Leaving has to make the entry give up at once, because
  // `salirDeSala` waits for the same turn that the entry is occupying.
  motor.conectar.mockReturnValueOnce(new Promise(() => {}))
  const entrada = entrarEnSala('madrugada', ana).catch(fallo => fallo.message)
  await pasarTiempo()
  await salirDeSala('madrugada')
  expect(await entrada).toBe('ya-no')
  expect([motor.abierta, salaNativaQuizas()]).toEqual([null, null])
})

test('si al terminar ya no se quiere estar, se sale', async () => {
  let quiere = true
  // The entry is written and only then does the wish change, so the last check, after
  // `miFicha.escrita`, is the one that fails. The catch must undo both voice and list.
  enviar.mockImplementationOnce(async escribir => {
    escribir()
    quiere = false
  })
  await expect(entrarEnSala('madrugada', ana, () => quiere)).rejects.toThrow('ya-no')
  await pasarTiempo()
  expect([motor.abierta, enLista('madrugada')]).toEqual([null, undefined])
})

test('quien sale mientras se le apunta no se queda en la lista', async () => {
  const llega = Promise.withResolvers<void>()
  // The write lands only after the person has left, so removing the entry once, at the time of
  // leaving, would not be enough.
  enviar.mockImplementationOnce(escribir => llega.promise.then(escribir))
  const entrada = entrarEnSala('madrugada', ana).catch(fallo => fallo.message)
  await pasarTiempo()
  await salirDeSala('madrugada')
  expect(await entrada).toBe('ya-no')
  llega.resolve()
  await pasarTiempo()
  expect(enLista('madrugada')).toBeUndefined()
})

test('si no consta que se apuntara, no entra, y lo que llegue tarde se quita', async () => {
  let llegarTarde = () => {}
  // The send reports a failure but keeps the write, as when a request arrives although its answer
  // was lost. The entry does appear in the list later, and must be gone within a minute.
  enviar.mockImplementationOnce(async escribir => {
    llegarTarde = escribir
    throw new Error('sin-conexion')
  })
  await expect(entrarEnSala('madrugada', ana)).rejects.toThrow('sin-conexion')
  expect(motor.abierta).toBeNull()
  await pasarTiempo()
  llegarTarde()
  expect(enLista('madrugada')).toBeDefined()
  await pasarTiempo(MINUTO)
  expect(enLista('madrugada')).toBeUndefined()
})

test('quien sale sin red desaparece de la lista cuando vuelve', async () => {
  await entrarEnSala('madrugada', ana)
  // Two sends fail in a row, so the entry is still listed right after leaving. The voice closes
  // anyway, since it does not wait for the removal, and a later retry clears the list.
  enviar.mockRejectedValueOnce(new Error('sin-conexion')).mockRejectedValueOnce(new Error('sin-conexion'))
  await salirDeSala()
  expect([motor.abierta, enLista('madrugada')]).toEqual([null, expect.anything()])
  await pasarTiempo(MINUTO)
  expect(enLista('madrugada')).toBeUndefined()
})

test('salir en una pestaña no borra de la lista a quien entró con la misma cuenta en otra', async () => {
  await entrarEnSala('madrugada', ana)
  // Same account, but `entro` is 1 ms later, which marks another stay. `toBe` then checks that
  // this very object was left in place.
  const laOtra = { nombre: 'Ana', entro: Date.now() + 1 }
  documentos.set('salas/madrugada/dentro/ana', laOtra)
  await salirDeSala()
  await pasarTiempo(MINUTO)
  expect(enLista('madrugada')).toBe(laOtra)
})

test('quien se fue con la palabra no vuelve con ella', async () => {
  documentos.set('salas/madrugada/dentro/ana', { entro: 1, palabra: true })
  // Permission to speak is granted here only if an entry is still listed when it is asked for.
  // Getting `false` proves that the old one, with its `palabra`, was removed before the request.
  pedirAlPortero.mockImplementation(async (_ruta, { canal }) => ({
    canal,
    habla: enLista(canal) !== undefined,
  }))
  expect((await entrarEnSala('madrugada', ana)).habla).toBe(false)
})

test('el micrófono de una sala no se toca con lo que se pidió en la anterior', async () => {
  await entrarEnSala('madrugada', ana)
  const permiso = Promise.withResolvers<object>()
  // The role change for `madrugada` waits here while the person moves to `grupo`. When the
  // permission arrives, `estancia` is a different object, so the answer is `false` and neither
  // `rol` nor `micro` is called.
  pedirAlPortero.mockReturnValueOnce(permiso.promise)
  const papel = cambiarDePapel('madrugada', () => true)
  await pasarTiempo()
  await entrarEnSala('grupo', ana)
  permiso.resolve({ habla: true })
  expect(await papel).toBe(false)
  expect([motor.rol, motor.micro].flatMap(({ mock }) => mock.calls)).toEqual([])

  expect(await cambiarDePapel('grupo', () => true)).toBe(true)
  expect(motor.micro).toHaveBeenCalledExactlyOnceWith({ abierto: true })
})

test('la voz que el teléfono dejó abierta al recargar la página se cuelga antes de entrar', async () => {
  // Imitates a reload: the stored key survives while the in-memory stay is empty, so the two
  // functions disagree.
  sessionStorage.setItem('pradelo.sala.nativa', 'madrugada')
  expect([enQueSalaEstoy(), salaNativaQuizas()]).toEqual([null, 'madrugada'])
  // The check runs inside the connection itself, so it proves the order: the old voice was already
  // hung up when the new one began to connect.
  motor.conectar.mockImplementationOnce(async () => expect(motor.salir).toHaveBeenCalledOnce())
  await entrarEnSala('grupo', ana)
  expect(salaNativaQuizas()).toBe('grupo')
})

test('una llamada empieza en el auricular, y una sala sin ficha, en el altavoz', async () => {
  // The first record is a call, giving `false` for the speaker. The second is missing, so its type
  // is `undefined`, which is not `llamada`, giving `true`.
  leerSala.mockResolvedValueOnce({ canal: 'celula', tipo: 'llamada' }).mockResolvedValueOnce(null)
  await entrarEnSala('celula', ana)
  expect((await entrarEnSala('suelta', ana)).tipo).toBeUndefined()
  expect(altavoz.mock.calls).toEqual([[false], [true]])
})

test('quien hoy sólo escucha entra así en todas las salas, hasta mañana', async () => {
  await entrarEnSala('madrugada', ana)
  await soloEscucho('madrugada', true)
  await entrarEnSala('grupo', ana)
  expect(enLista('grupo')).toMatchObject({ escucha: true })
  // The stored day is 6 March and today is now the 7th, so the choice no longer matches and the
  // new entry carries no `escucha`.
  vi.setSystemTime(new Date(2026, 2, 7, 5))
  await entrarEnSala('madrugada', ana)
  expect(enLista('madrugada')).not.toHaveProperty('escucha')
})
