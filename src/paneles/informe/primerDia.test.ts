/*
 * Runs each view of the panel over first-day data, as seen at home, and reads the result as the
 * plain text someone would get. Every view must contain its expected fragments and none of the
 * words that betray a missing value or something that does not apply at home. The clock is fixed
 * to NOCHE for both the report and its text, so dates come out the same on any day.
 */
import { expect, test } from 'vitest'
import { type IdVista, VISTAS_PANEL } from '../cifras/vistas.ts'
import { NOCHE, PRIMER_DIA } from '../pruebas/primerDia.ts'
import { informeDeVista } from './informeDeVista.ts'
import { informeComoTexto } from './texto.ts'

const leer = (vista: IdVista) =>
  informeComoTexto([informeDeVista(vista, PRIMER_DIA, { enCasa: true, ahora: NOCHE })], NOCHE)

/**
 * The Record type asks for an entry per view, so a new view does not compile until it says
 * something here. These are fragments, and their line breaks count: «$16 al mes.» followed by a
 * break also proves that no cheaper price and no remark about voice came after it.
 */
const DICEN: Record<IdVista, string[]> = {
  devocionales: ['«📖 Devocionales»'],
  motivos: ['«🙏 Motivos»'],
  biblioteca: ['«📚 Biblioteca»'],
  llamada: ['«🔔 Llamada 5 a. m.»'],
  moderadores: ['«🛡️ Moderadores»'],
  escuela: ['«🎓 Comentarios de la Escuela»'],
  resumen: [
    '🟢 *Todo en calma*\nLo que más gasta va por el 14 % de su límite.',
    '*1* conectados hoy _(abrieron la app, para lo que sea)_',
    '*0* minutos de voz',
    '*Límites de este servidor*\n🟢 Disco (GB): ▰▱▱▱▱▱▱▱▱▱ *9 %*\n🟢 Memoria (MB)',
  ],
  voz: ['🟢 *0 minutos en enero*\nLa voz va por este servidor y no cuesta nada.', '*0* minutos hoy'],
  dia: [
    '*📅 REPORTE DEL MARTES, 5 DE ENERO*',
    '*Martes, 5 de enero: entraron 1 de 1*',
    '\n1 persona nueva. Nadie entró a una sala. Sin fallos.',
  ],
  respuestas: ['«📨 Por responder»'],
  movimiento: [
    '*1 movimiento hoy*\nLo hizo la única persona conectada hoy.',
    '• 🆕 Rosa Méndez: *mar, 21:00*',
  ],
  buzon: ['*Buzón al día*\n0 en los últimos 60 días. Los reportes te esperan aquí.'],
  ruta: ['Aún no hay lista: se escribe en panel/ruta.json, en la carpeta de datos.'],
  contenido: ['panel/contenido.json'],
  herramientas: ['panel/herramientas.json'],
  suscripciones: ['panel/suscripciones.json'],
  versiones: ['«📲 Versiones»'],
  compartidas: ['«⏰ Compartidas»'],
  preguntas: ['*Nadie ha preguntado todavía*'],
  personas: ['*1 persona se conectó hoy*', '▯▯▯▯▯▯▯▯▯▯▯▯▯▮ 1/14 · Rosa Méndez'],
  crecer: ['⚪ *Midiendo todavía*', '⚪ Con la última versión: *—*'],
  proyeccion: [
    '*Hoy no cuesta nada (1 al día)*',
    'Con 1.000 personas al día, los servicios de fuera costarían $16 al mes.\n',
    '*875* lecturas por persona al día _(estimado del código)_',
  ],
}

test.each(VISTAS_PANEL)('el primer día, $titulo dice la verdad', ({ id }) => {
  const texto = leer(id)
  // Looks for each fragment anywhere in the text, so their order in the list does not matter.
  for (const dicho of DICEN[id]) expect(texto).toContain(dicho)
  // Nada de lo que no hay en casa, ni de lo que aún no se sabe.
  expect(texto).not.toMatch(/NaN|undefined|null|WhatsApp|monedero|Cada mañana|docs\/|worker\//)
})
