/*
 * Asks whether to set an alarm for the next devotional, and lets people in when it is on or about
 * to start. TeDespierto joins the meeting, the clock, the person's own record and the step kept in
 * usarTeDespierto, and from them picks one panel: Puesta once the alarm is set, Puerta when one
 * can enter now, Pregunta otherwise. Without a meeting no panel is drawn, and after a wait the
 * step becomes 'sin-hora'. From Puesta, seguir closes the matter and may go on to request an
 * account.
 */
import './teDespierto.css'
import { useEffect, useRef } from 'react'
import { DESDE_CASA } from '../../comunidad/comunidades/enRutina.ts'
import {
  type Cita,
  diaDeLaSiguiente,
  diaYHora,
  proximaCita,
} from '../../comunidad/comunidades/proximaCita.ts'
import { estadoDeReunion, horaDeFinLocal, type Reunion } from '../../comunidad/comunidades/reuniones.ts'
import { hayTimbre } from '../../comunidad/llamada/telefono.ts'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { huboSesion, usarCuenta } from '../../nube/sesion.ts'
import { menorAquiHasta, usarSoyMenor } from '../../personas/cuenta/menores.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { proximaAlarma } from '../../rutina/alarmas/porSonar.ts'
import { probarAlarma } from '../../rutina/alarmas/sonar.ts'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { usarSuReunion } from '../pantallas/conectores/usarSuReunion.ts'
import { registroAplazado } from './aplazados.ts'
import { CorroDeManana } from './CorroDeManana.tsx'
import { ahoraNo, contestar, despertarla, sinPrueba } from './contestar.ts'
import { AL_ACOSTARTE, comoSeEntra } from './frases.ts'
import { LosQueOraron } from './LosQueOraron.tsx'
import { entrarYa, pedirCuentaPara } from './pedirCuenta.ts'
import { usarTeDespierto } from './teDespierto.ts'
import { usarConocido } from './usarConocido.ts'
import { usarCuantosHay, usarReunionDe } from './usarReunionDe.ts'

/** Con una red que no contesta, quien acaba de llegar no espera más. */
const PACIENCIA_MS = 6000

/** «Mañana a las 05:00 oran juntos. ¿Te despierto?» Un toque pone una alarma, la de la comunidad. */
export function TeDespierto() {
  const ahora = usarMinuto(ahora => ahora)
  const puesta = usarTeDespierto(({ paso }) => paso === 'puesta')
  const reunion = usarReunionDe(DEVOCIONAL)
  const { vienen, reunidos } = usarCuantosHay()
  const conocido = usarConocido()
  const rutina = usarDocumento(({ rutina }) => rutina)
  const { suceso: suya, esperaAlarma, yaDijoQueNo, onAhoraNo } = usarSuReunion(ahora, rutina)
  const menor = usarSoyMenor()

  // The effect depends on whether a meeting is known, so a new meeting object alone does not
  // change this value.
  const seSabe = Boolean(reunion)
  useEffect(() => {
    if (seSabe) return sinPrueba()
    // Sin saber cuándo se juntan no hay nada que preguntar: Hoy es el de siempre.
    const rendirse = () => usarTeDespierto.setState({ paso: 'sin-hora' })
    // null gives up at once, while undefined still gets the 6 seconds. If the meeting arrives
    // after 4, the cleanup clears the timer and the step is left alone.
    const reloj = setTimeout(rendirse, reunion === null ? 0 : PACIENCIA_MS)
    return () => clearTimeout(reloj)
  }, [seSabe, reunion])

  // Stays empty while reunion is, and every panel below hangs on it.
  const cita = reunion && proximaCita(reunion, ahora)
  // Sin cuenta no se sabe si ya la cerraron, y pueden reunirse a otra hora: lo dice la gente que hay.
  const seEntra =
    cita &&
    !menor &&
    (reunidos > 0 ||
      cita.porEmpezar !== undefined ||
      (cita.enMarchaHasta !== undefined && (huboSesion() || acabaDeEmpezar(reunion, ahora))))
  // A record on today's meeting is enough. It swaps tomorrow's circle for those who prayed and
  // keeps Puerta away even with people in the call; Pregunta can still offer entry.
  const yaVino = Boolean(suya?.registro)
  return (
    <>
      {yaVino ? <LosQueOraron /> : <CorroDeManana vienen={vienen} voy={puesta} conocido={conocido} />}
      <section className="turno apagado entero fijo" data-area="fe">
        {cita && puesta && <Puesta cita={cita} />}
        {cita &&
          !puesta &&
          (seEntra && !yaVino && !yaDijoQueNo(DEVOCIONAL.canal) ? (
            <Puerta
              cita={cita}
              reunion={reunion}
              orando={reunidos > 0}
              alDejarla={() => onAhoraNo({ sala: DEVOCIONAL.canal })}
            />
          ) : (
            <Pregunta
              cita={cita}
              reunion={reunion}
              vienen={vienen}
              seEntra={Boolean(seEntra)}
              yaVino={yaVino}
              esperaAlarma={esperaAlarma}
              conocido={conocido?.nombre}
            />
          ))}
      </section>
    </>
  )
}

