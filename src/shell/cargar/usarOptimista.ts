import { create } from 'zustand'
import { leerFallo } from '../errores.ts'

interface Cambio {
  valor: unknown
  /** Cuándo quedó guardado; falta mientras no se sabe. */
  en?: number
}

const usarCambios = create<Record<string, Cambio>>(() => ({}))

/**
 * Algo que la persona pone y quita, como un «me gusta». Se ve al momento en todo lo que use la misma `clave`; se guarda
 * de uno en uno, y de varios toques seguidos cuenta el último. Si no se puede guardar, vuelve a lo que había.
 *
 * `leido` es cuándo se leyó `actual`, si no se tiene al día: lo guardado después vale más. `calma`, lo que se espera sin
 * toques antes de guardar, aunque la pantalla ya no esté.
 */
export function usarOptimista<T>(
  clave: string,
  actual: T,
  guardar: (valor: T) => Promise<unknown>,
  { leido = Infinity, calma = 0 }: { leido?: number; calma?: number } = {},
): [T, (valor: T) => void] {
  const cambio = usarCambios(cambios => cambios[clave])
  const valor = cambio && (cambio.en ?? Infinity) >= leido ? (cambio.valor as T) : actual
  return [valor, nuevo => void cambiar(clave, valor, nuevo, guardar, calma)]
}

async function cambiar<T>(
  clave: string,
  antes: T,
  nuevo: T,
  guardar: (valor: T) => Promise<unknown>,
  calma: number,
) {
  const leer = () => usarCambios.getState()[clave]
  const anotar = (cambio: Cambio) => usarCambios.setState({ [clave]: cambio })
  const seEstabaGuardando = leer() && leer().en === undefined
  anotar({ valor: nuevo })
  if (seEstabaGuardando) return

  let guardado = antes
  try {
    while (leer().valor !== guardado) {
      if (calma) await enCalma(clave, calma)
      const valor = leer().valor as T
      if (valor === guardado) break
      await guardar(valor)
      guardado = valor
    }
  } catch (fallo) {
    // Sin respuesta no es que no llegue nunca: detrás va lo que había, que es lo que se vuelve a ver.
    if (leerFallo(fallo).mensaje.includes('sin-conexion')) guardar(guardado).catch(() => {})
  }
  anotar({ valor: guardado, en: Date.now() })
}

/** Hasta que pasa ese rato sin que cambie. */
const enCalma = (clave: string, ms: number) =>
  new Promise<void>(seguir => {
    let reloj = setTimeout(acabar, ms)
    const soltar = usarCambios.subscribe((ahora, antes) => {
      if (ahora[clave] === antes[clave]) return
      clearTimeout(reloj)
      reloj = setTimeout(acabar, ms)
    })
    function acabar() {
      soltar()
      seguir()
    }
  })
