import { useState } from 'react'
import { citaDeTema, nombreDeCita } from '../../bibliaApp/citas/citas.ts'
import { lineasDe, textoDeCita } from '../../bibliaApp/citas/texto.ts'
import type { TemaBiblico } from '../../bibliaApp/temas/temas.ts'
import { plano } from '../../bibliaApp/texto/versos.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'

interface Props {
  temas: { fase: string; valor?: readonly TemaBiblico[]; repetir: () => void }
  tema?: TemaBiblico
  alElegirTema: (tema?: TemaBiblico) => void
  alElegirCita: (cita: string) => void
}

/** Los temas de la vida cristiana y, de uno, dónde habla de él la Biblia. */
export function Temas({ temas, tema, alElegirTema, alElegirCita }: Props) {
  const [filtro, setFiltro] = useState('')
  if (tema) return <DeUnTema tema={tema} alVolver={() => alElegirTema()} alElegir={alElegirCita} />
  if (temas.fase === 'fallo') {
    return (
      <Perdido accion={{ texto: 'Reintentar', hacer: temas.repetir }}>
        No se pudieron cargar los temas.
      </Perdido>
    )
  }
  const hallados = temas.valor?.filter(({ n }) => plano(n).includes(plano(filtro.trim())))
  return (
    <>
      <Entrada
        aria-label="Busca un tema"
        placeholder="Busca un tema: fe, perdón, ansiedad…"
        autoComplete="off"
        value={filtro}
        onChange={({ currentTarget }) => setFiltro(currentTarget.value)}
      />
      {!hallados && <Espera>Cargando los temas…</Espera>}
      {hallados?.length === 0 && (
        <p className="nota mt-3">
          No hay un tema con ese nombre. Prueba en «Cita o palabras» buscando la palabra.
        </p>
      )}
      <ul className="lista corta mt-3">
        {hallados?.map(uno => (
          <li key={uno.n}>
            <Fila nombre={`${uno.e} ${uno.n}`} onClick={() => alElegirTema(uno)} />
          </li>
        ))}
      </ul>
    </>
  )
}

interface PropsDeUnTema {
  tema: TemaBiblico
  alVolver: () => void
  alElegir: (cita: string) => void
}

function DeUnTema({ tema, alVolver, alElegir }: PropsDeUnTema) {
  const { fase, valor: pasajes, repetir } = usarCarga(() => pasajesDe(tema), [tema])
  return (
    <>
      <button type="button" className="palabra toque" onClick={alVolver}>
        ‹ Todos los temas
      </button>
      <h3 className="etiqueta">
        {tema.e} {tema.n}
      </h3>
      <p className="nota">
        Toca uno para verlo entero y decidir si lo proyectas. Delante van los que más ayudan.
      </p>
      {fase === 'cargando' && <Espera>Buscando los versículos…</Espera>}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron cargar los versículos.
        </Perdido>
      )}
      <ul className="lista mt-3 [--spacing-margen:0px]">
        {pasajes?.map(({ cita, texto }) => (
          <li key={cita}>
            <button type="button" className="toque block w-full py-4" onClick={() => alElegir(cita)}>
              <b className="block font-medio">{cita}</b>
              <span className="escritura line-clamp-6 text-fila leading-normal">{texto}</span>
            </button>
          </li>
        ))}
      </ul>
    </>
  )
}

async function pasajesDe({ r }: TemaBiblico) {
  const pasajes = await Promise.all(
    r
      .flatMap(ref => citaDeTema(ref) ?? [])
      .map(async cita => ({
        cita: nombreDeCita(cita),
        texto: lineasDe(await textoDeCita(cita))
          .map(({ t }) => t)
          .join(' '),
      })),
  )
  return pasajes.filter(({ texto }) => texto)
}