/** Los minutos en que puede faltar quien la abra. */
const MARGEN_MIN = 15
/**
 * While 'enVivo', 14 minutes still passes and 15 does not; in any other state the minutes do not
 * matter. It serves those without a session, when the call shows nobody.
 */
function acabaDeEmpezar(reunion: Reunion, ahora: Date) {
  const { estado, minutos } = estadoDeReunion(reunion, ahora)
  return estado === 'enVivo' && minutos < MARGEN_MIN
}

/**
 * Puerta and Pregunta both enter through here, so they use the same channel, name and local end
 * time.
 */
const entrar = (reunion: Reunion) => entrarYa(DEVOCIONAL.canal, reunion.nombre, horaDeFinLocal(reunion), true)

/**
 * quienes has to end in a plural verb, since the sentence runs on from it: «Leen» or «Ana y 4 más
 * leen».
 */
const loQueHacen = (quienes: string) =>
  `${quienes} la Biblia y oran, cada uno desde su casa. ${comoSeEntra()}`

interface PropsPregunta {
  cita: Cita
  reunion: Reunion
  vienen: number
  /** La de ahora sigue abierta. */
  seEntra: boolean
  /** Hoy ya oró con ellos. */
  yaVino: boolean
  /** La pidió con su solicitud, y se la ponen cuando la admitan. */
  esperaAlarma: boolean
  conocido?: string
}

/**
 * One panel with three wordings, where being a minor wins over waiting for the alarm, and that
 * over the usual text. A minor's alarm is set with DESDE_CASA, and the button to enter does not
 * appear because seEntra is already false for them.
 */
function Pregunta({ cita, reunion, vienen, seEntra, yaVino, esperaAlarma, conocido }: PropsPregunta) {
  const menor = usarSoyMenor()
  const { deMadrugada, enMarchaHasta, enSuTierra, porEmpezar } = cita
  // With a meeting about to start, the question is worded with porEmpezar.luego, while despertarla
  // still receives the whole cita.
  const cuando = porEmpezar?.luego ?? cita.cuando

  // The known person is one of those counted, hence the minus one: with 5 it reads «Ana y 4 más
  // leen», or «La última vez fueron 5. Leen» if nobody is known. With 0 or 1 no number is given.
  const son =
    vienen < 2
      ? 'Leen'
      : conocido
        ? `${primerNombre(conocido)} y ${vienen - 1} más leen`
        : `La última vez fueron ${vienen}. Leen`

  return (
    <>
      {yaVino && <p className="etiqueta vivo">Hoy ya oraste</p>}
      <h2 className="nombre first-letter:uppercase">
        {menor
          ? 'Ora a la misma hora que ellos'
          : `${cuando} oran juntos. ¿Te ${deMadrugada ? 'despierto' : 'aviso'}?`}
      </h2>
      <p>
        {enSuTierra}{' '}
        {menor
          ? 'La sala es para mayores de 18. Tú lees la Biblia y oras desde tu casa.'
          : esperaAlarma
            ? 'La alarma que pediste llega cuando te acepten. Mientras, también puedes venir a escuchar.'
            : loQueHacen(son)}
      </p>
      <Boton variante="fuerte" onClick={() => despertarla(reunion, cita, menor ? DESDE_CASA : undefined)}>
        {menor
          ? `${deMadrugada ? 'Despiértame' : 'Avísame'} ${cuando}`
          : `Sí, ${deMadrugada ? 'despiértame' : 'avísame'}`}
      </Boton>
      <div className="o-bien">
        {seEntra && (
          <Boton variante="fantasma" onClick={() => entrar(reunion)}>
            {enMarchaHasta ? `Entrar ya, hasta las ${enMarchaHasta}` : 'Entrar ya'}
          </Boton>
        )}
        <Boton variante="fantasma" onClick={() => abrirCapa('editor', { corto: true })}>
          Prefiero otra hora
        </Boton>
        <Boton variante="fantasma" onClick={() => ahoraNo()}>
          Ahora no
        </Boton>
      </div>
    </>
  )
}

