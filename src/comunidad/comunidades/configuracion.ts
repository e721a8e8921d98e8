import { leerLocal } from '../../shell/local.ts'

/** Lo que quienes llevan las comunidades publican en `comunidad.json`. */
export interface ConfigComunidad {
  portero?: string
}

/** La última copia buena que guarda este aparato; vacía si nunca la hubo. */
export function comunidadGuardada(): ConfigComunidad {
  try {
    const { portero } = JSON.parse(leerLocal('brisel.comunidad') ?? '{}')
    return typeof portero === 'string' ? { portero } : {}
  } catch {
    return {}
  }
}
