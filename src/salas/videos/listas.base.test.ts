/*
 * Checks tag cleaning and ranking as plain functions, then saves, merges and removes videos in a
 * test database, as luz for the shared list and as ana for her own. Within a list test each step
 * starts from what the step before left under the same id, so the order matters.
 */
import { expect, test } from 'vitest'
import { conBase, conPerfil } from '../../nube/pruebas/conBase.ts'
import { etiquetasPorUso, limpiarEtiquetas } from './etiquetas.ts'
import { anadirAVideoteca, asegurarEnVideoteca, guardarVideo, listarVideos, quitarVideo } from './listas.ts'

const { como } = await conBase({
  ...conPerfil('ana', 'luz'),
  'moderadores/luz': { permisos: { sala: true } },
})
const ID = 'dQ-aa_bb123'

// Blank pieces are dropped, repeats are dropped after lower-casing, 40 letters are cut to 30 and
// 13 tags to 12.
test.each([
  ['Alabanza, #Prédica, alabanza', ['alabanza', 'prédica']],
  [' ,#\n', []],
  ['a'.repeat(40), ['a'.repeat(30)]],
  [Array.from({ length: 13 }, (_, i) => `${i}`).join(), Array.from({ length: 12 }, (_, i) => `${i}`)],
])('de «%s» salen sus etiquetas', (escritas, limpias) => expect(limpiarEtiquetas(escritas)).toEqual(limpias))

test('las etiquetas se ofrecen desde la más usada', () => {
  const con = (...etiquetas: string[]) => ({ etiquetas })
  const videos = [con('prédica', 'oración'), con('oración'), con('alabanza', 'oración')]
  // «oración» counts 3; the other two tie at 1, so the alphabet decides, though «prédica» was
  // counted first.
  expect(etiquetasPorUso(videos)).toEqual(['oración', 'alabanza', 'prédica'])
})

test('añadir otra vez un vídeo no le quita lo que otros le pusieron; quien edita sus etiquetas, sí', () =>
  como('luz', async () => {
    const elVideo = async () => (await listarVideos.conVigencia(0)('videoteca')).find(({ id }) => id === ID)
    await anadirAVideoteca({ id: ID, titulo: 'Cómo orar', etiquetas: ['oración'] })
    await asegurarEnVideoteca({ id: ID, titulo: 'Otro título' })
    expect(await elVideo()).toMatchObject({ titulo: 'Cómo orar', etiquetas: ['oración'] })
    // A blank title falls back to the saved one, and new tags go in front of the old.
    await anadirAVideoteca({ id: ID, titulo: ' ', etiquetas: ['Cumpleaños'] })
    expect(await elVideo()).toMatchObject({ titulo: 'Cómo orar', etiquetas: ['cumpleaños', 'oración'] })
    // This write replaces the whole document, so the earlier tags go.
    await guardarVideo('videoteca', { id: ID, titulo: 'Cómo orar', etiquetas: ['prédica'] })
    expect(await elVideo()).toMatchObject({ etiquetas: ['prédica'] })
  }))

test('cada uno tiene sus vídeos para luego, el último delante', () =>
  como('ana', async () => {
    await guardarVideo('verLuego', { id: ID, titulo: '' })
    await guardarVideo('verLuego', { id: 'aaaaaaaaaaa', titulo: 'Salmos' })
    const titulos = async () => (await listarVideos.conVigencia(0)('verLuego')).map(({ titulo }) => titulo)
    // The empty title was saved as «Video».
    expect(await titulos()).toEqual(['Salmos', 'Video'])
    await quitarVideo('verLuego', ID)
    expect(await titulos()).toEqual(['Salmos'])
  }))
