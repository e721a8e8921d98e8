/*
 * Builds the panel data of a server's very first day, as sample input for tests such as the one
 * for the mailbox panel. One person has registered, at night, and every figure tells that same
 * story. The series of days come from one helper that counts back from a fixed day, so the result
 * does not depend on the clock of the machine.
 */
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { sumarDiasAClave } from '../../shell/fechas.ts'

/** Las nueve de la noche, en Caracas, del día en que alguien estrena su servidor. */
export const NOCHE = Date.parse('2027-01-05T21:00-04:00')
/**
 * Written by hand to match the local date of `NOCHE`, which in UTC is already 6 January at 01:00.
 */
const HOY = '2027-01-05'
const ROSA = { uid: 'rosa', nombre: 'rosa méndez' }

/**
 * Oldest first and ending today: `dias(3)` shifts by -2, -1 and 0, and gives 3, 4 and 5 January.
 */
const dias = (cuantos: number) =>
  Array.from({ length: cuantos }, (_, i) => sumarDiasAClave(HOY, i + 1 - cuantos))
/**
 * With nobody in the base there is no percentage, which is not the same as 0 %.
 */
const sinBase = { pct: null, base: 0 }

/**
 * The one registration appears in `eventos`, `eventosPorDia` and `reporteDia.movimientos`, so
 * change them together. `semana` leaves today out: eight days less the last, from 29 December to 4
 * January.
 */
export const PRIMER_DIA: DatosPanel = {
  hoy: { activos: 1, campos: { lecturas: 120 } },
  producto: {
    serieDau: dias(30).map(dia => ({ dia, n: dia === HOY ? 1 : 0 })),
    dau: 1,
    wau: 1,
    mau: 1,
    stickiness: null,
    retencion: { d1: sinBase, d7: sinBase, d30: sinBase },
    curr: null,
    activacion: null,
    voz: { exito: null, msMedio: null, abandono: null },
    sinFallos: null,
    enUltima: null,
    asistenciaPorDia: dias(30).map(dia => ({ dia, personas: 0 })),
  },
  limites: [
    {
      clave: 'disco',
      nombre: 'Disco (GB)',
      pct: 9,
      usado: 23,
      tope: 250,
      area: 'Sin sitio no se guarda nada',
    },
    {
      clave: 'memoria',
      nombre: 'Memoria (MB)',
      pct: 14,
      usado: 137,
      tope: 980,
      area: 'Sin ella se para todo',
    },
    { clave: 'voz', nombre: 'Voz a la vez', pct: 0, usado: 0, tope: 300, area: 'Quien llega de más, espera' },
  ],
  eventos: [{ tipo: 'registro', en: NOCHE, detalle: '', ...ROSA }],
  eventosPorDia: [{ dia: HOY, tipo: 'registro', n: 1, personas: 1 }],
  personasConMovimientoHoy: 1,
  dias: dias(30).map(dia => ({ dia, campos: { lecturas: dia === HOY ? 120 : 0 } })),
  reportes: [],
  preguntas: [],
  personas: {
    lista: [{ ...ROSA, hoy: true, dias: dias(14).map(dia => dia === HOY), usados: 1 }],
    funcionesHoy: [{ funcion: 'pantalla:hoy', personas: 1 }],
    funciones7: [{ funcion: 'pantalla:hoy', personas: 1 }],
    con14: 0,
  },
  proyeccion: { dias: 0 },
  reporteDia: {
    dia: HOY,
    registradas: 1,
    semana: dias(8)
      .slice(0, 7)
      .map(dia => ({ dia, personas: 0 })),
    entraron: [ROSA],
    nuevas: [ROSA],
    faltaron: [],
    moviles: [],
    movimientos: [
      {
        tipo: 'registro',
        veces: 1,
        personas: 1,
        quienes: [{ ...ROSA, veces: 1, primera: NOCHE, detalles: [] }],
      },
    ],
    funciones: [],
    conFallos: [],
    permisos: { lista: [] },
    versiones: [],
    reportes: [],
    preguntas: [],
    consumo: { limites: [] },
  },
  voz: { dias: [{ dia: HOY, salas: {} }], medidoDesde: NOCHE },
}
