import './teDespierto.css'
import { useEffect, useRef } from 'react'
import { A_SU_HORA, DESDE_CASA, ponerEnRutina } from '../../comunidad/comunidades/enRutina.ts'
import { type Cita, proximaCita } from '../../comunidad/comunidades/proximaCita.ts'
import type { Reunion } from '../../comunidad/comunidades/reuniones.ts'
import { hayTimbre } from '../../comunidad/llamada/telefono.ts'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { huboSesion, usarCuenta } from '../../nube/sesion.ts'
import { menorAquiHasta, usarSoyMenor } from '../../personas/cuenta/menores.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import type { SucesoAgenda } from '../../rutina/agenda.ts'
import { usarDisparos } from '../../rutina/alarmas/memoria.ts'
import { probarAlarma } from '../../rutina/alarmas/sonar.ts'
import { faltaSuHora, finDeItem } from '../../rutina/fases.ts'
import { usarLista } from '../../shell/capas/usarLista.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { horaDeMinutos, minutoDelDia } from '../../shell/minutos.ts'
import { usarSuReunion } from '../pantallas/conectores/usarSuReunion.ts'
import { registroAplazado } from './aplazados.ts'
import { CorroDeManana } from './CorroDeManana.tsx'
import { ahoraNo, contestar, sinPrueba } from './contestar.ts'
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
  const { suceso: suya, onAhoraNo } = usarSuReunion(ahora, rutina)

  const seSabe = Boolean(reunion)
  useEffect(() => {
    if (seSabe) return sinPrueba()
    // Sin saber cuándo se juntan no hay nada que preguntar: Hoy es el de siempre.
    const rendirse = () => usarTeDespierto.setState({ paso: 'sin-hora' })
    const reloj = setTimeout(rendirse, reunion === null ? 0 : PACIENCIA_MS)
    return () => clearTimeout(reloj)
  }, [seSabe, reunion])

  const cita = reunion && proximaCita(reunion, ahora)
  return (
    <>
      <CorroDeManana vienen={vienen} voy={puesta} conocido={conocido} />
      <section className="turno apagado entero fijo" data-area="fe">
        {cita && puesta && <Puesta cita={cita} />}
        {cita &&
          !puesta &&
          (suya && !suya.registro ? (
            <Puerta suceso={suya} ahora={ahora} alDejarla={onAhoraNo} />
          ) : (
            <Pregunta
              cita={cita}
              reunion={reunion}
              vienen={vienen}
              reunidos={reunidos}
              conocido={conocido?.nombre}
            />
          ))}
      </section>
    </>
  )
}

interface PropsPregunta {
  cita: Cita
  reunion: Reunion
  vienen: number
  reunidos: number
  conocido?: string
}

function Pregunta({ cita, reunion, vienen, reunidos, conocido }: PropsPregunta) {
  const menor = usarSoyMenor()
  const { cuando, deMadrugada, enMarchaHasta, enSuTierra } = cita
  const conCuenta = huboSesion()
  // Sin cuenta no se sabe si ya la cerraron, y pueden reunirse a otra hora: lo dice la gente que hay.
  const seEntra = !menor && (reunidos > 0 || (conCuenta && enMarchaHasta))

  const son =
    vienen < 2
      ? 'Leen'
      : conocido
        ? `${primerNombre(conocido)} y ${vienen - 1} más leen`
        : `Son ${vienen}. Leen`

  function si() {
    ponerEnRutina(reunion, menor ? DESDE_CASA : A_SU_HORA)
    contestar('puesta')
  }

  return (
    <>
      <h2 className="nombre first-letter:uppercase">
        {menor
          ? 'Ora a la misma hora que ellos'
          : `${cuando} oran juntos. ¿Te ${deMadrugada ? 'despierto' : 'aviso'}?`}
      </h2>
      <p>
        {enSuTierra}{' '}
        {menor
          ? 'La sala es para mayores de 18. Tú lees la Biblia y oras desde tu casa.'
          : `${son} la Biblia y oran, cada uno desde su casa. ${conCuenta ? 'Puedes' : 'Entras con tu cuenta, y puedes'} sólo escuchar.`}
      </p>
      <Boton variante="fuerte" onClick={si}>
        {menor
          ? `${deMadrugada ? 'Despiértame' : 'Avísame'} ${cuando}`
          : `Sí, ${deMadrugada ? 'despiértame' : 'avísame'}`}
      </Boton>
      <div className="o-bien">
        {seEntra && (
          <Boton variante="fantasma" onClick={() => entrarYa(DEVOCIONAL.canal)}>
            {enMarchaHasta ? `Entrar ya, hasta las ${enMarchaHasta}` : 'Entrar ya: están orando'}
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
  suceso: SucesoAgenda
  ahora: Date
  alDejarla: (suceso: SucesoAgenda) => void
}

/** Quien ya es de la comunidad y está despierta a su hora no necesita que la despierten: entra. */
function Puerta({ suceso, ahora, alDejarla }: PropsPuerta) {
  const { sala, nombre, hora } = suceso
  const falta = faltaSuHora(suceso, minutoDelDia(ahora))
  return (
    <>
      <h2 className="nombre">{falta ? `A las ${hora} oran juntos` : 'Es la hora de orar juntos'}</h2>
      <p>Leen la Biblia y oran, cada uno desde su casa. Puedes sólo escuchar.</p>
      <Boton
        variante="fuerte"
        onClick={() => sala && entrarYa(sala, nombre, horaDeMinutos(finDeItem(suceso)), true)}
      >
        Entrar
      </Boton>
      <div className="o-bien">
        <Boton variante="fantasma" onClick={() => alDejarla(suceso)}>
          Ahora no
        </Boton>
      </div>
    </>
  )
}

/** Lo que falta para estar con ellos viene después, y de uno en uno: su nombre, y luego las reglas de la sala. */
function seguir() {
  contestar()
  if (!huboSesion() && !menorAquiHasta() && !registroAplazado()) pedirCuentaPara({ unirse: DEVOCIONAL.id })
}

/** Ya la tiene. Oírla antes de dormir es opcional. */
function Puesta({ cita: { cuando, deMadrugada } }: Pick<PropsPregunta, 'cita'>) {
  // El segundo toque de quien dijo que sí dos veces no hace sonar nada.
  const lista = usarLista()
  const suena = usarDisparos(({ fila }) => fila[0])
  const oyendo = useRef(false)
  const dicho = hayTimbre()
    ? `Te ${deMadrugada ? 'despierto' : 'aviso'} ${cuando}.`
    : `${cuando}, con la pantalla encendida.`

  useEffect(() => {
    // Se durmió con esto delante, y ya es la hora: detrás de su alarma espera Hoy.
    if (suena && !suena.esPrueba) contestar()
    else if (suena) oyendo.current = true
    else if (oyendo.current) seguir()
  }, [suena])

  return (
    <>
      <p className="etiqueta vivo">✓ Puesta</p>
      <h2 className="nombre first-letter:uppercase">{dicho}</h2>
      <p>
        {hayTimbre()
          ? '¿Quieres oír cómo suena? Así duermes en paz.'
          : `${deMadrugada ? 'Al acostarte, toca «Dejarla velando», y no se apagará.' : 'Deja Pradelo abierto.'} ¿Quieres oírla?`}
      </p>
      <Anuncio>{dicho}</Anuncio>
      <Boton variante="fuerte" onClick={() => lista && probarAlarma()}>
        Oírla ahora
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
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  if (!sinCuenta) return null
  return (
    <button type="button" className="palabra toque" onClick={() => irAPantalla('cuenta')}>
      Ya tengo cuenta
    </button>
  )
}
