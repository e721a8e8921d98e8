/*
 * Supplies fixed data for tests of a shared reading: the order of readers, the day's pieces, the
 * reading under way and a room that holds it. The constants refer to each other by position, date
 * and id, so a change to one usually needs the same change in the others. salaDeAna builds the
 * room around them and lets a test replace what it needs.
 */
import { vi } from 'vitest'
import { comunidadDeCanal } from '../../comunidad/comunidades/comunidades.ts'
import type { DiaDevocional } from '../../devocional/dias.ts'
import type { EntradaOrden, OrdenLectura } from '../../devocional/orden.ts'
import type { FichaSala, LecturaDeSala, PersonaEnSala } from '../../salas/tipos.ts'
import type { SalaViva } from '../tipos.ts'

/** Ana, Berta, Celia y Dora leen por ese orden; lee Berta el segundo de tres trozos. */
const entrada = (nombre: string): EntradaOrden => ({ id: `id-${nombre}`, nombre, uid: nombre })
export const LISTA = ['ana', 'berta', 'celia', 'dora'].map(entrada)
/**
 * The anchor date is DIA.fecha, and place 0 is the first entry of LISTA.
 */
export const ORDEN: OrdenLectura = { lista: LISTA, ancla: { fecha: '2026-03-09', puesto: 0 } }

/**
 * Places count from zero: puesto 1 is LISTA[1], and trozo 1 is DIA.trozos[1], Salmos 1:4-6.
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

export const persona = (uid: string, mas: Partial<PersonaEnSala> = {}): PersonaEnSala => ({
  uid,
  nombre: uid,
  usuario: uid,
  entro: 1,
  mano: false,
  palabra: false,
  ...mas,
})

export const FICHA: FichaSala = {
  canal: 'devocional-madrugada',
  nombre: 'Devocional',
  anfitrion: 'ana',
  abierta: true,
  desde: 1,
  tipo: 'devocional',
  micLibre: true,
  lectura: LECTURA,
}

/** Ana la dirige, y están también Berta y Celia. */
export function salaDeAna(cambios: Partial<SalaViva> = {}): SalaViva {
  // Dora is in LISTA but not in gente, so one reader is absent. The changes go last and replace
  // whole fields: a ficha passed here drops LECTURA unless it brings its own.
  return {
    canal: FICHA.canal,
    comunidad: comunidadDeCanal(FICHA.canal),
    yo: { uid: 'ana', nombre: 'Ana', usuario: 'ana' },
    derechos: { dueno: false, modera: false, micros: false, sala: false, terminar: false, miembros: false },
    fase: 'dentro',
    siguiendo: true,
    ficha: FICHA,
    gente: ['ana', 'berta', 'celia'].map(uid => persona(uid)),
    listaCargada: true,
    listaAlDia: true,
    esAnfitrion: true,
    decirError: vi.fn(),
    callarError: vi.fn(),
    decirAviso: vi.fn(),
    ...cambios,
  } as SalaViva
}
