import type { IdCategoria } from '../shell/categorias.ts'
import type { IdTimbre } from '../shell/sonido/timbres.ts'

/**
 * Todo lo personal, en un solo documento que vive en el teléfono. Las fechas son claves de día
 * (`2026-03-09`), las horas `HH:MM`, los momentos milisegundos y los días de la semana 0 (domingo) a 6.
 */
export interface DatosLocales {
  version: number
  planes: PlanDisciplina[]
  /** Repasos de los planes, por fecha y plan. */
  planesRegistros: Record<string, RegistroPlan>
  rutina: BloqueRutina[]
  tareas: Tarea[]
  /** Lo que pasó con cada cosa cada día: la clave es `fecha|id`. */
  registros: Record<string, RegistroDia>
  motivos: MotivoPorque[]
  ajustes: Ajustes
  /** Las más nuevas, primero. */
  notas?: NotaDiario[]
  biblia?: DatosBiblia
  historialDias?: HistorialDias
  /** Cuántas cosas tocaban cada día ya pasado, contadas cuando acabó. */
  tocaban?: Record<string, number>
}

export interface Tarea {
  id: string
  /** El primer día que toca. */
  fecha: string
  nombre: string
  hora: string | null
  duracionMin: number
  categoria: IdCategoria
  timbre: IdTimbre
  /** Una fecha o «siempre»; sin ella, la tarea es de un solo día. */
  repiteHasta?: string
  /** Sólo cuentan si la tarea se repite. */
  diasSemana?: number[]
  /** Sólo cuenta si la tarea se repite. */
  cada?: 'quincena' | 'mes'
  /** El día del mes que se eligió, si el mes en que empieza no llega a él. */
  diaDelMes?: number
  /** La tarea que continúa a ésta desde que alguien la cambió. */
  sigue?: string
  /** También está copiada en el reloj del teléfono. */
  enReloj?: boolean
  /** De una alarma compartida, el día en que sonó y otro le cambió luego la hora: ese día no suena otra vez. */
  yaSono?: string
}

export interface BloqueRutina {
  id: string
  nombre: string
  /** De una reunión con `enZona`, la que tenía al guardarla: la de cada día la dice `conHorarioDe`. */
  hora: string
  duracionMin: number
  dias: number[]
  activo: boolean
  /** El primer día que sonó o ha de sonar: antes no tocaba. */
  desde?: string
  categoria: IdCategoria
  porque: string
  timbre: IdTimbre
  /** 0: sin aviso previo. */
  avisoPrevioMin: number
  /** El canal de la reunión, si el bloque es una. */
  sala?: string
  /** La hora y los días en que se convoca, en su zona: si aquí o allí cambia el reloj, la alarma va con la reunión. */
  enZona?: { zona: string; hora: string; dias: number[] }
  /** El bloque de la noche para compartir el devocional y los motivos. */
  compartir?: boolean
  enReloj?: boolean
}

export interface RegistroDia {
  estado: 'cumplido' | 'saltado'
  momento: number
  excusa?: string
  /** Contestó «Empiezo ahora»: hasta que acabe su tiempo, sigue en marcha. */
  empezado?: true
  /** Contestó entrando en su reunión. Si resulta que ya se había cerrado, no estuvo (`noHuboReunion`). */
  entrando?: true
  /** Alguna vez el reloj dijo que aún no había pasado. Iba mal entonces o al marcarlo: se queda, y la alarma suena igual. */
  enDuda?: true
}

export interface MotivoPorque {
  id: string
  texto: string
  /** El principal: uno solo. */
  ancla: boolean
}

export interface Ajustes {
  nombre: string
  /** Minutos de gracia antes de dar algo por vencido. */
  graciaMin: number
  usarVersiculos: boolean
  usarEstoicos: boolean
  frasesPropias: string[]
  /** De 0 a 1. */
  volumen: number
  horaRepaso: string
  posponerMin: number
  menosMovimiento: boolean
  tema: Tema
  /** La persona eligió el tema alguna vez; hasta entonces manda la noche. */
  temaElegido?: boolean
  sonidoAlCumplir?: boolean
  /** «biblia», «devocional», «disciplina» o «plan:» y el id de un plan. */
  rachaDelWidget?: string
  /** Sin decir nada, sí. */
  numeroEnIcono?: boolean
  actividad?: PrivacidadActividad
}

export type Tema = 'auto' | 'dia' | 'noche' | 'sistema'

/** Lo que la cuenta comparte de su actividad; lo que falta, se comparte. */
export interface PrivacidadActividad {
  privada?: boolean
  versiculos?: boolean
  logros?: boolean
  avances?: boolean
}

export interface NotaDiario {
  id: string
  fecha: string
  texto: string
  momento: number
  plan?: string
  /** Cómo iba el plan ese día, si la nota salió de su repaso. */
  estado?: EstadoPlan
  /** También está publicada en el muro. */
  publica?: boolean
}

export interface DatosBiblia {
  marcas: MarcaBiblia[]
  /** Los días en que leyó. */
  leidos: string[]
  plan?: PlanBiblia
}

export interface MarcaBiblia {
  cod: string
  cap: number
  v: number
  momento: number
  color: string
}

export interface PlanBiblia {
  inicio: string
  /** Índice del próximo capítulo, contando la Biblia entera. */
  siguiente: number
  dias: string[]
  /** La última porción leída: su día, su primer capítulo y cuántos fueron. */
  ultimo?: { dia: string; desde: number; n: number }
}

/** Días ya cerrados: 1 ganado, 0 perdido. */
export type HistorialDias = Record<string, 0 | 1>

export interface PlanDisciplina {
  id: string
  plantilla: string
  nombre: string
  proposito: string
  versiculo: string
  cita: string
  emoji: string
  categoria: IdCategoria
  compromisos: Compromiso[]
  puntos: PuntoDeRepaso[]
  horaExamen: string
  timbreExamen: IdTimbre
  modoExamen: 'puntoAPunto' | 'unSoloCheck'
  admiteRestauracion: boolean
  /** Los puntos que la persona marcó como su batalla. */
  debilidades: string[]
  activo: boolean
  desde: string
  /** Cuándo acabó su última pausa: lo que ese día tocaba antes no se le pide. */
  retomado?: { dia: string; hora: string }
}

export interface Compromiso {
  id: string
  clase: 'bloque'
  nombre: string
  hora: string
  duracionMin: number
  dias: number[]
  timbre: IdTimbre
  avisoPrevioMin: number
  porque: string
}

export interface PuntoDeRepaso {
  id: string
  texto: string
  versiculo: string
  cita: string
}

export interface RegistroPlan {
  /** Guardado o no, por punto; el que falta no se respondió. */
  puntos: Record<string, boolean>
  /** 0: sin repasar. */
  repasado: number
  /** Cayó, haya dicho dónde o no. */
  cayo?: true
  /** Cayó, y lo llevó a Dios. */
  restaurado?: boolean
  caidas?: string[]
  vencioSuDebilidad?: boolean
}

export type EstadoPlan = 'ganado' | 'restaurado' | 'fallado' | 'pendiente' | 'sinNada'

/** Lo último que se cumplió, con su frase. */
export interface Logro {
  id: string
  nombre: string
  texto: string
  fuente?: string
  fecha: string
}
