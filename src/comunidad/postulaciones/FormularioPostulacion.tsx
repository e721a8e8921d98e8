/*
 * Draws the eight-part application to guide a cell around one draft: the written formulario plus
 * acepta, the ticked commitments. Edits go through cambiar, which updates a ref, stores the draft
 * and redraws, in that order. campo ties a text field to its key in formulario, and the small
 * components at the end hold no values of their own. Sending asks loQueFalta first, then calls
 * enviarPostulacion, and clears the stored draft only once that has succeeded. The parent is told
 * through alEnviar, or through alCambiar when the application had already been approved or moved
 * to interview.
 */
import { type ComponentProps, type ReactNode, useId, useRef, useState } from 'react'
import { fraseDeFallo } from '../../shell/errores.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { AreaTexto, ConEtiqueta, Entrada } from '../../shell/kit/campos.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { GuiaCorreoPlay } from './GuiaCorreoPlay.tsx'
import {
  type CampoEscrito,
  COMPROMISOS,
  correoValido,
  enviarPostulacion,
  type Formulario,
  HORAS_DE_CELULA,
  LIMITES,
  type Postulacion,
} from './postulaciones.ts'
import { type Borrador, guardarBorrador, loQueFalta, type ParaRellenar } from './rellenar.ts'

interface Props extends ParaRellenar {
  /**
   * Called once enviarPostulacion has resolved and the stored draft is cleared. The form does not
   * empty its own fields, so leaving it is up to the parent.
   */
  alEnviar: () => void
  /** Mientras se rellenaba, alguien la revisó: hay que leerla otra vez. */
  alCambiar: () => void
}

/**
 * The dynamic import keeps the manual out of this module's static imports. It is rendered only
 * while manual is true.
 */
const ManualCelulas = aparte(async () => (await import('../celulas/manual/ManualCelulas.tsx')).ManualCelulas)

/**
 * Sentences for the error codes that can come back from sending. The last two codes are also
 * spelled out in the regular expression in enviar, so renaming one here means renaming it there.
 */
const FALLOS = {
  'sin-cuenta': 'Primero entra con tu cuenta en Pradelo.',
  'ya-aprobada': 'Tu postulación ya está aprobada. ¡Bienvenido al equipo!',
  'en-entrevista': 'Tu postulación ya pasó a entrevista: la dirección la tiene en sus manos.',
}

/**
 * Stands for "another hour" among the options only. It is never written to formulario.horario,
 * which receives either a listed hour or what the time input gives.
 */
const OTRA = 'otra'

