import type { SalaViva, VozDeSala } from './tipos.ts'

export declare function usarVoz(sala: SalaViva): VozDeSala
