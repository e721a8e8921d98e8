/*
 * Fixed data for tests of a shared reading: an order of readers, the day's text, the reading in
 * progress and the room that holds them. The pieces refer to one another by id, position and day,
 * so changing one means changing those that match it.
 */
import type { DiaDevocional } from '../../devocional/dias.ts'
import type { EntradaOrden, OrdenLectura } from '../../devocional/orden.ts'
import type { EnSala } from '../enSala/estado.ts'
import type { FichaSala, LecturaDeSala } from '../tipos.ts'
import { persona, SALA, salaDePrueba } from './salaDePrueba.ts'

/** Ana, Berta, Celia y Dora leen por ese orden; lee Berta el segundo de tres trozos. */
const entrada = (nombre: string): EntradaOrden => ({ id: `id-${nombre}`, nombre, uid: nombre })
/**
 * Each gets an id such as `id-ana`, distinct from the uid `ana`, so mixing them up shows.
 */
export const LISTA = ['ana', 'berta', 'celia', 'dora'].map(entrada)
export const ORDEN: OrdenLectura = { lista: LISTA, ancla: { fecha: '2026-03-09', puesto: 0 } }

/**
 * Positions count from zero: `puesto` 1 is berta in `LISTA`, and `trozo` 1 is Salmos 1:4-6 in
 * `DIA`. `total` must equal the number of `trozos`.
 */
export const LECTURA: LecturaDeSala = {
  plan: 'caminemos-2026',
  dia: 68,
  trozo: 1,
  total: 3,
  puesto: 1,
  lector: 'id-berta',
  lectorUid: 'berta',
  desde: 1000,
}

export const DIA: DiaDevocional = {
  dia: 68,
  fecha: '2026-03-09',
  tema: 'Un tema',
  capitulos: ['Salmos 1'],
  trozos: [
    { tipo: 'pasaje', ref: 'Salmos 1:1-3', texto: '' },
    { tipo: 'pasaje', ref: 'Salmos 1:4-6', texto: '' },
    { tipo: 'oracion', ref: 'Oración', texto: '' },
  ],
}

export const FICHA: FichaSala = { ...SALA, canal: 'devocional-madrugada', anfitrion: 'ana', lectura: LECTURA }

/** Ana la dirige, y están también Berta y Celia. */
export const conLectura = (cambios: Partial<EnSala> = {}): EnSala =>
  salaDePrueba({
    canal: FICHA.canal,
    ficha: FICHA,
    gente: ['ana', 'berta', 'celia'].map(uid => persona(uid)),
    dia: DIA,
    orden: ORDEN,
    ...cambios,
  })
