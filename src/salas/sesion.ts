import type { EntradaSala, QuienSoy } from './tipos.ts'

/**
 * Entra en la voz de una sala y se apunta en su lista. Entradas y salidas van de una en una. Si al llegar su turno, o
 * al terminar, `sigueQueriendo` dice que no, sale de ésta y de ninguna otra, y falla con «ya-no».
 */
export declare function entrarEnSala(
  canal: string,
  quien: QuienSoy,
  sigueQueriendo?: () => boolean,
): Promise<EntradaSala>
/** Sale de esa sala, si es en la que se está; sin decir cuál, de la que sea. Nunca falla. */
export declare function salirDeSala(canal?: string): Promise<void>
export declare function enQueSalaEstoy(): string | null
export declare function salaNativaQuizas(): string | null
/** Pregunta otra vez si puedo hablar, y pone el micrófono como quiera estar. */
export declare function cambiarDePapel(canal: string, quiereMicro?: () => boolean): Promise<boolean>
export declare function renovarToken(canal: string): Promise<void>
export declare function soloEscucho(canal: string, escucho: boolean): Promise<void>
