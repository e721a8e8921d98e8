/*
 * Signatures only: usarSala yields the SalaViva that the other two take as input.
 */
import type { AvisosDeSala, PresenciaDeSala, PropsSala, SalaViva } from './tipos.ts'

export declare function usarSala(props: PropsSala): SalaViva
export declare function usarPresencia(sala: SalaViva): PresenciaDeSala
export declare function usarAvisosDeSala(sala: SalaViva, minimizada: boolean): AvisosDeSala
