/*
 * Renders the notes under the paid voice figures: where the minutes were read, whether the counter
 * has stopped and how the count matches the bill. The raw reading supplies source and dates, while
 * the projection supplies the two judgements, contadorParado and cuadre.
 */
import type { DatosVoz } from '../../../mantenimiento/metricas/datosPanel.ts'
import { diaYHora } from '../../cifras/formatos.ts'
import type { ProyeccionVoz } from '../../cifras/voz.ts'

/** De dónde sale lo que se paga, y si hay de qué fiarse. */
export function DeDondeSale({ datos, voz }: { datos: DatosVoz; voz: ProyeccionVoz }) {
  // The default source applies only when fuente is undefined; the other three are optional, and
  // each missing one drops its own sentence.
  const { semilla, fuente = 'contador del PC', ultimaMuestra, calibracion } = datos
  const { contadorParado, cuadre } = voz
  // The stopped-counter warning also needs ultimaMuestra, since it names that moment.
  // calibracion.fecha is text, so it goes through Date.parse before being formatted.
  return (
    <section className="nota grupo grid gap-2">
      {semilla && (
        <p>
          Datos de partida: la consola de Agora del 12 oct y el devocional del 13 oct. En cuanto el contador
          del PC suba lo suyo, esto se pone al día solo.
        </p>
      )}
      {contadorParado && ultimaMuestra && (
        <p className="perdido">
          El contador del PC no mide desde el {diaYHora(ultimaMuestra)}. Mientras esté apagado, los minutos de
          las salas no se cuentan aquí.
        </p>
      )}
      <p>
        {cuadre
          ? `Cuadre con lo que factura Agora (últimos ${cuadre.dias} días): ${cuadre.pct} %.`
          : 'Cuadre con la factura de Agora: falta conectar su API oficial (Customer ID y Secret en la consola). Mientras, cuenta nuestro contador.'}
      </p>
      <p>
        Fuente: {fuente}
        {ultimaMuestra && ` · última muestra ${diaYHora(ultimaMuestra)}`}
        {calibracion && ` · consola leída el ${diaYHora(Date.parse(calibracion.fecha))}`}. Los días son de
        Venezuela; Agora cierra el mes en hora UTC (4 h después).
      </p>
    </section>
  )
}
