import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { abrirCanal, levantar, RAIZ } from './pruebas.ts'

let servidor: Awaited<ReturnType<typeof levantar>>
beforeEach(async () => {
  servidor = await levantar(({ ruta }) => !ruta.startsWith('privado/'))
})
afterEach(() => servidor.cerrar())

const abrir = (tipo: 'Listen' | 'Write', persona?: string) => abrirCanal(servidor.direccion, tipo, persona)

const sumar = (ruta: string) => ({
  writes: [
    {
      update: { name: `${RAIZ}/${ruta}` },
      updateMask: { fieldPaths: [] },
      updateTransforms: [{ fieldPath: 'n', increment: { integerValue: '1' } }],
    },
  ],
})
const seguir = (targetId: number, ruta: string) => ({
  addTarget: { targetId, documents: { documents: [`${RAIZ}/${ruta}`] } },
})

test('un envío repetido no se aplica dos veces', async () => {
  const { mandar, recibir } = await abrir('Write')
  await mandar([{}, sumar('c/a')])
  await mandar([{}, sumar('c/a'), sumar('c/a')], 0)
  const respuestas = await recibir(mensajes => mensajes.length === 3)
  expect(respuestas.map(({ writeResults }) => writeResults)).toMatchObject([
    undefined,
    [{ transformResults: [{ integerValue: '1' }] }],
    [{ transformResults: [{ integerValue: '2' }] }],
  ])
})

test('tras un fallo se ignora lo que iba detrás, que llegará en otra sesión', async () => {
  const { mandar, recibir } = await abrir('Write')
  await mandar([{}, sumar('c/a'), sumar('privado/a'), sumar('c/a')])
  await mandar([sumar('c/a')])
  const respuestas = await recibir(mensajes => mensajes.length === 3)
  expect(respuestas[2]).toMatchObject({ error: { code: 403, status: 'PERMISSION_DENIED' } })
  expect(servidor.base.leer('c/a')).toEqual({ n: 1 })
})

test('lo que no consta como recibido se manda otra vez, y de una vez si la respuesta se retiene', async () => {
  servidor.base.escribir({ 'c/a': { texto: 'Año 👩‍🌾 €' } })
  const { mandar, recibir } = await abrir('Listen')
  await mandar([seguir(2, 'c/a')])
  const hastaLaFoto = (mensajes: object[]) => mensajes.length === 4
  const primeros = await recibir(hastaLaFoto)
  expect(primeros[1]).toMatchObject({
    documentChange: { document: { fields: { texto: { stringValue: 'Año 👩‍🌾 €' } } } },
  })
  const nunca = () => false
  expect(await recibir(nunca, { desde: 0, porTrozos: false })).toEqual(primeros)
  expect(await recibir(nunca, { desde: 2, porTrozos: false })).toEqual(primeros.slice(2))
})

test('una sesión terminada o desconocida se dice como el cliente espera', async () => {
  const { mandar, terminar } = await abrir('Write')
  await terminar()
  const respuesta = await mandar([{}])
  expect([respuesta.status, await respuesta.text()]).toEqual([400, 'Unknown SID'])
})

test('una sesión que nadie escucha se olvida, y una que se escucha da señales de vida', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] })
  const { direccion, cerrar } = await levantar()
  const [sola, acompanada] = [await abrirCanal(direccion, 'Write'), await abrirCanal(direccion, 'Write')]
  const vida = acompanada.recibir(mensajes => mensajes.length > 0)
  await sola.mandar([{}])
  for (let minuto = 0; minuto < 3; minuto++) vi.advanceTimersByTime(60_000)
  expect(await (await sola.mandar([{}])).text()).toBe('Unknown SID')
  await acompanada.mandar([{}])
  expect(await vida).toMatchObject([{ streamId: '1' }])
  await cerrar()
  vi.useRealTimers()
})

test('a quien trae un token que no vale se le dice dentro de la sesión, para que lo renueve', async () => {
  const { recibir } = await abrir('Listen', 'nadie')
  expect(await recibir(mensajes => mensajes.length > 0)).toMatchObject([
    { error: { status: 'UNAUTHENTICATED' } },
  ])
})

test('una escucha que no se entiende termina sola y deja en paz a las demás', async () => {
  const { mandar, recibir } = await abrir('Listen')
  const consulta = (structuredQuery: unknown) => ({ query: { parent: RAIZ, structuredQuery } })
  let hondo: object = {}
  for (let i = 0; i < 1000; i++) hondo = { compositeFilter: { op: 'AND', filters: [hondo] } }
  const disparates = [
    {},
    { documents: { documents: ['otra/cosa'] } },
    { documents: { documents: [`${RAIZ}/c/__proto__`] } },
    consulta({}),
    consulta({ from: [{ collectionId: 'c' }], where: hondo }),
    consulta({
      from: [{ collectionId: 'c' }],
      where: { fieldFilter: { field: { fieldPath: '`' }, op: 'EQUAL' } },
    }),
    consulta({ from: [{ collectionId: 'c' }], orderBy: [7], limit: 'x' }),
    // Un nombre que todos los objetos tienen no es un operador.
    consulta({
      from: [{ collectionId: 'c' }],
      where: { unaryFilter: { field: { fieldPath: 'uid' }, op: 'hasOwnProperty' } },
    }),
    // Dos filtros en uno: las reglas juzgarían por el primero y se buscaría por el segundo.
    consulta({
      from: [{ collectionId: 'c' }],
      where: {
        fieldFilter: { field: { fieldPath: 'a' }, op: 'EQUAL', value: { stringValue: 'x' } },
        unaryFilter: { field: { fieldPath: 'a' }, op: 'IS_NOT_NULL' },
      },
    }),
    consulta({
      from: [{ collectionId: 'c' }],
      where: { fieldFilter: { field: { fieldPath: 'a' }, op: 'IN', value: { stringValue: 'x' } } },
    }),
  ]
  await mandar(disparates.map((disparate, i) => ({ addTarget: { targetId: i + 1, ...disparate } })))
  await mandar([seguir(100, 'c/a')])
  const mensajes = await recibir(todos => todos.some(({ documentDelete }) => documentDelete))
  expect(mensajes.slice(0, disparates.length)).toMatchObject(
    disparates.map((_, i) => ({
      targetChange: { targetChangeType: 'REMOVE', targetIds: [i + 1], cause: { code: 3 } },
    })),
  )
})

test.each([
  ['algo que no es JSON', ':commit', '{"writes":'],
  ['una lista donde va un objeto', ':commit', '[]'],
  ['un verbo que no existe', ':constructor', '{}'],
  ['una escritura de nada', ':commit', '{"writes":[{}]}'],
  [
    'un campo reservado',
    ':commit',
    `{"writes":[{"update":{"name":"${RAIZ}/c/a","fields":{"__proto__":{"nullValue":null}}}}]}`,
  ],
  [
    'un valor de otra clase',
    ':commit',
    `{"writes":[{"update":{"name":"${RAIZ}/c/a","fields":{"a":{"integerValue":"x"}}}}]}`,
  ],
  ['una dirección mal escrita', '/c%zz:runQuery', '{}'],
])('%s se rechaza', async (_caso, resto, body) => {
  const respuesta = await fetch(`${servidor.direccion}/v1/${RAIZ}${resto}`, { method: 'POST', body })
  expect(respuesta.status).toBe(400)
  expect(await respuesta.json()).toMatchObject({ error: { status: 'INVALID_ARGUMENT' } })
  expect(servidor.base.leer('c/a')).toBeUndefined()
})
