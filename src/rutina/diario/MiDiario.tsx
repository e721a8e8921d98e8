/*
 * Draws the diary page: the form for today, a search box, the notes grouped by day and the actions
 * at the foot. `MiDiario` owns the search text and passes it down to `Escrito`, which decides how
 * many notes are drawn: a handful on the first paint, then batches on request. The notes come in
 * as props, so changes to them leave through callbacks.
 */
import ArrowDown from 'lucide-react/icons/arrow-down'
import { type ReactNode, useState } from 'react'
import type { NotaDiario, PlanDisciplina } from '../../documento/tipos.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { usarYaPintada } from '../../shell/movimiento/usarYaPintada.ts'
import { puedeBorrarse } from '../../shell/quedarse.ts'
import { etiquetaDeDia, notasPorDia, planDeNota } from './diario.ts'
import { Escribir } from './Escribir.tsx'
import { type AlTocarNota, Nota } from './Nota.tsx'

interface Props extends AlTocarNota {
  notas?: NotaDiario[]
  planes: PlanDisciplina[]
  hoy: string
  /** Los ids de las que se están publicando o retirando. */
  enCamino: string[]
  alGuardar: (texto: string) => void
  alExportar: () => void
  /** Lo que acompaña al diario, al pie. */
  children?: ReactNode
}

export function MiDiario({ notas = [], alGuardar, alExportar, children, ...resto }: Props) {
  const [busca, setBusca] = useState('')
  // With four notes or fewer the field is hidden and `busca` is no longer passed on, so text left
  // in it cannot filter the list from a field nobody sees.
  const seBusca = notas.length > 4
  return (
    <>
      <h1 className="titulo">Mi diario</h1>
      <p className="nota">
        Tuyo y de nadie más. No lo lee nadie, salvo la nota que tú publiques a propósito. Aquí no tienes que
        hacerlo perfecto: escribe lo que sea, cuando sea.
      </p>
      {notas.length > 0 && puedeBorrarse() && (
        <p className="nota arriba">
          Si pasas siete días sin abrir Pradelo, Safari puede borrar lo que escribiste. Al final de esta
          página puedes guardar una copia.
        </p>
      )}
      <Escribir alGuardar={alGuardar} />
      {seBusca && (
        <div className="grupo">
          <Entrada
            type="search"
            aria-label="Buscar en lo que has escrito"
            placeholder="Buscar en lo que has escrito"
            value={busca}
            onChange={({ target }) => setBusca(target.value)}
          />
        </div>
      )}
      {notas.length === 0 ? (
        <section className="grupo">
          <Vacio>
            Todavía no has escrito nada. Empieza por hoy: qué te costó, qué te sostuvo, qué le pediste a Dios.
          </Vacio>
        </section>
      ) : (
        <Escrito notas={notas} busca={seBusca ? busca : ''} {...resto} />
      )}
      <section className="grupo corta">
        {notas.length > 0 && (
          <Fila margen={<ArrowDown />} nombre="Guardar o compartir todo el diario" onClick={alExportar} />
        )}
        {children}
      </section>
    </>
  )
}

/** Las que se ven al abrir. Las demás llegan con la pantalla ya pintada. */
const PRIMERAS = 8
const TANDA = 40

/**
 * `notas` is required from here on because `MiDiario` has already given it a default.
 */
type PropsEscrito = Omit<Required<Props>, 'alGuardar' | 'alExportar' | 'children'> & { busca: string }

function Escrito({ notas, busca, planes, hoy, enCamino, ...alTocar }: PropsEscrito) {
  // One id for the whole list, so opening the publishing panel of a note closes that of another.
  const [porPublicar, setPorPublicar] = useState<string>()
  // Años de notas a la vez detendrían el dedo, y no se llegaría nunca a lo que hay al pie.
  const [pedidas, setPedidas] = useState(TANDA)
  const yaPintada = usarYaPintada()
  // `pedidas` starts at 40 already, but the first paint is held to 8 whatever it says.
  const caben = yaPintada ? pedidas : PRIMERAS
  const dias = notasPorDia(notas, busca)
  // `MiDiario` mounts this only when there are notes, so no days here means the search matched
  // nothing.
  if (dias.length === 0) {
    return (
      <section className="grupo">
        <Vacio>Nada con esa palabra.</Vacio>
      </section>
    )
  }
  // Room left, spent from day to day as the map runs. With 8 places and days of 5, 4 and 2 notes,
  // the first shows 5, the second 3 and the third is skipped. The button after the map needs it at
  // 0, so it has to be evaluated once the days have taken their share.
  let sitio = caben
  return (
    <>
      {dias.map(([fecha, suyas]) => {
        const vistas = suyas.slice(0, sitio)
        sitio -= vistas.length
        return (
          vistas.length > 0 && (
            <section key={fecha} className="grupo">
              <Etiqueta como="h2">{etiquetaDeDia(fecha, hoy)}</Etiqueta>
              <div className="divide-y divide-borde">
                {vistas.map(nota => (
                  <Nota
                    key={nota.id}
                    nota={nota}
                    plan={planDeNota(nota, planes)}
                    enCamino={enCamino.includes(nota.id)}
                    porPublicar={porPublicar === nota.id}
                    alPensarlo={pensando => setPorPublicar(pensando ? nota.id : undefined)}
                    {...alTocar}
                  />
                ))}
              </div>
            </section>
          )
        )
      })}
      {sitio === 0 && yaPintada && caben < notas.length && (
        <button type="button" className="palabra toque arriba" onClick={() => setPedidas(caben + TANDA)}>
          Ver más antiguas
        </button>
      )}
    </>
  )
}
