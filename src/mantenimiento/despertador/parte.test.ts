/*
 * Builds one phone state full of trouble and checks the text report made from it, then the same
 * state without names and with unreadable lists. The expected lines double as a sample of the
 * format, so changing a wording in parte.ts means changing it here.
 */
import { expect, test } from 'vitest'
import type { EstadoDespertador } from '../../rutina/alarmas/despertador.ts'
import { parteDelDespertador } from './parte.ts'

/**
 * With no offset the moment is read as local time, as getDate and getMonth in fechaDelFallo do, so
 * the expected dates hold in any time zone.
 */
const a = (hora: string) => +new Date(`2026-03-05T${hora}`)
const estado: EstadoDespertador = {
  fabricante: 'Xiaomi',
  modelo: 'Redmi 12',
  android: 14,
  sdk: 34,
  puedeExactas: true,
  exentaDeBateria: false,
  avisosActivos: true,
  canalActivo: false,
  accesoNoMolestar: true,
  puedePantallaCompleta: true,
  filtroNoMolestar: 'SILENCIO TOTAL',
  cajon: 'NUNCA',
  restringidaEnSegundoPlano: false,
  ahorroDeEnergia: true,
  inicioAutomatico: 'NO',
  volumenAlarma: 0,
  volumenAlarmaMaximo: 15,
  enCola: 120,
  ventana: 50,
  confirmadas: 48,
  proxima: a('06:00'),
  proximaDelSistema: 0,
  cola: JSON.stringify([
    { cuando: a('07:00'), titulo: 'Leer' },
    { cuando: a('06:00'), titulo: 'Orar' },
    { cuando: a('04:00'), titulo: 'Pasada' },
  ]),
  diario: JSON.stringify([
    ...Array.from({ length: 11 }, () => ({ prevista: a('03:00'), real: a('03:00') })),
    { prevista: a('04:00'), real: 0, noLlego: true, titulo: 'Velar' },
    {
      prevista: a('05:00'),
      real: a('05:00') + 4400,
      sono: false,
      confirmado: false,
      volumen: 0,
      noMolestar: 'todo pasa',
    },
  ]),
  ultimoFallo: `${a('05:00')}|sin permiso | para Orar`,
  sonandoAhora: false,
}

test('el parte dice lo que sabe el móvil y señala lo que está mal', () => {
  const parte = parteDelDespertador(estado, { ahora: a('05:30') })
  // Whole lines are compared, so the indentation and the final «←» count too.
  const lineas = parte.split('\n')
  for (const linea of [
    'Xiaomi Redmi 12 · Android 14 (API 34)',
    'Ahora: 05/03 05:30',
    '  Fuera del ahorro de batería: NO ←',
    '  Avisos permitidos: NO ←',
    '  No molestar: SILENCIO TOTAL ← ninguna alarma puede sonar',
    '  Cajón de reposo: NUNCA ← el sistema nos tiene apartados',
    '  Inicio automático (Xiaomi): NO ← de madrugada el sistema no deja arrancar la app',
    '  Volumen de alarma: 0/15 ←',
    '  Armadas con Android: 48 de 50 (se arman de 50 en 50) ←',
    '  La siguiente del sistema, sea de quien sea: ninguna ←',
    '  ⚠ El sistema no tiene NINGUNA alarma puesta. Nos las tiró.',
    '    05/03 06:00  Orar',
    '  NO LLEGÓ ←  05/03 04:00  Velar  — el sistema no despertó a la app',
    '  MUDA ←  05/03 05:00  (prevista 05/03 05:00, 4 s)  — se apagó solo, volumen 0%',
    'ÚLTIMO TROPIEZO AL SONAR: 05/03 05:00 sin permiso | para Orar',
  ])
    expect(lineas).toContain(linea)
  // The diary has 11 + 2 = 13 entries and the report keeps the last 12, so one of the eleven at
  // 03:00 drops out.
  expect(lineas.filter(linea => linea.includes('03:00'))).toHaveLength(10)
  // Its moment, 04:00, is before the 05:30 given as ahora, so it is not among the next ones.
  expect(parte).not.toContain('Pasada')
})

test('en el que se manda solo no va ninguna palabra de la persona, y lo ilegible se dice', () => {
  // Names could come in from three places: the queue, the diary and the text of the last stumble.
  expect(parteDelDespertador(estado, { conNombres: false, ahora: a('05:30') })).not.toMatch(/Orar|Leer|Velar/)
  // «{» is not valid JSON, so the queue falls back to null, and the report is still made.
  const roto = parteDelDespertador({ ...estado, cola: '{', diario: '' })
  expect(roto).toContain('  (lista ilegible)')
  expect(roto).toContain('  (diario ilegible)')
})
