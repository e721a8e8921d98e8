/*
 * Exercises two ways of saving reads against a base run with the real rules: refreshing a list
 * this device already holds, and reusing a document read moments ago. Data planted with `sembrar`
 * goes round the application's own operations, while what runs inside `como` uses `nube()` as that
 * person. The steps of each test build on the previous ones, because what was remembered earlier
 * decides what is asked later.
 */
import { expect, test } from 'vitest'
import { loUltimo } from './loUltimo.ts'
import { nube } from './nube.ts'
import { conBase, conPerfil } from './pruebas/conBase.ts'
import { uso } from './uso.ts'

const { como, sembrar } = await conBase(conPerfil('ana', 'eva'))

/**
 * The time is also the document id, so planting the same `cuando` again changes that entry instead
 * of adding another.
 */
const contado = (cuando: number, texto = `${cuando}`) => ({
  [`actividad/eva_${cuando}`]: {
    uid: 'eva',
    nombre: 'Eva',
    usuario: 'eva',
    tipo: 'plan',
    cuando,
    texto,
    gustan: [],
  },
})
const lista = () =>
  como('ana', async () => {
    const { bd, collection } = await nube()
    const antes = uso.lecturas
    const ultimos = await loUltimo({ de: collection(bd, 'actividad'), por: 'cuando', tope: 10, primeros: 2 })
    return { textos: ultimos.map(uno => uno.get('texto')), lecturas: uso.lecturas - antes }
  })

test('de una lista que ya se leyó llega lo nuevo, y lo que alguien quitó deja de estar', async () => {
  for (let cuando = 1; cuando <= 8; cuando++) await sembrar(contado(cuando))
  expect(await lista()).toEqual({ textos: ['8', '7', '6', '5', '4', '3', '2', '1'], lecturas: 8 })

  await sembrar({ ...contado(9), ...contado(7, 'con más gustos') })
  const conLoNuevo = ['9', '8', 'con más gustos', '6', '5', '4', '3', '2', '1']
  // The second of the eight remembered entries sets the cut at 7: entries 9, 8 and 7 are three
  // reads and the count of the rest is the fourth. That count gives 6, which is 8 remembered minus
  // the first 2, so nothing else is fetched.
  expect(await lista()).toEqual({ textos: conLoNuevo, lecturas: 4 })

  await como('eva', async () => {
    const { bd, deleteDoc, doc } = await nube()
    await deleteDoc(doc(bd, 'actividad/eva_4'))
  })
  // With 4 gone, the count below the cut at 8 gives 6 where 9 - 2 = 7 were expected, and the
  // mismatch makes the whole list come again.
  expect((await lista()).textos).toEqual(conLoNuevo.filter(texto => texto !== '4'))
})

test('lo que se leyó hace poco no se pregunta otra vez, salvo que se cambiara desde aquí', () =>
  como('ana', async () => {
    const { bd, doc, getDoc, runTransaction } = await nube()
    const mio = doc(bd, 'usuarios/ana/privado/contacto')
    const leer = async () => (await getDoc(mio, { vale: 60_000 })).get('whatsapp')
    const escribir = (whatsapp: string) => sembrar({ 'usuarios/ana/privado/contacto': { whatsapp } })

    await escribir('+1')
    expect(await leer()).toBe('+1')
    await escribir('+2')
    // The planted change went round the application, so the answer under a minute old still
    // stands.
    expect(await leer()).toBe('+1')
    await runTransaction(bd, async transaccion => void transaccion.set(mio, { whatsapp: '+3' }))
    expect(await leer()).toBe('+3')
  }))