interface PropsPuerta {
  cita: Cita
  reunion: Reunion
  /** Ya hay gente en la llamada. */
  orando: boolean
  /**
   * Passes the refusal to onAhoraNo for this channel. TeDespierto checks yaDijoQueNo for that same
   * channel, and a no there leads to Pregunta instead of this panel.
   */
  alDejarla: () => void
}

/** Quien está despierto a su hora no necesita que lo despierten: entra. Lo de mañana va después. */
function Puerta({ cita, reunion, orando, alDejarla }: PropsPuerta) {
  // People already in the call win over the start time in the title: if some came early, it says
  // they are praying and not at what time it begins.
  const { porEmpezar, deMadrugada } = cita
  return (
    <>
      <h2 className="nombre">
        {orando
          ? 'Están orando ahora. ¿Entras?'
          : porEmpezar
            ? `A las ${porEmpezar.hora} oran juntos. ¿Entras?`
            : 'Es la hora de orar juntos. ¿Entras?'}
      </h2>
      <p>{loQueHacen('Leen')}</p>
      <Boton variante="fuerte" onClick={() => entrar(reunion)}>
        Entrar
      </Boton>
      <div className="o-bien">
        <Boton variante="fantasma" onClick={() => despertarla(reunion, cita)}>
          {deMadrugada ? 'Despiértame' : 'Avísame'} {diaDeLaSiguiente(cita)}
        </Boton>
        <Boton variante="fantasma" onClick={alDejarla}>
          Ahora no
        </Boton>
      </div>
    </>
  )
}

/** Lo que falta para estar con ellos viene después: su nombre. */
function seguir() {
  // Runs whether or not an account is requested next. That request needs all three: no earlier
  // session, no minor's mark on this device and a registration that was not postponed.
  contestar()
  if (!huboSesion() && !menorAquiHasta() && !registroAplazado()) pedirCuentaPara({ cita: DEVOCIONAL.id })
}

/** Ya la tiene. Oírla antes de dormir es opcional. */
function Puesta({ cita }: Pick<PropsPregunta, 'cita'>) {
  // El segundo toque de quien dijo que sí dos veces no hace sonar nada.
  const lista = usarLista()
  // The alarm at the head of the queue, or undefined when nothing rings; the effect below follows
  // its changes.
  const suena = usarDisparos(({ fila }) => fila[0])
  // Remembers that the test alarm rang. Without it, the empty queue on mounting would look like a
  // test just ended and seguir would run at once.
  const oyendo = useRef(false)
  const ahora = usarMinuto(ahora => ahora)
  // Looks at the whole document and not just the devotional, so the time announced is that of the
  // next alarm due to ring. When there is none, the text falls back to cita.cuando.
  const alarma = usarDocumento(datos => proximaAlarma(datos, ahora)?.momento)
  const cuando = alarma ? diaYHora(new Date(alarma), ahora) : cita.cuando
  // With hayTimbre the text promises to wake or notify; without it, it says the screen has to stay
  // on.
  const dicho = hayTimbre()
    ? `Te ${cita.deMadrugada ? 'despierto' : 'aviso'} ${cuando}.`
    : `${cuando} te suena, con la pantalla encendida.`

  useEffect(() => {
    // Se durmió con esto delante, y ya es la hora: detrás de su alarma espera Hoy.
    if (suena && !suena.esPrueba) contestar()
    else if (suena) oyendo.current = true
    else if (oyendo.current) seguir()
  }, [suena])

  return (
    <>
      <p className="etiqueta vivo">✓ Alarma puesta</p>
      <h2 className="nombre first-letter:uppercase">{dicho}</h2>
      <p>
        {!hayTimbre() && `${cita.deMadrugada ? AL_ACOSTARTE : 'Deja Pradelo abierto.'} `}
        ¿Quieres oír cómo suena?
      </p>
      <Anuncio>{dicho}</Anuncio>
      <Boton variante="fuerte" onClick={() => lista && probarAlarma()}>
        Oír la alarma
      </Boton>
      <div className="o-bien">
        <Boton variante="fantasma" onClick={() => lista && seguir()}>
          Ahora no
        </Boton>
      </div>
    </>
  )
}

export function YaTengoCuenta() {
  // Compared strictly with null: an undefined cuenta does not count as having no account, and the
  // button stays hidden.
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  if (!sinCuenta) return null
  return (
    <button type="button" className="palabra toque" onClick={() => irAPantalla('cuenta')}>
      Ya tengo cuenta
    </button>
  )
}
