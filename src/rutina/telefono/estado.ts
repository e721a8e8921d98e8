/*
 * Turns the alarm state reported by the phone into a checklist of titles, verdicts and
 * explanations. Most lines choose between two fixed texts; the one about armed alarms has its own
 * detail, because it compares what was confirmed with what `alarmasEsperadas` expects.
 */
import { horaDe } from '../../shell/minutos.ts'
import type { EstadoDespertador } from '../alarmas/despertador.ts'
import { alarmasEsperadas } from './despertador.ts'

interface Comprobacion {
  bien: boolean
  titulo: string
  detalle: string
}

/** Todo lo que hace falta para que una alarma suene con la aplicación cerrada. */
export function comprobaciones(estado: EstadoDespertador): Comprobacion[] {
  const { volumenAlarma, volumenAlarmaMaximo, confirmadas } = estado
  // A maximum of 0 would make the division NaN, so it is shown as 0 %.
  const volumen = volumenAlarmaMaximo ? Math.round((volumenAlarma / volumenAlarmaMaximo) * 100) : 0
  const linea = (bien: boolean, titulo: string, si: string, no: string) => ({
    bien,
    titulo,
    detalle: bien ? si : no,
  })
  // For armed alarms, `confirmadas > 0` is checked apart: with an empty queue 0 are expected, and
  // 0 >= 0 would pass as good.
  return [
    linea(
      estado.puedeExactas,
      'Puede despertar a la hora exacta',
      'Sí. Android no puede retrasarlas.',
      'No. Sin esto el sistema las agrupa y las retrasa.',
    ),
    linea(
      estado.exentaDeBateria,
      'Fuera del ahorro de batería',
      'Sí. El sistema no puede congelar la app.',
      'No, y esto es lo que más alarmas mata. Tócalo abajo.',
    ),
    linea(
      volumenAlarma > 0,
      `Volumen de alarma al ${volumen} %`,
      'Sonará. Y si lo dejas a cero, la app lo sube sola al llegar la hora.',
      'Está a cero, pero la app lo subirá al sonar.',
    ),
    {
      bien: confirmadas > 0 && confirmadas >= alarmasEsperadas(estado),
      titulo: `${confirmadas} ${confirmadas === 1 ? 'alarma puesta' : 'alarmas puestas'} en el sistema`,
      detalle: detalleDeLasPuestas(estado),
    },
    linea(
      estado.puedePantallaCompleta,
      'Puede encender la pantalla al sonar',
      'Sí. La alarma se abre sola con el móvil bloqueado.',
      'No. Sonará, pero tendrás que desbloquear y buscarla en la bandeja.',
    ),
    linea(
      estado.avisosActivos && estado.canalActivo,
      'Los avisos están permitidos',
      'Sí.',
      'No. Sin esto la alarma no puede asomarse a la pantalla.',
    ),
  ]
}

/**
 * The order of the cases matters: none, then fewer than expected, then a complete batch with more
 * queued. With 40 queued in batches of 10, 6 confirmed is a shortfall, while 10 is right and the
 * rest wait their turn. A batch size of 0 means the whole queue is expected.
 */
function detalleDeLasPuestas(estado: EstadoDespertador): string {
  const { confirmadas, enCola, proxima } = estado
  const esperadas = alarmasEsperadas(estado)
  if (confirmadas === 0) return 'Ninguna. Revisa que tu rutina tenga bloques con timbre.'
  if (confirmadas < esperadas) return `Android solo guardó ${confirmadas} de las ${esperadas} que tocaban.`
  if (enCola > confirmadas)
    return `Las ${confirmadas} siguientes. Quedan ${enCola} en la lista y se van armando solas.`
  // Reached when the whole queue is confirmed; without a positive `proxima` there is no time to
  // show.
  return proxima > 0 ? `La próxima, a las ${horaDe(proxima)}.` : 'Confirmadas por Android, una a una.'
}
