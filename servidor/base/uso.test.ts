/*
 * Drives a test server through direct writes and HTTP reads, then checks the usage totals it has
 * gathered.
 */
import { expect, test } from 'vitest'
import { levantar, RAIZ } from './pruebas.ts'

test('la base cuenta lo que se lee, se escribe y se borra, y de qué colección', async () => {
  const { base, direccion, cerrar } = await levantar()
  const pedir = (verbo: string, cuerpo: object) =>
    fetch(`${direccion}/v1/${RAIZ}:${verbo}`, { method: 'POST', body: JSON.stringify(cuerpo) })
  const gustos = ['a', 'b', 'c'].map(id => `salas/s1/gustos/${id}`)
  base.escribir(Object.fromEntries([...gustos, 'usuarios/ana'].map(ruta => [ruta, { de: 'ana' }])))
  base.escribir({ [gustos[0]]: undefined })
  await pedir('batchGet', { documents: [`${RAIZ}/usuarios/ana`, `${RAIZ}/usuarios/nadie`] })
  await fetch(`${direccion}/v1/${RAIZ}/salas/s1:runQuery`, {
    method: 'POST',
    body: JSON.stringify({ structuredQuery: { from: [{ collectionId: 'gustos' }] } }),
  })
  // Two reads come from batchGet, where the missing nadie still counts, and two from the query,
  // since one of the three gustos was deleted.
  expect(Object.fromEntries(base.tomarUso())).toEqual({
    ...{ escrituras: 4, borrados: 1, lecturas: 4 },
    ...{ 'l:usuarios': 2, 'l:salasgustos': 2 },
  })
  // Taking the counts also resets them.
  expect([...base.tomarUso()]).toEqual([])
  await cerrar()
})
