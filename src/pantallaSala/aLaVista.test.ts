/*
 * Checks the order deArribaAbajo gives to what is shown, for a listener, the host, the current
 * reader and someone who has set things aside. Each case is a string of words in the order they
 * were shown; seVe turns it into a room and a workshop, and joins the resulting order back into a
 * string to compare.
 */
import { expect, test } from 'vitest'
import type { EnSala } from '../salas/enSala/estado.ts'
import { conLectura, FICHA, LECTURA } from '../salas/pruebas/lecturaDePrueba.ts'
import type { FichaSala } from '../salas/tipos.ts'
import { type Cosa, deArribaAbajo } from './aLaVista.ts'

/** Lo que se enseña, cada cosa en su momento. Soy Celia; lee Berta. */
const ENSENAR: Record<string, (en: number) => Partial<FichaSala>> = {
  lectura: desde => ({ lectura: { ...LECTURA, desde } }),
  pasaje: desde => ({ pasaje: { ref: 'Juan 3:16', texto: '', quien: '', desde } }),
  video: en => ({ video: { id: 'aaaaaaaaaaa', estado: 'play', pos: 0, en } }),
  // Position equals duration, so the video counts as seen in full and drops below the passage even
  // when it was shown later.
  visto: en => ({ video: { id: 'aaaaaaaaaaa', estado: 'pausa', pos: 60, dur: 60, en } }),
  grupos: desde => ({ subgrupos: { desde, hasta: 0, grupos: [], nombres: {} } }),
}

interface Caso {
  yo?: string
  apartadas?: Cosa[]
  sala?: Partial<EnSala>
}

/** «pasaje taller»: primero se enseñó el pasaje. */
function seVe(cosas: string, { yo = 'celia', apartadas, sala }: Caso = {}) {
  // The sample record's own reading is removed, so there is one only when the case names it.
  const ficha: FichaSala = { ...FICHA, lectura: undefined }
  let desde = 0
  // Position in the string serves as the time: in «pasaje taller» the passage gets 1 and the
  // workshop 2, so the workshop wins. An empty string yields one unknown word, which changes
  // nothing.
  cosas.split(' ').forEach((cosa, i) => {
    if (cosa === 'taller') desde = i + 1
    else Object.assign(ficha, ENSENAR[cosa]?.(i + 1))
  })
  const taller = desde ? { actividad: 1, desde, quien: '', reloj: null } : null
  const suya = conLectura({ ficha, yo: { uid: yo, nombre: yo, usuario: yo }, ...sala })
  return deArribaAbajo(suya, { taller, pedido: 0 }, apartadas).join(' ')
}

test.each([
  ['', 'sala'],
  ['pasaje taller', 'taller pasaje'],
  ['taller pasaje', 'pasaje taller'],
  ['pasaje video', 'video pasaje'],
  ['video pasaje', 'pasaje video'],
  ['taller video', 'video taller'],
  ['video taller', 'taller video'],
  // El que ya se vio entero deja el sitio.
  ['pasaje visto', 'pasaje video'],
  ['visto', 'video'],
  ['taller lectura', 'lectura taller'],
  ['lectura taller', 'taller lectura'],
  // Mientras se lee, el pasaje espera a quien lo abra, y el vídeo a que se acabe.
  ['lectura pasaje', 'lectura pasaje'],
  ['lectura video', 'lectura'],
  // La lectura espera a que vuelvan de sus grupos.
  ['lectura grupos', 'sala'],
  ['grupos pasaje', 'pasaje'],
])('a quien escucha, de «%s» se ve «%s»', (cosas, ve) => expect(seVe(cosas)).toBe(ve))

test.each([
  ['lectura grupos', 'grupos'],
  ['taller grupos', 'grupos taller'],
  ['grupos taller', 'taller grupos'],
  ['grupos pasaje', 'pasaje grupos'],
  ['grupos video', 'video grupos'],
])('a su anfitrión, de «%s» se ve «%s»', (cosas, ve) => expect(seVe(cosas, { yo: 'ana' })).toBe(ve))

test.each(['lectura taller', 'lectura pasaje', 'lectura video'])(
  'a quien le toca leer no le quita su texto «%s»',
  cosas => expect(seVe(cosas, { yo: 'berta' })).toBe('lectura'),
)

// In the last case the workshop ends up at 2 and the current turn at 3, but the first turn began
// at 1. The reading is ranked by that 1, so the workshop stays in front.
test.each<[string, string, Caso, string]>([
  ['lo apartado deja ver lo que tapaba', 'pasaje taller', { apartadas: ['taller'] }, 'pasaje taller'],
  [
    'todo apartado, queda la sala',
    'pasaje taller',
    { apartadas: ['taller', 'pasaje'] },
    'sala taller pasaje',
  ],
  ['o la lectura', 'lectura pasaje', { apartadas: ['lectura', 'pasaje'] }, 'lectura pasaje'],
  [
    'pasar el turno no es empezar a leer',
    'taller taller lectura',
    { sala: { inicios: { dia: 68, trozos: [{ en: 1, lectorUid: 'ana' }] } } },
    'taller lectura',
  ],
])('%s', (_caso, cosas, caso, ve) => expect(seVe(cosas, caso)).toBe(ve))
