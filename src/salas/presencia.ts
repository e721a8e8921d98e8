import type { IdComunidad } from '../comunidad/comunidades/comunidades.ts'

/** Quien tiene abierta la sala de una comunidad, esté o no en la llamada. */
export interface Presente {
  uid: string
  nombre: string
  enLlamada: boolean
}

export declare const AVISO_PRESENCIA_MS: number
export declare const LEER_PRESENCIA_MS: number
export declare function marcarEnSala(
  comunidad: IdComunidad,
  uid: string,
  nombre: string,
  enLlamada?: boolean,
  ahora?: number,
): Promise<void>
export declare function quitarmeDeLaSala(comunidad: IdComunidad, uid: string): Promise<void>
export declare function leerPresencia(
  comunidad: IdComunidad,
  ahora?: number,
): Promise<{ enSala: Presente[]; latidos: Map<string, number> }>
