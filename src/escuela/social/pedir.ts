import { conPlazo } from '../../nube/conexion.ts'
import { type Da, type Pide, pedirAlPortero, type Ruta } from '../../nube/portero.ts'
import { leerFallo } from '../../shell/errores.ts'

type RutaSocial = Extract<Ruta, `/escuela-social/${string}`>
type Op = RutaSocial extends `/escuela-social/${infer Nombre}` ? Nombre : never
type De<O extends Op> = `/escuela-social/${O}`

export interface FalloSocial {
  ok: false
  /** El de la respuesta; 0, si no la hubo. */
  estado: number
  error: string
  /** Lo que explica el portero. */
  porque?: string
  /** La respuesta entera: a veces trae también cómo quedó lo que se pedía cambiar. */
  datos?: Record<string, unknown>
}
export type ResultadoSocial<T> = { ok: true; datos: T } | FalloSocial

/** Lo que se espera, con lo que tarde en saberse quién pide. */
const PLAZO_MS = 6000

/** Pide algo de los vídeos de la escuela. No falla nunca: dice qué pasó. */
export async function pedirSocial<O extends Op>(
  op: O,
  pide: Pide<De<O>>,
): Promise<ResultadoSocial<Da<De<O>>>> {
  try {
    const ruta: De<O> = `/escuela-social/${op}`
    return {
      ok: true,
      datos: await conPlazo(pedirAlPortero(ruta, pide, { plazo: PLAZO_MS }), PLAZO_MS),
    }
  } catch (fallo) {
    const datos = Object(Object(fallo).cause)
    if (typeof datos.estado === 'number') {
      const { estado, error = '', porque } = datos
      return { ok: false, estado, error, porque, datos }
    }
    if (leerFallo(fallo).mensaje === 'sin-cuenta') return { ok: false, estado: 401, error: 'sin-sesion' }
    return { ok: false, estado: 0, error: 'sin-red' }
  }
}
