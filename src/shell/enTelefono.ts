type ConPuente = typeof globalThis & {
  androidBridge?: unknown
  webkit?: { messageHandlers?: { bridge?: unknown } }
}

/** Si corre dentro de la aplicación del teléfono. Lo mira donde Capacitor, que así no hace falta para arrancar. */
export function enTelefono(): boolean {
  const { androidBridge, webkit } = globalThis as ConPuente
  return Boolean(androidBridge || webkit?.messageHandlers?.bridge)
}
