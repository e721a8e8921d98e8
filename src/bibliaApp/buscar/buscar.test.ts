/*
 * Tests `buscar` against both the real book files and small invented ones. `abrir` replaces
 * `fetch`, loads a new copy of the module and records in `pedidos` the books requested. The cases
 * cover word matching, the result limit, progress and cancelling, joined verses and queries with
 * nothing to look for.
 */
import { readFile } from 'node:fs/promises'
import { afterEach, expect, test, vi } from 'vitest'

afterEach(() => void vi.unstubAllGlobals())

/** El buscador recién abierto, con los libros que da `servir`. */
async function abrir(servir: (cod: string) => Promise<string> | string, avisoNbv: string[] = []) {
  const pedidos: string[] = []
  vi.stubGlobal('AVISO_DEL_TEXTO_NBV', avisoNbv)
  vi.stubGlobal('fetch', async (ruta: string) => {
    // Takes the three-character code from the end of the path: from «JOH.json», 8 characters long,
    // it keeps «JOH».
    const cod = ruta.slice(-8, -5)
    pedidos.push(cod)
    return new Response(await servir(cod))
  })
  // Without this, the import would return the module already loaded, along with the texts it keeps
  // in memory. The globals are replaced first so that code run on loading finds them.
  vi.resetModules()
  return { ...(await import('./buscar.ts')), pedidos }
}

const deVerdad = (cod: string) => readFile(`publico/biblia/${cod}.json`, 'utf8')

test('en la Biblia entera', async () => {
  const { buscar } = await abrir(deVerdad)
  const hallar = async (consulta: string) => {
    const { hallazgos, hayMas } = await buscar(consulta)
    return { citas: hallazgos.map(({ libro, cap, v }) => `${libro.nombre} ${cap}:${v}`), hayMas }
  }
  const misericordia = await hallar('señor misericordia')
  expect(misericordia.citas).toHaveLength(33)
  // Case, accents, order and extra spaces make no difference, and the lone «a» is dropped.
  expect(await hallar('  MISERICORDIA   a Señor ')).toEqual(misericordia)
  expect(await hallar('JESUS LLORO')).toEqual({ citas: ['Mateo 26:75', 'Juan 11:35'], hayMas: false })

  const fe = await hallar('fe')
  expect(fe).toMatchObject({ hayMas: true, citas: { length: 150 } })
  // Exactly 33 verses match, so a limit of 33 leaves nothing out. With 32, the chapter holding the
  // last one has more matches than still fit, and `hayMas` turns true.
  expect((await buscar('señor misericordia', { maximo: 33 })).hayMas).toBe(false)
  expect((await buscar('señor misericordia', { maximo: 32 })).hayMas).toBe(true)
})

test('lo hallado se sabe mientras llegan los demás libros', async () => {
  // Holds back the second book, so the first can be reported while the search waits.
  const exodo = Promise.withResolvers<string>()
  const { buscar } = await abrir(cod => (cod === 'EXO' ? exodo.promise : '{"c":[["paz"]]}'))
  const alAvanzar = vi.fn()
  let cancelada = false
  const busqueda = buscar('paz', { alAvanzar, cancelada: () => cancelada })
  await vi.waitFor(() =>
    expect(alAvanzar).toHaveBeenCalledWith(1, 66, [expect.objectContaining({ cap: 1, v: 1 })]),
  )

  // El libro que ya se esperaba se mira; el siguiente, no.
  cancelada = true
  exodo.resolve('{"c":[["paz"]]}')
  expect((await busqueda).hallazgos).toHaveLength(2)
  // One call for Genesis and one for Exodus; `cancelada` stops the loop before the third book.
  expect(alAvanzar).toHaveBeenCalledTimes(2)
})

test('los versículos unidos se hallan una vez, con el último del grupo', async () => {
  const { buscar } = await abrir(
    cod => (cod === 'JUD' ? '{"c":[["gracia","paz y amor",""]],"r":[[1,2,3]]}' : '{"c":[]}'),
    ['Derechos'],
  )
  const { hallazgos } = await buscar('amor paz', { version: 'nbv' })
  expect(hallazgos).toMatchObject([{ libro: { cod: 'JUD' }, cap: 1, v: 2, hasta: 3, texto: 'paz y amor' }])
})

test('sin ninguna palabra de dos letras no se pide ningún libro', async () => {
  const { buscar, pedidos } = await abrir(deVerdad)
  expect(await buscar(' y a o ')).toEqual({ hallazgos: [], hayMas: false })
  expect(pedidos).toEqual([])
})
