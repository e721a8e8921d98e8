/*
 * Draws the sheet for asking for prayer, looks for signs of risk in the text as it is typed, and
 * swaps the form for a confirmation once it is sent. The draft belongs to the parent: changes
 * leave through alEscribir and come back as borrador, while the sending, the failure and the
 * petition sent are local state. Before sending, esDelicada decides what the form offers;
 * afterwards it is riesgo, on the petition that pedirOracion returned, that chooses the
 * confirmation and opens the help.
 */
import { type ReactNode, useState } from 'react'
import { AyudaSi } from '../../shell/ayuda/AyudaSi.tsx'
import { esInequivoco, hayRiesgo } from '../../shell/ayuda/riesgo.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { comunidadDe, esPrivada, type IdComunidad } from '../../shell/comunidades.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto } from '../../shell/kit/campos.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Casilla } from '../../shell/kit/encender.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { avisarDeDelicada } from './avisos.ts'
import { type Peticion, type QuienLaVe, TEXTO_MAX, TEXTO_MIN } from './peticion.ts'
import { esDelicada, type Pedida, pedirOracion } from './peticiones.ts'

/**
 * com may be missing until a community is chosen; the form then uses the first of comunidades.
 */
export type Borrador = Omit<Pedida, 'com'> & { com?: IdComunidad }
/**
 * Also what the draft goes back to after sending. It has neither com nor noEsEso, so the chosen
 * community and the clarification are forgotten along with the text.
 */
export const SIN_ESCRIBIR: Borrador = { texto: '', anonima: false, visible: 'comunidad' }

const QUIEN_LA_VE: { valor: QuienLaVe; texto: string }[] = [
  { valor: 'comunidad', texto: 'Todos los de la comunidad' },
  { valor: 'lideres', texto: 'Sólo los líderes' },
]

const abrirAyuda = () => abrirCapa('ayuda', true)

const SIN_PERFIL = 'Primero crea tu perfil (Más → Mi cuenta).'

interface Props {
  /** En las que puede pedir; al menos una. */
  comunidades: IdComunidad[]
  borrador: Borrador
  alEscribir: (borrador: Borrador) => void
  /**
   * Called when the request has gone through. The form doesn't close itself then: the confirmation
   * stays until onCerrar.
   */
  onPedida: (peticion: Peticion) => void
  onCerrar: () => void
}

