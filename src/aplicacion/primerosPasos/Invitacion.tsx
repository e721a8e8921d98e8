/*
 * Receives someone who was invited to a meeting, in two pages: first the meeting and its time,
 * then signing in with Google. The room comes from the stored `aQueVenia`, with the devotional as
 * fallback, and the value of the `invitacion` layer can force the second page. Setting the alarm
 * or entering asks for the account next, while giving up on either page forgets the stored
 * invitation and closes the layer. Signing in does not clear it here, since it tells where to go
 * on to.
 */
import './teDespierto.css'
import Check from 'lucide-react/icons/check'
import X from 'lucide-react/icons/x'
import { type ReactNode, useState } from 'react'
import { aQueVenia, type InvitadoASala, olvidarAQueVenia } from '../../comunidad/comunidades/aQueVenia.ts'
import { DESDE_CASA } from '../../comunidad/comunidades/enRutina.ts'
import { horaSinCortes } from '../../comunidad/comunidades/horarios.ts'
import { diaDeLaSiguiente, proximaCita } from '../../comunidad/comunidades/proximaCita.ts'
import type { Reunion } from '../../comunidad/comunidades/reuniones.ts'
import { hayTimbre } from '../../comunidad/llamada/telefono.ts'
import { cambiarDocumento, usarDocumento } from '../../documento/usarDocumento.ts'
import { nube } from '../../nube/nube.ts'
import { CasillaMayorEdad } from '../../personas/cuenta/CasillaMayorEdad.tsx'
import { yaDijoSuEdad } from '../../personas/cuenta/edad.ts'
import { menorAquiHasta, usarSoyMenor } from '../../personas/cuenta/menores.ts'
import { QueSube } from '../../personas/pantallaCuenta/QueSube.tsx'
import { mostrarMensaje, pedirConfirmacion } from '../../shell/avisos/avisos.ts'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { COMUNIDADES, DEVOCIONAL, type DefinicionComunidad, esPrivada } from '../../shell/comunidades.ts'
import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { irAPantalla, volverAHoy } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { aplazarRegistro } from './aplazados.ts'
import { CorroDeManana } from './CorroDeManana.tsx'
import { ahoraNo, contestar, despertarla, soyMenor } from './contestar.ts'
import { entrarYSeguir, porQueNoEntro } from './entrarYSeguir.ts'
import { AL_ACOSTARTE, comoSeEntra } from './frases.ts'
import { pedirCuentaPara } from './pedirCuenta.ts'
import { hayPregunta } from './teDespierto.ts'
import { usarCuantosHay, usarReunionDe } from './usarReunionDe.ts'

const cerrar = () => cerrarCapa('invitacion')

/**
 * Quien llega por el enlace de un amigo ve antes la reunión: quién invita y cuándo es. Lo demás se pregunta después. De la
 * que es por invitación, y de la sala de un grupo, no se cuenta nada a quien aún no ha dicho quién es.
 */
export function Invitacion() {
  const paso = usarCapas(({ invitacion }) => invitacion)
  // Read once on mount, so forgetting the invitation on the way out does not change the page under
  // the person's eyes.
  const [venia] = useState(aQueVenia)
  // Only a stored value with `sala` is used as it is; one with `cita`, or none, gives the
  // devotional's room.
  const invitado: InvitadoASala = venia && 'sala' in venia ? venia : { sala: DEVOCIONAL.canal }
  // A private community is filtered out and ends as undefined, just like a room that is in no
  // community, so neither reaches the page with details.
  const comunidad = COMUNIDADES.find(una => una.canal === invitado.sala && !esPrivada(una))
  // Hooks must run on every render, so without a community this one asks for the devotional and
  // the answer goes unused.
  const reunion = usarReunionDe(comunidad ?? DEVOCIONAL)
  // null leads to the sign-in page, while undefined draws nothing for now, so the two must not be
  // merged. `porEnlace` compares identity: it is true only when the stored value itself named the
  // room.
  if (paso === 'cuenta' || !comunidad || reunion === null)
    return <ConTuNombre {...invitado} porEnlace={venia === invitado} />
  return reunion ? <LaReunion {...invitado} comunidad={comunidad} reunion={reunion} /> : null
}

