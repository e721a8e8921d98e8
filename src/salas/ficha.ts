import type { CampanaDeSala, FichaSala, LecturaDeSala, PasajeProyectado, VideoDeSala } from './tipos.ts'

/** Una sala abierta hace más de esto se da por acabada. */
export declare const SALA_DURA_MS: number

export declare function estaAbierta(
  sala: Pick<FichaSala, 'abierta' | 'desde'> | null,
  ahora?: number,
): boolean
export declare function abrirSala(
  canal: string,
  nombre: string,
  tipo?: FichaSala['tipo'],
  campana?: CampanaDeSala,
): Promise<void>
export declare function leerSala(canal: string): Promise<FichaSala | null>
export declare function verSala(
  canal: string,
  avisar: (sala: FichaSala | null) => void,
  fallar?: (error: unknown) => void,
): () => void
export declare function salasAbiertas(): Promise<FichaSala[]>
export declare function cerrarSala(canal: string): Promise<void>
export declare function terminarParaTodos(canal: string): Promise<void>
export declare function ponerLectura(canal: string, lectura: Omit<LecturaDeSala, 'desde'>): Promise<void>
export declare function quitarLectura(canal: string): Promise<void>
/** `nueva` estrena `desde` con la hora del servidor. False si otro la movió antes. */
export declare function moverLectura(
  canal: string,
  esperada: LecturaDeSala,
  nueva: Omit<LecturaDeSala, 'desde'>,
): Promise<boolean>
export declare function prorrogarComentario(canal: string, lectura: number, minutos: number): Promise<number>
export declare function ponerCampana(canal: string, campana: CampanaDeSala): Promise<void>
export declare function ponerVideo(canal: string, video: VideoDeSala | null): Promise<void>
export declare function proyectarPasaje(canal: string, pasaje: PasajeProyectado | null): Promise<void>
export declare function ponerMicLibre(canal: string, libre: boolean): Promise<void>
export declare function tocarCampanita(canal: string, uid: string): Promise<void>
export declare function quitarAvisoGrabando(canal: string): Promise<void>
export declare function grabarSala(canal: string, activo: boolean): Promise<object>
export declare function canalDesdeNombre(nombre: string, fecha?: Date): string
