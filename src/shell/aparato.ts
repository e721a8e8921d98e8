/**
 * Los navegadores de Apple: no dejan que la página ponga el volumen ni llevan bien los silencios de Opus. Un iPad
 * dice ser un Mac, pero un Mac no tiene pantalla táctil.
 */
export const esApple = esDeApple(navigator.userAgent, navigator.maxTouchPoints)

export function esDeApple(agente: string, dedos: number): boolean {
  return (
    /iPhone|iPad|iPod/.test(agente) ||
    (/Macintosh/.test(agente) && dedos > 1) ||
    (/Safari/.test(agente) && !/Chrome|Chromium|CriOS|Android/.test(agente))
  )
}
