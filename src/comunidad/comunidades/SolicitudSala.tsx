/*
 * Walks someone through a request to join the early community: commitment, rules and alarm, asked
 * one at a time, then a send button. The question on screen is not stored but derived from the
 * answers, so giving or withdrawing one moves the form by itself. Answers already given stay above
 * as small lines that can be tapped to undo them. Both those lines and the questions ignore taps
 * until usarLista says they are ready, since new content appears under the finger that has just
 * tapped. Sending goes through pedirEntrarSala, and the resulting request is handed to onEnviada.
 */
import Check from 'lucide-react/icons/check'
import { type ReactNode, useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { hayTimbre } from '../llamada/telefono.ts'
import { horaDelDevocional } from './horarios.ts'
import { lugarDe, pedirEntrarSala, type SolicitudDeEntrada } from './solicitudes.ts'
import { usarSuAlarma } from './usarSuAlarma.ts'

interface Props {
  /** Ya está en ella, escuchando: lo que pide es ser de la comunidad. */
  enLaSala?: boolean
  onCerrar: () => void
  onEnviada: (solicitud: SolicitudDeEntrada) => void
  /**
   * Without it the form tells the user where to fill in their place instead of offering a button.
   */
  onIrACuenta?: () => void
}

/**
 * Keyed by the failure codes that have a specific explanation; enviar also supplies a general
 * sentence about the connection.
 */
const FRASES = {
  'sin-perfil': 'Primero completa tu nombre y tu usuario en Mi cuenta.',
  'ya-pedida': 'Tu solicitud ya está enviada: el equipo de Pradelo la está revisando.',
}

/**
 * Listed in the order they are asked, although the order itself is set where falta is computed.
 */
type Pendiente = 'compromiso' | 'reglas' | 'alarma'

/**
 * Para entrar en la comunidad de madrugada: tres preguntas, de una en una, y responde quien la lleva. La hora no se le
 * pregunta a quien ya se la puso.
 */
export function SolicitudSala({ enLaSala, onCerrar, onEnviada, onIrACuenta }: Props) {
  // The time as text when the alarm is already set, otherwise undefined; it serves both as a
  // condition and as words to display.
  const yaSuena = usarSuAlarma(
    DEVOCIONAL,
    usarMinuto(ahora => ahora),
  )
  // Affects only the wording of the note under the first question, never what can be sent.
  const sePuedeEscuchar = enLaSala || yaSuena
  // Three states: undefined is unanswered, 'si' moves on, and 'no' keeps the first question on
  // screen with a reply beneath it.
  const [compromiso, setCompromiso] = useState<'si' | 'no'>()
  const [reglas, setReglas] = useState(false)
  // Someone whose alarm is already set starts with this answered, which is why they are promised
  // three taps instead of four. The initial value is taken only on mount.
  const [alarma, setAlarma] = useState<SolicitudDeEntrada['alarma'] | undefined>(yaSuena ? 'si' : undefined)
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  // The first unanswered question, or undefined when the form can be sent. Having said yes and
  // accepted the rules, only 'alarma' is left; tapping the rules line to undo it brings back
  // 'reglas' without losing the commitment. A 'no' to the commitment still counts as missing, so
  // it can never be sent.
  const falta: Pendiente | undefined =
    compromiso !== 'si' ? 'compromiso' : !reglas ? 'reglas' : !alarma ? 'alarma' : undefined

  // The button is marked busy but not disabled while sending, so this check is what stops a second
  // tap from sending twice. Testing alarma also narrows its type for the call below.
  async function enviar() {
    if (enviando || !alarma) return
    setEnviando(true)
    setFallo('')
    try {
      onEnviada(await pedirEntrarSala(alarma))
    } catch (error) {
      // Only a failure clears enviando. After success it stays set, so the form cannot send again
      // while the parent takes it away.
      setFallo(fraseDeFallo(error, FRASES, 'No se pudo enviar. Mira tu conexión y vuelve a probar.'))
      setEnviando(false)
    }
  }

  const titulo = enLaSala ? 'Pedir entrar en la comunidad' : 'Pedir entrar a la sala'
  // Once the answer is 'no', the introduction and the answered lines are removed so that the reply
  // is in view. The last button changes its words too for someone already in the room, because
  // closing the sheet leaves them listening.
  return (
    <Hoja nombre={titulo} alCerrar={onCerrar}>
      <Etiqueta>Devocionales 5&nbsp;a.&nbsp;m.</Etiqueta>
      <h2 className="titulo">{titulo}</h2>
      {/* Lo que se contesta a su «todavía no» tiene que verse. */}
      {compromiso === undefined && (
        <>
          <p className="mt-2">
            La sala de las 5 es un grupo íntimo: el equipo de Pradelo revisa cada solicitud y te avisamos aquí
            cuando esté aprobada. Son {yaSuena ? 'tres' : 'cuatro'} toques.
          </p>
          <DeDondeSoy onIrACuenta={onIrACuenta} />
        </>
      )}
      {compromiso !== 'no' && (
        <ul className="mt-4 grid gap-0.5">
          {yaSuena && (
            <Dicho>
              Te suena a las {yaSuena}
              {!hayTimbre() && ', con la pantalla encendida'}
            </Dicho>
          )}
          {compromiso === 'si' && (
            <Dicho alCambiar={() => setCompromiso(undefined)}>Te comprometes a levantarte</Dicho>
          )}
          {reglas && <Dicho alCambiar={() => setReglas(false)}>Aceptas las reglas</Dicho>}
          {!yaSuena && alarma && (
            <Dicho alCambiar={() => setAlarma(undefined)}>
              {alarma === 'si'
                ? `Te sonará a su hora${hayTimbre() ? '' : ', con la pantalla encendida'}`
                : 'Entras por tu cuenta'}
            </Dicho>
          )}
        </ul>
      )}

      {falta === 'compromiso' && (
        <Pregunta
          titulo={`¿Te comprometes a estar cada día a las ${horaDelDevocional()} para orar con nosotros?`}
          nota={`Es un acto voluntario. Nadie te obliga; por eso se pregunta.${sePuedeEscuchar ? ' Hace falta para pedir entrar; para escuchar, no.' : ' Hace falta para pedir entrar.'}`}
        >
          <Opciones
            nombre="Tu compromiso"
            opciones={[
              { valor: 'si', texto: 'Sí, me comprometo' },
              { valor: 'no', texto: 'Todavía no' },
            ]}
            valor={compromiso ?? []}
            alElegir={setCompromiso}
          />
          {compromiso === 'no' && (
            <p role="status">
              Sin problema. Cuando estés listo, vuelve y pide entrar. Mientras, la Biblia y las alarmas son
              tuyas igual.{' '}
              {enLaSala
                ? 'Y aquí puedes quedarte a escuchar.'
                : yaSuena && `Y cuando suene a las ${yaSuena} puedes entrar a escuchar.`}
            </p>
          )}
        </Pregunta>
      )}

      {falta === 'reglas' && (
        <Pregunta titulo="Las reglas de la sala">
          <ul className="mt-2 grid gap-2.5">
            {REGLAS.map(regla => (
              <li key={regla} className="border-borde border-l-3 pl-4">
                {regla}
              </li>
            ))}
          </ul>
          <Opciones
            nombre="Las reglas"
            opciones={[{ valor: 'si', texto: 'Acepto las reglas' }]}
            valor={[]}
            alElegir={() => setReglas(true)}
          />
        </Pregunta>
      )}

      {falta === 'alarma' && (
        <Pregunta
          titulo="¿Quieres que te suene a su hora?"
          nota={
            hayTimbre()
              ? 'Al aprobarte, su alarma se pone sola, y tu teléfono suena aunque esté bloqueado.'
              : 'Al aprobarte, su alarma se pone sola. Suena con Pradelo abierto y la pantalla encendida.'
          }
        >
          <Opciones
            nombre="Que suene a su hora"
            opciones={[
              { valor: 'si', texto: 'Sí, que me suene' },
              { valor: 'no', texto: 'No, entro por mi cuenta' },
            ]}
            valor={[]}
            alElegir={setAlarma}
          />
        </Pregunta>
      )}

      <div className="mt-6 grid gap-1">
        {fallo && <Perdido>{fallo}</Perdido>}
        <Boton
          variante="fuerte"
          deshabilitado={falta && LO_QUE_FALTA[falta]}
          aria-busy={enviando}
          onClick={enviar}
        >
          {enviando ? 'Enviando…' : 'Enviar mi solicitud'}
        </Boton>
        <Boton variante="fantasma" onClick={onCerrar}>
          {enLaSala && compromiso === 'no' ? 'Seguir escuchando' : 'Ahora no'}
        </Boton>
      </div>
    </Hoja>
  )
}

/**
 * Each sentence is also its React key, so no two may be the same.
 */
const REGLAS = [
  'Se entra a orar y a escuchar la Palabra; el anfitrión da la palabra.',
  'Respeto y edificación: nada de doctrinas que dividen ni debates.',
  'Puntualidad y constancia: la racha es de todos.',
]

/**
 * Given to the send button as its deshabilitado value, so it carries the reason as well as the
 * state. Typing it by Pendiente forces a new question to bring its own sentence.
 */
const LO_QUE_FALTA: Record<Pendiente, string> = {
  compromiso: 'Antes di si te comprometes.',
  reglas: 'Antes acepta las reglas.',
  alarma: 'Antes di si quieres que te suene.',
}

/** Lo que ya se contestó se queda arriba, pequeño; tocándolo se cambia. */
function Dicho({ alCambiar, children }: { alCambiar?: () => void; children: ReactNode }) {
  // Unlike the questions, the line is not made inert; the tap is simply dropped until it is ready.
  // Otherwise the tap that gave an answer could be followed by one that undoes it.
  const lista = usarLista()
  // Without alCambiar it is plain text, as with an alarm that was set before opening the form:
  // there is no answer here to take back.
  return (
    <li className="text-tenue">
      {alCambiar ? (
        <button
          type="button"
          className="toque flex min-h-toque items-center gap-2.5"
          onClick={() => lista && alCambiar()}
        >
          <Check className="text-logro" />
          <span>{children}</span>
        </button>
      ) : (
        <span className="flex min-h-toque items-center gap-2.5">
          <Check className="text-logro" />
          <span>{children}</span>
        </span>
      )}
    </li>
  )
}

/** Sale donde estaba la anterior: el segundo toque de quien contestó aquélla no contesta ésta. */
function Pregunta({ titulo, nota, children }: { titulo: string; nota?: string; children: ReactNode }) {
  // Each question sits in its own conditional slot, so it mounts anew when its turn comes and the
  // wait starts over. Only the options are inert; the title and the note can be read from the
  // start.
  const lista = usarLista()
  return (
    <section className="mt-6">
      <h3 className="nombre">{titulo}</h3>
      {nota && <p className="nota mt-2">{nota}</p>}
      <div inert={!lista}>{children}</div>
    </section>
  )
}

/** Sólo informa a quien decide: se puede pedir sin decirlo. */
function DeDondeSoy({ onIrACuenta }: Pick<Props, 'onIrACuenta'>) {
  // The uid is part of the question, so the profile read is the one of the account in session.
  const perfil = usarPregunta(
    leerPerfil,
    usarCuenta(cuenta => cuenta?.uid),
  )
  const lugar = lugarDe(perfil.valor)

  // The prompt to fill in the place waits until loading has ended, so it does not flash up before
  // the profile has been read. Nothing here feeds falta, so an empty place never blocks the
  // request.
  return (
    <section className="mt-6">
      <Etiqueta como="h3">De dónde eres</Etiqueta>
      <p>
        {perfil.fase === 'cargando' ? 'Leyendo tu perfil…' : lugar || 'Tu perfil no tiene país ni ciudad.'}
      </p>
      {perfil.fase !== 'cargando' &&
        !lugar &&
        (onIrACuenta ? (
          <button type="button" className="palabra toque" onClick={onIrACuenta}>
            Ponerlos en Mi cuenta
          </button>
        ) : (
          <p>Ponlos en Mi cuenta.</p>
        ))}
    </section>
  )
}
