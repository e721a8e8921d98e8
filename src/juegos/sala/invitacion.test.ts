/*
 * Checks which private chat counts as an open game invitation, running `invitacionEntre` on
 * hand-made chats at a fixed time. The helper builds a chat that meets every condition, and the
 * tests then close it or spoil one condition.
 */
import { expect, test } from 'vitest'
import type { ResumenChat } from '../../personas/privados/registros.ts'
import { textoInvitacionApp } from '../nucleo/codigos.ts'
import { invitacionEntre } from './invitacion.ts'

const AHORA = 1_800_000_000_000
const chat = (otro: string, hace: number, cambio: Partial<ResumenChat> = {}): ResumenChat => ({
  par: `ana_${otro}`,
  otro,
  nombreOtro: otro,
  cuando: AHORA - hace,
  sinLeer: true,
  ultimo: { uid: otro, texto: textoInvitacionApp('k7qx', 'frase'), cuando: AHORA - hace },
  ...cambio,
})
const MINUTO = 60_000
const busca = (chats: ResumenChat[], cerradas: string[] = []) =>
  invitacionEntre(chats, 'ana', cerradas, AHORA)

test('la última que llegó y no se contestó', () => {
  const [leo, eva] = [chat('leo', 2 * MINUTO), chat('eva', 29 * MINUTO)]
  expect(busca([leo, eva])).toMatchObject({ codigo: 'K7QX', juego: 'frase', chat: { otro: 'leo' } })
  // Closing leo's invitation lets the search go on to eva's. The key joins `par` and the message's
  // time; `leo.cuando` fits because the helper gives chat and message the same time.
  expect(busca([leo, eva], [`ana_leo:${leo.cuando}`])?.chat.otro).toBe('eva')
})

// 31 minutes is 1,860,000 ms, just over the 1,800,000 ms window.
test.each<[string, ResumenChat]>([
  ['de hace más de media hora', chat('leo', 31 * MINUTO)],
  ['ya leída', chat('leo', 0, { sinLeer: false })],
  ['la que mandé yo', chat('leo', 0, { ultimo: { ...chat('leo', 0).ultimo!, uid: 'ana' } })],
  ['un mensaje cualquiera', chat('leo', 0, { ultimo: { uid: 'leo', texto: '¿Jugamos?', cuando: AHORA } })],
])('no invita: %s', (_, este) => expect(busca([este])).toBeUndefined())
