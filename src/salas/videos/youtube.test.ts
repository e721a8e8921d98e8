/*
 * Checks which links yield a video id, and that the title is asked of one service after another
 * until one gives it. No request leaves the test: fetch is replaced by prepared answers, used up
 * in order.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { idDeYoutube, tituloDeYoutube } from './youtube.ts'

afterEach(() => void vi.unstubAllGlobals())

const ID = 'dQ-aa_bb123'
test.each([
  [ID, ID],
  [` https://youtu.be/${ID}?t=12 `, ID],
  [`youtu.be/${ID}`, ID],
  [`https://www.youtube.com/watch?list=x&v=${ID}&t=3`, ID],
  [`m.youtube.com/watch?v=${ID}`, ID],
  [`https://youtube.com/shorts/${ID}?feature=share`, ID],
  [`https://www.youtube-nocookie.com/embed/${ID}`, ID],
  ['https://www.youtube.com/watch?v=dQ-aa_bb12', undefined],
  [`https://vimeo.com/watch?v=${ID}`, undefined],
  ['Salmo 23', undefined],
  ['https://', undefined],
])('«%s» es el vídeo %s', (enlace, id) => expect(idDeYoutube(enlace)).toBe(id))

test('si el primero no sabe el título, lo dice el segundo; si nadie lo sabe, no hay', async () => {
  // Two answers for each call: a rejection and then a title, a 404 and then JSON with no title.
  const responden = vi
    .fn()
    .mockRejectedValueOnce(new TypeError('CORS'))
    .mockResolvedValueOnce(Response.json({ title: ` ${'Orar '.repeat(60)}` }))
    .mockResolvedValueOnce(new Response('no', { status: 404 }))
    .mockResolvedValueOnce(Response.json({ error: 'no' }))
  vi.stubGlobal('fetch', responden)
  // The title is 300 letters long before trimming, so it is cut to 150.
  expect(await tituloDeYoutube(ID)).toHaveLength(150)
  expect(await tituloDeYoutube(ID)).toBe('')
  expect(responden).toHaveBeenCalledTimes(4)
})
