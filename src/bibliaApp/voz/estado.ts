import { create } from 'zustand'
import type { IdVersion } from '../versiones.ts'
import { velocidadGuardada, vozGuardada } from './guardados.ts'

export interface EstadoDeLectura {
  cod: string
  cap: number
  /** El que suena; 0 mientras se dice el título del capítulo. */
  verso: number
  /** Suena ahora mismo. */
  leyendo: boolean
  velocidad: number
  /** Vacía, la del teléfono. */
  voz: string
  /** Del capítulo, con el versículo que suena. */
  caracteresQuedan: number
  caracteresTotal: number
  /** Hay una lectura, suene o esté en pausa. */
  activo: boolean
  /** Falta si el teléfono no lo dice: entonces es la Reina-Valera. */
  version?: IdVersion
}

/** Las palabras que suenan: desde qué letra y hasta cuál del versículo, sin corchetes ni espacios en los bordes. */
export interface RangoLeido {
  verso: number
  inicio: number
  fin: number
}

interface Lector {
  estado: EstadoDeLectura
  rango: RangoLeido | null
  /** La pausa no la pidió nadie: la voz no pudo seguir. Se olvida en cuanto vuelve a sonar o se para. */
  fallo: boolean
}

/** Lo que la voz lee en este momento: `usarLector(({ estado }) => estado.activo)`. Sólo lo cambia esta carpeta. */
export const usarLector = create<Lector>(() => ({
  estado: {
    cod: '',
    cap: 0,
    verso: 0,
    leyendo: false,
    velocidad: velocidadGuardada(),
    voz: vozGuardada(),
    caracteresQuedan: 0,
    caracteresTotal: 0,
    activo: false,
  },
  rango: null,
  fallo: false,
}))

/** Si lo que se lee es ese capítulo, suene o esté en pausa. */
export const leeEste = (estado: EstadoDeLectura, cod: string, cap: number) =>
  estado.activo && estado.cod === cod && estado.cap === cap

/** En qué traducción se lee. */
export const versionLeida = ({ version = 'rv1909' }: EstadoDeLectura) => version

export const estadoLector = () => usarLector.getState().estado
