/*
 * Shows a seven-day plan one day at a time: day picker, passage, questions, comments and a button
 * to mark the day. The day on view is local state, while progress arrives from the parent and
 * returns through onAvance after being saved. Marking a day schedules a move to the next one, and
 * whatever changes the situation first cancels that timer. The passage loads separately, so a
 * failed load leaves the rest of the page usable.
 */
import { useEffect, useRef, useState } from 'react'
import { pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { Volver } from '../../shell/pantallas/Subpantalla.tsx'
import { BotonesDeLetra } from '../aspecto/BotonesDeLetra.tsx'
import { interlineadoDe, medidaDeLetra, usarLetraBiblia } from '../aspecto/letra.ts'
import { type Cita, citaDeTema, nombreDeCita } from '../citas/citas.ts'
import { lineasDe, textoDeCita } from '../citas/texto.ts'
import { contarLecturaBiblica } from '../lecturaBiblica.ts'
import { type IdVersion, versionServida } from '../versiones.ts'
import { ComentariosDelDia } from './ComentariosDelDia.tsx'
import '../lector/lector.css'
import { FilaAyuda } from '../../shell/ayuda/FilaAyuda.tsx'
import {
  type AvancePlanCorto,
  DIAS_PLAN_CORTO,
  diaSiguientePlanCorto,
  marcarDiaPlanCorto,
  type PlanCorto,
  PREGUNTAS_DE_LECTURA,
} from './planes.ts'

interface Props {
  plan: PlanCorto
  /** Falta si no se ha empezado. */
  avance?: AvancePlanCorto
  /**
   * Called with progress that marcarDiaPlanCorto has already saved; the parent only has to pass it
   * back down as avance.
   */
  onAvance: (avance: AvancePlanCorto) => void
  /**
   * Called only after the reader confirms. Erasing the progress and closing the page are left to
   * the parent.
   */
  onDejar: () => void
  onCerrar: () => void
}

/** Quien empieza este plan puede estar mal hoy. */
const CON_AYUDA = 'Tristeza y depresión'

/** Lo que se ve el día recién leído antes de pasar al siguiente. */
const PASAR_MS = 600

export function LectorPlanCorto({ plan, avance, onAvance, onDejar, onCerrar }: Props) {
  // When all seven days are read the next day comes out as 8, so it is capped at 7 to stay inside
  // plan.dias. This is only the starting value: later changes in avance do not move the reader by
  // themselves.
  const [dia, setDia] = useState(Math.min(diaSiguientePlanCorto(avance), DIAS_PLAN_CORTO))
  const reloj = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Without this cleanup a pending move could still fire after the reader has closed the page.
  useEffect(() => () => clearTimeout(reloj.current), [])
  const esLeido = (dia: number) => avance?.leidos.includes(dia) ?? false
  const leido = esLeido(dia)

  function elegir(dia: number) {
    // A day chosen by hand wins; otherwise the timer from an earlier mark would soon pull the
    // reader away from it.
    clearTimeout(reloj.current)
    setDia(dia)
  }
  // Works as a toggle. leido keeps the value from before the tap throughout, even after onAvance,
  // so !leido means «just marked» on every line. Unmarking cancels a pending move and stays on the
  // same day.
  function marcar() {
    if (!leido) darTacto('exito')
    onAvance(marcarDiaPlanCorto(plan.id, dia, !leido))
    clearTimeout(reloj.current)
    // The last argument is handed to setDia when the time is up: marking day 3 leads to day 4. Day
    // 7 schedules nothing, as there is no day 8 to show.
    if (!leido && dia < DIAS_PLAN_CORTO) reloj.current = setTimeout(setDia, PASAR_MS, dia + 1)
  }
  async function dejar() {
    const pregunta = `¿Dejar el plan «${plan.tema.n}»? Se borra tu avance.`
    if (await pedirConfirmacion(pregunta, { si: 'Dejarlo' })) onDejar()
  }

  // Days count from 1 while the array counts from 0, so index 2 is day 3. A read day shows only a
  // tick, so its number and state go into the name, as in «Día 3, leído».
  const dias = plan.dias.map((_, i) => {
    const valor = i + 1
    return {
      valor,
      texto: esLeido(valor) ? <span className="vivo">✓</span> : `${valor}`,
      nombre: `Día ${valor}${esLeido(valor) ? ', leído' : ''}`,
    }
  })
  return (
    <PaginaEncima nombre={plan.tema.n} alCerrar={onCerrar}>
      <div className="pagina">
        <header className="flex items-center justify-between">
          <Volver volverA="Planes" onVolver={onCerrar} />
          <BotonesDeLetra compacto />
        </header>
        <h1 className="nombre mt-2">{plan.tema.n}</h1>
        <div className="arriba">
          <Opciones nombre="Días del plan" reparto="semana" opciones={dias} valor={dia} alElegir={elegir} />
        </div>
        <Pasaje dia={dia} referencia={plan.dias[dia - 1]} />
        <section className="grupo">
          <Etiqueta como="h2">para meditar</Etiqueta>
          <ol className="mt-2 grid list-inside list-decimal gap-2 text-fila">
            {PREGUNTAS_DE_LECTURA.map(pregunta => (
              <li key={pregunta}>{pregunta}</li>
            ))}
          </ol>
        </section>
        <ComentariosDelDia plan={plan.id} dia={dia} />
        {avance && (
          <button type="button" className="palabra nota toque arriba" onClick={dejar}>
            Dejar este plan
          </button>
        )}
      </div>
      <footer className="pie">
        {plan.tema.n === CON_AYUDA && <FilaAyuda />}
        <Boton variante={leido ? 'logro' : 'fuerte'} ancho onClick={marcar}>
          {leido ? '✓ Leído' : `Marcar el día ${dia} como leído`}
        </Boton>
      </footer>
    </PaginaEncima>
  )
}

function Pasaje({ dia, referencia }: { dia: number; referencia: string }) {
  const cita = citaDeTema(referencia)
  // Loading depends on the reference text alone, so marking a day or changing the letter size does
  // not ask for the passage again.
  const { fase, valor, repetir } = usarCarga(() => leerPasaje(citaDeTema(referencia)), [referencia])
  const letra = usarLetraBiblia()
  // Counts the reading once the text has arrived, not when the day is opened, so a failed load
  // adds nothing. Another day's text counts again.
  useEffect(() => {
    if (valor) contarLecturaBiblica()
  }, [valor])
  return (
    <section className="arriba">
      <Etiqueta como="h2">
        {['día', dia, cita && `· ${nombreDeCita(cita)}`].filter(Boolean).join(' ')}
      </Etiqueta>
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudo abrir el pasaje. Vuelve a intentarlo.
        </Perdido>
      )}
      {valor && (
        <>
          <div
            className="capitulo escritura versos mt-2"
            lang="es"
            style={{ fontSize: medidaDeLetra(letra), lineHeight: interlineadoDe(letra) }}
          >
            {lineasDe(valor.texto).map(({ v, t }) => (
              <p key={v} className="verso cursor-auto">
                {v && <sup>{v}&nbsp;</sup>}
                {t}
              </p>
            ))}
          </div>
          <p className="nota">Texto: {CREDITO[valor.version]}.</p>
        </>
      )}
    </section>
  )
}

const CREDITO: Record<IdVersion, string> = {
  rv1909: 'Reina-Valera 1909',
  nbv: 'Nueva Biblia Viva (Biblica, CC BY-SA)',
}

/** Donde una traducción une todos los versículos del pasaje a otro anterior, se lee la que no los une. */
async function leerPasaje(cita?: Cita) {
  // A reference that cannot be understood rejects the load instead of passing for a passage
  // without text.
  if (!cita) throw new Error('cita')
  const version = versionServida('nbv')
  const texto = await textoDeCita(cita, version)
  // The version travels with the text so that the credit line names the translation really on
  // screen: if the first one gives no text, both fields switch to rv1909 together.
  return texto ? { texto, version } : { texto: await textoDeCita(cita, 'rv1909'), version: 'rv1909' as const }
}
