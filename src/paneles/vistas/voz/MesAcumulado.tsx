/*
 * Draws the month's running total of voice minutes as an SVG: a solid line for what is measured
 * and a second path for what is forecast. Both come from the same list of points, scaled by one
 * function, and meet at the circle that marks the latest measured point.
 */
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { diaCorto, entero, nombreDelMes } from '../../cifras/formatos.ts'
import { diasDelMes, type ProyeccionVoz } from '../../cifras/voz.ts'
import { Cantidad } from '../../pantalla/bloques/Cifras.tsx'

const ANCHO = 364
const ALTO = 150
/**
 * The 6 units under the floor leave room for the circle, whose radius is 6, when the total is
 * still zero.
 */
const SUELO = ALTO - 6

/** Lo que va sumando el mes y, en puntos, adónde llegará. */
export function MesAcumulado({ voz }: { voz: ProyeccionVoz }) {
  const { mes, hoy, acumulado, usadoMes, previstoMes, ritmo, ritmoDe, sinDesgloseHasta } = voz
  const dias = diasDelMes(mes)
  // The 1 keeps the division in punto valid when both totals are zero.
  const tope = Math.max(1, previstoMes, usadoMes)
  const punto = ({ dia, valor }: (typeof acumulado)[number]) => {
    // La línea sale del borde: el punto de partida es del último día del mes de antes.
    const x = dia.startsWith(mes) ? (Number(dia.slice(8)) / dias) * (ANCHO - 8) : 0
    // In a 31-day month with tope 600, day 15 at 300 minutes gives "174.3 76.0". The last day
    // lands on x 358, so the circle just fits in 364.
    return `${(x + 2).toFixed(1)} ${(SUELO - (valor / tope) * (SUELO - 8)).toFixed(1)}`
  }
  const van = acumulado.filter(({ tipo }) => tipo !== 'previsto').map(punto)
  // Today is left out because the forecast path starts from the last point of van.
  const vendran = acumulado.filter(({ tipo, dia }) => tipo === 'previsto' && dia !== hoy).map(punto)
  // Needs at least one point that is not 'previsto'; an empty van would throw here.
  const [x, y] = van.at(-1)!.split(' ')
  const delMes = nombreDelMes(mes)
  return (
    <section className="grupo">
      <Etiqueta como="h3">{`${delMes}, acumulado`}</Etiqueta>
      <p className="leida">
        previsto:{' '}
        <b>
          <Cantidad valor={entero(previstoMes)} />
        </b>
      </p>
      <svg
        className="linea-del-mes"
        viewBox={`0 0 ${ANCHO} ${ALTO}`}
        role="img"
        aria-label={`Minutos acumulados en ${delMes}: ${entero(usadoMes)}; previsto ${entero(previstoMes)}.`}
      >
        <path className="raya" d={`M0 ${SUELO}H${ANCHO}`} />
        {vendran.length > 0 && <path className="previsto" d={`M${[van.at(-1), ...vendran].join('L')}`} />}
        <path d={`M${van.join('L')}`} />
        <circle cx={x} cy={y} r="6" />
      </svg>
      <p className="eje nota" aria-hidden="true">
        {[1, 15, dias].map(dia => (
          <span key={dia}>{diaCorto(`${mes}-${dia}`)}</span>
        ))}
      </p>
      <p className="nota mt-2">
        La línea llena es lo medido; la de puntos, lo previsto al ritmo de ahora ({entero(ritmo)} min al día
        {ritmoDe && `, ${ritmoDe}`}).
        {sinDesgloseHasta &&
          ` Del 1 al ${diaCorto(sinDesgloseHasta)}, la consola sólo da el total: se dibuja en línea recta.`}
      </p>
    </section>
  )
}
