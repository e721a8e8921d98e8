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

/** Lo que se espera a que alguien se entere. */
export const INSISTIR_MS = 8000
const REINTENTO_MS = 1500

/**
 * Lo intenta hasta que sale o pasa el rato: un corte de un momento no gasta el intento. `hacer` recibe lo que queda, y
 * `mientras` dice si tiene caso volver a probar.
 */
export async function insistir<T>(
  hacer: (plazo: number) => Promise<T>,
  mientras: (fallo: unknown) => boolean = () => true,
): Promise<T> {
  const limite = Date.now() + INSISTIR_MS
  for (;;) {
    const plazo = Math.max(limite - Date.now(), 1)
    try {
      return await hacer(plazo)
    } catch (fallo) {
      if (plazo < REINTENTO_MS || !mientras(fallo)) throw fallo
      await new Promise(seguir => setTimeout(seguir, REINTENTO_MS))
    }
  }
}

/** Un servidor que corre en esta misma máquina contesta también sin red. */
export function hayRed() {
  const enEstaMaquina = /^(localhost|127\.0\.0\.1|\[::1\])$/.test(location.hostname)
  return navigator.onLine || (enEstaMaquina && !configuracion.firebase)
}
