import { useEffect } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { avisarFuera } from '../../rutina/alarmas/sonar.ts'
import { planesPorRepasar } from '../../rutina/planes/estado.ts'
import { textoDeRecordar } from '../../rutina/planes/repaso.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { abrirCapa, usarCapas } from '../../shell/estado/capas.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { guardarLocal, leerLocal } from '../../shell/local.ts'
import { minutoDelDia, minutosDeHora } from '../../shell/minutos.ts'

const CLAVE = 'pradelo.planes.recordado'
/** Quien abre la aplicación más tarde encuentra el repaso en Hoy: no hace falta decírselo. */
const MARGEN_MIN = 5

/** A su hora, cada plan pregunta cómo fue el día. Una vez, en una sola pestaña. */
export function usarRecordarRepasos() {
  const ahora = usarMinuto(ahora => ahora)
  useEffect(() => {
    // A quien ya lo está haciendo no se le recuerda.
    if (usarCapas.getState().repaso) return
    const minuto = minutoDelDia(ahora)
    const planes = planesPorRepasar(leerDocumento(), ahora).filter(
      ({ horaExamen }) => minuto - minutosDeHora(horaExamen) < MARGEN_MIN,
    )
    const [plan] = planes
    if (!plan) return
    const clave = `repaso|${claveDeFecha(ahora)}|${plan.horaExamen}`
    if (leerLocal(CLAVE) === clave) return
    guardarLocal(CLAVE, clave)

    const { titulo, cuerpo, cual } = textoDeRecordar(planes)
    avisarFuera({ titulo, cuerpo, clave })
    mostrarAviso(`${titulo}: ${cual}.`, {
      accion: 'Hacerlo',
      hacer: () => abrirCapa('repaso', { plan: plan.id }),
    })
  }, [ahora])
}
