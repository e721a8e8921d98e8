/*
 * Offers a way to reach whoever runs the community, plus emergency calls, and shows how far that
 * request has got. usarComoVa merges the request store, the chats, the clock and the network into
 * one state, which both the full card (ConQuienHablar) and the single row (FilaDecirselo) read, so
 * the two agree. From it each picks its view in a fixed order, with a reply or a delivered notice
 * ahead of the offer to send one. Sending itself is left to decirselo.
 */
import BellRing from 'lucide-react/icons/bell-ring'
import ChevronRight from 'lucide-react/icons/chevron-right'
import MessageCircle from 'lucide-react/icons/message-circle'
import { type ReactNode, useEffect, useState } from 'react'
import { hayRed } from '../../nube/conexion.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { usarMisChats } from '../../personas/privados/misChats.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { comoSeLlama, decirselo, esReciente, type Quien, queRespondio, usarDecirselo } from './decirselo.ts'
import { LlamarAEmergencias, usarEmergencias } from './LlamarAEmergencias.tsx'

/**
 * Imported on demand, so the chat's code is not among this module's static imports.
 */
const ChatConHermano = aparte(
  async () => (await import('../../personas/privados/ChatConHermano.tsx')).ChatConHermano,
)

/** Sin cuenta, o si nadie lleva la aplicación, no hay a quién avisar; y quien la lleva no se avisa a sí misma. */
function usarPuedoDecirselo(): boolean {
  // Compares with null exactly: a value other than null counts as having an account.
  const conCuenta = usarCuenta(cuenta => cuenta !== null)
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const nadie = usarDecirselo(({ nadie }) => nadie)
  return conCuenta && !esDueno && !nadie
}

/** Cómo va el aviso. El que llegó hace rato ya no cuenta: se puede pedir otra vez. */
function usarComoVa() {
  // Read here once so that the card and the row share one answer. It does not stop the rest from
  // being worked out; callers must check puedo before offering to send.
  const puedo = usarPuedoDecirselo()
  const pedido = usarDecirselo()
  const { quien, recado, avisando, porPeticion } = pedido
  const chats = usarMisChats(({ chats }) => chats)
  // The result is dropped on purpose. Subscribing to a value that changes with the clock renders
  // again as time passes, so queRespondio below is evaluated anew even if no store has changed.
  usarMinuto(ahora => ahora.getTime())
  const reciente = usarMinuto(() => recado !== undefined && esReciente(recado))
  // An old delivery becomes undefined here, and from then on the views treat it as if nothing had
  // arrived.
  const llego = reciente ? recado?.llego : undefined
  // A notice that exists, has not arrived and is not being sent right now. While a retry is
  // running this is false, so the screens say «Avisando…» instead of raising the alarm.
  const falta = recado !== undefined && !recado.llego && !avisando
  return {
    ...queRespondio(pedido, chats),
    ...{ puedo, quien, avisando, llego, falta, yaSabe: porPeticion !== undefined, red: usarRed() },
  }
}

/**
 * Both events run the same check, which asks hayRed again instead of trusting the event's name.
 * The same function is passed on removal, otherwise the listeners would outlive the component.
 */
function usarRed(): boolean {
  const [red, setRed] = useState(hayRed)
  useEffect(() => {
    const mirar = () => setRed(hayRed())
    const cambios = ['online', 'offline']
    for (const cambio of cambios) addEventListener(cambio, mirar)
    return () => {
      for (const cambio of cambios) removeEventListener(cambio, mirar)
    }
  }, [])
  return red
}

