import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest'
import { LIMITES } from '../limites.ts'
import { abrirCanal, levantar, RAIZ } from './pruebas.ts'
import { crearVueltas } from './vueltas.ts'

let servidor: Awaited<ReturnType<typeof levantar>>
beforeEach(async () => {
  servidor = await levantar()
})
afterEach(() => servidor.cerrar())

const MIB = 1024 * 1024
const FOTO = 'x'.repeat(MIB)

/** Los de verdad necesitarían gigas para notarse. */
function limitar(otros: Partial<typeof LIMITES>) {
  const antes = { ...LIMITES }
  Object.assign(LIMITES, otros)
  onTestFinished(() => void Object.assign(LIMITES, antes))
}

async function pedir(verbo: string, cuerpo: object, persona?: string) {
  const respuesta = await fetch(`${servidor.direccion}/v1/${RAIZ}:${verbo}`, {
    method: 'POST',
    headers: persona ? { Authorization: `Bearer ${persona}` } : {},
    body: JSON.stringify(cuerpo),
  })
  return (await respuesta.json()).error?.status
}

test('a quien no lee se le corta en cuanto se le junta demasiado, y se le dice', async () => {
  limitar({ sinLeer: 4 * MIB })
  for (const n of [0, 1, 2, 3, 4, 5]) servidor.base.escribir({ [`c/${n}`]: { foto: FOTO } })
  const { mandar, recibir } = await abrirCanal(servidor.direccion, 'Listen')
  const documento = (n: number) => ({ documents: { documents: [`${RAIZ}/c/${n}`] } })
  await mandar([0, 1, 2, 3, 4, 5].map(n => ({ addTarget: { targetId: n + 1, ...documento(n) } })))
  expect(await recibir(mensajes => mensajes.length > 0)).toMatchObject([
    { error: { status: 'RESOURCE_EXHAUSTED' } },
  ])
})

test('quien pide y no lee espera a leerlo', async () => {
  limitar({ sinLeer: MIB, respuesta: 64 * MIB, turno: 60_000 })
  servidor.base.escribir({ 'c/foto': { foto: FOTO }, 'c/otro': {} })
  const leer = (ruta: string, veces = 1) => ({ documents: Array(veces).fill(`${RAIZ}/${ruta}`) })
  // Más de lo que cabe en la conexión.
  const respuesta = await fetch(`${servidor.direccion}/v1/${RAIZ}:batchGet`, {
    method: 'POST',
    body: JSON.stringify(leer('c/foto', 20)),
  })
  expect(await pedir('batchGet', leer('c/otro'))).toBe('RESOURCE_EXHAUSTED')
  await respuesta.body?.cancel()
  await expect.poll(() => pedir('batchGet', leer('c/otro'))).toBeUndefined()
})

test('quien abre una sesión de más entra, y se cierra la más callada', async () => {
  limitar({ sesionesPorPersona: 3 })
  const [primera, ...otras] = [
    await abrirCanal(servidor.direccion, 'Write'),
    await abrirCanal(servidor.direccion, 'Write'),
    await abrirCanal(servidor.direccion, 'Write'),
    await abrirCanal(servidor.direccion, 'Write'),
  ]
  expect(await (await primera.mandar([{}])).text()).toBe('Unknown SID')
  for (const otra of otras) expect((await otra.mandar([{}])).status).toBe(200)
})

const unir = (ruta: string, veces: number) => ({
  update: { name: `${RAIZ}/${ruta}` },
  updateMask: { fieldPaths: [] },
  updateTransforms: Array.from({ length: veces }, (_, n) => ({
    fieldPath: 'lista',
    appendMissingElements: { values: [{ integerValue: String(-n) }] },
  })),
})

test.each([
  [
    'más cálculos de los que caben, repartidos',
    'commit',
    { writes: [unir('c/a', 300), unir('c/b', 300)] },
    'INVALID_ARGUMENT',
  ],
  ['cálculos que no acaban', 'commit', { writes: [unir('c/lista', 500)] }, 'RESOURCE_EXHAUSTED'],
  [
    'muchas veces un documento enorme',
    'batchGet',
    { documents: Array(10).fill(`${RAIZ}/c/foto`) },
    'RESOURCE_EXHAUSTED',
  ],
  ['millones de cosas vacías', 'commit', { writes: Array(500_000).fill({}) }, 'INVALID_ARGUMENT'],
])('no se atiende a quien pide %s', async (_caso, verbo, cuerpo, estado) => {
  limitar({ turno: 200 })
  servidor.base.escribir({
    'c/lista': { lista: Array.from({ length: 40_000 }, (_, n) => n) },
    'c/foto': { foto: FOTO },
  })
  expect(await pedir(verbo, cuerpo)).toBe(estado)
})

test('nadie llena el disco: sin cuenta caben unos pocos documentos; con ella, lo que escribe una persona', async () => {
  limitar({ escritoSinCuenta: { cabe: 3, porSegundo: 0 }, escrito: { cabe: 2.5 * MIB, porSegundo: 0 } })
  let n = 0
  const escribir = (persona?: string, cuantos = 1, texto = '') =>
    pedir(
      'commit',
      {
        writes: Array.from({ length: cuantos }, () => ({
          update: { name: `${RAIZ}/c/n${n++}`, fields: { texto: { stringValue: texto } } },
        })),
      },
      persona,
    )
  expect([await escribir('', 2), await escribir('', 2), await escribir()]).toEqual([
    undefined,
    'RESOURCE_EXHAUSTED',
    undefined,
  ])
  for (const fallo of [undefined, undefined, 'RESOURCE_EXHAUSTED'])
    expect(await escribir('ana', 1, FOTO)).toBe(fallo)
  expect(await escribir('eva', 1, FOTO)).toBeUndefined()
})

test('probando códigos no se da con la sala de juegos de otros; quien está en la suya sigue en ella', async () => {
  limitar({ salasDeJuegos: { caben: 3, cada: 60_000 } })
  const mirar = (persona: string, ...codigos: string[]) =>
    pedir('batchGet', { documents: codigos.map(codigo => `${RAIZ}/frasePalabra/juego-${codigo}`) }, persona)
  expect(await mirar('ana', 'k7qx', 'k7qy', 'k7qx')).toBeUndefined()
  expect(await mirar('ana', 'k7qz', 'k7r2')).toBe('PERMISSION_DENIED')
  expect(await mirar('ana', 'k7qx')).toBeUndefined()
  expect(await mirar('eva', 'k7r2')).toBeUndefined()
})

test('quien aún no tiene sesión no manda un envío grande', async () => {
  const canal = `${servidor.direccion}/google.firestore.v1.Firestore/Write/channel`
  const respuesta = await fetch(canal, { method: 'POST', body: 'x'.repeat(2 * MIB) })
  expect(respuesta.status).toBe(400)
})

test('quien trae mucho no hace esperar a quien trae poco', () => {
  const vueltas = crearVueltas<string>()
  for (const cosa of ['a1', 'a2', 'a3', 'b1', 'b2', 'c1']) vueltas.poner(cosa[0], cosa)
  const orden: (string | undefined)[] = []
  while (vueltas.hay()) orden.push(vueltas.sacar())
  expect(orden).toEqual(['a1', 'b1', 'c1', 'a2', 'b2', 'a3'])
})
