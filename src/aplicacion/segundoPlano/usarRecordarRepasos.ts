import { useEffect } from 'react'
import { leerDocumento } from '../../documento/usarDocumento.ts'
import { avisarFuera } from '../../rutina/alarmas/sonar.ts'
import { planesPorRepasar } from '../../rutina/planes/estado.ts'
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
    const [plan, ...otros] = planesPorRepasar(leerDocumento(), ahora).filter(
      ({ horaExamen }) => minuto - minutosDeHora(horaExamen) < MARGEN_MIN,
    )
    if (!plan) return
    const clave = `repaso|${claveDeFecha(ahora)}|${plan.horaExamen}`
    if (leerLocal(CLAVE) === clave) return
    guardarLocal(CLAVE, clave)

    const cual = otros.length > 0 ? `«${plan.nombre}» y ${otros.length} más` : `«${plan.nombre}»`
    avisarFuera({ titulo: 'Es la hora de tu repaso', cuerpo: `¿Cómo te fue hoy con ${cual}?`, clave })
    mostrarAviso(`Es la hora de tu repaso: ${cual}.`, {
      accion: 'Hacerlo',
      hacer: () => abrirCapa('repaso', { plan: plan.id }),
    })
  }, [ahora])
}
