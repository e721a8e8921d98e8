/*
 * Decides what the reader shows: the page of a whole day, or one of its sections. The place comes
 * from the store in sitio.ts, the text and reading progress from usarLectura, and both views
 * receive the same swipe handler. Moving on marks the section as read before the place changes,
 * and closing a section returns to its day before the reader itself can close.
 */
import { useState } from 'react'
import { pasoDelDedo } from '../../bibliaApp/lector/reglas.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { celebrarDia } from '../../rutina/frases/celebrar.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveEnCaracas, fechaDeClave } from '../../shell/fechas.ts'
import { usarDeLado } from '../../shell/movimiento/deLado.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { DIAS_DEL_PLAN, diaDelPlan } from '../plan.ts'
import { DiaEntero } from './DiaEntero.tsx'
import { SeccionAbierta } from './SeccionAbierta.tsx'
import { abrirDia, abrirSeccion, usarSitio } from './sitio.ts'
import { usarLectura } from './usarLectura.ts'
import './lector.css'

/**
 * The import sits inside a function, so the pasting screen is not loaded together with this
 * module.
 */
const PegarDevocional = aparte(async () => (await import('../pegar/PegarDevocional.tsx')).PegarDevocional)

/** El plan del grupo, para leerlo fuera de la sala: un día con sus partes, o una de ellas abierta. */
export function LectorDevocional({ onCerrar }: { onCerrar: () => void }) {
  const fecha = usarMinuto(claveEnCaracas)
  const hoy = diaDelPlan(fechaDeClave(fecha))
  // Without a stored place, today is shown with the year taken from the first four characters of
  // the date key. This is only a fallback for display: abrirSeccion leaves an undefined place
  // undefined, so abrirDia has to run before sections can open.
  const { dia, anio, seccion } = usarSitio(({ sitio }) => sitio) ?? {
    dia: hoy,
    anio: Number(fecha.slice(0, 4)),
  }
  const lectura = usarLectura(dia, anio)
  const { texto, secciones, marcar, poner, repetir } = lectura
  const modera = usarPuedoModerar('sala')
  const [pegando, setPegando] = useState(false)
  const abierta = seccion === undefined ? undefined : secciones[seccion]

  // Call it only with a section open, as the non-null assertions rely on that. With four sections,
  // index 2 leads to 3; from 3 there is no next one, so the day page returns and celebrarDia runs.
  function seguir() {
    marcar(abierta!.id)
    const haySiguiente = seccion! + 1 < secciones.length
    abrirSeccion(haySiguiente ? seccion! + 1 : undefined)
    if (!haySiguiente) celebrarDia()
  }
  const deslizar = usarDeLado((dx, dy) => {
    const paso = pasoDelDedo(dx, dy)
    if (paso === 0) return
    // On the day page the target is clamped, so a backward swipe on day 1 stays on day 1. Inside a
    // section, forward does the same as the button and marks it read, while backward marks nothing
    // and stops at the first section.
    if (!abierta) abrirDia(Math.min(Math.max(dia + paso, 1), DIAS_DEL_PLAN))
    else if (paso > 0) seguir()
    else if (seccion! > 0) abrirSeccion(seccion! - 1)
  }, '.dias-del-plan')

  return (
    <PaginaEncima nombre="El devocional de cada día" alCerrar={() => (abierta ? abrirSeccion() : onCerrar())}>
      {abierta ? (
        <SeccionAbierta
          key={`${dia} ${seccion}`}
          dia={dia}
          tema={texto!.tema}
          secciones={secciones}
          puesto={seccion!}
          deslizar={deslizar}
          alIr={abrirSeccion}
          alSeguir={seguir}
        />
      ) : (
        <DiaEntero
          {...lectura}
          dia={dia}
          hoy={hoy}
          fecha={fecha}
          deslizar={deslizar}
          alPegar={modera ? () => setPegando(true) : undefined}
          alCerrar={onCerrar}
        />
      )}
      {pegando && (
        <PegarDevocional
          dia={dia}
          existente={texto ?? null}
          volverA={`Día ${dia}`}
          onCerrar={() => setPegando(false)}
          onListo={guardado => {
            setPegando(false)
            // A text saved for another day takes the reader to that day, which loads by itself.
            // For the same day, poner shows the saved text at once and repetir then asks for it
            // again.
            if (guardado.dia !== dia) return abrirDia(guardado.dia)
            poner(() => guardado)
            repetir()
          }}
        />
      )}
    </PaginaEncima>
  )
}

export type Deslizar = ReturnType<typeof usarDeLado>
