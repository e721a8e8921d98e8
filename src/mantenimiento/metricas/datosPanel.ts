import type { TipoDeEvento } from '../../shell/uso.ts'

type PorDia<C extends string = 'n'> = { dia: string } & Record<C, number>

/**
 * Lo que el portero cuenta a quien lleva la aplicación. Los días son los de Caracas; los momentos, milisegundos. De lo que
 * no hay de dónde sacarlo no se dice nada: falta la parte entera, o vale `null`.
 */
export interface DatosPanel {
  hoy: { activos: number; campos: Record<string, number> }
  producto: Producto
  limites: LimitePanel[]
  /** Lo último, primero. Lo que se hace con las alarmas va sin nombre: es de cada uno. */
  eventos: EventoPanel[]
  eventosPorDia: { dia: string; tipo: TipoDeEvento; n: number; personas?: number }[]
  personasConMovimientoHoy?: number
  /** Del más viejo a hoy. */
  dias: { dia: string; campos: Record<string, number> }[]
  reportes: ReporteBuzon[]
  preguntas: PreguntaAsistente[]
  permisos?: { revisadas: number; lista: PermisosQueFaltan[] }
  personas?: {
    /** `dias`: si vino cada uno de los últimos 14, hoy el último. */
    lista: { uid: string; nombre: string; hoy: boolean; dias: boolean[]; usados: number }[]
    funcionesHoy: { funcion: string; personas: number }[]
    funciones7: { funcion: string; personas: number }[]
    con14: number
  }
  proyeccion: {
    porPersona?: ConsumoMedido
    /** Cuántos días se midió. */
    dias: number
    escenarios?: { nombre: string; dauFinal: number; cruce?: { fecha: string; por: string } }[]
  }
  /** Falta si ese día aún no se apuntaba nada. */
  reporteDia?: ReporteDelDia
  voz?: DatosVoz
  ruta?: Ruta
  contenido?: Contenido
  herramientas?: Herramientas
  suscripciones?: Suscripciones
  /** Las listas que están escritas y no se entienden. */
  ilegibles?: ListaDelDueno[]
}

/** Lo que escribe a mano quien lleva la aplicación. */
export type ListaDelDueno = 'ruta' | 'contenido' | 'herramientas' | 'suscripciones'

type Porciento = number | null

export interface Producto {
  /** Cuántas personas vinieron cada día, hoy el último. */
  serieDau: PorDia[]
  dau: number
  wau: number
  mau: number
  dauMedio?: number
  stickiness: Porciento
  retencion: Record<'d1' | 'd7' | 'd30', { pct: Porciento; base: number }>
  curr: Porciento
  activacion: Porciento
  voz: { exito: Porciento; msMedio: number | null; abandono: Porciento }
  sinFallos: Porciento
  enUltima: Porciento
  masNueva?: string
  asistenciaPorDia: PorDia<'personas'>[]
}

export interface LimitePanel {
  clave: string
  nombre: string
  pct: number
  usado: number
  tope: number
  /** Sin él, vale para ahora. */
  por?: 'día' | 'mes'
  /** Qué pasa si se acaba. */
  area: string
  dias?: PorDia[]
}

interface EventoPanel {
  tipo: TipoDeEvento
  en: number
  nombre: string
  detalle: string
  uid?: string
}

interface PreguntaAsistente {
  en: number
  /** Pidió que le contestara una persona. */
  avisar: boolean
  nombre: string
  correo?: string
  pregunta: string
  respuesta: string
}

export interface ConsumoMedido {
  lecturas: number
  escrituras?: number
  borrados?: number
  minutosVoz?: number
}

interface PermisosQueFaltan {
  uid: string
  nombre: string
  faltan: string[]
}

export interface DatosVoz {
  /** Sólo en los de partida. */
  semilla?: true
  dias: {
    dia: string
    personas?: number
    salas: Record<string, { min: number; pico?: number; personas?: number }>
  }[]
  calibracion?: {
    fecha: string
    usadosMes: number
    restantesGratis: number
    monederoUSD: number
    nota: string
  }
  saldo?: { mes: string; monedero: number; usadoMes: number } | null
  medidoDesde?: number
  ultimaMuestra?: number
  fuente?: string
  oficial?: PorDia<'min'>[]
}

export interface Ruta {
  items: {
    titulo: string
    categoria: string
    estado: 'pendiente' | 'en-curso' | 'hecho' | 'descartado'
    pedido: string
    hecho?: string
    falta?: string
    detalle: string
  }[]
}

export interface Contenido {
  piezas: {
    dia: string
    tipo: 'video' | 'animo' | 'devocional'
    estado: 'idea' | 'guion' | 'produccion' | 'publicado'
    titulo: string
    nota: string
  }[]
  meses: { mes: string; serie: string; centro: string }[]
  matriz?: {
    nombre: string
    objetivo: string
    que: string
    desde: string
    productos: { nombre: string; papel: string }[]
  }
  serie?: {
    titulo: string
    aprobada: string
    formato: string
    audios: string
    familia: { nombre: string; papel: string }[]
    donde: string
    temas: { n: number; tema: string; estado: string; hoy: string }[]
    semana1: { dia: string; titulo: string; final: string }[]
  }
  costes: {
    revisado: string
    escenarios: { nombre: string; usdMes: number; da: string }[]
    planB: string[]
    vigilar: string
  }
}

export interface Herramientas {
  lema: string
  revisado: string
  niveles: {
    id: string
    nombre: string
    coste: string
    items: { nombre: string; estado: string; precio: string; para: string }[]
  }[]
  vigilar: string[]
}

export interface Suscripciones {
  revisado: string
  items: {
    nombre: string
    para: string
    usd: number | null
    ciclo: string
    proxima?: string
    pago: string
    cuenta: string
    uso: string
    decidir: string
    estado: string
  }[]
  porConfirmar: string[]
}

export type EstadoReporte = 'nuevo' | 'aprobado' | 'resuelto' | 'descartado'

export interface ReporteBuzon {
  id: string
  estado: EstadoReporte
  automatico: boolean
  nombre: string
  correo?: string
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
  permisos: { lista: PermisosQueFaltan[] }
  versiones: { version: string; nombre: string }[]
  reportes: Pick<ReporteBuzon, 'uid' | 'nombre' | 'automatico' | 'en' | 'texto'>[]
  preguntas: (Pick<PreguntaAsistente, 'en' | 'nombre' | 'pregunta' | 'respuesta'> & { uid: string })[]
  consumo: { limites: LimitePanel[] }
}
