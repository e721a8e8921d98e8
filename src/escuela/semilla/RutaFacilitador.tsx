/*
 * Shows the way to becoming a facilitator, with the plant, a progress bar and the list of stages.
 * It derives everything from the number of days done, and its rows have no click handler: they
 * inform and lead nowhere.
 */
import { Progreso } from '../../shell/kit/avance.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Brote } from './Brote.tsx'
import { DIAS_TALLER, RUTA_FACILITADOR } from './contenido.ts'
import { Hecho } from './InicioTaller.tsx'
import { caminoHecho } from './progreso.ts'

export function RutaFacilitador({ hechos }: { hechos: number }) {
  const total = DIAS_TALLER.length
  // Uses the length of the list, so the course stage follows DIAS_TALLER if days are added.
  const cursoHecho = hechos >= total
  return (
    <>
      <header className="con-brote">
        <div>
          <Etiqueta>Ser facilitador</Etiqueta>
          <h1 className="nombre">
            🌱 Sembrador
            <br />
            Pradelo
          </h1>
          <p className="mt-2">
            Cualquier creyente, hombre o mujer, de cualquier iglesia evangélica, puede dar el taller en
            persona o en línea.
          </p>
        </div>
        <Brote hechos={hechos} />
      </header>
      <div className="mt-5">
        <Progreso parte={caminoHecho(hechos)} nombre="Camino para ser facilitador" />
      </div>
      <ol className="lista corta pasos-numerados">
        {RUTA_FACILITADOR.map(({ id, titulo, detalle }, i) => {
          // The course is the one stage this page can tick, since hechos says nothing about the
          // others. Until then it is highlighted and shows its count, for instance «(3 de 7)»; the
          // rest keep their number, i + 1.
          const esElCurso = id === 'curso'
          const hecho = esElCurso && cursoHecho
          return (
            <li key={id}>
              <Fila
                className={hecho ? 'hecho' : esElCurso ? 'toca' : ''}
                margen={hecho ? <Hecho /> : i + 1}
                nombre={titulo}
                detalle={esElCurso ? `${detalle} (${hechos} de ${total})` : detalle}
              />
            </li>
          )
        })}
      </ol>
      <p className="nota mt-5">
        La práctica observada, la evaluación y la aprobación se abren cuando el taller salga para todos.
      </p>
    </>
  )
}
