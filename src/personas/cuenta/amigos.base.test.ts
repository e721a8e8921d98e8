/*
 * Checks friendships against a test database with profiles for ana and eva, where `como` runs each
 * step as one of them. The tests follow a request from asking to ending, a block that becomes a
 * phrase, a silent server and an acceptance that arrives between two screens. `listarAmigos` keeps
 * its answers for a while, so the last two tests first put that cache in the state they need.
 */
import { expect, test, vi } from 'vitest'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import {
  agregarOAceptar,
  escucharAmigos,
  escucharAmistad,
  escucharSolicitudes,
  listarAmigos,
  quitarAmistad,
} from './amigos.ts'
import { comoFallo } from './comoFallo.ts'

const [ana, eva] = ['ana', 'eva'].map(uid => ({ uid, nombre: uid, usuario: uid }))
const { como, sembrar } = await conBase(conPerfil('ana', 'eva'))
const estadoDe = (uid: string) => como(uid, async () => (await listarAmigos(uid)).map(({ estado }) => estado))

test('una amistad se pide, se acepta y se acaba en las dos listas a la vez', async () => {
  expect(await como('ana', () => agregarOAceptar(ana, eva))).toBe('pedida')
  expect([await estadoDe('ana'), await estadoDe('eva')]).toEqual([['enviada'], ['recibida']])
  // Ana's own entry says `enviada`, not `recibida`, so asking twice changes nothing; only eva's
  // side can accept.
  expect(await como('ana', () => agregarOAceptar(ana, eva))).toBe('ya')
  expect(await como('eva', () => agregarOAceptar(eva, ana))).toBe('aceptada')
  expect([await estadoDe('ana'), await estadoDe('eva')]).toEqual([['aceptada'], ['aceptada']])
  const loQueSabeEva: boolean[] = []
  const soltar = await como('eva', async () => escucharAmistad('eva', 'ana', son => loQueSabeEva.push(son)))
  // Wait for the first notice before ending the friendship, or the listener might never report
  // true.
  await vi.waitFor(() => expect(loQueSabeEva).toEqual([true]))
  await como('ana', () => quitarAmistad('ana', 'eva'))
  await vi.waitFor(() => expect(loQueSabeEva).toEqual([true, false]))
  soltar()
  expect([await estadoDe('ana'), await estadoDe('eva')]).toEqual([[], []])
})

test('a quien bloqueó a uno no se le puede pedir, y se dice en una frase', async () => {
  await sembrar({ 'usuarios/eva/bloqueados/ana': { cuando: 1 } })
  // Had the request gone through, `fallo` would be `'pedida'` and the phrase below would not
  // match.
  const fallo = await como('ana', () => agregarOAceptar(ana, eva)).catch(error => error)
  expect(comoFallo(fallo)).toBe('No puedes enviarle una solicitud a esta persona.')
})

test('con un servidor que calla se ven los que recuerda el aparato', () =>
  como('ana', async () => {
    await sembrar({ 'usuarios/ana/amigos/luz': { nombre: 'Luz', usuario: 'luz', estado: 'aceptada' } })
    // This real read leaves Luz in the device's memory. Forgetting the cached answer afterwards
    // makes `escucharAmigos` turn to that memory.
    await listarAmigos.conVigencia(0)('ana')
    listarAmigos.olvidar()
    const operaciones = await nube()
    // A promise that never settles, because a rejection would set off the fallbacks instead of
    // leaving the listener waiting.
    const calla = () => new Promise<never>(() => {})
    const espias = [
      vi.spyOn(operaciones, 'getCountFromServer').mockImplementation(calla),
      vi.spyOn(operaciones, 'getDocs').mockImplementation(calla),
    ]
    const vistos: string[][] = []
    const soltar = escucharAmigos('ana', amigos => vistos.push(amigos.map(({ nombre }) => nombre)))
    await vi.waitFor(() => expect(vistos).toEqual([['Luz']]))
    soltar()
    for (const espia of espias) espia.mockRestore()
  }))

test('lo que se aceptó entre una pantalla y la siguiente se ve en la siguiente', () =>
  como('ana', async () => {
    const [ruta, noe] = ['usuarios/ana/amigos/noe', { nombre: 'Noé', usuario: 'noe' }]
    await sembrar({ [ruta]: { ...noe, estado: 'enviada' } })
    // Lo que espera respuesta se sigue siempre, y la otra pantalla ya preguntó por todos.
    const avisadas = vi.fn()
    const soltarSolicitudes = escucharSolicitudes('ana', avisadas)
    await vi.waitFor(() => expect(avisadas).toHaveBeenCalledTimes(1))
    // Caches noe as `enviada`, so the acceptance that follows makes this answer stale.
    await listarAmigos.conVigencia(0)('ana')
    await sembrar({ [ruta]: { ...noe, estado: 'aceptada' } })
    await vi.waitFor(() => expect(avisadas).toHaveBeenCalledTimes(2))

    const deNoe = vi.fn()
    // The first notice may still say `enviada`. The pending query is now empty while the cached
    // list holds one pending entry, and that mismatch makes `escucharAmigos` ask again.
    const soltar = escucharAmigos('ana', amigos => deNoe(amigos.find(({ uid }) => uid === 'noe')?.estado))
    await vi.waitFor(() => expect(deNoe).toHaveBeenLastCalledWith('aceptada'))
    soltar()
    soltarSolicitudes()
  }))
