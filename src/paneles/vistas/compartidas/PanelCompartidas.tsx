/*
 * Shows how the shared alarms are being used: five totals at the top and then one foldable row per
 * alarm. The list comes from a module-level question that outlives the panel, so on a later visit
 * the old value can be drawn while a new read runs. The totals, the WhatsApp text and the grouping
 * inside each row come from resumen.ts, and they take the same day key, so "today" means the same
 * in the figures and in the message. The panel holds which alarm is open and the last sending
 * message; the rows keep no state of their own.
 */
import { useState } from 'react'
import { todasLasAlarmas } from '../../../personas/compartidas/alarmas.ts'
import { cuandoBonito } from '../../../personas/compartidas/registros.ts'
import { PorTandas } from '../../../shell/cargar/PorTandas.tsx'
import { pregunta, usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { fechaCorta } from '../../../shell/hace.ts'
import { Cara } from '../../../shell/kit/Cara.tsx'
import { Etiqueta } from '../../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido, Vacio } from '../../../shell/kit/estados.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { enCasa } from '../../casa.ts'
import { cuantos } from '../../cifras/formatos.ts'
import { mandarAUnChat } from '../../informe/exportar.ts'
import { type Compartida, cuentasDe, grupoDe, textoDeCompartidas } from './resumen.ts'

/** Se guarda entre una visita y otra: al volver se ve ya, y mientras se lee otra vez. */
const lasCompartidas = pregunta(todasLasAlarmas, { dura: 1000 })

/** Cómo usan todos las alarmas compartidas. */
export function PanelCompartidas() {
  // alarmas and perdida can both be set: a reload that fails leaves the earlier list in place, and
  // the failure is then shown above it instead of replacing it.
  const { valor: alarmas, trayendo, perdida, repetir } = usarPregunta(lasCompartidas)
  // The day key goes through the clock hook and is not computed once, so a panel left open past
  // midnight moves its "today" counts to the new day.
  const hoy = usarMinuto(claveDeFecha)
  // Holds the id of the one open alarm, with an empty string for none. Opening a second row
  // therefore closes the first, and touching the open row puts the empty string back.
  const [abierta, setAbierta] = useState('')
  const [dicho, setDicho] = useState('')

  // The retry action is offered only when there is no list at all. Once a list is on screen the
  // permanent "Comprobar ahora" button does the same job, and a second one would repeat it.
  const fallo = perdida && (
    <Perdido accion={alarmas ? undefined : { texto: 'Comprobar ahora', hacer: repetir }}>
      No se pudieron leer. Revisa la conexión.
    </Perdido>
  )
  // Ends the render for both "still loading" and "failed with nothing to show". An empty array is
  // truthy, so zero alarms goes past this line and reaches the Vacio message further down.
  if (!alarmas) return <div className="mt-5">{fallo || <Espera />}</div>

  const { creadas, activas, creadores, dentro, cumplidasHoy } = cuentasDe(alarmas, hoy)
  async function mandar() {
    // A null or undefined result becomes the failure sentence, while any other result, even an
    // empty string, is shown as it comes. The assertion on alarmas is needed because the narrowing
    // done by the early return does not reach inside this function.
    setDicho((await mandarAUnChat(textoDeCompartidas(alarmas!, hoy))) ?? 'No se pudo abrir WhatsApp')
  }
  return (
    <section className="mt-5">
      <Etiqueta como="h2">Cómo se usan</Etiqueta>
      <dl className="mt-3 grid grid-cols-2 gap-x-3 gap-y-4">
        <Cifra n={creadas} que="alarmas creadas" nota={cuantos(activas, 'activa')} />
        <Cifra n={creadores} que="las crearon" nota="hermanos distintos" />
        <Cifra n={dentro} que="hermanos dentro" nota="aceptaron alguna" />
        <Cifra n={cumplidasHoy} que="cumplidas hoy" nota="entre todas" />
      </dl>
      <div className="mt-1 flex justify-between gap-4">
        <button type="button" className="palabra toque" aria-disabled={trayendo} onClick={repetir}>
          {trayendo ? 'Comprobando…' : 'Comprobar ahora'}
        </button>
        <button type="button" className="palabra toque" onClick={mandar}>
          WhatsApp
        </button>
      </div>
      <p role="status" className="nota">
        {dicho}
      </p>
      {fallo}
      {alarmas.length === 0 && (
        <Vacio>
          {`Todavía nadie ha creado una alarma compartida. Cuando alguien lo haga, ${enCasa ? '' : 'te llega una notificación y '}sale aquí.`}
        </Vacio>
      )}
      <ul className="lista corta mt-5">
        <PorTandas lista={alarmas} final="li">
          {compartida => (
            <li key={compartida.a.id}>
              <Alarma
                {...compartida}
                hoy={hoy}
                abierta={compartida.a.id === abierta}
                alTocar={() => setAbierta(compartida.a.id === abierta ? '' : compartida.a.id)}
              />
            </li>
          )}
        </PorTandas>
      </ul>
    </section>
  )
}

/**
 * The label comes before the number in the markup, as a dl requires, and the reversed column draws
 * the number above it. Swapping the two elements to match the screen would break the dt and dd
 * order.
 */
function Cifra({ n, que, nota }: { n: number; que: string; nota: string }) {
  return (
    <div className="flex flex-col-reverse justify-end">
      <dt className="nota">
        {que}
        <br />
        {nota}
      </dt>
      <dd className="nombre">{n}</dd>
    </div>
  )
}

/**
 * The row receives the alarm and its people spread out from Compartida, plus whether it is open;
 * the parent decides that and alTocar only reports the touch.
 */
interface PropsAlarma extends Compartida {
  hoy: string
  abierta: boolean
  alTocar: () => void
}

/**
 * Splits the people with grupoDe and shows accepted over possible. The divisor is the invited plus
 * one, for the creator, who is counted apart from invitados: with three invited and two accepted,
 * one of them the creator, it reads 2/4.
 */
function Alarma({ a, personas, hoy, abierta, alTocar }: PropsAlarma) {
  const { dentro, fuera, sinResponder } = grupoDe({ a, personas })
  return (
    <>
      <Fila
        margen={
          <span className="signo" aria-hidden="true">
            {a.icono}
          </span>
        }
        nombre={a.titulo}
        detalle={
          <>
            {cuandoBonito(a)}
            <br />
            Creada por {a.nombre} el {fechaCorta(a.creada)}
            {!a.activa && ' · en pausa'}
          </>
        }
        acto={
          <span className={a.activa ? 'vivo' : 'text-tenue'}>
            {dentro.length}/{a.invitados.length + 1}
          </span>
        }
        aria-expanded={abierta}
        onClick={alTocar}
      />
      {abierta && (
        <div className="asoma pb-3 pl-[2.75rem]">
          <ul className="[--spacing-margen:60px]">
            {dentro.map(({ uid, nombre, dias }) => {
              // Someone with no entry for today gets an empty object here, so both flags are
              // undefined and the row falls back to the total of completed days.
              const { sono, cumplido } = dias[hoy] ?? {}
              // Counts completed days over the whole record, not just today. With yesterday
              // completed and today only rung, the row shows the bell and a count of 1; once today
              // is completed the tick takes the place of the count.
              const cumplidas = Object.values(dias).filter(({ cumplido }) => cumplido).length
              return (
                <li key={uid}>
                  <Fila
                    margen={<Cara uid={uid} nombre={nombre} />}
                    nombre={uid === a.creador ? `${nombre} 👑` : nombre}
                    acto={
                      <span className={cumplido ? 'nota vivo' : 'nota'}>
                        {sono && '🔔 '}
                        {cumplido ? '✅ hoy' : cuantos(cumplidas, 'cumplida')}
                      </span>
                    }
                  />
                </li>
              )
            })}
            {fuera.map(({ uid, nombre, estado, motivo }) => (
              <li key={uid}>
                <Fila
                  margen={<Cara uid={uid} nombre={nombre} apagada />}
                  nombre={`${nombre} ${estado === 'salio' ? 'salió' : 'no puede'}`}
                  detalle={motivo && `«${motivo}»`}
                />
              </li>
            ))}
            {sinResponder.map(({ uid, nombre }) => (
              <li key={uid}>
                <Fila
                  margen={<Cara uid={uid} nombre={nombre} apagada />}
                  nombre={`${nombre} sin responder`}
                />
              </li>
            ))}
          </ul>
          {a.nota && <p className="nota gente mt-2">Nota: «{a.nota}»</p>}
        </div>
      )}
    </>
  )
}
