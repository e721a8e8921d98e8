/*
 * Draws one button row that leads into the Bible, choosing between today's portion of the yearly
 * plan and the place where reading last stopped. A missing or finished plan goes to the second
 * choice. Otherwise the portion, its done state and the streak are worked out from the plan and
 * the day passed in. Both ways end in the same row, whose click hands its destination to
 * abrirBiblia.
 */
import type { ReactNode } from 'react'
import type { PlanBiblia } from '../../documento/tipos.ts'
import { PerlasRacha } from '../../rutina/racha/PerlasRacha.tsx'
import { abrirBiblia, type DestinoBiblia } from '../../shell/estado/abrirBiblia.ts'
import { TrazoCheck } from '../../shell/kit/marcas.tsx'
import { ultimaPosicion } from '../citas/posicion.ts'
import { nombreDeCapitulo, porCodigo } from '../libros.ts'
import { CAPITULOS_EN_ORDEN, planTerminado, rachaDelPlan, tituloDeTramo, tramoDelDia } from '../porciones.ts'
import { usarVersionBiblia, VERSIONES } from '../versiones.ts'

/** Lo que toca leer hoy; sin plan, por dónde seguir. */
export function TarjetaBibliaDeHoy({ plan, hoy }: { plan?: PlanBiblia; hoy: string }) {
  if (!plan || planTerminado(plan)) return <TarjetaContinuarBiblia />
  const { tramo, hecho } = tramoDelDia(plan, hoy)
  // A portion is a list of indexes into CAPITULOS_EN_ORDEN, so its first entry is the chapter to
  // open. The early return above matters here: past the last chapter the portion is empty and
  // there would be no first index.
  const { cod, cap } = CAPITULOS_EN_ORDEN[tramo[0]]
  const titulo = tituloDeTramo(tramo)
  const racha = rachaDelPlan(plan, hoy)
  return (
    <FilaBiblia
      hecho={hecho}
      rotulo={hecho ? 'Biblia · leída hoy' : 'Biblia · hoy toca'}
      titulo={titulo}
      acto={
        <span className="nota">
          {racha} {racha === 1 ? 'día' : 'días'}
          <span className="oculto"> {racha === 1 ? 'seguido' : 'seguidos'}</span>
        </span>
      }
      destino={{ cod, cap }}
    >
      <PerlasRacha racha={racha} />
    </FilaBiblia>
  )
}

export function TarjetaContinuarBiblia() {
  const version = usarVersionBiblia()
  const posicion = ultimaPosicion()
  if (!posicion) {
    return <FilaBiblia rotulo="La Biblia" titulo={`${VERSIONES[version].nombre}, completa`} acto="Abrir ›" />
  }
  const { cod, cap } = posicion
  // The assertion relies on the saved position holding a book code that porCodigo knows.
  const titulo = nombreDeCapitulo(porCodigo(cod)!, cap)
  return <FilaBiblia rotulo="Biblia · continuar" titulo={titulo} acto="Abrir ›" destino={{ cod, cap }} />
}

interface PropsFila {
  hecho?: boolean
  rotulo: string
  titulo: string
  acto: ReactNode
  /**
   * Left out when there is no saved place; the click then calls abrirBiblia with undefined.
   */
  destino?: DestinoBiblia
  children?: ReactNode
}

function FilaBiblia({ hecho, rotulo, titulo, acto, destino, children }: PropsFila) {
  return (
    <button type="button" className="fila grupo toque" onClick={() => abrirBiblia(destino)}>
      <span className="margen signo" aria-hidden="true">
        {hecho ? <TrazoCheck className="text-logro" /> : '📖'}
      </span>
      <span className="cosa">
        <small>{rotulo}</small>
        <b className="proportional-nums">{titulo}</b>
        {children}
      </span>
      <span className="acto">{acto}</span>
    </button>
  )
}
