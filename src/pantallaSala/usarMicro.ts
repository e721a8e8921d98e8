/*
 * Signature only: derives a MicroDeSala from the room it is given.
 */
import type { MicroDeSala, SalaViva } from './tipos.ts'

export declare function usarMicro(sala: SalaViva): MicroDeSala
