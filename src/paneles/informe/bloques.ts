import type { TipoDeEvento } from '../../shell/uso.ts'
import type { IdVista } from '../cifras/vistas.ts'
import type { LoQueEspera } from './veredicto.ts'

/** Lo que se cuenta de una vista, en trozos que se pintan igual en la pantalla, en el papel y en un mensaje. */

export type Tono = 'bien' | 'cuidado' | 'mal' | 'neutro'

export interface FilaInforme {
  nombre: string
  /** Puede estar vacío. */
  valor: string
  nota?: string
  tono?: Tono
  /** De quién habla: su nombre abre su perfil. */
  uid?: string
}

/** Adónde lleva una cifra. */
export interface IrAVista {
  vista: IdVista
  filtro?: FiltroEvento
}
export type FiltroEvento = 'todo' | TipoDeEvento

export interface CifraInforme {
  valor: string
  etiqueta: string
  nota?: string
  /** Del más viejo a hoy. */
  serie?: number[]
  ir?: IrAVista
}

export interface AnilloInforme {
  nombre: string
  pct: number
  nota: string
  /** Lo que se ve al abrirlo. */
  filas?: FilaInforme[]
}

interface TiraInforme {
  nombre: string
  uid?: string
  /** Hoy, el último. */
  dias: boolean[]
  texto: string
  tono?: Tono
}

export type BloqueInforme =
  | { t: 'titular'; texto: string; detalle?: string; tono: Tono }
  | { t: 'cifras'; items: CifraInforme[] }
  /** `avance`: lo que se ha hecho, y no lo que se ha gastado. */
  | { t: 'anillos'; titulo: string; nota?: string; avance?: boolean; items: AnilloInforme[] }
  | { t: 'barras'; titulo: string; items: { nombre: string; valor: number; texto: string }[] }
  | { t: 'serie'; titulo: string; unidad: string; puntos: { dia: string; n: number }[] }
  /** `escrito`: dicen lo que alguien escribió al equipo o al asistente, que no va a un grupo. */
  | { t: 'filas'; titulo: string; nota?: string; escrito?: boolean; items: FilaInforme[] }
  | { t: 'nombres'; titulo: string; nombres: string[]; tono?: Tono }
  | { t: 'tiras'; titulo: string; nota?: string; items: TiraInforme[] }
  | { t: 'nota'; texto: string }

export type Bloque<T extends BloqueInforme['t']> = Extract<BloqueInforme, { t: T }>

export interface SeccionInforme {
  id: IdVista
  titulo: string
  emoji: string
  bloques: BloqueInforme[]
}

export interface OpcionesInforme {
  periodoFunciones?: 'hoy' | '7'
  filtroEvento?: FiltroEvento
  /** Para sacarlo de aquí: las tablas, enteras. */
  todos?: boolean
  ahora?: number
  /** Sin servicios ajenos, como dice `casa.ts`. */
  enCasa?: boolean
  /** Lo que espera a quien mira, y quién pide ayuda: su nombre no sale de la pantalla. */
  esperan?: LoQueEspera
  pide?: string
}
