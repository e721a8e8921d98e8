/*
 * Shows the applications grouped by state and lets whoever runs the app take each one through
 * pastor, interview and decision. traer reads the applications together with who is in the
 * moderators' room, and the panel splits that single list into sections of FichaPostulacion. Each
 * card runs its steps through hacer, which reports a failure and then asks the panel to read
 * everything again. Cards therefore never patch the list themselves: what they show comes from the
 * last reading. The panel also decides which card is open, so opening one closes the one before.
 */
import './postulaciones.css'
import ChevronDown from 'lucide-react/icons/chevron-down'
import { type ComponentProps, type ReactNode, useState } from 'react'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { PaginaConVuelta } from '../../shell/capas/PaginaConVuelta.tsx'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { abrirEnlace } from '../../shell/compartir/abrirEnlace.ts'
import { enlaceWhatsapp } from '../../shell/compartir/whatsapp.ts'
import { fraseDeFallo } from '../../shell/errores.ts'
import { usarPonerPorAtender } from '../../shell/estado/sesion.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Entrada } from '../../shell/kit/campos.tsx'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import {
  decidirPostulacion,
  type EstadoPostulacion,
  listaParaAprobar,
  listarPostulaciones,
  marcarEntrevista,
  marcarPastorVerificado,
  type Postulacion,
  porRevisar,
  proximaRevision,
  revisionAnualHecha,
  revisionesPendientes,
  rutaDe,
} from './postulaciones.ts'
import { NOMBRE_DE_LA_SALA, quienesModeran, sumarASalaDeModeradores } from './salaDeModeradores.ts'

/**
 * Sentences for the codes a step can fail with. "Aquí está como quedó" holds because hacer reads
 * the list again after a failure too.
 */
const FALLOS = {
  'sala-llena': 'La sala de moderadores ya tiene 30: hay que abrir otra.',
  'faltan-pasos': 'Antes de aprobar: verifica al pastor y haz la entrevista.',
  'ya-es-otra': 'Entretanto la mandó otra vez. Aquí está como quedó.',
}

/**
 * Being a Record, it stops compiling if a state is added without a label. The sections below name
 * their states one by one, though, so a new state would also need a place there to be seen.
 */
const ETIQUETAS_ESTADO: Record<EstadoPostulacion, string> = {
  pendiente: 'Nueva',
  entrevista: 'En curso',
  aprobada: 'Aprobada',
  rechazada: 'Rechazada',
}

/** Donde quien lleva la aplicación conoce a quienes se ofrecen a guiar una célula, paso a paso. */
export function PanelPostulaciones({ onCerrar }: { onCerrar: () => void }) {
  const { fase, valor, repetir } = usarCarga(traer, [])
  // Three cases: undefined while nobody has touched a card, null when the user closed the open
  // one, and otherwise the uid of the chosen one.
  const [elegida, setElegida] = useState<string | null>()
  // Until the reading arrives todas is empty, so the sections stay out. enLaSala is undefined both
  // then and when the room could not be read.
  const { todas = [], enLaSala } = valor ?? {}
  const con = (...estados: EstadoPostulacion[]) => todas.filter(({ estado }) => estados.includes(estado))
  // One filter over both states, so new and ongoing applications stay mixed in the order they were
  // read. The first of them is the card that opens by itself.
  const sinDecidir = con('pendiente', 'entrevista')
  const anuales = revisionesPendientes(todas)
  // Before the reading there is no valor, and that is what gets passed on instead of a zero that
  // would claim nothing is waiting.
  usarPonerPorAtender('moderadores', valor && porRevisar(todas).length)
  // Quien cuida de la gente ve primero a una persona entera; a las demás, por su nombre.
  const abierta = elegida === undefined ? sinDecidir[0]?.uid : elegida
  const aprobadas = con('aprobada')
  const rechazadas = con('rechazada')
  // Closing stores null, not undefined, which would open the first undecided card again at once.
  // Open is decided by uid alone, so someone listed both under the yearly checks and under their
  // state has both cards open together. includes is skipped while the room is unknown, leaving
  // undefined instead of false.
  const fichas = (lista: Postulacion[]) =>
    lista.map(p => (
      <FichaPostulacion
        key={p.uid}
        p={p}
        enLaSala={enLaSala?.includes(p.uid)}
        abierta={abierta === p.uid}
        alAbrir={() => setElegida(abierta === p.uid ? null : p.uid)}
        alCambiar={repetir}
      />
    ))

  return (
    <PaginaConVuelta
      titulo="Registro de moderadores"
      nota={valor && cuantas(sinDecidir.length, anuales.length)}
      volverA="Juntos"
      alCerrar={onCerrar}
    >
      <p className="arriba">
        Privado: solo lo ves tú. La ruta: registro, pastor verificado, entrevista y aprobación. Al aprobar,
        entra solo a la sala de moderadores, y cada año te avisa para revisar.
      </p>
      {fase === 'cargando' && <Espera />}
      {fase === 'fallo' && (
        <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
          No se pudieron leer las postulaciones.
        </Perdido>
      )}
      {anuales.length > 0 && (
        <section className="grupo">
          <Etiqueta como="h2">Revisión anual: {anuales.length}</Etiqueta>
          <p className="nota">Habla con el moderador y con su pastor, y márcalo como hecho.</p>
          {fichas(anuales)}
        </section>
      )}
      {fase === 'lista' && sinDecidir.length === 0 && (
        <p className="arriba">No hay registros nuevos por revisar.</p>
      )}
      {sinDecidir.length > 0 && (
        <section className="grupo lista [--spacing-margen:0px]">{fichas(sinDecidir)}</section>
      )}
      <div className="grupo">
        {aprobadas.length > 0 && (
          <Desplegable id="postulaciones-aprobadas" titulo={`Aprobados (${aprobadas.length})`}>
            {fichas(aprobadas)}
          </Desplegable>
        )}
        {rechazadas.length > 0 && (
          <Desplegable id="postulaciones-rechazadas" titulo={`Rechazados (${rechazadas.length})`}>
            {fichas(rechazadas)}
          </Desplegable>
        )}
      </div>
    </PaginaConVuelta>
  )
}