export function FormularioPeticion({ comunidades, borrador, alEscribir, onPedida, onCerrar }: Props) {
  // The default community is applied on reading and not written into the draft, which is why pedir
  // passes com explicitly.
  const { texto, anonima, visible, noEsEso, com = comunidades[0] } = borrador
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')
  const [pedida, setPedida] = useState<Peticion>()
  // Looks at the words alone, while delicada looks at the whole draft. When the text sounds risky
  // but the draft is not delicate, the notice stays, with its button turned into «Sí es eso», so
  // the clarification can be taken back.
  const suena = hayRiesgo(texto)
  const delicada = esDelicada(borrador)
  // Merges over the draft of this render. Two calls in the same handler would both start from it
  // and the second would undo the first, so fields that change together must go in one call, as
  // texto and noEsEso do.
  const cambiar = (cambio: Partial<Borrador>) => alEscribir({ ...borrador, ...cambio })

  async function pedir() {
    setEnviando(true)
    setFallo('')
    try {
      const peticion = await pedirOracion({ com, texto, anonima, visible, noEsEso })
      // Emptied only after success, so a failed request keeps what was written.
      alEscribir(SIN_ESCRIBIR)
      // The confirmation draws from this returned petition, because the draft is already blank.
      setPedida(peticion)
      // Goes by the petition returned and not by delicada, which was worked out from the draft
      // before sending.
      if (peticion.riesgo) abrirAyuda()
      onPedida(peticion)
    } catch (error) {
      setFallo(fraseDeFallo(error, { 'sin-perfil': SIN_PERFIL }, 'No se pudo enviar. Revisa la conexión.'))
    }
    // Runs after a failure too, so that the button can be pressed again.
    setEnviando(false)
  }

  // Typing keeps noEsEso only while the new text still sounds risky: once the risky words are
  // deleted it becomes false, and writing them again starts without the old clarification. The
  // clarify button sets noEsEso to the current delicada, so each press reverses the last answer;
  // text that esInequivoco accepts gets no such button. deshabilitado is true while sending, a
  // phrase with the reason when the trimmed text is shorter than TEXTO_MIN, and false otherwise.
  return (
    <Hoja nombre="Pedir oración" alCerrar={onCerrar}>
      {pedida ? (
        <Confirmacion pedida={pedida} alHablar={abrirAyuda} alCerrar={onCerrar} />
      ) : (
        <section>
          <h2 className="titulo">Pedir oración</h2>
          <AreaTexto
            rows={4}
            maxLength={TEXTO_MAX}
            aria-label="¿Por qué quieres que oremos?"
            placeholder="¿Por qué quieres que oremos?"
            value={texto}
            onInput={({ currentTarget: { value } }) =>
              // Lo que se dijo de unas palabras no vale para las que vengan luego.
              cambiar({ texto: value, noEsEso: noEsEso && hayRiesgo(value) })
            }
          />
          {suena && (
            <Cuidado
              alHablar={abrirAyuda}
              alAclarar={esInequivoco(texto) ? undefined : () => cambiar({ noEsEso: delicada })}
              aclarar={delicada ? 'No es eso' : 'Sí es eso'}
            >
              {delicada ? (
                <>
                  Lo que escribes es importante. Esta petición la verá{' '}
                  <b className="font-fuerte">sólo quien lleva la comunidad</b>, para acompañarte de cerca.{' '}
                  {quienMasLuego(com)}
                </>
              ) : (
                'Entendido: la verá quien tú elijas aquí abajo.'
              )}
            </Cuidado>
          )}
          {comunidades.length > 1 && (
            <div className="arriba">
              <Etiqueta>¿En qué comunidad?</Etiqueta>
              <Opciones
                nombre="¿En qué comunidad?"
                opciones={comunidades.map(id => ({ valor: id, texto: comunidadDe(id).nombre }))}
                valor={com}
                alElegir={com => cambiar({ com })}
              />
            </div>
          )}
          {!delicada && (
            <div className="arriba">
              <Etiqueta>¿Quién la ve?</Etiqueta>
              <Opciones
                nombre="¿Quién la ve?"
                opciones={QUIEN_LA_VE}
                valor={visible}
                alElegir={visible => cambiar({ visible })}
              />
            </div>
          )}
          <div className="arriba">
            <Casilla
              checked={anonima}
              onChange={({ currentTarget }) => cambiar({ anonima: currentTarget.checked })}
            >
              <span>Anónima</span>
              <small>{queEsAnonima(delicada, visible)}</small>
            </Casilla>
          </div>
          {fallo && <Perdido>{fallo}</Perdido>}
          <Boton
            variante="fuerte"
            ancho
            className="arriba"
            deshabilitado={enviando || (texto.trim().length < TEXTO_MIN && 'Escribe antes por qué oramos.')}
            onClick={pedir}
          >
            {enviando ? 'Enviando…' : 'Pedir oración'}
          </Boton>
        </section>
      )}
    </Hoja>
  )
}

/** Quien la atiende puede saber de quién es: hay que poder acompañar a quien lo necesita. */
function queEsAnonima(delicada: boolean, visible: QuienLaVe): string {
  // Has no full stop because the next line chooses the ending.
  const deQuien = 'No sale tu nombre. Los líderes pueden saber de quién es, por si necesitas ayuda'
  // Approval is mentioned only for what the community will see. A delicate petition skips it even
  // if visible still says 'comunidad', since that choice is hidden but not changed.
  return delicada || visible === 'lideres' ? `${deQuien}.` : `${deQuien}, y la aprueban antes de publicarla.`
}