/** Cuando nadie ha dejado teléfonos a los que llamar: quien lleva la comunidad, y emergencias. Debajo va `children`. */
export function ConQuienHablar({ children }: { children: ReactNode }) {
  // The order of the branches matters: first a notice delivered or answered, then the cases where
  // calling comes first, and last the plain offer. A reply therefore wins even with no network.
  const va = usarComoVa()
  const { puedo, quien, aQuien, avisando, llego, escribio, falta, yaSabe, red } = va
  const decir = quien?.nombre ? `Decírselo a ${comoSeLlama(quien)}` : 'Decírselo'

  if (puedo && aQuien && (llego || escribio)) {
    return (
      <>
        <YaLoTiene {...va} quien={aQuien} />
        {children}
      </>
    )
  }
  // Sin red el aviso no sale: lo primero es llamar.
  if (!puedo || falta || !(red || avisando)) {
    // A send already under way keeps the normal card if the network drops, since avisando is part
    // of the condition. The button appears just when puedo holds, and the alarm text also needs
    // it, so someone without an account is not told about a failed notice.
    return (
      <>
        <LlamaAhora falta={puedo && falta}>
          {puedo && <Boton onClick={decirselo}>{falta ? 'Avisar otra vez' : decir}</Boton>}
        </LlamaAhora>
        {children}
      </>
    )
  }
  // Reached with permission to send, no failed notice, and either network or a send in progress.
  // The button is disabled while sending, so a second tap does not start another.
  return (
    <>
      <section className="turno guardia" data-area="fe">
        <h2 className="nombre wrap-anywhere">{quien?.nombre || comoSeLlama()}</h2>
        <p className="nota">
          {quien?.nombre && <span className="block">Lleva tu comunidad.</span>}
          {yaSabe
            ? 'Ya le llegó tu petición. Si quieres hablar ahora, díselo.'
            : 'Le llega un aviso ahora mismo.'}
        </p>
        <Vela queda={1} />
        <Boton variante="fuerte" deshabilitado={avisando} onClick={decirselo}>
          {avisando ? 'Avisando…' : yaSabe ? 'Decirle que quiero hablar' : decir}
        </Boton>
        <LlamarAEmergencias />
      </section>
      {children}
      <SiHayPeligro />
    </>
  )
}

export const SiHayPeligro = () => (
  <p className="nota arriba">Si estás en peligro, llama a los servicios de emergencia de tu país.</p>
)

/**
 * Derived from what usarComoVa returns, so a change there shows up here as a type error. quien is
 * declared apart because the caller has already checked that it exists.
 */
type PropsYaLoTiene = Pick<ReturnType<typeof usarComoVa>, 'llego' | 'hablan' | 'escribio' | 'otraVez'> & {
  quien: Quien
}

/**
 * A written reply outranks delivery in the title and swaps the button: «Leer» comes before the
 * emergency call, while «Escribirle algo más» goes last. The waiting sentence disappears once
 * there is a reply or hablan is true. llego may be missing when there is a reply, so the sent time
 * is optional.
 */
function YaLoTiene({ llego, quien, hablan, escribio, otraVez }: PropsYaLoTiene) {
  const frase = `${comoSeLlama(quien)} ${escribio ? 'te escribió' : 'ya tiene tu aviso'}`
  const espera = otraVez ? 'Aún no te ha escrito.' : 'Te contesta en cuanto lo vea.'
  return (
    <section className="turno guardia" data-area="fe">
      {llego && <p className="etiqueta vivo">✓ Enviado a las {horaDe(llego.en)}</p>}
      <h2 className="nombre wrap-anywhere">{frase}</h2>
      <p className="mb-5">
        {!escribio && !hablan && <span className="block">{espera}</span>}
        Si no puede esperar, llama.
      </p>
      <Anuncio>{frase}</Anuncio>
      <Vela queda={1} />
      {escribio && <Hablarle quien={quien} variante="fuerte" dice="Leer" />}
      <LlamarAEmergencias />
      {otraVez && <Boton onClick={decirselo}>Avisar otra vez</Boton>}
      {!escribio && <Hablarle quien={quien} variante="fallo" dice="Escribirle algo más" />}
    </section>
  )
}

interface PropsHablarle {
  quien: Quien
  variante: 'fuerte' | 'fallo'
  dice: string
}

/**
 * The chat needs the user's own profile, so without one the button is not drawn either. The chat
 * is mounted while open and unmounted on closing.
 */
