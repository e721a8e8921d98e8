import type { EstadoDeVentanita, Grabacion, MotorDeVoz, VozActiva } from './contrato.ts'

type Soltar = () => void

/** Cada operación va al motor que la atiende: la voz de la sala, a veces, a uno; lo del teléfono, siempre al suyo. */
export declare const motorSala: MotorDeVoz
/** Desde aquí la voz va por el portero, o deja de ir. Se dice antes de entrar. */
export declare function usarTiempoReal(si: boolean): void
/** Por dónde suena la sala en la que se acaba de entrar: el altavoz o, como en una llamada, la oreja. */
export declare function ponerAltavozAlEntrar(puesto: boolean): Promise<void>

/** La calidad a partir de la cual una conexión se nota mala. */
export declare const SENAL_MALA: number
export declare const ARRANQUE_DE_LA_APP: number
export declare function hayVoz(): boolean
export declare function microfonoPermitido(): Promise<boolean | null>
export declare function miMicro(abierto: boolean): Promise<void>
export declare function callarme(): Promise<void>
export declare function porElAltavoz(puesto: boolean): Promise<void>
export declare function ponerFlotante(estado: EstadoDeVentanita): Promise<void>
export declare function cerrarVentanita(): Promise<void>
/** De 0,05 a 1; sin nivel, sólo lo lee. */
export declare function volumenDeLaSala(nivel?: number): number
export declare function puedeVolumenPropio(): boolean
export declare function volumenSala(paso: 1 | -1): Promise<boolean>
/** Sólo se oirá a éstos; con null, a todos. */
export declare function recibirSoloA(cuentas: string[] | null): void
export declare function estoyGrabando(): Promise<{ grabando: boolean; desde?: number }>
export declare function listarGrabaciones(): Promise<{
  lista: Grabacion[]
  grabando: boolean
  desde?: number
}>
export declare function verQuienHabla(avisar: (quienes: VozActiva[]) => void): Soltar
export declare function alCaducarElToken(avisar: () => void): Soltar
export declare function alCambiarLaCalidad(avisar: (subida: number, bajada: number) => void): Soltar
export declare function alCambiarLaRed(avisar: (estado: number, motivo: number) => void): Soltar
export declare function verLlegadasYSalidas(avisos: {
  alEntrar: (uid: string) => void
  alSalir: (uid: string) => void
}): Soltar