/** Las ocho partes. Lo que se deja a medias sigue aquí al volver. */
export function FormularioPostulacion({ usuario, anterior, borrador: inicial, alEnviar, alCambiar }: Props) {
  // The prop is read on mount alone. A different borrador passed later does not reach the fields
  // unless the parent mounts the form anew.
  const [borrador, setBorrador] = useState(inicial)
  // Holds the newest draft between renders. Two changes in the same event would both see the old
  // borrador state, and the second would undo the first; through the ref the second builds on the
  // first.
  const ultimo = useRef(inicial)
  const { formulario, acepta } = borrador
  // A draft whose hour is not in the list opens with the time input already showing. This is
  // separate state, not worked out from horario on each render, because typing a time that happens
  // to match a listed hour would otherwise close the input under the user's hand.
  const [otraHora, setOtraHora] = useState(!HORAS_DE_CELULA.includes(formulario.horario))
  const [manual, setManual] = useState(false)
  const [enviando, setEnviando] = useState(false)
  const [fallo, setFallo] = useState('')

  /** Queda guardado en el mismo momento: quien cierra la aplicación no pierde ni la última letra. */
  function cambiar(cambio: (antes: Borrador) => Borrador) {
    // The change is computed once, outside any state updater, since React may run an updater twice
    // and saving is a side effect. The ref goes first because the next two lines read it.
    ultimo.current = cambio(ultimo.current)
    guardarBorrador(ultimo.current)
    setBorrador(ultimo.current)
  }
  // Merges into the latest formulario, so fields not named in cambio keep their text. Ticking
  // soyPastor, for instance, hides the pastor's fields but leaves what was written in them, and
  // unticking brings it back.
  const poner = (cambio: Partial<Formulario>) =>
    cambiar(antes => ({ ...antes, formulario: { ...antes.formulario, ...cambio } }))
  // Gives the three props that Campo and CampoLargo need, meant to be spread. A prop written after
  // the spread wins: desdeAnio replaces alCambiar that way to keep digits only, so "año 2015" is
  // stored as "2015".
  const campo = (nombre: CampoEscrito) => ({
    valor: formulario[nombre],
    max: LIMITES[nombre],
    alCambiar: (valor: string) => poner({ [nombre]: valor }),
  })

  // Ticks are matched to COMPROMISOS by position. With [false, false, false], aceptar(1, true)
  // gives [false, true, false]. The map replaces and never adds, so acepta must already have an
  // entry for each commitment. Only ticking vibrates, not unticking.
  function aceptar(cual: number, si: boolean) {
    if (si) hacerVibrar(8)
    cambiar(antes => ({ ...antes, acepta: antes.acepta.map((otra, i) => (i === cual ? si : otra)) }))
  }

  async function enviar() {
    // The button is marked aria-busy while sending instead of being given deshabilitado, so a
    // further press can still arrive here and is dropped.
    if (enviando) return
    // Gets the whole draft, acepta included, whereas enviarPostulacion receives only formulario
    // and usuario. Commitments left unticked can therefore hold back a send only at this point. An
    // empty answer also wipes the sentence left by an earlier attempt.
    const falta = loQueFalta(borrador)
    setFallo(falta ?? '')
    if (falta) return
    setEnviando(true)
    try {
      await enviarPostulacion(formulario, usuario)
      // Must stay after the await: if sending fails, control jumps to the catch and the stored
      // draft survives for another try.
      guardarBorrador(null)
      hacerVibrar([15, 60, 25])
      alEnviar()
    } catch (error) {
      setFallo(fraseDeFallo(error, FALLOS, 'No se pudo enviar. Mira tu conexión y vuelve a probar.'))
      // The sentence is set first, then the parent is told that the application has moved on.
      // String(error) includes the message, so an Error with "ya-aprobada" reads "Error:
      // ya-aprobada" and matches. A lost connection or sin-cuenta does not, and the user simply
      // stays in the form.
      if (/ya-aprobada|en-entrevista/.test(String(error))) alCambiar()
    }
    // Reached after success and after failure alike, because the catch does not throw again.
    // Without it a failed send would leave the button busy and enviar deaf to further presses.
    setEnviando(false)
  }

  return (
    <>
      {anterior && <p className="arriba">{loQuePaso(anterior)}</p>}
      <Parte titulo="1. Tus datos">
        <div className="dos">
          <Campo etiqueta="Nombre" autoComplete="given-name" {...campo('nombre')} />
          <Campo etiqueta="Apellido" autoComplete="family-name" {...campo('apellido')} />
        </div>
        <Campo
          etiqueta="Teléfono (WhatsApp)"
          type="tel"
          autoComplete="tel"
          ayuda="Con el código del país, por ejemplo +58 414 1234567."
          {...campo('telefono')}
        />
      </Parte>

      <Parte titulo="2. Tu fe y tu servicio">
        <Campo
          etiqueta="Sigo a Cristo desde"
          inputMode="numeric"
          ayuda="El año, por ejemplo 2015."
          {...campo('desdeAnio')}
          alCambiar={valor => poner({ desdeAnio: valor.replace(/\D/g, '') })}
        />
        <Eleccion
          pregunta="¿Estás bautizado?"
          opciones={[
            { valor: 'si', texto: 'Sí' },
            { valor: 'no', texto: 'Aún no' },
          ]}
          valor={formulario.bautizado ? 'si' : 'no'}
          alElegir={valor => poner({ bautizado: valor === 'si' })}
        />
        <CampoLargo
          etiqueta="Tu testimonio, en pocas líneas"
          ayuda="Cómo conociste a Cristo y qué ha hecho en tu vida."
          {...campo('testimonio')}
        />
        <Campo
          etiqueta="¿Dónde sirves hoy en tu iglesia?"
          ayuda="Por ejemplo: alabanza, jóvenes, intercesión. Si todavía no, escríbelo."
          {...campo('sirveEn')}
        />
        <CampoLargo etiqueta="¿Por qué quieres guiar una célula?" {...campo('porQue')} />
      </Parte>

      <Parte titulo="3. El correo de tu Play Store">
        <GuiaCorreoPlay />
        <Campo
          etiqueta="Correo de la Play Store"
          type="email"
          autoComplete="email"
          ayuda={
            formulario.correoPlay && !correoValido(formulario.correoPlay)
              ? 'Revisa el correo: parece incompleto.'
              : 'Te pusimos el de tu cuenta de Pradelo. Si en la Play Store sale otro, cámbialo.'
          }
          {...campo('correoPlay')}
        />
      </Parte>

      <Parte titulo="4. Tu iglesia">
        <Campo etiqueta="Nombre de la iglesia" {...campo('iglesia')} />
        <Campo
          etiqueta="Denominación"
          ayuda="Escríbela tal cual. Si no tiene, pon «sin denominación»."
          {...campo('denominacion')}
        />
        <Campo etiqueta="Dirección de la iglesia" {...campo('iglesiaDireccion')} />
      </Parte>

      <Parte titulo="5. Tus referencias">
        <p className="nota">
          Antes de aprobarte hay una entrevista, y se habla con tu pastor para confirmar que todo está bien.
        </p>
        <Casilla marcada={formulario.soyPastor} alMarcar={soyPastor => poner({ soyPastor })}>
          Yo soy el pastor de mi iglesia
        </Casilla>
        {!formulario.soyPastor && (
          <>
            <div className="dos">
              <Campo etiqueta="Nombre del pastor" {...campo('pastorNombre')} />
              <Campo etiqueta="Apellido del pastor" {...campo('pastorApellido')} />
            </div>
            <Campo
              etiqueta="Teléfono del pastor"
              type="tel"
              ayuda="Con el código del país."
              {...campo('pastorTelefono')}
            />
          </>
        )}
        <p className="nota">
          Otra referencia, si quieres: alguien que te conozca bien y no sea de tu familia.
        </p>
        <div className="dos">
          <Campo etiqueta="Nombre y apellido" {...campo('refNombre')} />
          <Campo etiqueta="Teléfono" type="tel" {...campo('refTelefono')} />
        </div>
      </Parte>

      <Parte titulo="6. Dónde vives">
        <div className="dos">
          <Campo etiqueta="País" autoComplete="country-name" {...campo('pais')} />
          <Campo etiqueta="Ciudad" autoComplete="address-level2" {...campo('ciudad')} />
        </div>
        <Campo etiqueta="Dirección" autoComplete="street-address" {...campo('direccion')} />
      </Parte>

      <Parte titulo="7. Tu célula">
        <Eleccion
          pregunta="Para quiénes"
          opciones={[
            { valor: 'mixta', texto: 'Mixta' },
            { valor: 'mujeres', texto: 'Solo mujeres' },
          ]}
          valor={formulario.celula}
          alElegir={celula => poner({ celula })}
        />
        <p className="nota">
          {formulario.celula === 'mujeres' ? 'La guía una hermana.' : 'La guía un hermano.'}
        </p>
        <Eleccion
          pregunta="¿A qué hora te gustaría tu célula?"
          opciones={[
            ...HORAS_DE_CELULA.map(hora => ({ valor: hora, texto: hora })),
            { valor: OTRA, texto: 'Otra' },
          ]}
          valor={otraHora ? OTRA : formulario.horario}
          alElegir={hora => {
            // Picking "Otra" changes only what is shown: horario keeps the hour chosen before, and
            // the time input starts from it.
            setOtraHora(hora === OTRA)
            // The guard keeps the word "otra" out of the saved hour. The time input below writes
            // the field too, cut to five characters because browsers may add seconds: "19:30:00"
            // becomes "19:30".
            if (hora !== OTRA) poner({ horario: hora })
          }}
        />
        {otraHora && (
          <Entrada
            type="time"
            aria-label="Otra hora para tu célula"
            value={formulario.horario}
            onChange={({ currentTarget }) => poner({ horario: currentTarget.value.slice(0, 5) })}
          />
        )}
      </Parte>

      <Parte titulo="8. Tus compromisos como moderador">
        <p>
          Cada semana hay una <b className="font-fuerte">reunión breve de moderadores</b> con la dirección de
          Pradelo: los moderadores de todo el mundo, juntos, para revisar cómo va cada célula y orar unos por
          otros. Todo para la gloria de Dios.
        </p>
        <Boton ancho onClick={() => setManual(true)}>
          📘 Leer el Manual de las Células Pradelas
        </Boton>
        <div>
          {COMPROMISOS.map((compromiso, i) => (
            <Casilla key={compromiso} marcada={acepta[i]} alMarcar={si => aceptar(i, si)}>
              {compromiso}
            </Casilla>
          ))}
        </div>
      </Parte>

      {fallo && <Perdido>{fallo}</Perdido>}
      <Boton variante="fuerte" ancho className="arriba" aria-busy={enviando} onClick={enviar}>
        {enviando ? 'Enviando…' : anterior ? 'Enviar de nuevo mi postulación' : 'Enviar mi postulación'}
      </Boton>
      {manual && <ManualCelulas volverA="Registro de moderadores" onCerrar={() => setManual(false)} />}
    </>
  )
}

