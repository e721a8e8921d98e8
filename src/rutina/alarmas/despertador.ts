import { registerPlugin } from '@capacitor/core'
import { enTelefono } from '../../shell/enTelefono.ts'
import { enSilencio } from '../../shell/fallos.ts'

/**
 * El despertador del teléfono, que suena aunque la aplicación esté cerrada. En el navegador no hay. Aquí está lo que hace
 * falta para contestar una alarma; lo demás que se le pide, en `rutina/telefono`.
 */
export const AlarmaExacta = registerPlugin<ComplementoAlarmas>('AlarmaExacta')

interface ComplementoAlarmas {
  programar(lista: { alarmas: AlarmaNativa[]; posponerMin: number }): Promise<Armadas>
  estado(): Promise<EstadoDespertador>
  probar(dentroDe: { segundos: number }): Promise<{ cuando: number }>
  sonarYa(): Promise<void>
  parar(): Promise<void>
  revisarPerdidas(): Promise<{ perdidas?: string }>
  copiarAlReloj(alarma: { hora: number; minuto: number; titulo: string; dias: number[] }): Promise<void>
  avisosFijos(): Promise<{ fijos?: string }>
  soltarAvisoFijo(cual: { idSuceso: string }): Promise<void>
  pedirPermisoExactas(): Promise<void>
  pedirExencionBateria(): Promise<void>
  pedirAccesoNoMolestar(): Promise<void>
  pedirPantallaCompleta(): Promise<void>
  abrirAjustesDeLaApp(): Promise<void>
  hayInicioAutomatico(): Promise<InicioAutomatico>
  abrirInicioAutomatico(): Promise<{ abierta: boolean }>
}

/** Una alarma, como se le entrega al teléfono. */
export interface AlarmaNativa {
  cuando: number
  titulo: string
  cuerpo: string
  idSuceso: string
  /** La hace sonar el reloj del teléfono: Pradelo sólo deja un aviso hasta que se confirme. */
  modo?: 'fijo'
}

/** Las que el teléfono dice que guardó, y las que de verdad quedaron puestas en el sistema. */
interface Armadas {
  programadas: number
  confirmadas: number
}

export interface InicioAutomatico {
  hay: boolean
  fabricante: string
}

/** Lo que el teléfono sabe de sus alarmas. */
export interface EstadoDespertador {
  fabricante: string
  modelo: string
  android: string | number
  sdk: string | number
  puedeExactas: boolean
  exentaDeBateria: boolean
  avisosActivos: boolean
  canalActivo: boolean
  accesoNoMolestar: boolean
  puedePantallaCompleta: boolean
  /** «SILENCIO TOTAL»: no puede sonar ninguna alarma. */
  filtroNoMolestar: string
  /** «RESTRINGIDA» y «NUNCA» son los malos. */
  cajon: string
  restringidaEnSegundoPlano: boolean
  ahorroDeEnergia: boolean
  /** «no aplica», «NO» u otra palabra si está dado. */
  inicioAutomatico?: string
  volumenAlarma: number
  volumenAlarmaMaximo: number
  enCola: number
  /** De cuántas en cuántas las pone en el sistema; 0 o nada, todas. */
  ventana?: number
  confirmadas: number
  /** Las dos que siguen son momentos; 0 si no hay. */
  proxima: number
  proximaDelSistema: number
  /** Lo que tiene por sonar, como JSON: una lista de `AlarmaEnCola`. */
  cola: string
  /** Lo que ya sonó, como JSON: una lista de `EntradaDiarioAlarma`, lo más viejo primero. */
  diario: string
  /** El momento, una barra y qué pasó. */
  ultimoFallo?: string
  sonandoAhora: boolean
}

export interface AlarmaEnCola {
  cuando: number
  titulo: string
  idSuceso: string
}

export interface EntradaDiarioAlarma {
  /** Cuándo tenía que sonar. */
  prevista: number
  /** Cuándo sonó. */
  real: number
  titulo?: string
  /** El sistema no despertó a la aplicación. */
  noLlego?: boolean
  /** Si hizo ruido; sin él, no se sabe. */
  sono?: boolean
  servicio?: boolean
  sinPrimerPlano?: boolean
  reintento?: boolean
  ultimoRecurso?: boolean
  /** `false`: se calló sola. */
  confirmado?: boolean
  /** Por ciento. */
  volumen?: number
  noMolestar?: string
  /** Cuándo pidió alguien unos minutos más. */
  pospuesto?: number
}

export const hayDespertador = enTelefono

export async function estadoDespertador(): Promise<EstadoDespertador | null> {
  return hayDespertador() ? AlarmaExacta.estado().catch(() => null) : null
}

export async function pararDespertador() {
  await pedir(() => AlarmaExacta.parar())
}

/** Quita el aviso que acompaña a lo que también suena en el reloj del teléfono. */
export async function soltarAvisoFijo(idSuceso: string) {
  await pedir(() => AlarmaExacta.soltarAvisoFijo({ idSuceso }))
}

/** Lo que responda el despertador; nada, si no hay o no pudo. */
export async function pedir<T>(llamar: () => Promise<T>): Promise<T | undefined> {
  return hayDespertador() ? enSilencio(llamar(), 'despertador') : undefined
}

/** El teléfono manda sus listas escritas como JSON. */
export function deTexto<T>(texto: string | undefined, otro: T): T {
  try {
    return JSON.parse(texto ?? 'null') ?? otro
  } catch {
    return otro
  }
}
