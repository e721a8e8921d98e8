import { useEffect } from 'react'
import { elegirSeccion } from '../../comunidad/juntos/seccion.ts'
import { anclaDe, COMUNIDADES, type IdComunidad } from '../../shell/comunidades.ts'
import { alIrACumplir, type PorCumplir } from '../../shell/estado/irACumplir.ts'
import { abrirPestana, type IdPestana, irAPantalla } from '../../shell/estado/navegacion.ts'
import { llevarALaVista } from '../../shell/movimiento/aLaVista.ts'

/** La pestaña y, dentro de ella, el sitio. */
const SITIOS: Record<Exclude<PorCumplir, 'planes'>, [IdPestana, sitio?: string]> = {
  tareas: ['hoy', 'el-dia'],
  biblia: ['biblia'],
  ...(Object.fromEntries(COMUNIDADES.map(({ id }) => [id, ['comunidad', anclaDe(id)]])) as Record<
    IdComunidad,
    [IdPestana, string]
  >),
}
/** La pestaña ya entró, y lo suyo está en su sitio. */
const ENTRADA_MS = 450

/** Cada racha lleva a donde se cumple: `irACumplir`. */
export function usarIrACumplir() {
  useEffect(() => {
    let reloj: ReturnType<typeof setTimeout>
    const soltar = alIrACumplir(que => {
      if (que === 'planes') return irAPantalla('planes')
      const [pestana, sitio] = SITIOS[que]
      if (pestana === 'comunidad') elegirSeccion('reuniones')
      abrirPestana(pestana)
      clearTimeout(reloj)
      if (sitio) reloj = setTimeout(() => llevarALaVista(document.getElementById(sitio), 'start'), ENTRADA_MS)
    })
    return () => {
      soltar()
      clearTimeout(reloj)
    }
  }, [])
}
