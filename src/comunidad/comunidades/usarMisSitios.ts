import { useEffect, useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { CAMBIO_DE_COMUNIDAD } from './membresia.ts'
import { escucharRespuesta, leerMisSitios, sitiosGuardados } from './miSitio.ts'

/** Qué es esta persona en cada comunidad: al momento, lo último que se supo; y en seguida, lo de ahora. */
export function usarMisSitios() {
  const [guardados] = useState(sitiosGuardados)
  const [noticia, setNoticia] = useState('')
  const carga = usarCarga(() => leerMisSitios(setNoticia), [])
  const sitios = carga.valor ?? guardados

  // biome-ignore lint/correctness/useExhaustiveDependencies: `repetir` hace lo mismo cada vez que se pinta.
  useEffect(() => {
    addEventListener(CAMBIO_DE_COMUNIDAD, carga.repetir)
    return () => removeEventListener(CAMBIO_DE_COMUNIDAD, carga.repetir)
  }, [])

  const enVoz = carga.valor?.[DEVOCIONAL.id]
  const esperaRespuesta = enVoz?.es === 'por-admitir' && enVoz.solicitud?.estado === 'pendiente'
  // biome-ignore lint/correctness/useExhaustiveDependencies: `repetir` hace lo mismo cada vez que se pinta.
  useEffect(() => {
    if (esperaRespuesta) return escucharRespuesta(carga.repetir)
  }, [esperaRespuesta])

  return {
    sitios,
    noticia: sitios[DEVOCIONAL.id]?.es === 'dentro' ? noticia : '',
    /** Ni se sabe ni se pudo preguntar. */
    perdido: carga.fase === 'fallo' && !sitios[DEVOCIONAL.id],
    repetir: carga.repetir,
  }
}
