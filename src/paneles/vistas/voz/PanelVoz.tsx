/*
 * Puts together the voice page from a single projection of the reading: verdict, last days,
 * running month and history by month. The same projection goes to every block, so their figures
 * agree with one another. enCasa decides whether the blocks about money, remaining balance and
 * billing source are rendered at all.
 */
import '../vistas.css'
import { useMemo } from 'react'
import type { DatosPanel } from '../../../mantenimiento/metricas/datosPanel.ts'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { conMayuscula } from '../../../shell/textos.ts'
import { enCasa } from '../../casa.ts'
import { cuantos, dolares, entero, nombreDelMes } from '../../cifras/formatos.ts'
import { datosDeVoz, type ProyeccionVoz, proyeccionVoz } from '../../cifras/voz.ts'
import { loQueCostara, loQueQueda } from '../../informe/voz.ts'
import { BloqueVista } from '../../pantalla/bloques/BloqueVista.tsx'
import { Veredicto } from '../../pantalla/bloques/Veredicto.tsx'
import { DeDondeSale } from './DeDondeSale.tsx'
import { MesAcumulado } from './MesAcumulado.tsx'
import { UltimosDias } from './UltimosDias.tsx'

const TITULO = 'Voz y gasto'

/** Los minutos de las salas. Del dinero se habla sólo donde la voz se paga. */
export function PanelVoz({ datos }: { datos: DatosPanel }) {
  // The memo below depends on datos.voz, the value as it arrived, and not on deVoz. Date.now() is
  // read inside it, so the projection keeps its "now" until another reading comes in or the panel
  // is mounted again.
  const deVoz = datosDeVoz(datos.voz, enCasa)
  // biome-ignore lint/correctness/useExhaustiveDependencies: cambia sólo con lo que se leyó.
  const voz = useMemo(() => proyeccionVoz(deVoz, Date.now(), enCasa), [datos.voz])
  // MesAcumulado is skipped when nothing is forecast, which leaves out an empty chart at the
  // start. The history stays in both modes and drops its own dollar figure.
  return (
    <>
      <Veredicto titulo={TITULO} tono={voz.tono} texto={voz.frase}>
        <p>{voz.detalle}</p>
      </Veredicto>
      {!enCasa && <BloqueVista seccion={TITULO} bloque={{ t: 'cifras', items: loQueQueda(voz) }} />}
      <UltimosDias voz={voz} />
      {voz.previstoMes > 0 && <MesAcumulado voz={voz} />}
      {!enCasa && <BloqueVista seccion={TITULO} bloque={loQueCostara(voz)} />}
      <PorMes historial={voz.historial} />
      {!enCasa && <DeDondeSale datos={deVoz} voz={voz} />}
    </>
  )
}

function PorMes({ historial }: Pick<ProyeccionVoz, 'historial'>) {
  // The detail line is built from conditions that yield false when they don't apply, and
  // filter(Boolean) removes those before joining, so no stray separators remain. personasDia is
  // compared with null because 0 is a valid average and must still be shown; 3.6 would read as 4.
  // The year is the first four characters of mes.
  return (
    <section className="grupo mb-8">
      <Etiqueta como="h3">Historial por mes</Etiqueta>
      <ul className="lista [--spacing-margen:0px]">
        {historial.map(({ mes, minutos, usd, personasDia, sinDesglose, enCurso }) => (
          <li key={mes}>
            <Fila
              margen={null}
              nombre={`${conMayuscula(nombreDelMes(mes))} ${mes.slice(0, 4)}`}
              detalle={[
                enCurso && 'en curso',
                personasDia !== null && `${cuantos(Math.round(personasDia), 'persona')} al día`,
                sinDesglose > 0 && `${entero(sinDesglose)} sin desglose por día`,
                !enCasa && dolares(usd),
              ]
                .filter(Boolean)
                .join(' · ')}
              acto={entero(minutos)}
            />
          </li>
        ))}
      </ul>
      <p className="nota mt-2">
        Personas al día: la media de los días con sala que midió el contador (gente distinta en llamada).
      </p>
    </section>
  )
}