/** De quien invita sólo se sabe el nombre. */
const quienInvita = (de?: string) => (de ? { uid: de, nombre: de } : null)

interface PropsReunion extends InvitadoASala {
  comunidad: DefinicionComunidad
  reunion: Reunion
}

/**
 * Offers one main button out of three, tested in this order: a minor gets the alarm alone, whoever
 * arrives during the meeting or just before it can enter, and anyone else sets the alarm. Those
 * who can enter also get the alarm for the following meeting as a second choice.
 */
function LaReunion({ de, comunidad, reunion }: PropsReunion) {
  const ahora = usarMinuto(ahora => ahora)
  const menor = usarSoyMenor()
  const esElDevocional = comunidad === DEVOCIONAL
  const { vienen, reunidos } = usarCuantosHay()
  const cita = proximaCita(reunion, ahora)
  const { cuando, enMarchaHasta, porEmpezar } = cita
  // Live by the timetable or, for the devotional only, because people are already gathered.
  const esAhora = enMarchaHasta !== undefined || (esElDevocional && reunidos > 0)
  // Quien anda despierto a esa hora viene a entrar; la alarma, para la siguiente.
  const seEntra = !menor && (esAhora || porEmpezar !== undefined)
  // La hora de allí es la de la próxima.
  const enSuTierra = esAhora ? '' : cita.enSuTierra
  // A count of 0 or 1 is not mentioned. With 12 and an invitation from Eva the line ends «: Eva y
  // 11 más»; with no name it ends «. La última vez fueron 12».
  const seSabe = esElDevocional && vienen > 1
  // Quien invita puede no ser de los que se contaron: entonces son, como poco, estos.
  const quienes = seSabe ? (de ? `: ${de} y ${vienen - 1} más` : `. La última vez fueron ${vienen}`) : ''

  // The minors' path: the alarm is set with `DESDE_CASA` and no account is asked for, so the
  // invitation ends here.
  function desdeCasa() {
    despertarla(reunion, cita, DESDE_CASA)
    olvidarAQueVenia()
    cerrar()
    volverAHoy()
  }

  // Unlike the other two handlers, it neither forgets the invitation nor closes the layer, because
  // the account step comes next. It passes `cita` instead of `sala`: a visit for later, not an
  // entry now.
  function quieroIr() {
    despertarla(reunion, cita)
    // Cuándo suena, y cómo, se lo dice ya la página que sigue: Hoy no se lo repite.
    contestar()
    // Aún no es la hora: con su nombre ya dicho, a esa hora sólo entra.
    pedirCuentaPara({ cita: comunidad.id })
  }

  // Declining another community's meeting leaves the devotional's question on Hoy unanswered.
  function noQuiero() {
    olvidarAQueVenia()
    cerrar()
    // Es lo mismo que le iba a preguntar Hoy.
    if (esElDevocional && hayPregunta()) ahoraNo()
  }

  return (
    <Pagina nombre="Te invitan a orar" alCerrar={noQuiero}>
      <p className="quien-invita">
        {de && <Cara uid={de} nombre={de} />}
        <span className="cosa">
          <b>{de ? `${de} te invita` : 'Te invitan'}</b>
          <small>a orar juntos{quienes}</small>
        </span>
      </p>
      <CorroDeManana vienen={esElDevocional ? vienen : 0} voy={false} conocido={quienInvita(de)} />
      <section className="turno apagado entero" data-area="fe">
        <p className="etiqueta ahora">
          {enMarchaHasta ? `ahora, hasta las ${enMarchaHasta}` : esAhora ? 'ahora mismo' : cuando}
        </p>
        <h1 className="nombre">{horaSinCortes(comunidad.nombre)}</h1>
        <p>
          {enSuTierra} {comunidad.conLectura ? 'Leen la Biblia y oran' : 'Oran juntos'}, cada uno desde su
          casa.{' '}
          {menor
            ? 'La sala es para mayores de 18; tú puedes orar a la misma hora desde la tuya.'
            : comoSeEntra()}
        </p>
        {menor ? (
          <Boton variante="fuerte" onClick={desdeCasa}>
            Que me suene a su hora
          </Boton>
        ) : seEntra ? (
          <Boton
            variante="fuerte"
            onClick={() => pedirCuentaPara({ sala: comunidad.canal, de, conVoz: true })}
          >
            Entrar ahora
          </Boton>
        ) : (
          <Boton variante="fuerte" onClick={quieroIr}>
            Quiero ir: {cita.deMadrugada ? 'despiértame' : 'avísame'}
          </Boton>
        )}
        <div className="o-bien">
          {seEntra && (
            <Boton variante="fantasma" onClick={quieroIr}>
              {cita.deMadrugada ? 'Despiértame' : 'Avísame'} {diaDeLaSiguiente(cita)}
            </Boton>
          )}
          <Boton variante="fantasma" onClick={noQuiero}>
            Ahora no
          </Boton>
        </div>
      </section>
    </Pagina>
  )
}

