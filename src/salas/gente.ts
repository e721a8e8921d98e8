import type { PersonaEnSala } from './tipos.ts'

export declare const SIN_LATIDO_MS: number
export declare function verQuienEsta(
  canal: string,
  avisar: (gente: PersonaEnSala[]) => void,
  fallar?: (error: unknown) => void,
): () => void
export declare function mano(canal: string, arriba: boolean): Promise<void>
export declare function bajarManoDe(canal: string, uid: string): Promise<void>
export declare function darLaPalabra(canal: string, uid: string, dar: boolean): Promise<void>
export declare function silenciar(canal: string, uid: string, cerrado: boolean): Promise<void>
export declare function cerrarMicroA(canal: string, uid: string): Promise<'suave' | 'candado'>
export declare function sacarDeLaLista(canal: string, uid: string): Promise<void>
export declare function expulsar(canal: string, uid: string): Promise<void>
export declare function apuntarMiMicro(canal: string, abierto: boolean): Promise<void>
export declare function apuntarSenal(canal: string, nivel: number): Promise<void>
export declare function latidoDe(
  persona: Pick<PersonaEnSala, 'uid' | 'latido'>,
  latidos?: ReadonlyMap<string, number>,
): number | undefined
export declare function sinSenal(
  persona: Pick<PersonaEnSala, 'uid' | 'latido'>,
  ahora?: number,
  latidos?: ReadonlyMap<string, number>,
): boolean
