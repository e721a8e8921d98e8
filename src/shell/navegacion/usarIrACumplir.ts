import { useEffect } from 'react'
import { anclaDe } from '../../comunidad/comunidades/comunidades.ts'
import { alIrACumplir, type PorCumplir } from '../../rutina/racha/irACumplir.ts'
import { abrirPestana, type IdPestana } from '../estado/navegacion.ts'
import { guardarLocal } from '../local.ts'
import { movimientoReducido } from '../movimiento/curvas.ts'

/** La pestaña y, dentro de ella, el sitio. */
const SITIOS: Record<PorCumplir, [IdPestana, sitio?: string]> = {
  tareas: ['hoy', 'el-dia'],
  // Los compromisos de un plan están entre las cosas del día.
  planes: ['hoy', 'el-dia'],
  biblia: ['biblia'],
  voz: ['comunidad', anclaDe('voz')],
  oracion: ['comunidad', anclaDe('oracion')],
  semanal: ['comunidad', anclaDe('semanal')],
}
/** La pestaña ya entró, y lo suyo está en su sitio. */
const ENTRADA_MS = 450

/** Cada racha lleva a donde se cumple: `irACumplir`. */
export function usarIrACumplir() {
  useEffect(() => {
    let reloj: ReturnType<typeof setTimeout>
    const soltar = alIrACumplir(que => {
      const [pestana, sitio] = SITIOS[que]
      if (pestana === 'comunidad') guardarLocal('pradelo.juntos.seccion', 'reuniones')
      abrirPestana(pestana)
      clearTimeout(reloj)
      if (sitio) reloj = setTimeout(() => llevarA(sitio), ENTRADA_MS)
    })
    return () => {
      soltar()
      clearTimeout(reloj)
    }
  }, [])
}

function llevarA(sitio: string) {
  const behavior = movimientoReducido() ? 'instant' : 'smooth'
  document.getElementById(sitio)?.scrollIntoView({ behavior, block: 'start' })
}
