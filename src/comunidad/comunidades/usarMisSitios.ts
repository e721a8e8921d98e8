import { useEffect, useRef, useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { COMUNIDADES, DEVOCIONAL } from '../../shell/comunidades.ts'
import { enSilencio } from '../../shell/fallos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { CAMBIO_DE_COMUNIDAD } from './membresia.ts'
import { escucharRespuesta, leerMisSitios, type MisSitios, sitiosGuardados } from './miSitio.ts'
import type { SolicitudDeEntrada } from './solicitudes.ts'
import { callarLaSuya } from './usarSiMeQuitan.ts'

/** Qué es esta persona en cada comunidad: al momento, lo último que se supo; y en seguida, lo de ahora. */
export function usarMisSitios() {
  const [guardados] = useState(sitiosGuardados)
  const [noticia, setNoticia] = useState('')
  const { repetir, ...carga } = usarCarga(() => leerMisSitios(setNoticia), [])
  const [pedida, setPedida] = useState<{ sobre: MisSitios; solicitud: SolicitudDeEntrada }>()
  const leidos = carga.valor ?? guardados
  // Lo que se acaba de pedir se ve pedido mientras se vuelve a mirar.
  const sitios: MisSitios =
    pedida?.sobre === leidos
      ? { ...leidos, [DEVOCIONAL.id]: { es: 'por-admitir', solicitud: pedida.solicitud } }
      : leidos

  useEffect(() => {
    addEventListener(CAMBIO_DE_COMUNIDAD, repetir)
    return () => removeEventListener(CAMBIO_DE_COMUNIDAD, repetir)
  }, [repetir])

  // De la que va por invitación no queda nada que mirar cuando se la retiran: se sabe porque estaba y ya no.
  const antes = useRef(guardados)
  useEffect(() => {
    if (!carga.valor) return
    const perdidas = COMUNIDADES.filter(
      ({ id }) => antes.current[id]?.es === 'dentro' && carga.valor[id]?.es === 'oculta',
    )
    antes.current = carga.valor
    for (const comunidad of perdidas)
      enSilencio(callarLaSuya(comunidad, claveDeFecha(new Date()), true), 'invitación retirada')
  }, [carga.valor])

  const enVoz = carga.valor?.[DEVOCIONAL.id]
  const esperaRespuesta = enVoz?.es === 'por-admitir' && enVoz.solicitud?.estado === 'pendiente'
  useEffect(() => {
    if (esperaRespuesta) return escucharRespuesta(repetir)
  }, [esperaRespuesta, repetir])

  return {
    sitios,
    noticia: sitios[DEVOCIONAL.id]?.es === 'dentro' ? noticia : '',
    /** Ni se sabe ni se pudo preguntar. */
    perdido: carga.fase === 'fallo' && !sitios[DEVOCIONAL.id],
    repetir,
    alPedirEntrar: (solicitud: SolicitudDeEntrada) => setPedida({ sobre: leidos, solicitud }),
  }
}
