import { useEffect, useRef, useState } from 'react'
import { soyMiembroDe } from '../../comunidad/comunidades/membresia.ts'
import { type DiaDevocional, escucharDia } from '../../devocional/dias.ts'
import { escucharOrden, type OrdenLectura } from '../../devocional/orden.ts'
import type { IdComunidad } from '../../shell/comunidades.ts'
import { sinPermiso } from '../../shell/errores.ts'

const REINTENTO_MS = 20_000
const REINTENTOS_SIN_PREGUNTAR = 6

export type DiaYOrden = ReturnType<typeof usarDiaYOrden>

/** Lo que se lee un día del plan y el orden de quienes leen, siempre al día. Sin `numero` no se sigue nada. */
export function usarDiaYOrden(comunidad: IdComunidad, numero?: number) {
  const [vez, setVez] = useState(0)
  const hay = numero !== undefined
  const dia = usarSeguido<{ dia: DiaDevocional | null; deLaCopia: boolean }>(
    hay
      ? (avisar, fallar) => escucharDia(numero, (dia, deLaCopia) => avisar({ dia, deLaCopia }), fallar)
      : undefined,
    numero,
    vez,
  )
  const orden = usarSeguido<OrdenLectura | null>(hay ? escucharOrden : undefined, hay, vez)

  // A quien acaba de unirse le llega solo, y a quien se quedó sin red también. Insistir no hace miembro a nadie.
  const cortado = Boolean(dia.fallo || orden.fallo)
  const reintentos = useRef(0)
  useEffect(() => {
    if (!cortado) return
    const reloj = setInterval(async () => {
      const insiste = ++reintentos.current <= REINTENTOS_SIN_PREGUNTAR
      if (insiste || (await soyMiembroDe(comunidad)) !== false) setVez(vez => vez + 1)
    }, REINTENTO_MS)
    return () => clearInterval(reloj)
  }, [cortado, comunidad])

  return {
    dia: dia.valor?.dia,
    deLaCopia: dia.valor?.deLaCopia ?? false,
    falloDia: dia.fallo,
    orden: orden.valor,
    falloOrden: orden.fallo,
    reintentar: () => setVez(vez => vez + 1),
  }
}

interface Seguido<T> {
  valor?: T
  fallo?: 'permiso' | 'red'
}

interface Ultimo<T> extends Seguido<T> {
  clave: unknown
}

type Escuchar<T> = (avisar: (valor: T) => void, fallar: (error: unknown) => void) => () => void

/** Si se corta, queda lo último que llegó. Con otra `vez` escucha de nuevo sin olvidarlo; con otra `clave`, lo olvida. */
function usarSeguido<T>(escuchar: Escuchar<T> | undefined, clave: unknown, vez: number): Seguido<T> {
  const [ultimo, setUltimo] = useState<Ultimo<T>>()

  // biome-ignore lint/correctness/useExhaustiveDependencies: `clave` dice qué se escucha.
  useEffect(() => {
    let vivo = true
    const soltar = escuchar?.(
      valor => vivo && setUltimo({ clave, valor }),
      error => {
        const fallo = sinPermiso(error) ? 'permiso' : 'red'
        const queda = (antes?: Ultimo<T>) => (antes?.clave === clave ? antes?.valor : undefined)
        if (vivo) setUltimo(antes => ({ clave, valor: queda(antes), fallo }))
      },
    )
    return () => {
      vivo = false
      soltar?.()
    }
  }, [clave, vez])

  return ultimo && ultimo.clave === clave ? ultimo : {}
}
