/*
 * Fills the session store with how many things wait for a decision. Entry requests arrive through
 * a listener, only for the owner. The other counts are fetched at the start, on coming back into
 * view or online, and when campana changes; those asking for help are copied from
 * usarQuienesEsperan. A change of account or of esDueno tears both effects down and starts again
 * from empty counts.
 */
import { useEffect } from 'react'
import {
  escucharPendientes,
  type SolicitudDeEntrada,
  usarPendientes,
} from '../../comunidad/comunidades/solicitudes.ts'
import { usarLlamada } from '../../comunidad/llamada/entrante.ts'
import { usarQuienesEsperan } from '../../mantenimiento/buzon/usarBuzon.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { permisosDeHoy } from '../../personas/cuenta/moderar.ts'
import { NADA_POR_ATENDER, ponerPorAtender, usarSesion } from '../../shell/estado/sesion.ts'
import { enSilencio } from '../../shell/fallos.ts'

/** Volver a la aplicación en este rato no lo cuenta otra vez. */
const VALE_MS = 10 * 60_000

/** Quien cuida de los demás ve, esté donde esté, cuántos esperan que decida. Por quien no modera no se pregunta nada. */
export function usarPorAtender() {
  const yo = usarCuenta(cuenta => cuenta?.uid)
  const esDueno = usarSesion(({ esDueno }) => esDueno)

  useEffect(() => {
    if (!yo || !esDueno) return
    const poner = (pendientes: SolicitudDeEntrada[]) => {
      usarPendientes.setState({ pendientes })
      ponerPorAtender('entradas', pendientes.length)
    }
    const soltar = escucharPendientes(poner)
    return () => {
      soltar()
      // Empties the list and its count together, so the next account does not find these requests.
      poner([])
    }
  }, [yo, esDueno])

  useEffect(() => {
    if (!yo) return
    let contado = 0
    let sigue = true
    async function contar() {
      // With contado at 0 the first count goes ahead. After one at 10:00, a return at 10:05 is
      // skipped and one at 10:10 counts again.
      if (document.hidden || Date.now() - contado < VALE_MS) return
      // Noted before the first await, so a second event during the count does not start another.
      contado = Date.now()
      const permisos = await permisosDeHoy()
      if (!permisos || !sigue) return
      const { contarLoQueEspera } = await import('../../comunidad/cuidar/porAtender.ts')
      let todas = await contarLoQueEspera(
        permisos,
        esDueno,
        (que, cuantos) => sigue && ponerPorAtender(que, cuantos),
      )
      if (esDueno) {
        const { leerModeracion } = await import('../../escuela/social/escuelaSocial.ts')
        const escuela = await leerModeracion()
        if (escuela && sigue) ponerPorAtender('escuela', escuela.denunciados)
        todas &&= escuela !== null
      }
      // An incomplete count clears the time, so the next event can try again without waiting ten
      // minutes.
      if (!todas) contado = 0
      else if (sigue) usarSesion.setState({ contados: true })
    }
    const mirar = () =>
      void enSilencio(
        contar().catch(fallo => {
          // A failure also clears the time, and is thrown on so that enSilencio still receives it.
          contado = 0
          throw fallo
        }),
        'por atender',
      )
    mirar()
    addEventListener('online', mirar)
    document.addEventListener('visibilitychange', mirar)
    const dejarLaCampana = usarLlamada.subscribe(({ campana }, antes) => {
      if (campana === antes.campana) return
      // A change of campana skips the ten-minute wait.
      contado = 0
      mirar()
    })
    return () => {
      sigue = false
      dejarLaCampana()
      document.removeEventListener('visibilitychange', mirar)
      removeEventListener('online', mirar)
      usarSesion.setState({ porAtender: NADA_POR_ATENDER, contados: false })
    }
  }, [yo, esDueno])

  const piden = usarQuienesEsperan().length
  // biome-ignore lint/correctness/useExhaustiveDependencies: al cambiar quién mira se contó todo de nuevo.
  useEffect(() => ponerPorAtender('ayuda', piden), [piden, yo, esDueno])
}
