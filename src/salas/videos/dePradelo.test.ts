/*
 * Follows the lesson index, served by a stubbed fetch, through candidatos and on to the groups and
 * the search, and checks that a failed request leaves an empty list.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { configuracion } from '../../shell/configuracion.ts'
import { buscarVideos, candidatos, gruposDeVideos, type VideoDePradelo } from './dePradelo.ts'

/**
 * Lessons 1.3 and 1.4 lack one mark each, `conVideo` and `lista`; both are needed to be offered.
 */
const INDICE = {
  modulos: [
    {
      titulo: 'Hablar con Dios',
      lecciones: [
        {
          id: '1.1',
          titulo: 'El pecado y la oración',
          lista: true,
          conVideo: true,
          imagen: '/escuela/1-1.jpg',
        },
        { id: '1.2', titulo: 'Cuando Jesús oraba', lista: true, conVideo: true },
        { id: '1.3', titulo: 'Sin grabar', lista: true },
        { id: '1.4', titulo: 'Sin acabar', conVideo: true },
      ],
    },
    { titulo: 'Oraciones', lecciones: [{ id: '2.1', titulo: 'El pecado', lista: true, conVideo: true }] },
  ],
}

// The configuration object is shared between tests, and a tutorial left in it would spoil the
// empty list expected below.
afterEach(() => {
  configuracion.tutoriales = undefined
})

test('se ofrecen las lecciones y los tutoriales grabados; primero, lo aprobado para todos', async () => {
  configuracion.tutoriales = { sala: '3' }
  vi.stubGlobal('fetch', async () => Response.json(INDICE))
  const videos = await candidatos()
  expect(videos[0]).toMatchObject({ clave: 'escuela:1.1', mp4: '/escuela/escuela-1-1.mp4' })
  // Cuts the 8 characters of «escuela:»; «tutorial:» has 9, which is why its colon stays in
  // ':comunidad'.
  const claves = (suyos: VideoDePradelo[]) => suyos.map(({ clave }) => clave.slice(8)).join(' ')
  expect(gruposDeVideos(videos, ['escuela:1.2']).map(([nombre, suyos]) => [nombre, claves(suyos)])).toEqual([
    ['Aprobados para todos', '1.2'],
    ['Tutoriales de la app', ':comunidad'],
    ['Academia · Hablar con Dios', '1.1 1.2'],
    ['Academia · Oraciones', '2.1'],
  ])

  const buscar = (texto: string) => claves(buscarVideos(videos, texto))
  // «del» is ignored and «oraciones» is cut to «oracion». Lesson 1.1 has both words in its title;
  // 2.1 has one there and the other in its module, so it comes second.
  expect(buscar('¿Oraciones del pecado?')).toBe('1.1 2.1')
  expect(buscar('JESUS')).toBe('1.2')
  expect(buscar('un tutorial de la sala')).toBe(':comunidad')
  // No word is left to search for: «que» is on the ignored list and the others are under three
  // letters. That gives nothing, not everything.
  expect(buscar('¿Qué es la fe?')).toBe('')
})

test.each([
  ['no hay escuela', async () => new Response('', { status: 404 })],
  ['no hay red', () => Promise.reject(new TypeError())],
])('si %s no se ofrece ninguno', async (_caso, responder) => {
  vi.stubGlobal('fetch', responder)
  // candidatos has a `dura` of ten minutes, so a vigencia of 0 is used here to avoid getting the
  // list of the test above.
  expect(await candidatos.conVigencia(0)()).toEqual([])
})