/** Si no se sabe quiénes están en la sala, de nadie se dice que esté ni que falte. */
async function traer() {
  // Both readings start at once. A failure of the first rejects the whole and leads to the retry
  // message, while a failure of the second costs only the information about the room.
  const [todas, enLaSala] = await Promise.all([
    listarPostulaciones(),
    quienesModeran().catch(() => undefined),
  ])
  return { todas, enLaSala }
}

/**
 * cuantas(3, 0) gives "3 por revisar", cuantas(3, 1) adds " · 1 anual" and cuantas(0, 2) gives "0
 * por revisar · 2 anuales". Inside, porRevisar is the number received and hides the imported
 * function of that name.
 */
function cuantas(porRevisar: number, anuales: number): string {
  return `${porRevisar} por revisar${anuales ? ` · ${anuales} ${anuales === 1 ? 'anual' : 'anuales'}` : ''}`
}

interface PropsFicha {
  p: Postulacion
  /** Sin valor, mientras no se sabe. */
  enLaSala?: boolean
  /**
   * Held by the panel, not by the card: alAbrir only asks for the change.
   */
  abierta: boolean
  alAbrir: () => void
  alCambiar: () => void
}

function FichaPostulacion({ p, enLaSala, abierta, alAbrir, alCambiar }: PropsFicha) {
  const { nombre, apellido, usuario, estado, soyPastor, pastorVerificado, entrevistaEn } = p
  // Lives in the card and not in the part that folds away, so a half-written note survives closing
  // and reopening. It is sent only with a rejection, and the applicant then reads it above the
  // form.
  const [nota, setNota] = useState('')
  // One flag for the whole card: while a step runs, its other buttons are disabled too, so two
  // decisions on the same person do not overlap.
  const [haciendo, setHaciendo] = useState(false)
  // Empty parts are dropped before joining, so with no country "Lima" stands alone, without a
  // trailing comma.
  const lugar = [p.ciudad, p.pais].filter(Boolean).join(', ')
  // Asks the same function that fills the yearly section, with a list of one, so the button and
  // the section follow a single rule. The button appears wherever this card is drawn, also among
  // the approved.
  const esAnual = revisionesPendientes([p]).length > 0

  // Wraps every step the card offers. It does not reject, so click handlers can ignore its
  // promise. The order matters: the step is awaited, the phone vibrates only if it succeeded, and
  // the new reading is requested in either case.
  async function hacer(paso: () => Promise<unknown>) {
    setHaciendo(true)
    try {
      await paso()
      hacerVibrar(12)
    } catch (error) {
      // Decidida, la ficha cambia de sitio: lo que dijera ella no se leería.
      mostrarMensaje(fraseDeFallo(error, FALLOS, 'No se pudo guardar.'))
    }
    // También tras un fallo: con la sala llena, la aprobación ya quedó guardada.
    alCambiar()
    setHaciendo(false)
  }
  async function aprobar() {
    // Awaited before the message, so that a rejection skips it and hacer shows the failure instead
    // of announcing that the person is in the room.
    await decidirPostulacion(p, 'aprobada')
    mostrarMensaje(`${nombre} ya está en la sala «${NOMBRE_DE_LA_SALA}».`)
  }

  // The first step still to do, in order. With a verified pastor and no interview it is
  // "entrevista"; someone who is the pastor skips straight to that check. It only chooses which
  // button stands out: the interview can be marked first, and unmarking the pastor brings this
  // back to "pastor".
  const toca =
    !soyPastor && !pastorVerificado ? 'pastor' : entrevistaEn === undefined ? 'entrevista' : 'decidir'
  // mas is spread last and replaces what precedes it. That is why Aprobar, which passes its own
  // deshabilitado, has to repeat haciendo in it; otherwise it would stay active during another
  // step. There the value can also be a text with the reason.
  const boton = (texto: string, paso: () => Promise<unknown>, mas: ComponentProps<typeof Boton> = {}) => (
    <Boton ancho deshabilitado={haciendo} onClick={() => hacer(paso)} {...mas}>
      {texto}
    </Boton>
  )
  // Highlights a button only when its step is the current one. Taking the type from toca makes a
  // misspelled step a compile error.
  const siToca = (paso: typeof toca) => ({ variante: paso === toca ? ('fuerte' as const) : undefined })

  return (
    <article aria-label={`${nombre} ${apellido}`}>
      <Fila
        className="[--spacing-margen:0px]"
        nombre={`${nombre} ${apellido}`}
        detalle={[
          usuario && `@${usuario}`,
          lugar,
          p.celula === 'mujeres' ? 'célula de mujeres' : 'célula mixta',
          p.horario,
        ]
          .filter(Boolean)
          .join(' · ')}
        acto={
          <>
            {ETIQUETAS_ESTADO[estado]} <ChevronDown className={abierta ? 'flecha rotate-180' : 'flecha'} />
          </>
        }
        aria-expanded={abierta}
        onClick={alAbrir}
      />
      {abierta && (
        <div className="grid gap-3 pb-6">
          <Ruta p={p} />
          <Detalles p={p} />
          {(estado === 'pendiente' || estado === 'entrevista') && (
            <>
              {!soyPastor &&
                boton(
                  pastorVerificado ? '✓ Pastor verificado' : '⛪ Hablé con el pastor: todo bien',
                  () => marcarPastorVerificado(p, !pastorVerificado),
                  siToca('pastor'),
                )}
              {entrevistaEn === undefined &&
                boton('📞 Ya lo llamé: entrevista hecha', () => marcarEntrevista(p), siToca('entrevista'))}
              {boton('✓ Aprobar', aprobar, {
                ...siToca('decidir'),
                deshabilitado: haciendo || (!listaParaAprobar(p) && 'Primero el pastor y la entrevista'),
              })}
              <Entrada
                aria-label="Nota si se rechaza"
                placeholder="Nota si se rechaza (la ve el hermano)"
                maxLength={200}
                value={nota}
                onChange={({ currentTarget }) => setNota(currentTarget.value)}
              />
              {boton('✕ Rechazar', () => decidirPostulacion(p, 'rechazada', nota), { variante: 'fallo' })}
            </>
          )}
          {esAnual &&
            boton('✓ Revisión anual hecha: hablé con el pastor y todo sigue bien', () =>
              revisionAnualHecha(p),
            )}
          {estado === 'aprobada' && enLaSala && (
            <p className="vivo">✓ Está en la sala «{NOMBRE_DE_LA_SALA}».</p>
          )}
          {estado === 'aprobada' &&
            enLaSala === false &&
            boton(`Sumar a la sala «${NOMBRE_DE_LA_SALA}»`, () => sumarASalaDeModeradores(p))}
        </div>
      )}
    </article>
  )
}

