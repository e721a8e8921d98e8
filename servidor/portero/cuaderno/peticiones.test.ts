import { afterAll, beforeAll, expect, test } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'

let portero: Awaited<ReturnType<typeof servirPortero>>
beforeAll(async () => {
  portero = await servirPortero({
    'moderadores/duena': { dueno: true },
    'moderadores/iris': { permisos: { peticiones: true } },
    'moderadores/max': { permisos: {} },
  })
})
afterAll(() => portero.cerrar())

const escribe = (id: string, quien: string, peticion: object) =>
  portero.escribir({
    [`peticionesDuenos/${id}`]: { uid: quien },
    [`peticiones/${id}`]: { com: 'voz', texto: 'Por mi hijo', cuando: 1000, oraron: {}, ...peticion },
  })
const titulos = async (token: string) =>
  (await portero.pedir('/buzon/leer', { token })).mensajes.map(({ titulo }: { titulo: string }) => titulo)
const DELICADA = 'Alguien necesita que le acompañes hoy'

test('de una delicada se entera en seguida, y sólo, quien lleva la comunidad, hasta que la atiende', async () => {
  escribe('d1', 'ana', { riesgo: true, visible: 'lideres' })
  expect(await titulos('duena')).toEqual([DELICADA])
  for (const otra of ['iris', 'max', 'eva']) expect(await titulos(otra)).toEqual([])
  const avisar = (token: string) => portero.pedir('/avisar-peticion', { token, id: 'd1' })
  expect(await avisar('ana')).toMatchObject({ estado: 200, avisados: 1 })
  expect(await avisar('eva')).toMatchObject({ estado: 403 })

  // Nadie la tapa llenando el buzón de otras cosas.
  for (let vez = 10; vez < 60; vez++) {
    const alarma = { creador: 'eva', invitados: ['duena'], titulo: 'Ven', dias: [1], hora: `05:${vez}` }
    portero.escribir({ 'alarmasCompartidas/a1': { ...alarma, cambiada: 2000 + vez } })
    await portero.pedir('/buzon/alarma', { token: 'eva', id: 'a1', accion: 'invitar' })
    escribe(`x${vez}`, 'eva', { anonima: true, estado: 'pendiente', cuando: 2000 + vez })
  }
  expect(await titulos('duena')).toContain(DELICADA)
  for (let vez = 10; vez < 60; vez++) portero.escribir({ [`peticiones/x${vez}`]: undefined })

  portero.escribir({ 'peticiones/d1': { com: 'voz', riesgo: false, visible: 'lideres' } })
  expect(await titulos('duena')).not.toContain(DELICADA)
  expect(await avisar('ana')).toMatchObject({ avisados: 0, yaNo: true })
})

test('nadie tapa a quien pide ayuda, ni con cien peticiones ni con cien cuentas', async () => {
  const delicada = (id: string, quien: string, mas = {}) =>
    escribe(id, quien, { riesgo: true, visible: 'lideres', ...mas })
  const avisos = async () =>
    (await portero.pedir('/buzon/leer', { token: 'duena' })).mensajes.filter(({ id }: { id: string }) =>
      id.startsWith('delicada'),
    )
  delicada('ana1', 'ana')
  // La fecha la escribe un teléfono: con una vieja nadie pasa delante.
  for (let vez = 0; vez < 70; vez++) delicada(`eva${vez}`, 'eva', { cuando: 1 })
  // Lo que Eva escribe sin firmar no se cuenta con lo suyo.
  delicada('anonima', 'eva', { anonima: true, estado: 'pendiente' })
  const [deAna, deEva, anonima, ...nadie] = await avisos()
  expect([deAna.id, anonima.id, nadie]).toEqual(['delicada-ana1-duena', 'delicada-anonima-duena', []])
  expect(deEva.texto).toContain('y 69 más de la misma persona')
  expect(JSON.stringify(await avisos())).not.toMatch(/"de"|"eva"/)

  for (let vez = 0; vez < 100; vez++) delicada(`otra${vez}`, `otra${vez}`)
  const todos = await avisos()
  expect(todos[0]).toEqual(deAna)
  expect(todos).toHaveLength(21)
  expect(todos.at(-1).titulo).toMatch(/: 83$/)

  // Quien lleva la aplicación después se entera también.
  portero.escribir({ 'moderadores/luz': { dueno: true } })
  expect(await titulos('luz')).toHaveLength(21)
  portero.escribir({ 'moderadores/luz': undefined })
  for (const ruta of portero.guardado.keys())
    if (ruta.startsWith('peticiones/')) portero.escribir({ [ruta]: undefined })
  expect(await avisos()).toEqual([])
})

test('si quien la escribe es la única que podría atenderla, no consta que lo sepa nadie', async () => {
  escribe('d2', 'duena', { riesgo: true })
  expect(await portero.pedir('/avisar-peticion', { token: 'duena', id: 'd2' })).toMatchObject({ avisados: 0 })
})

test('quien pidió se entera de que oraron, y quienes oraron, de que Dios respondió', async () => {
  escribe('p1', 'ana', { anonima: true, estado: 'pendiente' })
  expect(await titulos('iris')).toEqual(['Una petición anónima espera tu visto bueno'])
  escribe('p1', 'ana', { anonima: true, oraron: { eva: 1, leo: 2 } })
  expect(await titulos('iris')).toEqual([])

  const oro = (token: string) => portero.pedir('/ore', { token, id: 'p1' })
  const contestado = await oro('eva')
  // Ana no quiere saber de Leo: ni le llega, ni él lo nota.
  portero.escribir({ 'usuarios/ana/bloqueados/leo': { cuando: 1 } })
  expect(await oro('leo')).toEqual(contestado)
  expect(await titulos('ana')).toEqual(['2 hermanos oraron por ti'])
  expect(await portero.pedir('/ore', { token: 'max', id: 'p1' })).toMatchObject({ estado: 403 })

  escribe('p1', 'ana', { anonima: true, estado: 'respondida', oraron: { eva: 1, leo: 2 } })
  expect(await portero.pedir('/respondida', { token: 'eva', id: 'p1' })).toMatchObject({ estado: 403 })
  await portero.pedir('/respondida', { token: 'ana', id: 'p1' })
  const { mensajes } = await portero.pedir('/buzon/leer', { token: 'eva' })
  expect(mensajes).toEqual([expect.objectContaining({ titulo: '¡Dios respondió!' })])
  expect(JSON.stringify(mensajes)).not.toMatch(/ana/i)
})
