/*
 * Runs the app's write functions against a test database to check that a wrong clock can neither
 * put a message in the future nor stop a person from writing. The fetch stub answers the time
 * request with the real time plus a shared offset, and the other requests go through untouched.
 * Each write is tried twice as ana, first with a false server time and then with the true one. A
 * last test reads entries seeded with a far future date and expects them to be left out.
 */
import { afterAll, expect, test, vi } from 'vitest'
import { comentarPlan } from '../bibliaApp/planesCortos/comentarios.ts'
import { conBase, conPerfil } from '../nube/pruebas/conBase.ts'
import { ajustarReloj } from '../nube/reloj.ts'
import { leerActividadDeUno, leerActividadReciente } from '../personas/actividad/leer.ts'
import { publicarActividad } from '../personas/actividad/publicar.ts'
import { leerMuro, publicarNota } from '../personas/muro/notas.ts'
import { escribir } from '../personas/privados/privados.ts'
import { enviar } from './chat/chat.ts'
import { pedirOracion } from './peticiones/peticiones.ts'

/**
 * Milliseconds in one hour.
 */
const HORA = 3_600_000
const MIEMBRO = { nombre: '', usuario: '', desde: 1 }
const yo = (uid: string) => ({ uid, nombre: uid })
const firma = { uid: 'eva', nombre: 'Eva', usuario: 'eva' }
/**
 * The friendship is stored under both people, and the two seeded entries carry 9e12 milliseconds,
 * a date in the year 2255.
 */
const { como } = await conBase({
  ...conPerfil('ana', 'eva'),
  'comunidad/oracion/miembros/ana': MIEMBRO,
  'usuarios/ana/amigos/eva': { estado: 'aceptada' },
  'usuarios/eva/amigos/ana': { estado: 'aceptada' },
  'notas/siempre': { ...firma, texto: 'Siempre delante', momento: 9e12 },
  'actividad/eva_siempre': { ...firma, tipo: 'plan', cuando: 9e12, gustan: [] },
})

/** Lo que la hora del servidor dice, cuando se le pregunta. */
let miente = 0
const deVerdad = fetch
// Only addresses ending in /hora are faked, so the database traffic still needs the real fetch
// saved above, before the stub replaced it.
vi.stubGlobal('fetch', (direccion: string, opciones?: RequestInit) => {
  const ahora = Date.now() + miente
  return `${direccion}`.endsWith('/hora')
    ? Promise.resolve(Response.json({ llegada: ahora, ahora }))
    : deVerdad(direccion, opciones)
})
afterAll(() => vi.unstubAllGlobals())

/** Cuenta algo a sus hermanos; como no dice si se pudo, falla si no lo ven. */
async function contar() {
  // The offset serves as the key, so the two attempts publish under different ones: 10800000 and
  // then 0.
  await publicarActividad('plan', `${miente}`, {})
  if (!(await leerActividadDeUno('ana')).length) throw new Error('No está.')
}

test.each<[string, () => Promise<unknown>]>([
  ['un chat', () => enviar('oracion', { texto: 'Hola' })],
  ['el muro', () => publicarNota({ id: 'n1', texto: 'Hoy', momento: Date.now() + 3 * HORA })],
  ['lo que ven los hermanos', contar],
  [
    'las peticiones',
    () => pedirOracion({ com: 'oracion', texto: 'Paz', anonima: false, visible: 'comunidad' }),
  ],
  ['los mensajes privados', () => escribir(yo('ana'), yo('eva'), 'Hola')],
  ['lo que se cuenta de un plan', () => comentarPlan('gozo', 1, 'Me ayudó')],
])(
  'en %s nadie se pone delante con la hora de mañana, y quien tiene mal el reloj escribe igual',
  (_que, escribir) =>
    como('ana', async () => {
      // Feeds the clock adjustment a time three hours ahead of the real one.
      const adelantar = () => ajustarReloj(Date.now(), Date.now(), Date.now() + 3 * HORA)
      adelantar()
      miente = 3 * HORA
      // The clock and the time answer now agree on the same wrong hour, so the refusal has to come
      // from somewhere else than comparing the two.
      await expect(escribir()).rejects.toThrow()

      // Sets the clock wrong again, so that the success below does not depend on what the failed
      // attempt did to it. The wall note even passes a time three hours ahead in both attempts and
      // must be accepted here.
      adelantar()
      miente = 0
      await escribir()
    }),
)

test('lo que ya estaba fechado dentro de siglos no sale delante de todo', async () => {
  expect((await como('ana', leerMuro)).map(({ id }) => id)).not.toContain('siempre')
  expect((await como('ana', leerActividadReciente)).map(({ id }) => id)).not.toContain('eva_siempre')
})
