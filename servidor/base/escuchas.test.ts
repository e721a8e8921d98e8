import { expect, onTestFinished, test } from 'vitest'
import type { Campos } from './protocolo.ts'
import { abrirCanal, levantar, type Mensaje, RAIZ } from './pruebas.ts'
import type { Peticion } from './reglas/tipos.ts'

async function preparar(permite: (peticion: Peticion) => boolean) {
  const servidor = await levantar(permite)
  onTestFinished(servidor.cerrar)
  return { ...servidor, canal: await abrirCanal(servidor.direccion, 'Listen') }
}

const consulta = (targetId: number, collectionId: string, mas: object = {}, resumeToken?: string) => ({
  addTarget: {
    targetId,
    resumeToken,
    query: { parent: RAIZ, structuredQuery: { from: [{ collectionId }], ...mas } },
  },
})

/** Los mensajes de un golpe acaban con el que le pide al cliente que enseñe lo recibido. */
const hastaFoto = (mensajes: Mensaje[]) => {
  const ultimo = mensajes.at(-1)?.targetChange
  return ultimo !== undefined && !ultimo.targetIds
}
const clases = (mensajes: Mensaje[]) =>
  mensajes.map(({ targetChange, ...otro }) => targetChange?.targetChangeType ?? Object.keys(otro)[0])
const es = (campos: Campos | undefined, campo: string) =>
  campos?.[campo] && 'booleanValue' in campos[campo] && campos[campo].booleanValue

test('a quien deja de ser miembro no le llega ni el mensaje escrito a la vez', async () => {
  const { base, canal } = await preparar(
    ({ ruta, leer }) => ruta !== 'charla' || Boolean(leer('miembros/ana', false)),
  )
  base.escribir({ 'miembros/ana': {}, 'charla/1': { texto: 'hola' } })
  await canal.mandar([consulta(2, 'charla')])
  await canal.recibir(hastaFoto)
  base.escribir({ 'charla/2': { texto: 'adiós' }, 'miembros/ana': undefined })
  base.escribir({ 'charla/3': { texto: 'a solas' } })
  await canal.mandar([consulta(4, 'otra')])
  const mensajes = await canal.recibir(hastaFoto)
  expect(mensajes[0]).toMatchObject({
    targetChange: { targetChangeType: 'REMOVE', targetIds: [2], cause: { code: 7 } },
  })
  expect(mensajes.slice(1).some(({ documentChange }) => documentChange)).toBe(false)
})

test('nadie ocupa con otra búsqueda el sitio de quienes escuchan un documento', async () => {
  const { base, canal, direccion } = await preparar(() => true)
  const documents = { documents: [`${RAIZ}/salas/alba`] }
  const { addTarget } = consulta(2, 'vacia')
  await canal.mandar([{ addTarget: { ...addTarget, documents } }])
  await canal.recibir(hastaFoto)

  const otra = await abrirCanal(direccion, 'Listen', 'beto')
  await otra.mandar([{ addTarget: { targetId: 2, documents } }])
  await otra.recibir(hastaFoto)
  base.escribir({ 'salas/alba': { abierta: true } })
  expect(clases(await otra.recibir(hastaFoto))).toContain('documentChange')
})

test('de lo que sale de una consulta sólo ve la versión nueva quien puede leerla', async () => {
  const publica = {
    where: { fieldFilter: { field: { fieldPath: 'publica' }, op: 'EQUAL', value: { booleanValue: true } } },
  }
  const { base, canal } = await preparar(
    ({ operacion, antes }) => operacion === 'list' || Boolean(es(antes, 'publica') || es(antes, 'archivada')),
  )
  base.escribir({ 'notas/a': { publica: true }, 'notas/b': { publica: true }, 'notas/c': { publica: true } })
  await canal.mandar([consulta(2, 'notas', publica)])
  await canal.recibir(hastaFoto)
  base.escribir({ 'notas/a': { secreto: 1 }, 'notas/b': { archivada: true }, 'notas/c': undefined })
  const [a, b, c] = await canal.recibir(hastaFoto)
  const document = (id: string) => `${RAIZ}/notas/${id}`
  expect(a).toEqual({ documentRemove: { document: document('a'), removedTargetIds: [2] } })
  expect(b).toMatchObject({
    documentChange: { document: { name: document('b') }, targetIds: [], removedTargetIds: [2] },
  })
  expect(c).toMatchObject({ documentDelete: { document: document('c'), removedTargetIds: [2] } })
})

test('quien vuelve sólo recibe de nuevo las colecciones que cambiaron', async () => {
  const { base, canal } = await preparar(() => true)
  base.escribir({ 'quieta/1': {}, 'viva/1': {}, 'viva/2': {} })
  await canal.mandar([consulta(2, 'quieta')])
  const resumeToken = (await canal.recibir(hastaFoto)).at(-1)?.targetChange?.resumeToken
  base.escribir({ 'viva/1': undefined })

  await canal.mandar([consulta(4, 'quieta', {}, resumeToken)])
  expect(clases(await canal.recibir(hastaFoto))).toEqual(['ADD', 'CURRENT', undefined])
  await canal.mandar([consulta(6, 'viva', {}, resumeToken)])
  expect(clases(await canal.recibir(hastaFoto))).toEqual([
    'ADD',
    'RESET',
    'documentChange',
    'CURRENT',
    undefined,
  ])
  await canal.mandar([consulta(8, 'quieta', {}, btoa('9e15'))])
  expect(clases(await canal.recibir(hastaFoto))).toContain('RESET')
})

test('tras reiniciar se recibe todo: los datos pueden ser los de una copia anterior', async () => {
  const antes = await levantar()
  antes.base.escribir({ 'quieta/1': {} })
  const canal = await abrirCanal(antes.direccion, 'Listen')
  await canal.mandar([consulta(2, 'quieta')])
  const resumeToken = (await canal.recibir(hastaFoto)).at(-1)?.targetChange?.resumeToken
  await antes.base.cerrar()

  const despues = await levantar(undefined, antes.carpeta)
  const vuelve = await abrirCanal(despues.direccion, 'Listen')
  await vuelve.mandar([consulta(2, 'quieta', {}, resumeToken)])
  expect(clases(await vuelve.recibir(hastaFoto))).toContain('RESET')
  await despues.cerrar()
})