/**
 * Only rechazada has its own sentence; the other states share the second one. The note goes in
 * between quotes when there is one: "Falta un dato" gives "no se aprobó: «Falta un dato».
 * Puedes…", and with no note the colon disappears as well.
 */
function loQuePaso({ estado, nota }: Postulacion): string {
  return estado === 'rechazada'
    ? `Tu postulación anterior no se aprobó${nota ? `: «${nota}»` : ''}. Puedes corregirla y enviarla otra vez.`
    : 'Ya enviaste tu postulación y está en revisión. Si cambias algo, vuelve a enviarla.'
}

function Parte({ titulo, children }: { titulo: string; children: ReactNode }) {
  // Eight of these are on the page at once, and each section has to point at its own heading, so
  // the id cannot be a fixed string.
  const id = useId()
  return (
    <section className="grupo grid gap-5" aria-labelledby={id}>
      <h2 id={id} className="text-fila font-medio">
        {titulo}
      </h2>
      {children}
    </section>
  )
}

/**
 * valor, max and alCambiar are what campo returns; the label and the help text are written by hand
 * at each use.
 */
interface PropsCampo {
  etiqueta: string
  valor: string
  max: number
  ayuda?: string
  alCambiar: (valor: string) => void
}

/**
 * The extra attributes are limited by type to three and spread first, so they cannot displace
 * maxLength, value or onChange. The input is controlled: what it shows is always the draft, after
 * whatever alCambiar did to the text.
 */
