import { useEffect } from 'react'
import { cargarComunidad, comunidadGuardada } from '../../comunidad/comunidades/configuracion.ts'
import { type Cuantos, cuantosVienen } from '../../comunidad/comunidades/cuantosVienen.ts'
import { type Reunion, reunionDe } from '../../comunidad/comunidades/reuniones.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import type { DefinicionComunidad } from '../../shell/comunidades.ts'

/** La reunión de una comunidad: falta mientras no se sabe, y es `null` si hoy no se puede saber. */
export function usarReunionDe(comunidad: DefinicionComunidad): Reunion | null | undefined {
  const { fase, valor } = usarCarga(cargarComunidad, [])
  const reunion = reunionDe(comunidad, (valor ?? comunidadGuardada()).reuniones)
  return reunion ?? (fase === 'cargando' ? undefined : null)
}

/** Cuántos vienen al devocional; 0 mientras no se sabe, y si nadie lo dice. */
export const usarCuantosVienen = () => usarCarga(cuantosVienen, []).valor?.vienen ?? 0

/** También cuántos oran ahora, que puede no ser a su hora: se pregunta otra vez cada minuto. */
export function usarCuantosHay(): Cuantos {
  const { valor, repetir } = usarCarga(cuantosVienen, [])
  useEffect(() => {
    const reloj = setInterval(repetir, 60_000)
    return () => clearInterval(reloj)
  }, [repetir])
  return valor ?? { vienen: 0, reunidos: 0 }
}
