import { configuracion } from '../shell/configuracion.ts'

export const sinConexion = (causa?: unknown) => new Error('sin-conexion', { cause: causa })

/** El SDK llama «unavailable» a no haber podido hablar con el servidor; lo demás pasa como viene. */
export function traducirFallo(error: unknown): never {
  throw (error as { code?: string })?.code === 'unavailable' ? sinConexion(error) : error
}

/** Espera una operación sólo un rato. No la cancela: si termina después, nadie se entera. */
export function conPlazo<T>(operacion: Promise<T>, ms = 15_000): Promise<T> {
  let reloj: ReturnType<typeof setTimeout>
  const limite = new Promise<never>((_, fallar) => {
    reloj = setTimeout(() => fallar(sinConexion()), ms)
  })
  return Promise.race([operacion, limite]).finally(() => clearTimeout(reloj))
}

/** Un servidor que corre en esta misma máquina contesta también sin red. */
export function hayRed() {
  const enEstaMaquina = /^(localhost|127\.0\.0\.1|\[::1\])$/.test(location.hostname)
  return navigator.onLine || (enEstaMaquina && !configuracion.firebase)
}