function Campo({
  etiqueta,
  valor,
  max,
  ayuda,
  alCambiar,
  ...resto
}: PropsCampo & Pick<ComponentProps<'input'>, 'type' | 'inputMode' | 'autoComplete'>) {
  return (
    <div>
      <ConEtiqueta etiqueta={etiqueta}>
        <Entrada
          {...resto}
          maxLength={max}
          value={valor}
          onChange={({ currentTarget }) => alCambiar(currentTarget.value)}
        />
      </ConEtiqueta>
      {ayuda && <p className="nota mt-1">{ayuda}</p>}
    </div>
  )
}

/**
 * The last line is drawn even without ayuda, since it carries the counter. Both length and
 * maxLength count UTF-16 units, so one simple emoji adds two. maxLength restrains typing but does
 * not trim a value that comes from a draft, which would show a count above max.
 */
function CampoLargo({ etiqueta, valor, max, ayuda, alCambiar }: PropsCampo) {
  return (
    <div>
      <ConEtiqueta etiqueta={etiqueta}>
        <AreaTexto
          className="gente"
          rows={3}
          maxLength={max}
          value={valor}
          onChange={({ currentTarget }) => alCambiar(currentTarget.value)}
        />
      </ConEtiqueta>
      <p className="nota mt-1 flex justify-between gap-4">
        <span>{ayuda}</span>
        <span>
          {valor.length}/{max}
        </span>
      </p>
    </div>
  )
}

/**
 * The question is both the visible text and the nombre given to Opciones, which is why nombre is
 * taken out of the props. Values are plain strings, so callers translate: bautizado travels as
 * "si" or "no" and becomes a boolean again in alElegir.
 */
function Eleccion({
  pregunta,
  ...opciones
}: { pregunta: string } & Omit<ComponentProps<typeof Opciones<string>>, 'nombre'>) {
  return (
    <div>
      <p className="etiqueta">{pregunta}</p>
      <Opciones nombre={pregunta} {...opciones} />
    </div>
  )
}

interface PropsCasilla {
  marcada: boolean
  alMarcar: (si: boolean) => void
  children: ReactNode
}

/**
 * The input sits inside its label, so touching the sentence toggles it too. alMarcar receives the
 * new state, and the tick stays only if the parent passes it back in marcada.
 */
function Casilla({ marcada, alMarcar, children }: PropsCasilla) {
  return (
    <label className="casilla">
      <input
        type="checkbox"
        checked={marcada}
        onChange={({ currentTarget }) => alMarcar(currentTarget.checked)}
      />
      <span>{children}</span>
    </label>
  )
}
