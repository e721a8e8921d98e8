import { useEffect } from 'react'
import { UNAS_HORAS } from '../../nube/hacePoco.ts'
import { recordar } from '../../nube/sesion.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { leerLocalMapa } from '../../shell/local.ts'
import { sitiosGuardados } from '../comunidades/miSitio.ts'
import { contarNuevos, haCambiado, ultimoVisto, usarCambios } from './nuevos.ts'

/** Cuántos había por ver la última vez que se contaron, cuándo fue, y desde qué momento. */
const CLAVE = 'pradelo.chat.contados'

const soyDeElla = () => sitiosGuardados()[DEVOCIONAL.id]?.es === 'dentro'
/** Lo de ayer ya no se anuncia. */
const desdeCuando = () => Math.max(ultimoVisto(DEVOCIONAL.id), new Date().setHours(0, 0, 0, 0))

export function contados() {
  const { en = 0, desde, cuantos = 0 } = leerLocalMapa<number>(CLAVE)
  return { en, cuantos: desde === desdeCuando() ? cuantos : 0 }
}

/**
 * Cada cuenta cuesta lecturas a cada persona: mientras haya alguno por ver no se cuenta otra vez, y si no, pasadas unas
 * horas. Quien abre los avisos quiere saber los que son ahora.
 */
export async function contarLosDeHoy(ahoraMismo = false) {
  const { en, cuantos } = contados()
  const basta = ahoraMismo ? Date.now() - en < 60_000 : cuantos > 0 || Date.now() - en < UNAS_HORAS
  if (!soyDeElla() || basta) return
  const desde = desdeCuando()
  const nuevos = await contarNuevos(DEVOCIONAL.id, desde)
  recordar(CLAVE, JSON.stringify({ en: Date.now(), desde, cuantos: nuevos }))
  haCambiado()
}

/** Cuántos han escrito hoy en el chat del devocional sin que yo lo haya visto; sin valor, para quien no es de él. */
export function usarNuevosDeHoy(): number | undefined {
  usarCambios(({ veces }) => veces)
  useEffect(() => {
    const contar = () => void (document.hidden || contarLosDeHoy().catch(() => {}))
    contar()
    document.addEventListener('visibilitychange', contar)
    return () => document.removeEventListener('visibilitychange', contar)
  }, [])
  return soyDeElla() ? contados().cuantos : undefined
}
