/*
 * Gives whoever leads the reading the controls that fit its current stage. TarjetaAnfitrion
 * chooses between three cards: PorEmpezar before the start, Dirigir while someone else reads, and
 * Acabada after the end. What may be done comes from predicates over the shared room state, and
 * the buttons call the reading commands, whose pending order comes back as encargo and disables
 * most of them. NadieMasLee is exported apart because its warning must also reach a leader who is
 * reading, whom the main card leaves out.
 */
import Bell from 'lucide-react/icons/bell'
import ChevronLeft from 'lucide-react/icons/chevron-left'
import ChevronRight from 'lucide-react/icons/chevron-right'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { permitirATodos } from '../../salas/direccion/decidir.ts'
import { conCandado, ordenaMicros } from '../../salas/direccion/quien.ts'
import { estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { llamarAlLector, puedeLlamarAlLector } from '../../salas/lectura/campanita.ts'
import {
  ajustarTotal,
  empezarLectura,
  pasarTurno,
  terminarLectura,
  volverAtras,
} from '../../salas/lectura/mandos.ts'
import {
  enCalma,
  hayLectura,
  lectorCallado,
  lectorDe,
  puedeDirigir,
  puedeEmpezarLectura,
  puedeLeerEn,
  puedenLeer,
  puedeQuitarLectura,
  seLee,
  soyLector,
  totalCorregido,
  totalDeTrozos,
} from '../../salas/lectura/quien.ts'
import { pedirTexto } from '../../salas/lectura/texto.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { usarALaVista } from '../aLaVista.ts'
import { abrirHoja } from '../hojas/hojas.ts'

/** Lo que hace con la lectura quien la lleva: empezarla, moverla y, al final, quitarla. */
export function TarjetaAnfitrion() {
  // The current reader is excluded even when leading, since their own turn panel already carries
  // the button that passes the turn.
  const dirigo = usarEnSala(sala => hayLectura(sala) && seLee(sala) && puedeDirigir(sala) && !soyLector(sala))
  const acabo = usarEnSala(sala => hayLectura(sala) && terminada(sala.ficha?.lectura))
  const empiezo = usarEnSala(puedeEmpezarLectura)
  const aLaVista = usarALaVista()
  const videoParado = usarEnSala(({ ficha }) => ficha?.video?.estado === 'pausa')
  // Serves as the key of Dirigir below: when it changes, React mounts a fresh card and any
  // half-confirmed tap is lost with the old one.
  const turno = usarEnSala(({ ficha }) => ficha?.lectura?.desde)
  // Con la gente en sus grupos no hay a quién leerle.
  const enGrupos = usarEnSala(sala => gruposEnMarcha(sala) !== undefined)
  if (enGrupos) return null
  // Lo que se enseña trae sus propios mandos; y tras el vídeo con que se abre la reunión, se empieza a leer.
  if (aLaVista === 'video') return empiezo && videoParado && <PorEmpezar />
  // In any view other than the room, the reading or the video, the card stays out of the way.
  if (aLaVista !== 'sala' && aLaVista !== 'lectura') return null
  if (acabo) return <Acabada />
  // Lo que se armó para un turno no vale para el siguiente.
  if (dirigo) return <Dirigir key={turno} />
  return empiezo && <PorEmpezar />
}

/**
 * The keys are the values faltaOrden can take, so the failure itself picks its message; SIN_DIA
 * does the same for faltaDia.
 */
const SIN_ORDEN = {
  permiso: 'Tu cuenta no puede leer el orden de lectura.',
  red: 'No se pudo leer el orden de lectura. Mira tu conexión.',
}
const SIN_DIA = {
  permiso: 'Tu cuenta no puede leer el devocional.',
  red: 'No se pudo leer el devocional de hoy. Mira tu conexión.',
}

function PorEmpezar() {
  const variante = usarVariante()
  const { dia, orden, faltaDia, faltaOrden, deLaCopia, encargo } = usarEnSala(
    ({ dia, orden, faltaDia, faltaOrden, deLaCopia, encargo }) => ({
      dia,
      orden,
      faltaDia,
      faltaOrden,
      deLaCopia,
      encargo,
    }),
  )
  // Counts the people in the reading order who can read in this room right now. Without an order
  // the list is empty and the count is 0.
  const lectores = usarEnSala(sala => (sala.orden?.lista ?? []).filter(puedeLeerEn(sala)).length)
  // An undefined faltaOrden makes the left side undefined, and ?? then moves on to the day. A
  // failed order therefore wins over a failed day, and a day failure matters only while there is
  // no day to show.
  const fallo = (faltaOrden && SIN_ORDEN[faltaOrden]) ?? (!dia && faltaDia && SIN_DIA[faltaDia])
  if (fallo) return <Perdido accion={{ texto: 'Reintentar', hacer: pedirTexto }}>{fallo}</Perdido>
  // For both the order and the day, undefined means still loading and null means there is none.
  // The undefined test has to come first, or loading would be reported as missing.
  if (orden === undefined) return <Espera>Cargando el orden de lectura…</Espera>
  if (!orden) return <p>Falta el orden de lectura. Se pone en Juntos → orden de lectura.</p>
  if (dia === undefined) return <Espera>Cargando el devocional de hoy…</Espera>
  if (!dia) return <SinDevocional />
  // Starting needs at least one reader, a text that is not the local copy, and no order in
  // progress. Any pending order disables the button, but only "empezar" changes its label.
  return (
    <>
      <p className="nota">{comoEsta(dia.trozos.length, lectores, deLaCopia)}</p>
      <NoLeeran />
      <Boton
        variante={variante}
        ancho
        deshabilitado={lectores === 0 || deLaCopia || Boolean(encargo)}
        onClick={empezarLectura}
      >
        {encargo === 'empezar' ? 'Empezando…' : `Empezar la lectura del día ${dia.dia}`}
      </Boton>
    </>
  )
}

/** Con el micrófono cerrado no se lee: quien los cerró al orar se quedaría con todos los turnos. */
function NoLeeran() {
  const cerrados = usarEnSala(sala => conCandado(sala).length)
  if (cerrados === 0) return null
  return (
    <p className="con-palabra">
      {cerrados === 1 ? '1 no leerá: tiene' : `${cerrados} no leerán: tienen`} el micrófono cerrado.
      <button type="button" className="palabra toque" onClick={permitirATodos}>
        Permitir a todos
      </button>
    </p>
  )
}

/** A quien se queda con todos los turnos, también mientras lee. */
export function NadieMasLee() {
  // NoLeeran can still draw nothing here: if nobody's microphone is locked, there is nothing to
  // permit.
  const meQuedo = usarEnSala(sala => seLee(sala) && ordenaMicros(sala) && puedenLeer(sala).length === 0)
  return meQuedo && <NoLeeran />
}

/** A quien sólo mira, lo primero que le toca es unirse. */
const usarVariante = () => usarEnSala(sala => (estaDentro(sala) ? 'fuerte' : 'normal'))

/** Quien puede poner el texto lo hace aquí mismo, con los demás esperando. */
function SinDevocional() {
  const variante = usarVariante()
  const loPongo = usarEnSala(({ derechos }) => derechos.sala)
  return (
    <>
      <p>El devocional de hoy todavía no está.</p>
      {loPongo && (
        <Boton variante={variante} ancho onClick={() => abrirHoja('devocional')}>
          Pegar el devocional de hoy
        </Boton>
      )}
    </>
  )
}

/**
 * Estimated seconds per piece, used only for the duration shown before starting.
 */
const POR_TROZO_S = 50

/**
 * The local copy is mentioned before the lack of readers, because it blocks the start however many
 * are present.
 */
function comoEsta(trozos: number, lectores: number, deLaCopia: boolean): string {
  if (deLaCopia) {
    return 'Es la copia del móvil: esperando al servidor para empezar, por si el día se corrigió.'
  }
  if (lectores === 0) {
    return 'Todavía no hay nadie de la comunidad en la sala. Cada uno entra en los turnos solo al llegar.'
  }
  // Nine pieces take 9 × 50 = 450 s, or 7.5 min, shown as 8. The lower limit of 1 keeps a very
  // short list from reading "0 min".
  const minutos = Math.max(1, Math.round((trozos * POR_TROZO_S) / 60))
  return `${trozos} trozos, unos ${minutos} min, para ${lectores === 1 ? '1 lector' : `${lectores} lectores`} en la sala.`
}

function Dirigir() {
  // Blocks going back, choosing another reader and moving on, during the calm period or while an
  // order is pending. The bell does not depend on it.
  const espera = usarEnSala(sala => enCalma(sala) || sala.encargo !== undefined)
  const esElPrimero = usarEnSala(({ ficha }) => ficha?.lectura?.trozo === 0)
  // Holds either a falsy value or the reader's name, so the same value decides whether the
  // question appears and fills it in. aQuienLlamo works the same way.
  const callado = usarEnSala(sala => lectorCallado(sala) && lectorDe(sala)?.nombre)
  const corregido = usarEnSala(totalCorregido)
  const total = usarEnSala(totalDeTrozos)
  const aQuienLlamo = usarEnSala(sala => puedeLlamarAlLector(sala) && lectorDe(sala)?.nombre)
  // Each button has its own two-tap state: the first tap arms it and the second runs the command,
  // so arming one does not confirm the other.
  const atras = usarDosToques(volverAtras)
  const siguiente = usarDosToques(pasarTurno)
  // The hidden status paragraph is rendered even with nothing armed, because screen readers
  // announce changes inside a live region that already exists.
  return (
    <>
      {callado && <p>¿Sigue ahí {callado}? No se le oye desde que le tocó. Si no responde, «Otro lee».</p>}
      {corregido !== undefined && (
        <p className="con-palabra">
          El devocional se corrigió: ahora tiene {corregido} turnos y la lectura contaba {total}.
          <button type="button" className="palabra toque" onClick={ajustarTotal}>
            Ajustar a {corregido}
          </button>
        </p>
      )}
      <p className="oculto" role="status">
        {atras.armado && 'Toca otra vez para volver al trozo anterior'}
        {siguiente.armado && 'Toca otra vez para pasar al siguiente trozo'}
      </p>
      <div className="entre">
        <button
          type="button"
          className={atras.armado ? 'palabra ahora toque' : 'palabra toque'}
          disabled={espera || esElPrimero}
          onClick={atras.tocar}
        >
          <ChevronLeft />
          {atras.armado ? '¿Seguro?' : 'Atrás'}
        </button>
        <button
          type="button"
          className="palabra toque"
          disabled={espera}
          onClick={() => abrirHoja('quien-lee')}
        >
          Otro lee
        </button>
        {aQuienLlamo && (
          <button
            type="button"
            className="solo toque"
            aria-label={`Tocar la campanita a ${primerNombre(aQuienLlamo) || 'quien lee'}`}
            onClick={llamarAlLector}
          >
            <Bell />
          </button>
        )}
        <button
          type="button"
          className={siguiente.armado ? 'palabra ahora toque' : 'palabra toque'}
          disabled={espera}
          onClick={siguiente.tocar}
        >
          {siguiente.armado ? '¿Seguro?' : 'Siguiente'}
          <ChevronRight />
        </button>
      </div>
    </>
  )
}

/**
 * Going back and removing the reading are separate rights, so either button can appear without the
 * other. Going back takes one tap here, unlike in Dirigir, while removing asks for a second.
 */
function Acabada() {
  const dirijo = usarEnSala(puedeDirigir)
  const laQuito = usarEnSala(puedeQuitarLectura)
  // Holds back only the Atrás button; removing the reading waits just for a pending order.
  const calma = usarEnSala(enCalma)
  const ocupado = usarEnSala(({ encargo }) => encargo !== undefined)
  const quitar = usarDosToques(terminarLectura)
  if (!dirijo && !laQuito) return null
  return (
    <div className="entre">
      {dirijo && (
        <button type="button" className="palabra toque" disabled={calma || ocupado} onClick={volverAtras}>
          <ChevronLeft />
          Atrás
        </button>
      )}
      {laQuito && (
        <button
          type="button"
          className={quitar.armado ? 'palabra peligro toque' : 'palabra toque'}
          disabled={ocupado}
          onClick={quitar.tocar}
        >
          {quitar.armado ? '¿Quitar la lectura? Toca otra vez' : 'Quitar la lectura'}
        </button>
      )}
    </div>
  )
}
