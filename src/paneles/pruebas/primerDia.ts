import type { DatosPanel, LimitePanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { sumarDiasAClave } from '../../shell/fechas.ts'

/** Las nueve de la noche, en Caracas, del día en que alguien estrena su servidor. */
export const NOCHE = Date.parse('2027-01-05T21:00-04:00')
const HOY = '2027-01-05'
const ROSA = { uid: 'rosa', nombre: 'Rosa Méndez' }

const ultimos = (cuantos: number) =>
  Array.from({ length: cuantos }, (_, i) => sumarDiasAClave(HOY, i + 1 - cuantos))
const sinBase = { pct: null, base: 0 }

const LIMITES: LimitePanel[] = [
  {
    clave: 'disco',
    nombre: 'Disco (GB)',
    pct: 9,
    usado: 23,
    tope: 250,
    area: 'Si se llena, no se guarda nada nuevo',
  },
  {
    clave: 'memoria',
    nombre: 'Memoria (MB)',
    pct: 14,
    usado: 137,
    tope: 980,
    area: 'Si se llena, el servidor se para',
  },
  {
    clave: 'vozALaVez',
    nombre: 'Voz a la vez',
    pct: 0,
    usado: 0,
    tope: 300,
    area: 'Si se llena, no cabe nadie más',
  },
].map(limite => ({ ...limite, dias: [{ dia: HOY, n: limite.usado }] }))

export const PRIMER_DIA: DatosPanel = {
  hoy: { activos: 1, campos: { lecturas: 120 } },
  producto: {
    serieDau: [{ dia: HOY, n: 1 }],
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
    asistenciaPorDia: [{ dia: HOY, personas: 0 }],
  },
  limites: LIMITES,
  eventos: [{ tipo: 'registro', en: NOCHE, detalle: '', ...ROSA }],
  eventosPorDia: [{ dia: HOY, tipo: 'registro', n: 1, personas: 1 }],
  personasConMovimientoHoy: 1,
  dias: ultimos(30).map(dia => ({ dia, campos: { lecturas: dia === HOY ? 120 : 0 } })),
  reportes: [],
  preguntas: [],
  personas: {
    lista: [{ ...ROSA, hoy: true, dias: ultimos(14).map(dia => dia === HOY), usados: 1 }],
    funcionesHoy: [{ funcion: 'pantalla:hoy', personas: 1 }],
    funciones7: [{ funcion: 'pantalla:hoy', personas: 1 }],
    con14: 0,
  },
  proyeccion: { dias: 0 },
  reporteDia: {
    dia: HOY,
    registradas: 1,
    semana: [],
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
    consumo: { limites: LIMITES },
  },
  voz: { dias: [{ dia: HOY, salas: {} }], medidoDesde: NOCHE },
}
