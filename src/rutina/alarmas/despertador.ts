import { Capacitor, registerPlugin } from '@capacitor/core'
import { enSilencio } from '../../shell/fallos.ts'

/** El despertador del teléfono, que suena aunque la aplicación esté cerrada. En el navegador no hay. */
const AlarmaExacta = registerPlugin<{
  estado(): Promise<EstadoDespertador>
  parar(): Promise<void>
  soltarAvisoFijo(cual: { idSuceso: string }): Promise<void>
}>('AlarmaExacta')

export interface EstadoDespertador {
  sonandoAhora: boolean
  /** Lo que tiene por sonar, como JSON: una lista de `AlarmaEnCola`. */
  cola: string
  /** Lo que ya sonó, como JSON: una lista de `EntradaDiarioAlarma`. */
  diario: string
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
}

export function hayDespertador(): boolean {
  return Capacitor.isNativePlatform()
}

export async function estadoDespertador(): Promise<EstadoDespertador | null> {
  return hayDespertador() ? AlarmaExacta.estado().catch(() => null) : null
}

export async function pararDespertador() {
  if (hayDespertador()) await enSilencio(AlarmaExacta.parar(), 'despertador')
}

/** Quita el aviso que acompaña a lo que también suena en el reloj del teléfono. */
export async function soltarAvisoFijo(idSuceso: string) {
  if (hayDespertador()) await enSilencio(AlarmaExacta.soltarAvisoFijo({ idSuceso }), 'despertador')
}
