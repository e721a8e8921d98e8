/*
 * Shows the reports of the chosen state: one open with its answers, and the rest in a list to pick
 * from. The reports come from outside in `datos`, and only the filter and the chosen id live here.
 * A decision goes up through `decidirReporte`; when the changed list comes back down, the counts,
 * the open report and the queue are all worked out again.
 */
import '../vistas.css'
import { useState } from 'react'
import type { EstadoReporte, ReporteBuzon } from '../../../mantenimiento/metricas/datosPanel.ts'
import { PorTandas } from '../../../shell/cargar/PorTandas.tsx'
import { Vacio } from '../../../shell/kit/estados.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { Opciones } from '../../../shell/kit/Opciones.tsx'
import { enCasa } from '../../casa.ts'
import { cuantos, diaSemanaYFecha } from '../../cifras/formatos.ts'
import { ESTADOS_REPORTE } from '../../cifras/vocabulario.ts'
import { reportesNuevos } from '../../informe/resumen.ts'
import { Veredicto } from '../../pantalla/bloques/Veredicto.tsx'
import type { PropsVista } from '../../pantalla/vistas.tsx'
import { CaraDeReporte, loQueDice, Reporte } from './Reporte.tsx'

type Cuales = EstadoReporte | 'todos'
/**
 * The order of the keys in `ESTADOS_REPORTE` is the order of the buttons.
 */
const ESTADOS = Object.keys(ESTADOS_REPORTE) as EstadoReporte[]

/** Los fallos que la gente cuenta. Uno en grande, con sus respuestas; los demás esperan debajo. */
export function PanelBuzon({ datos, decidirReporte }: Pick<PropsVista, 'datos' | 'decidirReporte'>) {
  const { reportes } = datos
  const [cuales, setCuales] = useState<Cuales>('nuevo')
  // Holds the id and not the report, because `datos` is renewed and the object of before would go
  // stale. Empty, nobody has chosen yet.
  const [elegido, setElegido] = useState('')
  // Serves both the list in view and the count on each button, so the two cannot differ.
  const deEstado = (estado: Cuales) =>
    estado === 'todos' ? reportes : reportes.filter(reporte => reporte.estado === estado)
  const nuevos = reportesNuevos(datos)
  const salen = deEstado(cuales)
  // If the chosen one is no longer in the list, the first takes its place: with Ana and Leo new,
  // approving Ana leaves Leo open. It is undefined only when the list is empty. Being keyed by its
  // id, `Reporte` starts afresh when another one opens, with its sheet closed.
  const abierto = salen.find(({ id }) => id === elegido) ?? salen.at(0)

  return (
    <>
      <Veredicto
        titulo="Buzón"
        tono={nuevos ? 'cuidado' : 'bien'}
        texto={nuevos ? cuantos(nuevos, 'reporte por decidir', 'reportes por decidir') : 'Buzón al día'}
      />
      <div className="dias-panel mt-5">
        <Opciones
          nombre="Qué reportes se ven"
          valor={cuales}
          alElegir={setCuales}
          opciones={[
            ...ESTADOS.map(estado => ({
              valor: estado as Cuales,
              texto: `${ESTADOS_REPORTE[estado]}s · ${deEstado(estado).length}`,
            })),
            { valor: 'todos', texto: `Todos · ${reportes.length}` },
          ]}
        />
      </div>
      {abierto ? (
        <Reporte key={abierto.id} reporte={abierto} alDecidir={estado => decidirReporte(abierto, estado)} />
      ) : (
        <div className="mt-5">
          {cuales === 'nuevo' ? <Vacio>No hay reportes nuevos. Todo decidido. 🙌</Vacio> : <p>Nada aquí.</p>}
        </div>
      )}
      {salen.length > 1 && (
        <ul className="lista grupo [--spacing-margen:60px]">
          <PorTandas key={cuales} lista={salen.filter(reporte => reporte !== abierto)} final="li">
            {reporte => (
              <li key={reporte.id}>
                <EnEspera
                  reporte={reporte}
                  conEstado={cuales === 'todos'}
                  alTocar={() => setElegido(reporte.id)}
                />
              </li>
            )}
          </PorTandas>
        </ul>
      )}
      {salen.length > 0 && (
        <p className="nota grupo">
          {enCasa
            ? 'Los reportes te esperan aquí.'
            : 'Cada reporte te llega al instante por WhatsApp y aquí.'}{' '}
          Apruébalo, descártalo, o márcalo resuelto cuando esté arreglado.
        </p>
      )}
    </>
  )
}

interface PropsEnEspera {
  reporte: ReporteBuzon
  conEstado: boolean
  alTocar: () => void
}

/**
 * The text is cut to two lines here; it is read whole once the report is opened.
 */
function EnEspera({ reporte, conEstado, alTocar }: PropsEnEspera) {
  const { nombre, en, estado } = reporte
  return (
    <Fila
      margen={<CaraDeReporte {...reporte} />}
      nombre={nombre || 'Sin nombre'}
      detalle={
        <>
          <span className="line-clamp-2">{loQueDice(reporte)}</span>
          {diaSemanaYFecha(en)}
          {conEstado && ` · ${ESTADOS_REPORTE[estado].toLowerCase()}`}
        </>
      }
      onClick={alTocar}
    />
  )
}
