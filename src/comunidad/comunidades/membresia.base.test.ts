import { expect, test } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import {
  estoyInvitado,
  invitar,
  listarInvitados,
  listarMiembros,
  quitarInvitado,
  salirDe,
  soyMiembroDe,
  unirmeA,
} from './membresia.ts'

const { como } = await conBase({
  ...conPerfil('marta', 'ana', 'eva'),
  'moderadores/marta': { nombre: 'Marta', usuario: 'marta', dueno: true },
})
const fallo = ({ code, message }: Error & { code?: string }) => code ?? message
const ana = { uid: 'ana', nombre: 'ana', usuario: 'ana' }
const unirse = (comunidad: 'semanal' | 'oracion') =>
  como('ana', () => unirmeA(comunidad, ana).then(() => 'dentro', fallo))
const estoy = () => como('ana', async () => [await estoyInvitado(), await soyMiembroDe('semanal')])

test('en la semanal entra a quien invitó quien lleva la aplicación, y sin la invitación ya no está dentro', async () => {
  expect(await unirse('semanal')).toBe('sin-aprobacion')
  expect(await como('eva', () => invitar(ana).catch(fallo))).toBe('permission-denied')
  await como('marta', () => invitar(ana))
  expect(await unirse('semanal')).toBe('dentro')
  expect(await estoy()).toEqual([true, true])

  expect(await como('eva', () => quitarInvitado('ana').catch(fallo))).toBe('permission-denied')
  expect(await como('marta', listarInvitados)).toMatchObject([{ uid: 'ana', nombre: 'Ana' }])
  await como('marta', () => quitarInvitado('ana'))
  expect([await estoy(), await unirse('semanal')]).toEqual([[false, false], 'sin-aprobacion'])
  expect(await como('marta', listarInvitados)).toEqual([])
})

test('de una comunidad abierta se entra y se sale, y quién está sólo lo ve quien la lleva', async () => {
  expect(await unirse('oracion')).toBe('dentro')
  expect(await como('eva', () => listarMiembros('oracion').catch(fallo))).toBe('permission-denied')
  expect(await como('marta', () => listarMiembros('oracion'))).toMatchObject([{ uid: 'ana' }])
  await como('ana', () => salirDe('oracion'))
  expect(await como('ana', () => soyMiembroDe('oracion'))).toBe(false)
})

test('a quien pidió que le suene le queda puesta su alarma, una sola vez; a quien no, no', async () => {
  localStorage.setItem('brisel.comunidad', JSON.stringify(publicada))
  localStorage.setItem('brisel.comunidad.fecha', `${Date.now()}`)
  cambiarDocumento(datos => ({ ...datos, rutina: [] }))
  const unirse = (alarma?: 'si' | 'no') =>
    como('ana', () => unirmeA('oracion', { nombre: 'Ana', usuario: 'ana' }, { alarma }))
  const suenan = () => leerDocumento().rutina.map(({ sala }) => sala)
  await unirse('no')
  expect(suenan()).toEqual([])
  await unirse('si')
  await unirse('si')
  expect(suenan()).toEqual(['oracion-ayuno'])
})
