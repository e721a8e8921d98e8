import { useEffect, useState } from 'react'
import { usarBloqueados } from '../../personas/muro/convivencia.ts'
import { usarEscucha } from '../../shell/cargar/usarEscucha.ts'
import type { CanalChat } from './canales.ts'
import { contarNuevos, escucharLoUltimo, type LoUltimo, ultimoVisto } from './nuevos.ts'

/** Lo que se sabe de un chat sin abrirlo: lo último que se dijo y cuántos no se han visto. */
export function usarNovedades(com: CanalChat, cerrado = true) {
  const ultimo = usarEscucha<LoUltimo | null>(avisar => escucharLoUltimo(com, avisar), [com]).valor
  const bloqueados = usarBloqueados()
  const [nuevos, setNuevos] = useState(0)
  const cuando = ultimo?.cuando ?? 0
  // Se cuentan cuando alguien escribe, y sólo si eso no se ha visto.
  useEffect(() => {
    const visto = ultimoVisto(com)
    if (!cerrado || cuando <= visto) return setNuevos(0)
    let vivo = true
    contarNuevos(com, visto).then(
      cuantos => vivo && setNuevos(cuantos),
      () => {},
    )
    return () => {
      vivo = false
    }
  }, [com, cuando, cerrado])
  return { ultimo: ultimo && bloqueados.includes(ultimo.uid) ? null : ultimo, nuevos }
}
