/*
 * Runs the reading rounds against an in-memory map and a faked clock, then checks whose turn it
 * is. quienLeeTras seeds the map, calls the round once every rondaMs and returns the reader left
 * in the room. A case changes the outcome by replacing whole documents, by naming who has no
 * voice, or by touching the map just before a write.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import type { Datos } from '../tipos.ts'
import type { BaseDelPortero } from './base.ts'
import { llevarLecturas } from './lectura.ts'
import { LIMITES } from './limites.ts'

const SALA = 'salas/devocional-madrugada'
/**
 * desde tells one turn from another: the wait and the final write both compare it, so a changed
 * turn needs a different value.
 */
const lectura = (lectorUid: string, mas = {}) => ({
  ...{ plan: 'p', dia: 1, trozo: 2, total: 9, puesto: 0, lector: `e-${lectorUid}`, lectorUid, desde: 7 },
  ...mas,
})

beforeEach(() => void vi.useFakeTimers())

/** La sala, partida en grupos que acaban dentro de esos milisegundos. */
const partidaHasta = (ms: number) => ({
  abierta: true,
  lectura: lectura('samuel'),
  subgrupos: {
    hasta: Date.now() + ms,
    grupos: [{ letra: 'A', canal: 'devocional-madrugada~a1', miembros: ['samuel'] }],
  },
})

/** Samuel la abrió y le toca leer; Rosa va después, y luego Luis. Dice quién lee pasados esos segundos. */
async function quienLeeTras(
  segundos: number,
  documentos: Record<string, Datos | null> = {},
  sinVoz = ['samuel'],
  alIrAEscribir?: (guardado: Map<string, Datos | null>) => void,
) {
  const guardado = new Map<string, Datos | null>(
    Object.entries({
      [SALA]: { anfitrion: 'samuel', abierta: true, desde: 1, lectura: lectura('samuel') },
      'comunidad/voz/lectura/orden': {
        lista: ['samuel', 'rosa', 'luis'].map(uid => ({ id: `e-${uid}`, nombre: uid, uid })),
      },
      ...Object.fromEntries(
        ['samuel', 'rosa', 'luis'].flatMap(uid => [
          [`${SALA}/dentro/${uid}`, { nombre: uid }],
          [`comunidad/voz/miembros/${uid}`, { nombre: uid }],
        ]),
      ),
      ...documentos,
    }),
  )
  const base = {
    leer: async (ruta: string) => guardado.get(ruta) ?? undefined,
    // The hook runs before the change function gets its document, so a case can slip a write in
    // between the decision and the update.
    async cambiar(cambios: Parameters<BaseDelPortero['cambiar']>[0]) {
      for (const [ruta, cambio] of Object.entries(cambios)) {
        alIrAEscribir?.(guardado)
        guardado.set(ruta, cambio(guardado.get(ruta) ?? undefined) ?? null)
      }
    },
  }
  const ronda = llevarLecturas(base, uid => sinVoz.includes(uid))
  // Both ends count: 10 seconds give rounds at 0, 5 and 10, short of the 12-second wait; 20
  // seconds add 15, where the turn moves.
  for (let van = 0; van <= segundos * 1000; van += LIMITES.rondaMs) {
    await ronda()
    vi.advanceTimersByTime(LIMITES.rondaMs)
  }
  return Object(guardado.get(SALA)?.lectura).lectorUid
}

// The table is built before beforeEach fakes the clock, so partidaHasta(0) has run out by the
// first round, while the hour leaves ample margin.
test.each([
  ['se le espera: su teléfono puede estar volviendo', 'samuel', 10, {}],
  ['nadie dirige ya, y el turno pasa antes de medio minuto', 'rosa', 20, {}],
  ['no se lo da a quien tampoco está', 'luis', 20, { [`${SALA}/dentro/rosa`]: { ausente: true } }],
  ['ni a quien viene a escuchar', 'luis', 20, { 'comunidad/voz/miembros/rosa': null }],
  [
    'la que terminó se queda como está',
    'samuel',
    20,
    { [SALA]: { abierta: false, lectura: lectura('samuel') } },
  ],
  ['a quien está en un grupo se le espera', 'samuel', 20, { [SALA]: partidaHasta(3_600_000) }],
  ['y sólo hasta que acaba su tiempo', 'rosa', 20, { [SALA]: partidaHasta(0) }],
])('%s', async (_caso, lee, segundos, documentos) =>
  expect(await quienLeeTras(segundos, documentos)).toBe(lee),
)

test('a quien está leyendo no se le quita el turno', async () =>
  expect(await quienLeeTras(60, {}, [])).toBe('samuel'))

test('si quien dirige pasa el turno mientras se decide, vale lo que dijo', async () => {
  // Samuel's turn has desde 7 and this one 8, so the update hands the room back untouched; without
  // that check Rosa, next in the list, would replace Luis.
  const laPasa = (guardado: Map<string, Datos | null>) =>
    guardado.set(SALA, { abierta: true, lectura: lectura('luis', { desde: 8, trozo: 3 }) })
  expect(await quienLeeTras(20, {}, ['samuel'], laPasa)).toBe('luis')
})
