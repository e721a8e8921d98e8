/*
 * Lists the short plans, started ones first with their next day and the rest as a searchable set
 * of chips, and opens the reader over them. Progress belongs to the parent: each change goes up
 * through onAvances as a whole map and comes back as avances. From that map every render works out
 * again which plans are started, so a plan changes list as soon as its first day is marked.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import { useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { sinTildes } from '../../shell/textos.ts'
import './temas.css'
import { LectorPlanCorto } from './LectorPlanCorto.tsx'
import {
  type Avances,
  DIAS_PLAN_CORTO,
  dejarPlanCorto,
  diaSiguientePlanCorto,
  leerPlanesCortos,
  listarPlanesCortos,
  type PlanCorto,
} from './planes.ts'

/**
 * Limits only the plans not yet started, and only while there is no search and the full list has
 * not been asked for.
 */
const A_LA_VISTA = 12

interface Props {
  avances: Avances
  /**
   * Receives the complete map, not just the plan that changed, so callers can replace what they
   * hold.
   */
  onAvances: (avances: Avances) => void
}

export function SeccionPlanesCortos({ avances, onAvances }: Props) {
  // The list is empty until the plans have loaded. That is why the «no plan found» note also
  // checks planes.length: a quick typist would otherwise be told nothing matches.
  const planes = usarCarga(listarPlanesCortos, []).valor ?? []
  // Holds the plan but not its progress, which is looked up in avances on each render so that the
  // open reader sees a day just marked.
  const [abierto, setAbierto] = useState<PlanCorto>()
  const [buscado, setBuscado] = useState('')
  const [todos, setTodos] = useState(false)

  const empezados = planes.filter(({ id }) => avances[id])
  const busca = sinTildes(buscado.trim())
  // Both sides go through sinTildes, so «oracion» finds «Oración». A blank search matches every
  // plan. Started plans are left out here and stay in the list above whatever is typed.
  const porEmpezar = planes.filter(({ id, tema }) => !avances[id] && sinTildes(tema.n).includes(busca))
  // With 110 plans and none started, 12 are shown and the button below offers all 110. A search
  // shows every match, so the button goes away.
  const seVen = busca || todos ? porEmpezar : porEmpezar.slice(0, A_LA_VISTA)

  return (
    <section className="grupo">
      <Etiqueta como="h2">planes cortos de lectura</Etiqueta>
      <p className="mt-2">
        Siete días con la Palabra sobre un tema. Cada día un pasaje, tres preguntas, y lo que comentan tus
        hermanos.
      </p>
      {empezados.length > 0 && (
        <div className="lista corta arriba">
          {empezados.map(plan => {
            const dia = diaSiguientePlanCorto(avances[plan.id])
            // The next day passes 7 only when all seven are read: days 1, 2 and 4 give 3, the full
            // set gives 8.
            const acabado = dia > DIAS_PLAN_CORTO
            return (
              <Fila
                key={plan.id}
                nombre={conSigno(plan)}
                detalle={acabado ? '¡Terminado! 🎉' : `Día ${dia} de ${DIAS_PLAN_CORTO}`}
                tono={acabado ? 'vivo' : undefined}
                acto={<ChevronRight className="flecha" />}
                onClick={() => setAbierto(plan)}
              />
            )
          })}
        </div>
      )}
      <Entrada
        type="search"
        className="arriba text-normal text-ellipsis"
        aria-label="Buscar un plan"
        placeholder={`🔎 Buscar entre ${planes.length} planes: ansiedad, matrimonio, perdón…`}
        value={buscado}
        onInput={({ currentTarget }) => setBuscado(currentTarget.value)}
      />
      <AyudaSi texto={buscado} busca />
      {busca && planes.length > 0 && porEmpezar.length === 0 && (
        <p className="nota arriba">Ningún plan con «{buscado.trim()}». Prueba con otra palabra.</p>
      )}
      <ul className="arriba flex flex-wrap gap-x-2 gap-y-1">
        {seVen.map(plan => (
          <li key={plan.id}>
            <button type="button" className="ficha toque" onClick={() => setAbierto(plan)}>
              {conSigno(plan)}
            </button>
          </li>
        ))}
      </ul>
      {seVen.length < porEmpezar.length && (
        <button type="button" className="palabra toque" onClick={() => setTodos(true)}>
          ver los {porEmpezar.length} planes…
        </button>
      )}
      {abierto && (
        <LectorPlanCorto
          plan={abierto}
          avance={avances[abierto.id]}
          onAvance={avance => onAvances({ ...avances, [abierto.id]: avance })}
          onDejar={() => {
            // The order matters. The plan is erased from storage first, so that reading storage
            // back gives a map without it; closing comes last, once the parent has the new map.
            dejarPlanCorto(abierto.id)
            onAvances(leerPlanesCortos())
            setAbierto(undefined)
          }}
          onCerrar={() => setAbierto(undefined)}
        />
      )}
    </section>
  )
}

// En tinta, como los demás signos.
const conSigno = ({ tema }: PlanCorto) => `${tema.e.replace('\uFE0F', '')} ${tema.n}`