/** Una delicada que ya se atendió la leen los mismos que las demás que no ve la comunidad. */
const quienMasLuego = (com: IdComunidad) =>
  esPrivada(comunidadDe(com)) ? '' : 'Cuando ya te haya acompañado, podrán leerla también los demás líderes.'

interface PropsCuidado {
  alHablar: () => void
  /** Si cabe entenderlo de otra manera: dice que no es eso, o que sí. */
  alAclarar?: () => void
  /**
   * The text of the clarify button; it isn't shown when alAclarar is missing.
   */
  aclarar: string
  children: ReactNode
}

function Cuidado({ alHablar, alAclarar, aclarar, children }: PropsCuidado) {
  return (
    <div className="cuidado asoma">
      <p aria-live="polite">{children}</p>
      <div className="flex flex-wrap justify-between gap-x-6">
        <button type="button" className="palabra toque ahora" onClick={alHablar}>
          Hablar con alguien ahora
        </button>
        {alAclarar && (
          <button type="button" className="palabra toque text-tenue" onClick={alAclarar}>
            {aclarar}
          </button>
        )}
      </div>
    </div>
  )
}

interface PropsConfirmacion {
  pedida: Peticion
  alHablar: () => void
  alCerrar: () => void
}

/**
 * A petition with riesgo gets Acompanada, which also sends the notice when drawn; the others are
 * told what happens next. The close button is common to both.
 */
function Confirmacion({ pedida, alHablar, alCerrar }: PropsConfirmacion) {
  return (
    <section>
      {pedida.riesgo ? (
        <Acompanada {...pedida} alHablar={alHablar} />
      ) : (
        <>
          <h2 className="titulo">Listo</h2>
          <p className="mt-3">{quePasaAhora(pedida)}</p>
          <Anuncio>{quePasaAhora(pedida)}</Anuncio>
          <AyudaSi texto={pedida.texto} />
        </>
      )}
      <Boton variante="fantasma" ancho className="mt-4" onClick={alCerrar}>
        Cerrar
      </Boton>
    </section>
  )
}

/**
 * 'lideres' is checked first: an anonymous petition for leaders only isn't published, so it must
 * not promise an approval.
 */
function quePasaAhora({ anonima, visible }: Peticion): string {
  if (visible === 'lideres') return 'Sólo la verán los líderes de la comunidad.'
  return anonima
    ? 'Tu petición anónima se publicará cuando la apruebe un líder. Tus hermanos no verán tu nombre.'
    : 'Tus hermanos ya pueden orar por ti; te llegará un aviso cuando alguien lo haga.'
}

/** De que alguien lo sabe sólo se habla cuando consta. */
function Acompanada({ id, com, alHablar }: Pick<Peticion, 'id' | 'com'> & { alHablar: () => void }) {
  // Asks for the notice to be sent and keeps the answer, with the petition's id as dependency. A
  // failed load and a negative answer end alike, in the text that tells the person not to wait,
  // because both leave avisada without a yes.
  const { fase, valor: avisada } = usarCarga(() => avisarDeDelicada(id), [id])
  return (
    <>
      <h2 className="titulo">Gracias por contarlo</h2>
      <p className="mt-3">
        Tu petición la verá <b className="font-fuerte">sólo quien lleva la comunidad</b>
        {avisada ? ', que ya recibió un aviso para acompañarte.' : '.'} {quienMasLuego(com)}
      </p>
      {fase === 'cargando' && <p className="nota mt-2">Le estamos avisando…</p>}
      {fase !== 'cargando' && !avisada && (
        <p className="mt-2">
          Todavía no consta que se haya enterado. Pradelo le avisará otra vez cuando lo abras; tú no esperes,
          y habla con alguien.
        </p>
      )}
      <Boton variante="fuerte" ancho className="arriba" onClick={alHablar}>
        Hablar con alguien ahora
      </Boton>
    </>
  )
}
