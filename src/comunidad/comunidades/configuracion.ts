import { leerLocalJson } from '../../shell/local.ts'

/** Lo que quienes llevan las comunidades publican en `comunidad.json`. */
export interface ConfigComunidad {
  portero?: string
}

/** La última copia buena que guarda este aparato; vacía si nunca la hubo. */
export function comunidadGuardada(): ConfigComunidad {
  const { portero } = leerLocalJson<ConfigComunidad>('brisel.comunidad', {})
  return typeof portero === 'string' ? { portero } : {}
}