/** Por dónde va, y cuándo toca volver a hablar con él. */
function Ruta({ p }: { p: Postulacion }) {
  // With null there is no yearly row. Otherwise the row closes the list, and its date takes the
  // "ahora" class from the very moment it falls due.
  const proxima = proximaRevision(p)
  return (
    <ol className="ruta">
      {rutaDe(p).map(({ paso, hecho, cuando }, i) => (
        <li key={paso} className={hecho ? 'hecho' : undefined}>
          <i aria-hidden="true">{hecho ? '✓' : i + 1}</i>
          <span>
            {paso}
            <span className="oculto">{hecho ? ': hecho' : ': por hacer'}</span>
          </span>
          {cuando && <small>{fechaDePanel(cuando)}</small>}
        </li>
      ))}
      {proxima !== null && (
        <li className="hecho">
          <i aria-hidden="true">⏰</i>
          <span>Próxima revisión anual{p.revisadaEn && ` (última: ${fechaDePanel(p.revisadaEn)})`}</span>
          <small className={proxima <= Date.now() ? 'ahora' : undefined}>{fechaDePanel(proxima)}</small>
        </li>
      )}
    </ol>
  )
}

/**
 * Takes milliseconds and writes the day in the device's own time zone, so the same moment may read
 * as different days on two phones.
 */
