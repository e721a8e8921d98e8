import type { TipoDeEvento } from '../../shell/uso.ts'

/** Lo que el portero cuenta a quien lleva la aplicación. Los días son los de Caracas; los momentos, milisegundos. */
export interface DatosPanel {
  hoy: { activos: number; campos: Record<string, number> }
  /** Del más viejo a hoy. */
  dias: { dia: string; campos: Record<string, number> }[]
  /** Lo último, primero. Lo que se hace con las alarmas va sin nombre: es de cada uno. */
  eventos: { tipo: TipoDeEvento; en: number; nombre: string; detalle: string; uid?: string }[]
  eventosPorDia: { dia: string; tipo: TipoDeEvento; n: number; personas: number }[]
  personasConMovimientoHoy: number
  reportes: ReporteBuzon[]
  permisos: { revisadas: number; lista: { uid: string; nombre: string; faltan: string[] }[] }
  personas: {
    /** `dias`: si vino cada uno de los últimos 14, hoy el último. */
    lista: { uid: string; nombre: string; hoy: boolean; dias: boolean[]; usados: number }[]
    funcionesHoy: { funcion: string; personas: number }[]
    funciones7: { funcion: string; personas: number }[]
    con14: number
  }
  /** Falta si ese día aún no se apuntaba nada. */
  reporteDia?: ReporteDelDia
}

export type EstadoReporte = 'nuevo' | 'aprobado' | 'resuelto' | 'descartado'

export interface ReporteBuzon {
  id: string
  estado: EstadoReporte
  automatico: boolean
  nombre: string
  /** «sin-cuenta», si nadie había entrado. */
  uid: string
  en: number
  aparato: string
  version: string
  capturas: number
  texto: string
}

interface Alguien {
  uid: string
  nombre: string
}

export interface ReporteDelDia {
  dia: string
  registradas: number
  semana: { dia: string; personas: number }[]
  entraron: Alguien[]
  nuevas: Alguien[]
  faltaron: (Alguien & { ultimo: string })[]
  moviles: { uid: string; telefono: string; android: string; apk: number }[]
  movimientos: {
    tipo: TipoDeEvento
    veces: number
    personas: number
    quienes: (Alguien & { veces: number; primera: number; detalles: string[] })[]
  }[]
  funciones: { funcion: string; personas: number; veces: number }[]
  conFallos: Alguien[]
  permisos: { lista: DatosPanel['permisos']['lista'] }
  versiones: { version: string; nombre: string }[]
  reportes: Pick<ReporteBuzon, 'uid' | 'nombre' | 'automatico' | 'en' | 'texto'>[]
  preguntas: []
  consumo: { limites: [] }
}
