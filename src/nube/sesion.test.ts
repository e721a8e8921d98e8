/*
 * Plays one page as if it were two tabs, feeding the account store from a hand-made Auth object
 * and from synthetic storage events. The first test walks through one chain of entries and exits
 * and compares the store with what the subscriber was told; the second makes writes to
 * localStorage throw.
 */
import type { Auth, User } from 'firebase/auth'
import { afterEach, expect, test, vi } from 'vitest'
import { alCambiarDeCuenta, escucharSesion, huboSesion, marcarSesion, usarCuenta } from './sesion.ts'

vi.mock('./nube.ts', () => ({ nube: async () => ({}), cerrarNube: async () => {} }))

afterEach(() => vi.restoreAllMocks())

test('se sabe quién hay aunque entre o salga en otra pestaña, y se avisa una vez de cada cambio', () => {
  let avisar = (_usuario: User | null) => {}
  const auth = {
    currentUser: null as User | null,
    onAuthStateChanged: (aviso: typeof avisar) => (avisar = aviso),
  }
  const laBaseDice = (uid: string | null) => {
    auth.currentUser = uid ? ({ uid } as User) : null
    avisar(auth.currentUser)
  }
  const enOtraPestana = (marca: string | null) => {
    if (marca) localStorage.setItem('brisel.cuenta.hubo', marca)
    else localStorage.removeItem('brisel.cuenta.hubo')
    // Browsers send this event only to other tabs, so it is fired by hand, after the mark has
    // changed, because the handler reads the mark back from storage.
    dispatchEvent(new StorageEvent('storage', { key: 'brisel.cuenta.hubo', newValue: marca }))
  }
  const vistas: (string | undefined)[] = []
  alCambiarDeCuenta(() => vistas.push(usarCuenta.getState()?.uid))
  escucharSesion(auth as unknown as Auth)

  laBaseDice('ana')
  marcarSesion(true)
  const ana = usarCuenta.getState()
  laBaseDice('ana')
  // Same object, not just an equal one: a fresh copy would set off the subscribers again.
  expect(usarCuenta.getState()).toBe(ana)

  // La base de esta pestaña tarda en enterarse de lo que se hace en otra.
  enOtraPestana(null)
  expect(usarCuenta.getState()).toBeNull()
  laBaseDice(null)
  enOtraPestana('1')
  // The mark is back but `currentUser` is still null, so who it is remains unknown. That state is
  // not reported, which is why `vistas` goes straight to 'luz'.
  expect(usarCuenta.getState()).toBeUndefined()
  laBaseDice('luz')

  // La base cerró la sesión por su cuenta.
  laBaseDice(null)
  expect([usarCuenta.getState(), huboSesion()]).toEqual([null, false])
  expect(vistas).toEqual(['ana', undefined, 'luz', undefined])
})

test('quien entra en un teléfono lleno está dentro hasta que sale', () => {
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new Error('QuotaExceededError')
  })
  marcarSesion(true)
  expect(huboSesion()).toBe(true)
  marcarSesion(false)
  expect(huboSesion()).toBe(false)
})