const fechaDePanel = (momento: number) =>
  new Date(momento).toLocaleDateString('es-VE', { day: '2-digit', month: 'short', year: 'numeric' })

function Detalles({ p }: { p: Postulacion }) {
  const pastor = `${p.pastorNombre} ${p.pastorApellido} · ${p.pastorTelefono}`
  // Rows with an empty value are left out when drawn. Booleans are turned into words here for that
  // reason: a plain false would make "Bautizado" vanish instead of saying "Aún no". The labels
  // also serve as React keys, so each must be different.
  const datos: [string, ReactNode][] = [
    ['Teléfono', p.telefono],
    ['Correo de Play', p.correoPlay],
    ['Sigue a Cristo desde', p.desdeAnio],
    ['Bautizado', p.bautizado ? 'Sí' : 'Aún no'],
    ['Testimonio', p.testimonio],
    ['Sirve en', p.sirveEn],
    ['Por qué quiere guiar', p.porQue],
    ['Iglesia', [p.iglesia, p.denominacion].filter(Boolean).join(' · ')],
    ['Dirección de la iglesia', p.iglesiaDireccion],
    ['Pastor', p.soyPastor ? 'Es el pastor de su iglesia' : pastor],
    ['Otra referencia', p.refNombre && `${p.refNombre} · ${p.refTelefono}`],
    ['Dirección', p.direccion],
    ['Compromisos', p.compromisos ? 'Aceptó todos' : 'No'],
    ['Nota', p.nota],
  ]
  // Both greetings are prepared on every render, but the one for the pastor is used only if the
  // applicant is not the pastor.
  const saludo = `¡Bendiciones, ${p.nombre}! 🙏 Recibí tu registro para moderador de las Células Pradelas. ¿Cuándo podemos conversar unos minutos?`
  const alPastor = `¡Bendiciones, pastor ${p.pastorNombre}! 🙏 ${p.nombre} ${p.apellido} se registró como moderador de una célula de lectura de la Biblia en Pradelo y lo dio a usted como referencia. ¿Podemos conversar un momento?`
  return (
    <>
      <dl className="gente grid gap-2 wrap-anywhere">
        {datos.map(
          ([que, dato]) =>
            dato && (
              <div key={que}>
                <dt className="nota">{que}</dt>
                <dd className="whitespace-pre-line">{dato}</dd>
              </div>
            ),
        )}
      </dl>
      <div className="flex flex-wrap gap-x-6">
        <Escribir numero={p.telefono} texto={saludo}>
          💬 Escribirle
        </Escribir>
        {!p.soyPastor && (
          <Escribir numero={p.pastorTelefono} texto={alPastor}>
            ⛪ Escribir al pastor
          </Escribir>
        )}
      </div>
    </>
  )
}

/** Sólo si el número lleva a algún chat. */
function Escribir({ numero, texto, children }: { numero: string; texto: string; children: string }) {
  // When there is no link, the && hands React that empty value itself, and nothing is drawn. The
  // button opens the very link that was checked.
  const chat = enlaceWhatsapp(numero, texto)
  return (
    chat && (
      <button type="button" className="palabra toque" onClick={() => abrirEnlace(chat)}>
        {children}
      </button>
    )
  )
}
