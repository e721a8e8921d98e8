/*
 * Draws one community as a card and decides which actions the viewer is offered. The state given
 * by cuandoSeReune picks the layout: people are gathered, the hour came with nobody there, or the
 * meeting is still ahead. The viewer's sitio and the minutes left then decide between setting an
 * alarm and entering. All three layouts share the same room buttons and the same membership note,
 * which are built once before the layout is chosen. Before the door opens, a member's room buttons
 * are handed to Despertarme, which puts the alarm first.
 */
import AlarmClock from 'lucide-react/icons/alarm-clock'
import Phone from 'lucide-react/icons/phone'
import type { ReactNode } from 'react'
import { usarSoyMenor } from '../../personas/cuenta/menores.ts'
import { usarPuedoModerar } from '../../personas/cuenta/moderar.ts'
import { ABRE_MIN, PUERTA_MIN } from '../../rutina/hoy/momento.ts'
import { anclaDe, DEVOCIONAL } from '../../shell/comunidades.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { Admision } from './Admision.tsx'
import { DiseloAQuienLleva } from './DiseloAQuienLleva.tsx'
import { cuandoSeReune, enMinutos, horaSinCortes, proximoDia } from './horarios.ts'
import { QuienEstaEnSala } from './QuienEstaEnSala.tsx'
import { faltanPara, horaDeInicioLocal, type Reunion, yaTermino } from './reuniones.ts'
import { type PropsComunidad, usarEscuchar, usarLoQueToca } from './usarLoQueToca.ts'
import { usarSuAlarma } from './usarSuAlarma.ts'
import './comunidades.css'

export interface PropsTarjeta extends PropsComunidad {
  onPonerEnRutina: (reunion: Reunion) => void
  /** Para leer a solas lo que se leyó en la de hoy. */
  onLeer?: () => void
}

/**
 * Una comunidad entera, y lo que se puede hacer en ella. Cada momento tiene su forma: reunidos, las caras; a la hora y
 * sin nadie, una vela por encender; más tarde, la hora en grande.
 */
export function TarjetaComunidad(props: PropsTarjeta) {
  // Both reunion and sitio may be undefined: a community without a scheduled meeting gets plain
  // text instead of the clock, and an unknown sitio gets an empty block instead of membership
  // claims.
  const { comunidad, reunion, sitio, ahora, enSala } = props
  const suena = usarSuAlarma(comunidad, ahora)
  const { es, texto } = cuandoSeReune(comunidad, reunion, ahora, enSala)
  // Closing a meeting early counts as ending it: with a 05:18 closure, the card at 05:20 already
  // announces tomorrow's hour.
  const termino = reunion !== undefined && yaTermino(reunion, ahora)
  const laAbro = usarPuedoModerar('sala')
  const esParte = sitio?.es === 'dentro'
  // The door opens earlier for whoever may moderate the room. For a 05:00 meeting, at 04:31 there
  // are 29 minutes left, which is within ABRE_MIN but still above PUERTA_MIN, so a moderator can
  // open it while another member is offered the alarm. At 04:50 the 10 minutes left are within
  // both limits. Someone who is not a member never passes this test, whatever the time.
  const yaSeEntra =
    esParte && reunion !== undefined && faltanPara(reunion, ahora) <= (laAbro ? ABRE_MIN : PUERTA_MIN)
  // porAbrir must wait for enSala to be defined: undefined means presence is not known yet, which
  // is different from an empty room, and calling the room unopened then would be a guess.
  const toca = usarLoQueToca({
    ...props,
    porAbrir: laAbro && yaSeEntra && enSala !== undefined && es !== 'reunidos',
  })
  const seLee = termino && comunidad.conLectura && props.onLeer && !toca?.esVolver
  const id = anclaDe(comunidad.id)
  const nombre = horaSinCortes(comunidad.nombre)
  // Compared by reference, so the caller has to pass the DEVOCIONAL object itself; a copy with the
  // same fields would lose the star.
  const principal = comunidad === DEVOCIONAL && <p className="nota">★ La principal · cada día</p>
  const escucha = usarEscuchar(props)
  // Draws up to two buttons. When listening is possible it takes the strong style and the live
  // mark, and the other action drops to 'fantasma' whatever variante was asked for, so two strong
  // buttons never compete. For an outsider at 05:10 that gives «Entrar a escuchar» and then «Pedir
  // entrar a la sala». With neither action it draws nothing.
  const boton = (variante: 'fuerte' | 'normal' | 'fantasma', detras?: ReactNode) => (
    <>
      {escucha && (
        <Boton variante="fuerte" ancho vivo={es === 'reunidos'} onClick={escucha.hacer}>
          {escucha.texto} <Phone />
        </Boton>
      )}
      {toca && (
        <Boton
          variante={escucha ? 'fantasma' : variante}
          ancho
          vivo={!escucha && es === 'reunidos'}
          deshabilitado={toca.ocupado}
          onClick={toca.hacer}
        >
          {toca.texto} {detras}
        </Boton>
      )}
    </>
  )
  // This is the last hook, and it has to stay above the early returns below: a hook placed after
  // them would run in some layouts and not in others, breaking the fixed call order hooks depend
  // on.
  const menor = usarSoyMenor()
  // The first matching case wins, so a minor without an account reads about praying from home. In
  // the remaining cases the value is false, which lets the waiting layout skip its wrapper too.
  const admision =
    menor && sitio?.es === 'sin-cuenta' ? (
      <p className="nota">La sala es para mayores de 18. Tú puedes orar a la misma hora, desde tu casa.</p>
    ) : sitio?.es === 'quitada' ? (
      <YaNoEstas comunidad={comunidad} />
    ) : (
      sitio?.es === 'por-admitir' && <Admision solicitud={sitio.solicitud} suena={suena} />
    )

  if (es === 'reunidos') {
    return (
      <section className="comunidad" id={id}>
        {principal}
        <h2 className="nombre">{nombre}</h2>
        <p className="vivo reunidos">Reunidos ahora</p>
        {esParte && !toca?.esVolver && enSala && <QuienEstaEnSala enSala={enSala} />}
        {boton('fuerte', toca?.llama && <Phone />)}
        {admision}
      </section>
    )
  }
  // The sentence depends on presence: a defined enSala allows saying that nobody is in the call,
  // while an undefined one falls back to the schedule text with its first letter capitalised.
  if (es === 'esperando') {
    return (
      <section className="turno apagado sin-raya" data-area="fe" id={id}>
        {principal}
        <h2 className="nombre">{nombre}</h2>
        <p className="mb-4 text-balance">
          {enSala
            ? `Son las ${horaDe(ahora)} y no hay nadie en la llamada.`
            : `${texto[0].toUpperCase()}${texto.slice(1)}.`}
        </p>
        <Vela />
        {sitio ? boton(esParte && !laAbro ? 'normal' : 'fuerte') : <div className="min-h-mayor" />}
        {enSala && <p className="nota pie-turno">Aquí verás en cuanto entre alguien.</p>}
        {admision && <div className="pie-turno">{admision}</div>}
      </section>
    )
  }
  // The alarm branch needs membership, a meeting and a door still closed. Everyone else gets the
  // room buttons directly, toned down to 'normal' if an alarm is already set.
  return (
    <section className="comunidad cita-a" id={id}>
      {reunion ? (
        <>
          {termino ? (
            <p className="etiqueta">La de hoy ya terminó · {proximoDia(reunion, ahora)} a las</p>
          ) : (
            <p className="etiqueta ahora">{cuandoFalta(reunion, ahora)}</p>
          )}
          <p className="reloj">{horaDeInicioLocal(reunion, ahora)}</p>
          <h2 className="titulo">{nombre}</h2>
        </>
      ) : (
        <>
          {principal}
          <h2 className="nombre">{nombre}</h2>
          <p>{texto}</p>
        </>
      )}
      {esParte && reunion && !yaSeEntra ? (
        <Despertarme {...props} reunion={reunion} suena={suena}>
          {variante =>
            seLee ? (
              <>
                <Boton variante={variante} ancho onClick={props.onLeer}>
                  Leer lo de hoy
                </Boton>
                {/* Quien la cerró sin querer la puede abrir otra vez. */}
                {laAbro && boton('fantasma')}
              </>
            ) : (
              boton(variante)
            )
          }
        </Despertarme>
      ) : (
        <>
          {/* La pudo poner antes de que la admitan. */}
          {suena && <TeSuena hora={suena} />}
          {sitio?.es === 'por-admitir' && !escucha && reunion && (
            <p>A esa hora puedes entrar a escuchar. Para leer y hablar, pide entrar.</p>
          )}
          {boton(suena ? 'normal' : 'fuerte')}
        </>
      )}
      {!sitio && <div className="min-h-mayor" />}
      {admision}
    </section>
  )
}

