/*
 * Shows the monthly cost for each head count in ESCALA_PERSONAS, inside a folding section whose
 * summary says up to where it is free. One consumption per person, taken from the panel data,
 * feeds costeMensual for each step, and both the summary and the rows are read from that one list
 * of results.
 */
import type { DatosPanel } from '../../../mantenimiento/metricas/datosPanel.ts'
import { Desplegable } from '../../../shell/kit/Desplegable.tsx'
import { consumoPorPersona, costeMensual, ESCALA_PERSONAS } from '../../cifras/costes.ts'
import { cifraCompacta, formatoDolares, formatoPorPersona } from '../../cifras/formatos.ts'

/** Lo que costarían al mes los servicios alojados, peldaño a peldaño. */
export function TablaGastos({ datos }: { datos: DatosPanel }) {
  const { consumo } = consumoPorPersona(datos.proyeccion.porPersona)
  const costes = ESCALA_PERSONAS.map(personas => costeMensual(personas, consumo))
  // With free, free, paid this is 2, and the summary names the people of step 1. It is -1 when no
  // step charges. If the first step already charges there is no earlier one, and the summary says
  // 0. The sentence relies on the steps going from fewer to more people.
  const cobra = costes.findIndex(({ gratisHoy }) => !gratisHoy)
  const hasta =
    cobra < 0
      ? 'Todo cabe en lo gratuito.'
      : `Gratis hasta unas ${cifraCompacta(costes[cobra - 1]?.personas ?? 0)} personas al día; desde ahí empieza a cobrar.`
  return (
    <div className="grupo">
      <Desplegable
        id="panel-gastos"
        titulo="Proyección de gastos al mes"
        resumen={`${hasta} Con la voz nueva de Cloudflare (1.000 GB gratis al mes).`}
      >
        <div className="overflow-x-auto">
          <table className="tabla-gastos">
            <thead>
              <tr>
                {['Personas', 'Base de datos', 'Voz', 'Total', 'Por persona'].map(columna => (
                  <th key={columna} scope="col">
                    {columna}
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {costes.map(({ personas, partidas, totalHoy, gratisHoy, porPersonaHoy }) => {
                // A step without that item counts as 0, which Dinero shows as 'Gratis'.
                const deLa = (clave: string) => partidas.find(partida => partida.clave === clave)?.hoy ?? 0
                return (
                  <tr key={personas}>
                    <th scope="row">{cifraCompacta(personas)}</th>
                    <td>
                      <Dinero cuanto={deLa('bd')} />
                    </td>
                    <td>
                      <Dinero cuanto={deLa('voz')} />
                    </td>
                    <td className="font-fuerte">
                      <Dinero cuanto={totalHoy} />
                    </td>
                    <td>{gratisHoy ? '—' : formatoPorPersona(porPersonaHoy)}</td>
                  </tr>
                )
              })}
            </tbody>
          </table>
        </div>
        <p className="nota mt-3">
          Total = base de datos (Firestore) + voz (Cloudflare) + portero e inicio de sesión. Cada persona,{' '}
          {Math.round(consumo.minutosVoz)} minutos de sala al día. Se ajusta solo con lo medido cada día.
        </p>
      </Desplegable>
    </div>
  )
}

/**
 * 0.49 reads 'Gratis' and 0.5 is already formatted as money.
 */
const Dinero = ({ cuanto }: { cuanto: number }) =>
  cuanto < 0.5 ? <span className="font-normal text-logro">Gratis</span> : formatoDolares(cuanto)
