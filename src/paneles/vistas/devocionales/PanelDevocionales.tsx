/*
 * Lists the prepared days and shows one of them in full, starting with the one due to be sent at
 * this hour. The clock gives the day and the hour, dias.ts turns them into the label that is due
 * and the day to begin with, and a touch on the strip or a date overrides that choice. Searching
 * only narrows the strip: the day on view stays until another is chosen. VistaDelDia is keyed by
 * day number, so changing day starts it afresh and no open block carries over.
 */
import './devocionales.css'
import { useState } from 'react'
import { usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveEnCaracas } from '../../../shell/fechas.ts'
import { Entrada } from '../../../shell/kit/campos.tsx'
import { diaSemanaCorto, horaDe } from '../../cifras/formatos.ts'
import { Marca } from '../../pantalla/bloques/Marca.tsx'
import { Llegada } from '../Llegada.tsx'
import { buscarDias, elQueSeManda, elQueToca, etiquetaDelDia } from './dias.ts'
import { losPreparados } from './losPreparados.ts'
import type { DiaPreparado } from './pedir.ts'
import { VistaDelDia } from './VistaDelDia.tsx'

/** Los textos del grupo antes de que lleguen a todos, para mandarlos a mano. */
export function PanelDevocionales() {
  const preparados = usarPregunta(losPreparados)
  const hoy = usarMinuto(claveEnCaracas)
  const hora = usarMinuto(ahora => horaDe(ahora.getTime()))
  const [busca, setBusca] = useState('')
  // Keeps the number and not the record, so the choice survives a reload of the list that brings
  // new objects.
  const [tocado, setTocado] = useState<number>()
  const dias = preparados.valor ?? []
  const toca = elQueToca(hora)
  // Stays undefined until the list has arrived, which avoids announcing a missing day while it is
  // still loading. At 20:30 the label due is "Mañana", so this is true when no prepared day
  // carries that label.
  const falta = preparados.valor && !dias.some(({ dia }) => etiquetaDelDia(dia, hoy) === toca)
  // With nothing touched, or with a touched day that is no longer in the list, the find gives
  // undefined and the hour decides. The result is undefined only for an empty list, and then
  // neither the search nor the strip is drawn.
  const elegido = dias.find(({ dia }) => dia === tocado) ?? elQueSeManda(dias, hoy, hora)

  return (
    <div className="mt-5">
      <Llegada de={preparados} />
      {preparados.valor?.length === 0 && (
        <p>Todavía no hay días preparados. La rutina de la tarde los va dejando aquí.</p>
      )}
      {elegido && (
        <>
          {falta && (
            <p className="mb-3 flex items-center gap-2">
              <Marca tono="cuidado" /> El de {toca.toLowerCase()} aún no está preparado.
            </p>
          )}
          <div className="con-palabra">
            <Entrada
              type="search"
              aria-label="Buscar un devocional"
              placeholder="Buscar: «mañana», «día 290», «fe», «octubre»…"
              value={busca}
              onChange={({ currentTarget }) => setBusca(currentTarget.value)}
            />
            <ElegirFecha
              dias={dias}
              alElegir={fecha => {
                // A date with a prepared day selects it and clears the search, so the strip shows
                // it among its neighbours. A date without one is written into the search box
                // instead: nothing matches it, and the strip says so with that date.
                const suyo = dias.find(dia => dia.fecha === fecha)
                if (suyo) setTocado(suyo.dia)
                setBusca(suyo ? '' : fecha)
              }}
            />
          </div>
          <Dias
            dias={buscarDias(dias, busca, hoy)}
            hoy={hoy}
            busca={busca}
            elegido={elegido.dia}
            alElegir={setTocado}
          />
          <VistaDelDia
            key={elegido.dia}
            dia={elegido}
            etiqueta={etiquetaDelDia(elegido.dia, hoy)}
            toca={etiquetaDelDia(elegido.dia, hoy) === toca}
          />
        </>
      )}
    </div>
  )
}

/** Una palabra que abre el calendario del aparato. */
function ElegirFecha({ dias, alElegir }: { dias: DiaPreparado[]; alElegir: (fecha: string) => void }) {
  // The date input lies invisible over the word, so touching the word touches the input. Its min
  // reads the first day without a check, which holds because this is rendered only when there is a
  // chosen day and so at least one in the list.
  return (
    <label className="palabra toque relative">
      Fecha
      <input
        type="date"
        aria-label="Elegir la fecha"
        className="absolute inset-0 min-w-0 opacity-0"
        min={dias[0].fecha}
        max={dias.at(-1)?.fecha}
        // Con ratón sólo lo abriría su dibujo, que no se ve.
        onClick={({ currentTarget }) => currentTarget.showPicker?.()}
        onChange={({ currentTarget }) => currentTarget.value && alElegir(currentTarget.value)}
      />
    </label>
  )
}

interface PropsDias {
  dias: DiaPreparado[]
  hoy: string
  busca: string
  elegido: number
  alElegir: (dia: number) => void
}

function Dias({ dias, hoy, busca, elegido, alElegir }: PropsDias) {
  // Only a search can lead here, as the full list is not empty when this component is used; that
  // is why the message quotes the search text.
  if (dias.length === 0)
    return (
      <p role="status" className="mt-3">
        Nada con «{busca}». Prueba con otra palabra o elige la fecha.
      </p>
    )
  return (
    // biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se desliza en todos los teléfonos.
    <div role="group" aria-label="Día del plan" className="dias-preparados">
      {dias.map(({ dia, fecha }) => {
        const etiqueta = etiquetaDelDia(dia, hoy)
        // Expects the short date as three parts separated by spaces. A day without a date has no
        // weekday or month, so its plan number takes the large place, and the missing month makes
        // the last line show the number alone.
        const [semana, numero, mes] = fecha ? diaSemanaCorto(fecha).split(' ') : ['', dia]
        return (
          <button
            key={dia}
            type="button"
            className="toque"
            aria-pressed={dia === elegido}
            ref={dia === elegido ? centrar : undefined}
            onClick={() => alElegir(dia)}
          >
            <span>{etiqueta.startsWith('Día') ? semana : etiqueta}</span>
            <b>{numero}</b>
            <span>{mes ? `${mes} · ${dia}` : dia}</span>
          </button>
        )
      })}
    </div>
  )
}

/**
 * Lives outside the component so that its identity never changes: the ref then runs when a button
 * becomes the chosen one, not on each render, and the strip does not jump back while someone is
 * sliding it. It gets null when the button stops being the chosen one or goes away. Vertically it
 * moves only as far as needed.
 */
const centrar = (dia: HTMLElement | null) => dia?.scrollIntoView({ block: 'nearest', inline: 'center' })
