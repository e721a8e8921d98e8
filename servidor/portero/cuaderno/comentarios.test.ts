import { afterAll, expect, test } from 'vitest'
import { servirPortero } from '../porteroDePrueba.ts'

const ruta = 'actividad/ana_plan-1/comentarios/c1'
const portero = await servirPortero({
  'actividad/ana_plan-1': { uid: 'ana' },
  'usuarios/eva': { nombre: 'eva luna' },
  [ruta]: { uid: 'eva', nombre: 'Pastora Eva', texto: 'Amén', cuando: 5 },
  'actividad/ana_plan-1/comentarios/c2': { uid: 'ana', nombre: 'Ana', texto: 'Gracias', cuando: 6 },
  'actividad/leo_plan-1': { uid: 'leo' },
  'actividad/ana_plan-1/comentarios/c3': { uid: 'luis', nombre: 'Luis', texto: 'Hola', cuando: 4 },
  'usuarios/ana/bloqueados/luis': { cuando: 8 },
  'actividad/leo_plan-1/comentarios/c1': { uid: 'cain', nombre: 'Caín', texto: 'Hola', cuando: 7 },
})
afterAll(() => portero.cerrar())

test('quien contó algo sabe que se lo comentaron, mientras el comentario siga ahí', async () => {
  const avisar = async (token: string, comentario: string) =>
    (await portero.pedir('/buzon/comentario', { token, id: 'ana_plan-1', comentario })).estado
  const buzon = async () => (await portero.pedir('/buzon/leer', { token: 'ana' })).mensajes
  // Ni en nombre de otra, ni lo que se contesta una misma, ni lo que no hay.
  expect([await avisar('leo', 'c1'), await avisar('ana', 'c2'), await avisar('eva', '../x')]).toEqual([
    404, 404, 404,
  ])
  expect([await avisar('eva', 'c1'), await avisar('luis', 'c3')]).toEqual([200, 200])
  // El de otra persona, en otro sitio y con el mismo id, no lo quita.
  await portero.pedir('/buzon/comentario', { token: 'cain', id: 'leo_plan-1', comentario: 'c1' })
  expect(await buzon()).toMatchObject([{ titulo: 'Eva Luna comentó lo que compartiste' }])
  portero.escribir({ [ruta]: undefined })
  expect(await buzon()).toEqual([])
})
