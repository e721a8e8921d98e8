/*
 * Runs the membership operations as different people against one seeded base, checking both what
 * the caller gets back and which documents remain. `como` acts as a given uid, while `leer` and
 * `sembrar` reach documents directly by path. Marta leads, ana is the one who enters and is
 * removed, and eva shows what someone without that role is refused. Base and routine carry over
 * between tests, so their order counts: ana's place in 'oracion', won in the alarm test, is needed
 * by the one after it.
 */
import { expect, test } from 'vitest'
import publicada from '../../../publico/comunidad.json'
import { cambiarDocumento, leerDocumento } from '../../documento/usarDocumento.ts'
import { nube } from '../../nube/nube.ts'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { guardarCelula } from '../celulas/celulas.ts'
import {
  dejarVolver,
  estoyInvitado,
  invitar,
  listarInvitados,
  listarMiembros,
  PUEDE_VOLVER,
  quitarInvitado,
  quitarMiembro,
  salirDe,
  soyMiembroDe,
  unirmeA,
} from './membresia.ts'
import { leerMisSitios } from './miSitio.ts'
import { decidirSolicitud, listarSolicitudesSala, pedirEntrarSala } from './solicitudes.ts'
import { callarLaSuya, seSupoQueMeQuitaron } from './usarSiMeQuitan.ts'

const { como, leer, sembrar } = await conBase({
  ...conPerfil('marta', 'ana', 'eva'),
  'moderadores/marta': { nombre: 'Marta', usuario: 'marta', dueno: true },
})
/**
 * Refusals from the base carry a `code`; the errors `unirmeA` raises itself, such as
 * «sin-aprobacion», only have a message.
 */
const fallo = ({ code, message }: Error & { code?: string }) => code ?? message
const ana = { uid: 'ana', nombre: 'ana', usuario: 'ana' }
/**
 * Both outcomes become a word, so a refusal can be compared like a success instead of breaking the
 * test.
 */
const unirse = (comunidad: 'semanal' | 'oracion') =>
  como('ana', () => unirmeA(comunidad, ana).then(() => 'dentro', fallo))
/**
 * Expects true or false: a null here would mean the answer could not be obtained, which is
 * different from not being in.
 */
const estoy = () => como('ana', async () => [await estoyInvitado(), await soyMiembroDe('semanal')])

test('en la semanal entra a quien invitó quien lleva la aplicación, y sin la invitación ya no está dentro', async () => {
  expect(await unirse('semanal')).toBe('sin-aprobacion')
  expect(await como('eva', () => invitar(ana).catch(fallo))).toBe('permission-denied')
  await como('marta', () => invitar(ana))
  expect(await unirse('semanal')).toBe('dentro')
  expect(await estoy()).toEqual([true, true])

  expect(await como('eva', () => quitarInvitado('ana').catch(fallo))).toBe('permission-denied')
  expect(await como('marta', listarInvitados)).toMatchObject([{ uid: 'ana', nombre: 'Ana' }])
  // Puts ana in the room first; otherwise finding nothing there after `quitarInvitado` would prove
  // nothing.
  await sembrar({ 'salas/oracion-semanal/dentro/ana': { nombre: 'Ana', entro: 1 } })
  await como('marta', () => quitarInvitado('ana'))
  expect(await leer('salas/oracion-semanal/dentro/ana')).toBeUndefined()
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
  // A copy with a fresh date is not yet six hours old, so `cargarComunidad` uses it and asks the
  // server for nothing.
  localStorage.setItem('brisel.comunidad', JSON.stringify(publicada))
  localStorage.setItem('brisel.comunidad.fecha', `${Date.now()}`)
  cambiarDocumento(datos => ({ ...datos, rutina: [] }))
  // Hides the outer `unirse` because this test needs to pass the answer about the alarm.
  const unirse = (alarma?: 'si' | 'no') =>
    como('ana', () => unirmeA('oracion', { nombre: 'Ana', usuario: 'ana' }, { alarma }))
  const suenan = () => leerDocumento().rutina.map(({ sala }) => sala)
  await unirse('no')
  expect(suenan()).toEqual([])
  await unirse('si')
  // The second time, `ponerEnRutina` finds a block with the same id that already has its room, and
  // leaves the routine alone.
  await unirse('si')
  expect(suenan()).toEqual(['oracion-ayuno'])
})

