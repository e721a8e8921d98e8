import { claveDeFecha, diasEntre, semanaDe } from '../../shell/fechas.ts'

/** Uno por semana; acabada la lista, empieza otra vez. El orden decide a qué semana le toca cada uno. */
export const VERSICULOS_SEMANA = [
  'Juan 3:16',
  'Salmos 23:1',
  'Proverbios 3:5-6',
  'Filipenses 4:13',
  'Isaías 41:10',
  'Jeremías 29:11',
  'Romanos 8:28',
  'Mateo 6:33',
  'Josué 1:9',
  '2 Corintios 5:17',
  'Romanos 12:2',
  'Gálatas 2:20',
  'Efesios 2:8-9',
  'Filipenses 4:6-7',
  'Salmos 46:1',
  'Mateo 11:28',
  'Juan 14:6',
  'Romanos 5:8',
  '1 Juan 1:9',
  'Hebreos 11:1',
  'Santiago 1:5',
  'Salmos 119:105',
  'Isaías 40:31',
  'Mateo 28:19-20',
  'Juan 15:5',
  '1 Corintios 10:13',
  'Romanos 10:9',
  'Hebreos 13:5',
  'Salmos 37:4',
  '2 Timoteo 1:7',
  'Lamentaciones 3:22-23',
  'Miqueas 6:8',
  'Juan 8:32',
  'Romanos 6:23',
  'Salmos 51:10',
  'Colosenses 3:23',
  '1 Pedro 5:7',
  'Proverbios 16:3',
  'Mateo 5:16',
  'Juan 13:34',
  'Gálatas 5:22-23',
  'Efesios 6:10-11',
  'Hebreos 12:1-2',
  'Santiago 4:7',
  'Salmos 27:1',
  'Isaías 26:3',
  '1 Tesalonicenses 5:16-18',
  'Filipenses 1:6',
  'Romanos 15:13',
  'Salmos 139:14',
  '2 Crónicas 7:14',
  'Apocalipsis 21:4',
]

/** El lunes de la semana 2026-W01, que lleva el primero. */
const INICIO_SEMANAS = '2025-12-29'

/** El que aprende esta semana toda la comunidad: cada teléfono llega al mismo sin preguntar a nadie. */
export function versiculoDeLaSemana(fecha = new Date()): { semana: string; ref: string } {
  const total = VERSICULOS_SEMANA.length
  const pasadas = Math.floor(diasEntre(INICIO_SEMANAS, claveDeFecha(fecha)) / 7)
  return { semana: semanaDe(fecha), ref: VERSICULOS_SEMANA[((pasadas % total) + total) % total] }
}
