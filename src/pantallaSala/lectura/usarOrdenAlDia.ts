import { useEffect, useState } from 'react'
import { incorporarPresentes } from '../../devocional/incorporarPresentes.ts'
import { guardarOrden, type OrdenLectura } from '../../devocional/orden.ts'
import type { PersonaEnSala } from '../../salas/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'

const TRAS_FALLAR_MS = 120_000

/**
 * A quien llega se le da su sitio en el orden de lectura; si aún no hay orden, empieza con quienes están. Sin `miembros`
 * no se hace nada: lo hacen los teléfonos de quienes dirigen, que son los que saben quién es de la comunidad.
 */
export function usarOrdenAlDia(
  orden: OrdenLectura | null | undefined,
  gente: PersonaEnSala[],
  anfitrion?: string,
  miembros?: ReadonlySet<string>,
) {
  const [guardado, setGuardado] = useState<{
    de: OrdenLectura | null
    fase: 'en-curso' | 'hecho' | 'fallo'
  }>()

  useEffect(() => {
    if (orden === undefined || !miembros) return
    // Guardado ya, hasta que llegue el orden nuevo se sigue viendo el de antes.
    if (guardado && (guardado.fase !== 'hecho' || guardado.de === orden)) return

    const deAntes = orden ?? { lista: [], ancla: { fecha: claveDeFecha(new Date()), puesto: 0 } }
    const deCasa = gente.filter(({ uid }) => miembros.has(uid) || uid === anfitrion)
    const { lista, cambio } = incorporarPresentes(deAntes.lista, deCasa)
    if (!cambio) return
    setGuardado({ de: orden, fase: 'en-curso' })
    guardarOrden({ ...deAntes, lista }, orden).then(
      () => setGuardado({ de: orden, fase: 'hecho' }),
      () => setGuardado({ de: orden, fase: 'fallo' }),
    )
  }, [orden, gente, anfitrion, miembros, guardado])

  const fallo = guardado?.fase === 'fallo'
  useEffect(() => {
    if (!fallo) return
    const reloj = setTimeout(() => setGuardado(undefined), TRAS_FALLAR_MS)
    return () => clearTimeout(reloj)
  }, [fallo])
}
