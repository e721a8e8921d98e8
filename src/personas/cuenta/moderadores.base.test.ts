/*
 * Checks who may appoint, change and remove moderators, that blocking stays private to the person
 * who did it, and that a moderator change that failed offline never lands later. Each action runs
 * as a chosen user through `como`, with failures turned into comparable strings. The tests share
 * one database and run in order: ana is removed at the end of the first, which is what lets the
 * last one appoint her again.
 */
import { expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { bloquear, desbloquear, leerBloqueados } from '../muro/convivencia.ts'
import { despublicarNota, leerMuro, publicarNota } from '../muro/notas.ts'
import { cambiarPermisos, listarModeradores, nombrarModerador, quitarModerador } from './moderadores.ts'
import { misPermisos, puedoModerar } from './moderar.ts'
import { conEstos } from './permisos.ts'

const { como } = await conBase({
  ...conPerfil('marta', 'ana', 'eva'),
  'moderadores/marta': { nombre: 'Marta', usuario: 'marta', dueno: true, desde: 1 },
})
const fallo = ({ code, message }: Error & { code?: string }) => code ?? message
/**
 * Gives the new uid or the failure code. By default only «borrar» is granted; passing false sends
 * no permissions at all.
 */
const nombrar = (quien: string, aQuien: string, soloBorrar = true) =>
  como(quien, () =>
    nombrarModerador(aQuien, soloBorrar ? conEstos(id => id === 'borrar') : undefined).then(
      ({ uid }) => uid,
      fallo,
    ),
  )

test('sólo quien lleva la aplicación nombra a quien modera, le cambia lo que puede y lo quita', async () => {
  expect(await nombrar('ana', '@eva')).toBe('permission-denied')
  expect(await nombrar('marta', ' @Ana')).toBe('ana')
  // Each call stops at a different check. The second needs ana to have been appointed just above.
  expect([
    await nombrar('', 'eva'),
    await nombrar('marta', 'ana'),
    await nombrar('marta', 'marta'),
    await nombrar('marta', 'nadie'),
    await nombrar('marta', '¿?'),
  ]).toEqual(['sin-cuenta', 'ya-modera', 'eres-tu', 'no-existe', 'usuario-invalido'])
  expect(await como('marta', listarModeradores)).toMatchObject([
    { uid: 'marta', dueno: true },
    { uid: 'ana', dueno: false, permisos: conEstos(id => id === 'borrar') },
  ])

  // Lo que puede lo dice la base, y no lo que se enseñe.
  const retirarLaDeEva = () => como('ana', () => despublicarNota('n1').then(() => 'retirada', fallo))
  // The note belongs to eva, so ana can only withdraw it through her moderator permission.
  await como('eva', () => publicarNota({ id: 'n1', texto: 'Gracias', momento: 1 }))
  await como('marta', () =>
    cambiarPermisos(
      'ana',
      conEstos(id => id === 'sala'),
    ),
  )
  // `puedoModerar` reads a record cached for 30 seconds; `cambiarPermisos` forgets it, so the new
  // permissions show at once.
  expect([await como('ana', () => puedoModerar('borrar')), await retirarLaDeEva()]).toEqual([
    false,
    'permission-denied',
  ])
  await como('marta', () =>
    cambiarPermisos(
      'ana',
      conEstos(id => id === 'borrar'),
    ),
  )
  expect([await como('ana', () => puedoModerar('borrar')), await retirarLaDeEva()]).toEqual([
    true,
    'retirada',
  ])

  expect(await como('ana', () => quitarModerador('marta').catch(fallo))).toBe('permission-denied')
  // Not even the owner can remove the owner's own record.
  expect(await como('marta', () => quitarModerador('marta').catch(fallo))).toBe('permission-denied')
  await como('marta', () => quitarModerador('ana'))
  expect(await como('ana', misPermisos)).toBeNull()
})

test('a quien se bloquea se le deja de ver hasta que se le suelta, y sólo lo sabe quien lo hizo', async () => {
  await como('eva', () => publicarNota({ id: 'n2', texto: 'Buenos días', momento: 1 }))
  expect(await como('', () => bloquear('eva').catch(fallo))).toBe('sin-cuenta')
  await como('ana', () => bloquear('eva'))
  expect([...(await como('ana', leerBloqueados))]).toEqual(['eva'])
  expect([...(await como('eva', leerBloqueados)), ...(await como('marta', leerBloqueados))]).toEqual([])
  // Su nota sigue ahí para los demás.
  expect(await como('marta', leerMuro)).toMatchObject([{ id: 'n2' }])
  await como('ana', () => desbloquear('eva'))
  expect([...(await como('ana', leerBloqueados))]).toEqual([])
})

test('lo que no se pudo guardar de quien modera tampoco vale cuando vuelve la red', async () => {
  await nombrar('marta', 'ana')
  const sinRed = async (hacer: () => Promise<unknown>) => {
    // Fake time lets the waiting inside the call pass without really waiting.
    vi.useFakeTimers()
    // El SDK llama de las dos maneras.
    const llamadas = vi.spyOn(XMLHttpRequest.prototype, 'open').mockReturnValue()
    const canales = vi.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('sin red'))
    let dicho: unknown
    // Not awaited, because it can only settle while the loop below advances the clock. Both
    // outcomes set a non-empty string, which ends that loop.
    como('marta', hacer).then(
      () => (dicho = 'hecho'),
      error => (dicho = fallo(error)),
    )
    while (!dicho) await vi.advanceTimersByTimeAsync(1000)
    llamadas.mockRestore()
    canales.mockRestore()
    vi.useRealTimers()
    // Lo que el aparato tuviera pendiente sale antes que esto.
    await como('marta', () => bloquear('eva'))
    return dicho
  }
  const todo = conEstos(() => true)
  expect(await sinRed(() => cambiarPermisos('ana', todo))).toBe('sin-conexion')
  // The old permissions must still be there once later writes have gone through, showing that the
  // failed change was not left queued.
  expect(await como('ana', misPermisos)).toEqual(conEstos(id => id === 'borrar'))
  expect(await sinRed(() => quitarModerador('ana'))).toBe('sin-conexion')
  expect(await como('ana', misPermisos)).toEqual(conEstos(id => id === 'borrar'))

  // The same two calls work with the network back, so the earlier failures came from the lost
  // connection and not from marta's rights.
  await como('marta', () => cambiarPermisos('ana', todo))
  expect(await como('ana', misPermisos)).toEqual(todo)
  await como('marta', () => quitarModerador('ana'))
  expect(await como('ana', misPermisos)).toBeNull()
})
