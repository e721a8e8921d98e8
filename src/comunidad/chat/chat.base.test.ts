/*
 * Exercises the chat's writes, listeners and counts against a seeded database, running steps as
 * one account or another through como. What one person does is then checked from another's side,
 * or in the raw document that leer returns. Rejected calls check the permissions along the way.
 */
import { expect, test, vi } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { uso } from '../../nube/uso.ts'
import { seguirHilo } from '../../personas/chat/hilo.ts'
import { borrar, editar, enviar, mensajeDe, reaccionar, votar } from './chat.ts'
import { comentariosDe } from './medallas.ts'
import { MENSAJE, type MensajeChat } from './mensaje.ts'
import { contarNuevos, MUCHOS, marcarVisto } from './nuevos.ts'
import { contados, contarLosDeHoy } from './nuevosDeHoy.ts'

const miembro = { nombre: '', usuario: '', desde: 1 }
/**
 * leo has a profile but belongs to neither oracion nor c1, so he serves as the outsider.
 */
const { como, leer, sembrar } = await conBase({
  ...conPerfil('ana', 'eva', 'leo'),
  'comunidad/oracion/miembros/ana': miembro,
  'comunidad/oracion/miembros/eva': miembro,
  'celulas/c1': { miembros: ['ana', 'eva'] },
})
const encuesta = { pregunta: '¿Vienes?', opciones: ['Sí', 'No'], varias: false }
const responde = { id: 'm1', nombre: 'Eva', texto: 'Hola' }

/** Lo que ve en el chat la otra persona. */
const loUltimo = (ruta: string) =>
  new Promise<MensajeChat>((ver, fallar) => {
    const soltar = seguirHilo<MensajeChat>(
      { ruta, leer: MENSAJE.leer },
      ({ mensajes }) => {
        // An empty list is skipped so the promise waits for a first message; once it has resolved,
        // later calls change nothing.
        if (!mensajes.length) return
        ver(mensajes.at(-1)!)
        // Deferred because a callback that ran before seguirHilo returned would find soltar not
        // yet initialised.
        setTimeout(() => soltar())
      },
      fallar,
    )
  })

test('lo que uno escribe, vota y reacciona lo ve el otro, y cada uno deshace sólo lo suyo', async () => {
  await como('ana', () => enviar('oracion', { encuesta, responde }))
  const id = await como('eva', async () => {
    const { id, nombre, responde: citado } = await loUltimo('chats/oracion/mensajes')
    expect([nombre, citado]).toEqual(['Ana', responde])
    await votar('oracion', id, [1])
    await reaccionar('oracion', id, '🙏')
    await expect(editar('oracion', id, 'Otra cosa')).rejects.toThrow()
    return id
  })
  const ruta = `chats/oracion/mensajes/${id}`
  await como('ana', () => votar('oracion', id, [0]))
  // Each vote goes to its own votos.uid path, so ana's [0] lands beside eva's [1] instead of
  // replacing the map.
  expect(await leer(ruta)).toMatchObject({ votos: { ana: [0], eva: [1] }, reacciones: { eva: '🙏' } })
  await como('eva', () => votar('oracion', id, []))
  await como('eva', () => reaccionar('oracion', id, null))
  expect(await leer(ruta)).toMatchObject({ votos: { ana: [0] }, reacciones: {} })
  expect(await como('eva', () => mensajeDe('oracion', id))).toMatchObject({ id, uid: 'ana', encuesta })
  await como('ana', () => borrar('oracion', id))
  expect(await leer(ruta)).toBeUndefined()
  expect(await como('eva', () => mensajeDe('oracion', id))).toBeNull()
})

test('en el chat de una célula no hay citas, y quien no es de ella no escribe', async () => {
  // canalDe gives a celula channel deComunidad false, so enviar drops responde before writing.
  await como('ana', () => enviar('celula:c1', { texto: ' Amén ', responde }))
  const { texto, responde: citado } = await como('eva', () => loUltimo('celulas/c1/mensajes'))
  expect([texto, citado]).toEqual(['Amén', undefined])
  await expect(como('leo', () => enviar('celula:c1', { texto: 'Hola' }))).rejects.toThrow()
})

test('se cuentan los nuevos de los demás, sin pasar de muchos', async () => {
  const deEva = Array.from({ length: 45 }, (_, i) => [
    `chats/oracion/mensajes/n${i}`,
    { uid: i < 3 ? 'ana' : 'eva', nombre: '', cuando: 100 + i, texto: 'x' },
  ])
  // Three of these eight are ana's: from 99, 8 - 3 = 5; from 105, only 106 and 107 remain, both
  // eva's.
  await sembrar(Object.fromEntries(deEva.slice(0, 8)))
  await como('ana', async () => {
    expect(await contarNuevos('oracion', 99)).toBe(5)
    expect(await contarNuevos('oracion', 105)).toBe(2)
    expect(await comentariosDe('oracion', 'ana')).toBe(3)
    await sembrar(Object.fromEntries(deEva))
    // With 45 stored, the query stops at 40; less ana's 3 that is 37, cut to MUCHOS, 20.
    await vi.waitFor(async () => expect(await contarNuevos('oracion', 99)).toBe(MUCHOS))
  })
})

test('la campana sabe que alguien escribió hoy, sin contarlo cada vez que se abre', async () => {
  localStorage.setItem('pradelo.juntos.sitios', JSON.stringify({ voz: { es: 'dentro' } }))
  const escribeEva = (id: string, cuando: number) =>
    sembrar({ [`chats/voz/mensajes/${id}`]: { uid: 'eva', nombre: 'Eva', cuando, texto: 'x' } })
  const hoy = new Date().setHours(0, 0, 0, 0)
  await sembrar({ 'comunidad/voz/miembros/ana': miembro })
  // The last millisecond of yesterday: counting starts after midnight, so only v1 enters the first
  // count.
  await escribeEva('deAyer', hoy - 1)
  await escribeEva('v1', hoy + 1)
  await como('ana', async () => {
    await contarLosDeHoy()
    expect(contados().cuantos).toBe(1)
    await escribeEva('v2', hoy + 2)
    const antes = uso.lecturas
    await contarLosDeHoy()
    // The saved count is above zero, so contarLosDeHoy returns before querying: v2 stays uncounted
    // and nothing is read.
    expect([contados().cuantos, uso.lecturas - antes]).toEqual([1, 0])
    // El último que se vio es de antes de contarlos.
    marcarVisto('voz', hoy + 2)
    // The start moved to hoy + 2 and no longer equals the saved desde, so contados discards the 1
    // without counting again.
    expect(contados().cuantos).toBe(0)
  })
})
