/*
 * Checks that a quote shows who wrote the original and what it said, not the name and text carried
 * by the message that quotes it. The modules for profiles, blocked people, medals and chat are
 * replaced, and two of the replacements read `hay`, which each case refills before rendering. The
 * original comes from the messages on hand or from the replaced mensajeDe.
 */
import { act, cleanup, render, screen } from '@testing-library/preact'
import { afterEach, expect, test, vi } from 'vitest'
import { canalDe } from './canales.ts'
import { Chat, type EnChat } from './enChat.ts'
import { pintarMensaje } from './MensajeDeGrupo.tsx'
import { MENSAJE, type MensajeChat } from './mensaje.ts'

/**
 * Vitest moves vi.mock above the imports, so what its factories refer to has to be hoisted as
 * well. Its contents are read at each call, which lets every case change them.
 */
const hay = vi.hoisted(() => ({ bloqueados: [] as string[], viejos: {} as Record<string, unknown> }))
vi.mock('../../personas/cuenta/perfil.ts', () => ({
  leerPerfil: async (uid: string) => ({ nombre: { samuel: 'Samuel Ortiz', leo: 'Leo Paz' }[uid] }),
}))
vi.mock('../../personas/muro/convivencia.ts', () => ({ usarBloqueados: () => hay.bloqueados }))
vi.mock('./medallas.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  return { comentariosDe: pregunta(async () => 0, { dura: 0 }), medallaDe: () => null }
})
vi.mock('./chat.ts', async () => {
  const { pregunta } = await import('../../shell/cargar/pregunta.ts')
  return { mensajeDe: pregunta(async (_com: string, id: string) => hay.viejos[id] ?? null, { dura: 0 }) }
})
afterEach(cleanup)

/**
 * All of them claim to be from «Pastor Samuel», whoever wrote them; «Leo Paz» can therefore come
 * only from the profile.
 */
const mensaje = (id: string, uid: string, datos: object): MensajeChat => ({
  ...MENSAJE.leer({ uid, nombre: 'Pastor Samuel', cuando: 1, ...datos }),
  id,
})
const deLeo = mensaje('m1', 'leo', { texto: 'Buenos días' })
const deSamuel = mensaje('m0', 'samuel', { texto: 'Amén' })

test.each([
  ['de uno a la vista', 'm1', [], 'Leo PazBuenos días'],
  ['de uno de hace días', 'm0', [], 'Samuel OrtizAmén'],
  ['de uno que no existe', 'm9', [], 'Un mensaje anterior'],
  ['de alguien a quien se bloqueó', 'm1', ['leo'], 'Un mensaje anterior'],
])(
  'una cita %s dice lo que dijo su autor, y no lo que invente quien cita',
  async (_caso, id, bloqueados, dice) => {
    Object.assign(hay, { bloqueados, viejos: { m0: deSamuel } })
    // The false quote: neither its name nor its text matches an expected result.
    const responde = { id, nombre: 'Pastor Samuel', texto: 'Manden hoy la ofrenda' }
    const enChat = {
      com: 'voz',
      canal: canalDe('voz'),
      // Here m1 is on hand, m0 has to be asked for through mensajeDe, and m9 is in neither place.
      traido: (id: string) => (id === 'm1' ? deLeo : undefined),
      conCara: () => true,
    } as Partial<EnChat> as EnChat
    await act(async () => {
      const puesto = { esMio: false, sigue: false, hoy: '2027-01-01' }
      const cita = mensaje('m2', 'eva', { texto: 'Miren', responde })
      render(<Chat value={enChat}>{pintarMensaje(cita, puesto)}</Chat>)
    })
    // The profile is read asynchronously, so the name may arrive after the first render. The two
    // spans are joined without a space, hence «Leo PazBuenos días».
    await vi.waitFor(() => expect(document.querySelector('.citado')?.textContent).toBe(dice))
    expect(screen.queryByText(/ofrenda/)).toBeNull()
  },
)