interface PropsConTuNombre extends InvitadoASala {
  /** Viene de la invitación: de su alarma no se le ha dicho nada más. */
  porEnlace: boolean
}

/**
 * Asks for the age and the Google sign-in, with wording that depends on the first case that holds:
 * the alarm is set for a later day, the meeting is on now, or it is about to start. With none of
 * them it only says who invites.
 */
function ConTuNombre({ de, sala, porEnlace }: PropsConTuNombre) {
  // Starts ticked for whoever has already stated their age, who can then go straight to the
  // button.
  const [mayor, setMayor] = useState(yaDijoSuEdad)
  const [faltaMarcar, setFaltaMarcar] = useState(false)
  const [entrando, setEntrando] = useState(false)
  const [fallo, setFallo] = useState('')
  const ahora = usarMinuto(ahora => ahora)
  const comunidad = COMUNIDADES.find(({ canal }) => canal === sala)
  const reunion = usarReunionDe(comunidad ?? DEVOCIONAL)
  const { vienen, reunidos } = usarCuantosHay()
  // Counts a block for this room even if its alarm is switched off.
  const puesta = usarDocumento(({ rutina }) => rutina.some(bloque => bloque.sala === sala))
  // De la que no se puede contar nada, sólo a quien ya la tenía en su rutina.
  const cita = comunidad && (puesta || !esPrivada(comunidad)) && reunion && proximaCita(reunion, ahora)
  // `cita` can be missing, and destructuring undefined or null would throw; the empty object
  // leaves both fields undefined.
  const { enMarchaHasta, porEmpezar } = cita || {}
  // Kept from the first render, so forgetting the visit later does not change the wording. `in`
  // throws on a missing value, hence the empty object.
  const [noEsHoy] = useState(() => 'cita' in (aQueVenia() ?? {}))
  // Holds `cita` itself when true, which lets the text below read its fields. It also keeps
  // `esAhora` false, so someone who has just set an alarm is not told to enter now.
  const yaSuena = noEsHoy && puesta && cita
  const cuando = cita && (porEmpezar?.luego ?? cita.cuando)
  const esAhora = !yaSuena && (enMarchaHasta !== undefined || (comunidad === DEVOCIONAL && reunidos > 0))

  function marcar(marcada: boolean) {
    setMayor(marcada)
    setFaltaMarcar(false)
    // Quien la marca va a entrar: lo que hace falta viene ya de camino.
    if (marcada) nube().catch(() => {})
  }

  async function entrar() {
    // The button only gets `aria-busy` and still receives taps, so this is what stops a second
    // sign-in.
    if (entrando) return
    // Checked before `entrando` is set, so the warning appears without leaving the button stuck on
    // «Entrando…».
    if (!mayor) return setFaltaMarcar(true)
    setEntrando(true)
    setFallo('')
    try {
      const falta = await entrarYSeguir()
      // Reached only if signing in did not throw; on failure the layer stays open, with the
      // message under the button.
      cerrar()
      // Con su perfil, sigue hasta donde venía (`usarAQueVenia`).
      if (falta?.paso === 'perfil') irAPantalla('cuenta')
    } catch (error) {
      setFallo(porQueNoEntro(error, 'Entrar con Google'))
      setEntrando(false)
    }
  }

  // Leaves the routine alone: an alarm set on the previous page still stands.
  function dejarlo() {
    aplazarRegistro()
    olvidarAQueVenia()
    cerrar()
  }

  async function menor() {
    // Se va a recordar: que no sea por un toque sin querer.
    if (!(await pedirConfirmacion('¿Tienes menos de 18 años?', { peligro: false }))) return
    dejarlo()
    // Every block for this room goes, including one set on the previous page.
    cambiarDocumento(datos => ({ ...datos, rutina: datos.rutina.filter(bloque => bloque.sala !== sala) }))
    volverAHoy()
    soyMenor()
    // Shown only when no question is waiting, so the two do not compete for attention.
    if (!hayPregunta()) mostrarMensaje('Las salas son para mayores de 18. Tú puedes orar desde tu casa.')
  }

  return (
    <Pagina nombre="Entra con tu nombre" alCerrar={dejarlo}>
      <header className="cabeza">
        {yaSuena ? (
          <p className="ya-dicho">
            <Check />
            <span className="block first-letter:uppercase">{porEnlace ? 'Alarma puesta' : cuando}</span>
          </p>
        ) : esAhora ? (
          <p className="etiqueta ahora">
            La reunión es ahora{enMarchaHasta && `, hasta las ${enMarchaHasta}`}
          </p>
        ) : porEmpezar ? (
          <p className="etiqueta ahora">Empieza a las {porEmpezar.hora}</p>
        ) : (
          <p className="ya-dicho">{de && `${de} te invita`}</p>
        )}
        <button type="button" className="solo toque -mr-3 text-tenue" aria-label="Ahora no" onClick={dejarlo}>
          <X />
        </button>
      </header>
      <CorroDeManana vienen={comunidad === DEVOCIONAL ? vienen : 0} voy={puesta} conocido={quienInvita(de)} />
      <section className="turno apagado entero">
        <h1 className="nombre first-letter:uppercase">
          {yaSuena && porEnlace
            ? `${cuando} puedes venir${hayTimbre() ? ', y te despierto' : ' a escuchar'}`
            : 'Entra con tu nombre'}
        </h1>
        <p className="mt-2">
          {yaSuena &&
            porEnlace &&
            !hayTimbre() &&
            `La alarma suena con Pradelo abierto y la pantalla encendida. ${cita.deMadrugada ? `${AL_ACOSTARTE} ` : ''}`}
          {yaSuena
            ? 'Entra ahora con Google, y a esa hora no tendrás que escribir nada.'
            : esAhora || porEmpezar
              ? 'Para escucharlos hace falta una cuenta. La de Google te sirve.'
              : 'Así saben quién eres.'}
        </p>
        <div className={faltaMarcar ? 'arriba falta-marcar' : 'arriba'}>
          <CasillaMayorEdad valor={mayor} onCambiar={marcar} />
          {faltaMarcar && (
            <p role="alert">
              Márcala si tienes 18 o más. Si no, toca «Tengo menos de 18»: aquí también hay sitio para ti.
            </p>
          )}
        </div>
        <Boton variante="fuerte" ancho className="arriba" aria-busy={entrando} onClick={entrar}>
          {entrando ? 'Entrando…' : 'Entrar con Google'}
        </Boton>
        {fallo && <Perdido>{fallo}</Perdido>}
        {!menorAquiHasta() && (
          <Boton ancho className="mt-3" onClick={menor}>
            Tengo menos de 18
          </Boton>
        )}
        <div className="arriba">
          <Desplegable id="que-sube" titulo="Qué sube y qué no">
            <QueSube />
          </Desplegable>
        </div>
      </section>
    </Pagina>
  )
}

interface PropsPagina {
  nombre: string
  alCerrar: () => void
  children: ReactNode
}

/**
 * Frame shared by both pages. `alCerrar` is the page's own way of declining, so closing the layer
 * does the same as its «Ahora no».
 */
const Pagina = ({ nombre, alCerrar, children }: PropsPagina) => (
  <PaginaEncima nombre={nombre} className="asoma" alCerrar={alCerrar}>
    <div className="pagina">{children}</div>
  </PaginaEncima>
)
