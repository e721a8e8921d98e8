/*
 * Covers sharing, the signature and the saved phrases against the real `localStorage` of the test
 * environment. The signature is fed by writing the community settings by hand, and `conFirma` must
 * turn them into the closing lines. Sharing runs on a stubbed `navigator` that accepts the first
 * attempt and rejects the second. Favourites are added, searched and removed through their public
 * functions.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { compartirFrase, compartirTexto } from './compartir.ts'
import { alternarFavorita, buscarFavoritas, esFavorita, leerFavoritas, quitarFavorita } from './favoritas.ts'
import { activarFirma, conFirma } from './firma.ts'

// Signature settings and favourites both live in `localStorage`; without clearing, one case would
// be read by the next.
afterEach(() => {
  localStorage.clear()
  vi.unstubAllGlobals()
})

/**
 * `usuario` brings its own line break, so that with no account there is no empty line before the
 * download text.
 */
const firmado = (enlace: string, usuario = '') => `Hola\n\n${usuario}📲 Descarga Pradelo gratis: ${enlace}`

test.each([
  ['la barra final no se repite', { enlaceApp: 'pradelo.test/' }, firmado('pradelo.test/descargar')],
  [
    'un enlace de descarga se respeta',
    { enlaceApp: 'p.test/descargar?a=1' },
    firmado('p.test/descargar?a=1'),
  ],
  [
    'con la cuenta delante',
    { usuario: '@pradelo', enlaceApp: 'p.test' },
    firmado('p.test/descargar', '@pradelo\n'),
  ],
  ['el alojamiento no se reparte', { enlaceApp: 'pradelo.web.app' }, firmado(`${location.host}/descargar`)],
  ['lo que no es un texto se ignora', { usuario: 7, enlaceApp: null }, firmado(`${location.host}/descargar`)],
])('firma: %s', (_caso, firma, esperado) => {
  localStorage.setItem('brisel.comunidad', JSON.stringify({ firma }))
  expect(conFirma('Hola')).toBe(esperado)
})

test('firmar dos veces es firmar una, y la firma se puede apagar', () => {
  expect(conFirma(conFirma('Hola'))).toBe(conFirma('Hola'))
  localStorage.setItem('brisel.comunidad', '{"firma": {"usuario": "@pradelo", "enlaceApp": "p.test"}}')
  // Switching the signature off removes the account but keeps the download line with its link.
  activarFirma(false)
  expect(conFirma('Hola')).toBe(firmado('p.test/descargar'))
  activarFirma(true)
  expect(conFirma('Hola')).toBe(firmado('p.test/descargar', '@pradelo\n'))
})

test('lo que no se llega a compartir queda copiado', async () => {
  // The order counts: the first share succeeds for `compartirTexto`, and the second fails for
  // `compartirFrase`, which must then copy.
  const share = vi.fn().mockResolvedValueOnce(undefined).mockRejectedValueOnce(new Error('cancelado'))
  const writeText = vi.fn().mockResolvedValue(undefined)
  vi.stubGlobal('navigator', { share, clipboard: { writeText } })

  expect(await compartirTexto('Hola', 'Invitar', false)).toBe('compartido')
  expect(share).toHaveBeenCalledWith({ text: 'Hola' })
  expect(await compartirFrase({ texto: 'Descansa.', fuente: 'Pradelo' })).toBe('copiado')
  // The expected text lacks the invitation that accompanies an image, so this is the plain-text
  // route.
  expect(writeText).toHaveBeenCalledWith(conFirma('«Descansa.»\n— Pradelo'))
})

test('una frase se guarda una vez, con blancos o sin ellos', () => {
  // `true` says the phrase is now saved and `false` that it was taken out. The second call,
  // without blanks, finds the trimmed one and removes it.
  expect(alternarFavorita('  Descansa. ', 'Pradelo')).toBe(true)
  expect(leerFavoritas()).toMatchObject([{ texto: 'Descansa.', fuente: 'Pradelo' }])
  expect(esFavorita('Descansa.')).toBe(true)
  expect(alternarFavorita('Descansa.')).toBe(false)
  expect(leerFavoritas()).toEqual([])

  // JSON cut short must read as an empty list and not throw.
  localStorage.setItem('brisel.favoritas', '{"rota"')
  expect(leerFavoritas()).toEqual([])
})

// Blanks return everything, and case and accents do not count. «salmo» matches one phrase by its
// source and another by its third argument. A missing source must not be found as the word
// «undefined».
test.each([
  ['  ', ['Canción nueva.', 'Nada me faltará.']],
  ['CANCION', ['Canción nueva.']],
  ['salmo', ['Canción nueva.', 'Nada me faltará.']],
  ['undefined', []],
])('buscar «%s» entre las guardadas', (consulta, encontradas) => {
  alternarFavorita('Nada me faltará.', 'Salmo 23')
  alternarFavorita('Canción nueva.', undefined, 'salmos')
  alternarFavorita('Descansa.')
  // Removal goes by `id`, which is obtained by reading the list back.
  quitarFavorita(leerFavoritas().find(({ texto }) => texto === 'Descansa.')!.id)
  const textos = buscarFavoritas(consulta).map(({ texto }) => texto)
  // Sorted before comparing, so the order of the results is not part of what is tested.
  expect(textos.sort()).toEqual(encontradas)
})
