/*
 * Shows the yearly plan in one of three states: not started, finished, or under way with today's
 * portion. The card keeps no state of its own: buttons write through cambiarBiblia or
 * terminarLectura, and the new plan has to come back as a prop. Reading is left to the caller
 * through alLeer. Dates come in as strings, so every calculation in one render uses the same day.
 */
import type { CSSProperties } from 'react'
import type { DatosBiblia, PlanBiblia } from '../../documento/tipos.ts'
import { PerlasRacha } from '../../rutina/racha/PerlasRacha.tsx'
import { recogerFoco } from '../../shell/capas/foco.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Tarjeta } from '../../shell/kit/Tarjeta.tsx'
import { cambiarBiblia } from '../cambiarBiblia.ts'
import {
  avanceDelPlan,
  CAPITULOS_EN_ORDEN,
  deshacerTramo,
  diasRestantes,
  leidoEl,
  planNuevo,
  planTerminado,
  rachaDelPlan,
  tituloDeTramo,
  tramoDelDia,
} from '../porciones.ts'
import { terminarLectura } from './terminarLectura.ts'

interface Props {
  plan?: PlanBiblia
  hoy: string
  /**
   * Receives the book code and number of the first chapter in the portion on show, not the whole
   * range.
   */
  alLeer: (cod: string, cap: number) => void
}

/** La Biblia en un año: lo que toca hoy y cuánto falta. */
export function TarjetaPlanBiblia({ plan, hoy, alLeer }: Props) {
  // Starting only stores a new plan dated today; no chapter counts as read until it is marked.
  if (!plan) {
    return (
      <Tarjeta>
        <Etiqueta>plan</Etiqueta>
        <h3 className="titulo">La Biblia en un año</h3>
        <p className="mt-2">
          De Génesis a Apocalipsis, en orden, unos tres capítulos al día. Si un día no lees, nada se pierde:
          sigues donde te quedaste.
        </p>
        <Boton
          variante="fuerte"
          ancho
          className="arriba"
          onClick={() => cambiarBiblia(biblia => ({ ...biblia, plan: planNuevo(hoy) }))}
        >
          Empezar hoy
        </Boton>
      </Tarjeta>
    )
  }
  // This check has to come before EnMarcha, which takes the first chapter of the portion and would
  // find none once the Bible is finished. Starting again does not create a plan: dejarPlan removes
  // the old one, so the card falls back to the invitation above.
  if (planTerminado(plan)) {
    return (
      <Tarjeta>
        <Etiqueta>plan</Etiqueta>
        <h3 className="titulo">Leíste la Biblia entera.</h3>
        <p className="mt-2">Gloria a Dios. {plan.dias.length} días de lectura.</p>
        <Boton ancho className="arriba" onClick={() => cambiarBiblia(dejarPlan)}>
          Empezar otra vez
        </Boton>
      </Tarjeta>
    )
  }
  return <EnMarcha plan={plan} hoy={hoy} alLeer={alLeer} />
}

/** Sus días siguen contando para la racha de la Biblia. */
const dejarPlan = ({ plan, leidos, ...biblia }: DatosBiblia): DatosBiblia => ({
  ...biblia,
  leidos: [...new Set([...leidos, ...(plan?.dias ?? [])])].sort(),
})

function EnMarcha({ plan, hoy, alLeer }: Props & { plan: PlanBiblia }) {
  // hecho speaks of the portion on show, leidoEl of the day. They can differ: with siguiente at 3
  // and today in dias but no record of the portion, hecho is false while leidoEl is true. The mark
  // button is then hidden, because the day cannot be marked twice.
  const { tramo, hecho } = tramoDelDia(plan, hoy)
  const { cod, cap } = CAPITULOS_EN_ORDEN[tramo[0]]
  const racha = rachaDelPlan(plan, hoy)

  // hecho, as last drawn, decides the direction. The undo then works on the plan found in the
  // document at that moment rather than on the prop, and if the plan is gone by then it creates
  // none.
  function marcarODeshacer() {
    if (!hecho) return terminarLectura(plan, hoy)
    cambiarBiblia(({ plan, ...biblia }) => (plan ? { ...biblia, plan: deshacerTramo(plan, hoy) } : biblia))
  }

  return (
    <Tarjeta>
      <div className="flex items-end justify-between gap-4">
        <div>
          <Etiqueta>{hecho ? 'hoy, leído ✓' : 'lectura de hoy'}</Etiqueta>
          <h3 className="titulo proportional-nums">{tituloDeTramo(tramo)}</h3>
        </div>
        <p className="nota flex-none">
          <b className="titulo text-texto proportional-nums">{racha}</b> {racha === 1 ? 'día' : 'días'}
        </p>
      </div>
      <Avance plan={plan} />
      <PerlasRacha racha={racha} />
      <Boton
        variante={hecho ? 'normal' : 'fuerte'}
        ancho
        className="arriba"
        ref={boton => void (boton && recogerFoco(boton))}
        onClick={() => alLeer(cod, cap)}
      >
        {hecho ? 'Releer' : 'Leer'}
      </Boton>
      {/* El mismo botón marca y deshace: quien usa el teclado no pierde su sitio, y un toque doble es uno. */}
      {(hecho || !leidoEl(plan, hoy)) && (
        <Boton variante="fantasma" ancho onClick={({ detail }) => detail < 2 && marcarODeshacer()}>
          {hecho ? 'Deshacer' : 'Ya la leí'}
        </Boton>
      )}
    </Tarjeta>
  )
}

function Avance({ plan }: { plan: PlanBiblia }) {
  // The bar has a floor of 2 %, but only once something is read. With 3 chapters pct is 0, so the
  // width is max(2, 0) = 2 %; with 0 chapters the && stops at 0 and the bar stays empty. The text
  // and the aria values keep the real figures.
  const { leidos, total, pct } = avanceDelPlan(plan)
  // Lo primero que se lee ya se ve, aunque no llegue al uno por ciento.
  const va = leidos && Math.max(2, pct)
  return (
    <>
      <span
        className="progreso my-3"
        role="progressbar"
        aria-label="Avance de la Biblia"
        aria-valuemin={0}
        aria-valuemax={total}
        aria-valuenow={leidos}
        style={{ '--va': `${va}%` } as CSSProperties}
      />
      <p className="nota">
        {leidos} de {total} capítulos · {pct} % · faltan ~{diasRestantes(plan)} días
      </p>
    </>
  )
}