function Hablarle({ quien, variante, dice }: PropsHablarle) {
  const yo = usarSesion(({ yo }) => yo)
  const [abierto, setAbierto] = useState(false)
  if (!yo) return null
  return (
    <>
      <Boton variante={variante} onClick={() => setAbierto(true)}>
        {dice}
      </Boton>
      {abierto && (
        <ChatConHermano
          yo={yo}
          otro={{ uid: quien.uid, nombre: quien.nombre || 'Quien lleva tu comunidad' }}
          onCerrar={() => setAbierto(false)}
        />
      )}
    </>
  )
}

/** Lo primero es la llamada; debajo, lo demás que se pueda hacer. `falta`: un aviso que no ha llegado. */
function LlamaAhora({ falta, children }: { falta: boolean; children: ReactNode }) {
  // The country may be unknown; the text then says just «Emergencias.».
  const { pais } = usarEmergencias()
  return (
    <section className="turno guardia" data-area="fe">
      <h2 className="nombre">{falta ? 'Llama ahora' : 'Habla con alguien ahora'}</h2>
      {falta ? (
        <>
          <p className="perdido" role="alert">
            Este aviso aún no le ha llegado a nadie.
          </p>
          <p className="nota">Saldrá cuando haya conexión y tengas Pradelo abierto.</p>
        </>
      ) : (
        <p className="nota">
          {pais ? `Emergencias de ${pais}.` : 'Emergencias.'}
          <span className="block">De día y de noche.</span>
        </p>
      )}
      <Vela queda={1} />
      <LlamarAEmergencias fuerte />
      {children}
    </section>
  )
}

/** Cuando ya hay a quién llamar, decírselo a quien lleva la comunidad es una fila más. */
export function FilaDecirselo() {
  // Same state as the full card, squeezed into one row. Here a failed notice or a missing network
  // does not change the layout, just the detail text and the tone.
  const { puedo, quien, aQuien, avisando, llego, escribio, otraVez, falta, yaSabe, red } = usarComoVa()
  const yo = usarSesion(({ yo }) => yo)
  const [leyendo, setLeyendo] = useState(false)
  if (!puedo) return null
  const nombre = comoSeLlama(aQuien)
  // Opening the chat needs both the user and the other person. If either is missing, the code
  // falls through to the delivered or sendable row.
  if (yo && aQuien && escribio) {
    return (
      <>
        <Fila
          margen={<MessageCircle />}
          nombre={`${nombre} te escribió`}
          detalle="Leer"
          tono="vivo"
          acto={<ChevronRight className="flecha" />}
          onClick={() => setLeyendo(true)}
        />
        {leyendo && <ChatConHermano yo={yo} otro={aQuien} onCerrar={() => setLeyendo(false)} />}
      </>
    )
  }
  // The row can be tapped just when otraVez allows another notice; otherwise onClick is undefined
  // and the row merely informs.
  if (llego) {
    return (
      <Fila
        margen={<BellRing />}
        nombre={`${nombre} ya tiene tu aviso`}
        detalle={`✓ Enviado a las ${horaDe(llego.en)}${otraVez ? '. Toca para avisar otra vez' : ''}`}
        tono="vivo"
        onClick={otraVez ? decirselo : undefined}
      />
    )
  }
  // The first match wins, so order sets priority: a failed notice with no network reads «Aún no le
  // ha llegado», not «Le llegará cuando haya conexión».
  function detalle() {
    if (avisando) return 'Avisando…'
    if (falta) return 'Aún no le ha llegado: llama. Toca para avisar otra vez'
    if (red && yaSabe) return 'Ya le llegó tu petición. Si quieres hablar ahora, díselo'
    return red ? 'Le llega un aviso ahora mismo' : 'Le llegará cuando haya conexión: llama'
  }
  return (
    <Fila
      margen={<BellRing />}
      nombre={quien?.nombre ? `Decírselo a ${nombre}` : 'Decírselo a quien lleva tu comunidad'}
      detalle={detalle()}
      tono={falta ? 'perdido' : undefined}
      acto={<ChevronRight className="flecha" />}
      onClick={decirselo}
    />
  )
}