/** «hoy, en 5 h 8 min», «mañana», «viernes» */
function cuandoFalta(reunion: Reunion, ahora: Date): string {
  // The countdown is added only for today: 308 minutes left reads «hoy, en 5 h 8 min», while a
  // meeting on another day shows just the day.
  const dia = proximoDia(reunion, ahora)
  return dia === 'hoy' ? `hoy, ${enMinutos(faltanPara(reunion, ahora))}` : dia
}

/**
 * children is a function because the caller knows what the room button does, but only Despertarme
 * knows how prominent it should be.
 */
interface PropsDespertarme extends Pick<PropsTarjeta, 'onPonerEnRutina'> {
  reunion: Reunion
  /** La hora a la que va a sonar, si ya la puso. */
  suena?: string
  /** El botón de la sala. */
  children: (variante: 'normal' | 'fantasma') => ReactNode
}

/** Antes de la hora, lo que toca es que suene. Cuando ya va a sonar, se dice. */
function Despertarme({ reunion, suena, onPonerEnRutina, children: entrar }: PropsDespertarme) {
  // With the alarm set there is nothing left to ask for, so the room button rises from 'fantasma'
  // to 'normal'.
  if (suena) {
    return (
      <>
        <TeSuena hora={suena} />
        {entrar('normal')}
      </>
    )
  }
  return (
    <>
      <Boton variante="fuerte" ancho onClick={() => onPonerEnRutina(reunion)}>
        <AlarmClock /> Que me suene a su hora
      </Boton>
      {entrar('fantasma')}
    </>
  )
}

const TeSuena = ({ hora }: { hora: string }) => (
  <div>
    <p className="vivo">✓ Te suena a las {hora}</p>
    {!enTelefono() && <p className="nota">Con Pradelo abierto y la pantalla encendida.</p>}
  </div>
)

/** A la que se entra pidiéndolo se vuelve igual, y ahí está su botón. */
const YaNoEstas = ({ comunidad }: Pick<PropsTarjeta, 'comunidad'>) =>
  comunidad.entrada === 'solicitud' ? (
    <p className="nota">Ya no estás en esta comunidad. Si quieres volver, pídelo y te contestan aquí.</p>
  ) : (
    <DiseloAQuienLleva pide={`Me gustaría volver a «${comunidad.nombre}» en Pradelo.`}>
      Ya no estás en esta comunidad. Si quieres volver,
    </DiseloAQuienLleva>
  )
