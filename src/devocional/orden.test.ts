import { beforeEach, expect, test, vi } from 'vitest'
import { guardarOrden, leerOrden, type OrdenLectura } from './orden.ts'
import { deLaRueda } from './rueda.ts'

const base = vi.hoisted(() => ({ orden: undefined as object | undefined }))
vi.mock('../nube/nube.ts', () => {
  const leer = async () => ({ data: () => base.orden })
  const transaccion = { get: leer, set: (_documento: unknown, datos: object) => (base.orden = datos) }
  return {
    nube: async () => ({
      doc: () => 'orden',
      getDoc: leer,
      runTransaction: (_bd: unknown, hacer: (t: typeof transaccion) => unknown) => hacer(transaccion),
    }),
  }
})

const HOY = '2026-03-10'
const [ANA, LUZ, EVA] = ['Ana', 'Luz', 'Eva'].map(nombre => ({ id: nombre, nombre }))
const guardado = { lista: [ANA, LUZ, EVA], ancla: { fecha: HOY, puesto: 1 }, actualizado: 1 }

beforeEach(() => {
  vi.useFakeTimers({ now: new Date(2026, 2, 10, 5) })
  base.orden = guardado
  return () => vi.useRealTimers()
})

const leer = async () => (await leerOrden()) as OrdenLectura

test('quitar las entradas dañadas no cambia quién comenta', async () => {
  base.orden = {
    ...guardado,
    lista: [null, { nombre: 'sin id' }, ANA, LUZ],
    ancla: { fecha: HOY, puesto: 3 },
  }
  const leido = await leer()
  expect(deLaRueda(leido, HOY)).toEqual(LUZ)
  await guardarOrden(leido, leido)
  expect(base.orden).toEqual({ lista: [ANA, LUZ], ancla: { fecha: HOY, puesto: 1 }, actualizado: Date.now() })
})

test('lo que otros hicieron mientras alguien editaba la lista se conserva', async () => {
  const leido = await leer()
  // Otro teléfono enlaza a Ana, añade a Noé, quita a Eva y pone a Ana a comentar hoy.
  const noe = { id: 'noe', nombre: 'Noé', uid: 'uid-noe' }
  const cambio = { fecha: HOY, id: 'Ana', nombre: 'Ana' }
  const deOtro = { ...leido, lista: [{ ...ANA, uid: 'uid-ana' }, LUZ, noe], cambio }
  vi.advanceTimersByTime(10)
  await guardarOrden(deOtro, leido)

  vi.advanceTimersByTime(10)
  const mio = {
    ...leido,
    lista: [LUZ, EVA, ANA, { id: 'paz', nombre: 'Paz' }],
    ancla: { fecha: HOY, puesto: 0 },
  }
  await guardarOrden(mio, leido)
  const quedo = await leer()
  expect(quedo.lista).toEqual([LUZ, { ...ANA, uid: 'uid-ana' }, { id: 'paz', nombre: 'Paz' }, noe])
  expect(quedo.cambio).toEqual(cambio)
  expect(deLaRueda(quedo, HOY)).toEqual(LUZ)

  // Seguir editando desde lo que quedó puede quitar también lo que añadió el otro.
  await guardarOrden({ ...quedo, lista: [LUZ] }, quedo)
  expect((await leer()).lista).toEqual([LUZ])
})

test('si dos teléfonos enlazan a la vez a la misma persona, queda una sola vez', async () => {
  const leido = await leer()
  await guardarOrden({ ...leido, lista: [{ ...ANA, uid: 'uid-ana' }, LUZ, EVA] }, leido)
  const otra = { id: 'auid-ana', nombre: 'Anita', uid: 'uid-ana', sinComentario: true as const }
  await guardarOrden({ ...leido, lista: [ANA, LUZ, EVA, otra] }, leido)
  expect((await leer()).lista).toEqual([{ ...ANA, uid: 'uid-ana' }, LUZ, EVA])
})