test('a quien se quita se le corta lo que estaba leyendo, y no vuelve hasta que lo dejan', async () => {
  // Decides the first request in the list, so ana's must be the one at the front.
  const decir = async (estado: 'aprobada') =>
    como('marta', async () => decidirSolicitud((await listarSolicitudesSala())[0], estado))
  const sitio = async (id: 'voz' | 'oracion') => (await como('ana', () => leerMisSitios(() => {})))[id]?.es
  await como('ana', () => pedirEntrarSala('no'))
  await decir('aprobada')
  expect([await sitio('voz'), await sitio('oracion')]).toEqual(['dentro', 'dentro'])
  // Not awaited yet: it settles when the listener is cut off, which happens only after the removal
  // below. The final `catch` makes a failure to start listening reject it instead of leaving it
  // pending.
  const leyendo = new Promise<string>((cortado, falla) =>
    como('ana', async () => {
      const { bd, collection, onSnapshot } = await nube()
      onSnapshot(
        collection(bd, 'chats/voz/mensajes'),
        () => {},
        error => cortado(fallo(error)),
      )
    }).catch(falla),
  )

  expect(await como('eva', () => quitarMiembro('voz', 'ana').catch(fallo))).toBe('permission-denied')
  await como('marta', () => quitarMiembro('voz', 'ana'))
  await como('marta', () => quitarMiembro('oracion', 'ana'))
  expect(await leyendo).toBe('permission-denied')
  // The approved request has to be turned down along with the membership, or it would still count
  // as leave to enter.
  expect(await leer('comunidad/voz/solicitudes/ana')).toMatchObject({ estado: 'rechazada' })
  expect([await sitio('voz'), await sitio('oracion')]).toEqual(['quitada', 'quitada'])
  // Even a community with free entry refuses her while she is listed in `quitados`; `unirmeA`
  // turns that refusal into «sin-aprobacion».
  expect(await unirse('oracion')).toBe('sin-aprobacion')

  await como('marta', () => dejarVolver('oracion', 'ana'))
  expect(await unirse('oracion')).toBe('dentro')
  // For 'voz' nobody has called `dejarVolver`: a new request, once approved, is enough to bring
  // her back.
  await como('ana', () => pedirEntrarSala('no'))
  expect(await sitio('voz')).toBe('por-admitir')
  await decir('aprobada')
  expect(await sitio('voz')).toBe('dentro')

  // Dejarla volver no es negarle lo que pidió.
  await como('marta', () => quitarMiembro('voz', 'ana'))
  // Only the reason changes; the state stays «rechazada», and PUEDE_VOLVER is what tells this case
  // from a real refusal.
  await como('marta', () => dejarVolver('voz', 'ana'))
  expect((await como('ana', () => leerMisSitios(() => {}))).voz).toMatchObject({
    es: 'por-admitir',
    solicitud: { estado: 'rechazada', motivo: PUEDE_VOLVER },
  })
  await como('ana', () => pedirEntrarSala('no'))
  await decir('aprobada')
  expect(await sitio('voz')).toBe('dentro')
})

// One cell in each community, all with ana in them, shows that a removal touches only the cells of
// the community she leaves.
test('a quien se quita sale también de las células de esa comunidad, y los demás lo leen', async () => {
  const nombres = { ana: 'Ana', eva: 'Eva' }
  const crear = (com: 'oracion' | 'voz' | 'semanal', lider: string) =>
    como('marta', () => guardarCelula({ nombre: com, com, lider, miembros: ['ana', 'eva'], nombres }))
  const [suya, otra, privada] = [
    await crear('oracion', 'ana'),
    await crear('voz', 'eva'),
    await crear('semanal', 'eva'),
  ]
  await como('marta', () => quitarMiembro('oracion', 'ana'))
  // `linea` is set apart because it is the id of the message that tells the others who left. Ana
  // led this cell, so `lider` ends up empty rather than passing to eva.
  const { linea, ...celula } = (await leer(`celulas/${suya}`))!
  expect(celula).toMatchObject({ lider: '', miembros: ['eva'], nombres: { eva: 'Eva' } })
  expect(await leer(`celulas/${suya}/mensajes/${linea}`)).toMatchObject({ cambio: { salen: ['ana'] } })
  expect((await leer(`celulas/${otra}`))?.miembros).toContain('ana')

  // Her invitation has been gone since the first test, but `quitarInvitado` still takes her out of
  // the private community's cells.
  await como('marta', () => quitarInvitado('ana'))
  expect((await leer(`celulas/${privada}`))?.miembros).toEqual(['eva'])
  // Lifts the removal so ana does not stay barred from 'oracion'.
  await como('marta', () => dejarVolver('oracion', 'ana'))
})

test('el teléfono de quien quitaron calla la alarma de esa comunidad, una vez, y no las demás', async () => {
  // Blocks with just the fields this test needs, hence the cast when they go into the document.
  const rutina = ['devocional-madrugada', 'oracion-ayuno'].map(sala => ({ id: sala, sala, activo: true }))
  const poner = () => cambiarDocumento(datos => ({ ...datos, rutina: rutina as typeof datos.rutina }))
  // `vez` tells one removal from another: repeating '1' leaves alone an alarm she has put back,
  // while '2' silences it again.
  const callar = (vez: string) => como('ana', () => callarLaSuya(DEVOCIONAL, vez))
  const suenan = () => leerDocumento().rutina.map(({ sala }) => sala)
  poner()
  await callar('1')
  expect(suenan()).toEqual(['oracion-ayuno'])
  // Y en Hoy no se le invita a donde no puede entrar.
  expect([seSupoQueMeQuitaron('voz'), seSupoQueMeQuitaron('oracion')]).toEqual([true, false])
  // La volvió a poner ella.
  poner()
  await callar('1')
  expect(suenan()).toHaveLength(2)
  await callar('2')
  expect(suenan()).toEqual(['oracion-ayuno'])
})
