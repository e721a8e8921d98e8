/*
 * Assembles the Hoy screen: it reads the document, clock, day offset, snoozed alarms and shared
 * alarms, derives the agenda and the moment from them, and passes the result to PantallaHoy with
 * the handlers for each action. Two dates run through it: hoy, the real day, and fecha, the day
 * being looked at. Marks and the list go by fecha, while streaks, the path and the day's count go
 * by hoy. Secondary cards load apart from the main code and fill places set aside for them.
 */
import { sinNadaSuyo } from '../../../documento/documento.ts'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { empezoLaEscuela } from '../../../escuela/progreso/empezo.ts'
import {
  abrirCompartidas,
  alarmaDeTarea,
  idDeTarea,
  usarMisAlarmas,
} from '../../../personas/compartidas/misAlarmas.ts'
import { agendaVista } from '../../../rutina/agenda.ts'
import { usarDisparos } from '../../../rutina/alarmas/memoria.ts'
import { proximaAlarma } from '../../../rutina/alarmas/porSonar.ts'
import { finDeItem } from '../../../rutina/fases.ts'
import { hastaSuCierre } from '../../../rutina/hoy/cierres.ts'
import { caminoDe, type Pieza, piezasDeHoy } from '../../../rutina/hoy/crece.ts'
import { cuentasDelDia } from '../../../rutina/hoy/cuentas.ts'
import { conSuReunion, momentoDeHoy } from '../../../rutina/hoy/momento.ts'
import { PantallaHoy } from '../../../rutina/hoy/PantallaHoy.tsx'
import { usarRachas } from '../../../rutina/hoy/usarRachas.ts'
import { usarLogro } from '../../../rutina/logro.ts'
import { deshacerMarca, marcarSuceso, quitarDeEseDia } from '../../../rutina/marcar.ts'
import { motivoEscrito } from '../../../rutina/motivos.ts'
import { faltaRepasar, planesPorRepasar } from '../../../rutina/planes/estado.ts'
import { RepasosDeHoy } from '../../../rutina/planes/RepasosDeHoy.tsx'
import { abrioLaBiblia } from '../../../rutina/rachas.ts'
import { DEVOCIONAL } from '../../../shell/comunidades.ts'
import { abrirCapa, esEnLaQueEstoy, usarCapas } from '../../../shell/estado/capas.ts'
import { usarCierres } from '../../../shell/estado/cierres.ts'
import { conEllos, conQuienEstuve } from '../../../shell/estado/conQuien.ts'
import { cambiarDeDia, irAPantalla, usarNavegacion } from '../../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { usarSesion } from '../../../shell/estado/sesion.ts'
import { claveDeFecha, sumarDiasAClave } from '../../../shell/fechas.ts'
import { horaDeMinutos } from '../../../shell/minutos.ts'
import { usarYaPintada } from '../../../shell/movimiento/usarYaPintada.ts'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { BarraAsistente } from '../../asistente/BarraAsistente.tsx'
import { usarRachasDeComunidad } from '../../rachas/usarRachasDeComunidad.ts'
import { usarVuelta } from '../../vuelta/usarVuelta.ts'
import { usarSuReunion } from './usarSuReunion.ts'

/**
 * The second function draws what stands in until the module arrives. Its minimum height holds the
 * place so that the content below does not jump.
 */
const IdeasDeHoy = aparte(
  async () => (await import('../../../rutina/ideas/IdeasDeHoy.tsx')).IdeasDeHoy,
  () => <div className="min-h-18" />,
)
const BibliaDeHoy = aparte(
  async () => (await import('../../../bibliaApp/plan/TarjetaBibliaDeHoy.tsx')).TarjetaBibliaDeHoy,
  () => <div className="grupo min-h-18" />,
)
const LaEscuela = aparte(
  async () => (await import('../../../escuela/inicio/TarjetaEscuela.tsx')).TarjetaEscuela,
  () => <div className="min-h-24" />,
)
const ChipVersion = aparte(
  async () => (await import('../../../mantenimiento/version/ChipVersion.tsx')).ChipVersion,
  () => <div className="version" />,
)

/**
 * This one holds no space, since null is drawn until it loads. The same goes for the others below
 * that give null.
 */
const ReunionAhora = aparte(
  async () => (await import('./ReunionAhora.tsx')).ReunionAhora,
  () => null,
)

/** Su sitio está desde el principio, en `hoy.css`. */
const CorroDeHoy = aparte(
  async () => (await import('./DeLaReunion.tsx')).CorroDeHoy,
  () => <div className="corro-manana" />,
)
/**
 * Comes from the same module as CorroDeHoy and PorDondeSeguir. A repeated import() of one module
 * reuses the first load, so three pieces do not mean three downloads.
 */
const LeerLoDeHoy = aparte(
  async () => (await import('./DeLaReunion.tsx')).LeerLoDeHoy,
  () => <div className="min-h-32" />,
)
const PorDondeSeguir = aparte(
  async () => (await import('./DeLaReunion.tsx')).PorDondeSeguir,
  () => <div className="min-h-18" />,
)
const Vuelve = aparte(
  async () => (await import('../../vuelta/Vuelve.tsx')).Vuelve,
  () => null,
)

const HistoriasDeHoy = aparte(
  async () => (await import('../../historias/HistoriasDeHoy.tsx')).HistoriasDeHoy,
  () => <div className="min-h-19" />,
)
const DiosContigo = aparte(
  async () => (await import('../../../devocional/diosContigo/DiosContigo.tsx')).DiosContigo,
  () => null,
)

const TeInvitan = aparte(
  async () => (await import('../../../personas/compartidas/TeInvitan.tsx')).TeInvitan,
  () => null,
)

const FichasDeAlarma = aparte(
  async () => (await import('../../../personas/compartidas/FichasDeAlarma.tsx')).FichasDeAlarma,
  () => null,
)

const InvitarOracion = aparte(
  async () => (await import('../../../comunidad/motivos/InvitarOracion.tsx')).InvitarOracion,
  () => null,
)

const CumplesDeHoy = aparte(
  async () => (await import('./Cumples.tsx')).CumplesDeHoy,
  () => null,
)

const VideosDeHoy = aparte(
  async () => (await import('../../../peliculas/VideosDeHoy.tsx')).VideosDeHoy,
  () => null,
)

const Ejemplos = aparte(
  async () => (await import('./Ejemplos.tsx')).Ejemplos,
  () => null,
)

export function Hoy() {
  const datos = usarDocumento(datos => datos)
  const ahora = usarMinuto(ahora => ahora)
  const desfase = usarNavegacion(({ desfase }) => desfase)
  const pospuestas = usarDisparos(({ pospuestas }) => pospuestas)
  const compartidas = usarMisAlarmas(({ alarmas }) => alarmas)
  const hoy = claveDeFecha(ahora)
  // An offset of 0 is today, 1 the day after and -1 the day before. Since hoy comes from the
  // minute clock, the viewed day also moves on at midnight.
  const fecha = sumarDiasAClave(hoy, desfase)
  const noTieneNada = sinNadaSuyo(datos)
  // The agenda is built for the viewed day and then passed through the closings. This same list
  // feeds both the screen and the current moment below, so the two agree on what is there.
  const sucesos = hastaSuCierre(agendaVista(datos, fecha, ahora), fecha, usarCierres())
  // Worked out from now and the snoozed alarms, not from fecha: looking at another day does not
  // change which alarm comes next.
  const alarma = proximaAlarma(datos, ahora, pospuestas)
  // Asks about hoy even when another day is on view, as momentoDeHoy and the screen both use it
  // for the real day.
  const bibliaHoy = abrioLaBiblia(datos, hoy)
  // Gives the meeting that has no alarm in the routine, together with its door minutes and the
  // answer to «ahora no». It feeds the moment here and the reunion props further down.
  const sinAlarma = usarSuReunion(ahora, datos.rutina)
  const momento = conSuReunion(
    momentoDeHoy(sucesos, ahora, alarma !== null, bibliaHoy, sinAlarma.puertaMin),
    sinAlarma.suceso,
  )
  // Kept in a const because TypeScript carries the check over: inside conPuerta ? … it knows that
  // momento has a suceso. Resting always counts as having a door; a block counts when its puerta
  // is set.
  const conPuerta = momento.es === 'descansa' || (momento.es === 'bloque' && momento.puerta)
  // The room already offered by the main moment. It goes to ReunionAhora as salvo and to porAbrir,
  // so they know which one is taken. It is undefined when there is no door or the item has no
  // room.
  const salaConPuerta = conPuerta ? momento.suceso.sala : undefined
  // The undefined check goes first so that having no room is not compared with the open layers.
  const estaDentro = usarCapas(capas => salaConPuerta !== undefined && esEnLaQueEstoy(salaConPuerta, capas))
  const camino = caminoDe(datos, hoy)
  const piezas = piezasDeHoy(camino, motivoEscrito(datos.motivos) !== undefined)
  // A piece shows when the path has unlocked it and the viewed day is today. With desfase 1 it is
  // false for every piece, so the version chip, stories, Bible card and assistant leave together.
  const seVe = (pieza: Pieza) => desfase === 0 && piezas.has(pieza)
  const vuelta = usarVuelta(hoy)
  // Examples give way to the question for someone coming back and to a meeting with its door open.
  // PantallaHoy gets the same value as yaSeOfreceCrear, so the offer to create is not made twice.
  const conEjemplos = vuelta.como !== 'pregunta' && !conPuerta
  // Several hooks are called inside this JSX, among them usarRachas, usarYaPintada, usarLogro and
  // usarSesion. React needs them in the same order on every render, so do not put an early return
  // above or move one of them behind a condition.
  return (
    <>
      {seVe('version') && <ChipVersion />}
      <PantallaHoy
        arriba={
          <>
            {/* Quien aún no ha puesto nada tiene una sola cosa que hacer. */}
            {seVe('historias') && !noTieneNada && <HistoriasDeHoy />}
            <TeInvitan />
            {desfase === 0 && <ReunionAhora salvo={salaConPuerta} />}
            {conEjemplos && <Ejemplos />}
          </>
        }
        bajoCadaUna={({ id }) => {
          // Tasks that do not come from a shared alarm find nothing here and get no chips under
          // them.
          const a = alarmaDeTarea(compartidas, id)
          return a && <FichasDeAlarma a={a} fecha={fecha} graciaMin={datos.ajustes.graciaMin} />
        }}
        esCompartida={({ id }) => idDeTarea(id) !== null}
        sinLista={!usarYaPintada()}
        fecha={fecha}
        esHoy={desfase === 0}
        ahora={ahora}
        sucesos={sucesos}
        ajustes={datos.ajustes}
        motivos={datos.motivos}
        {...usarRachas(datos, hoy)}
        bibliaHoy={bibliaHoy}
        tareasHoy={cuentasDelDia(agendaVista(datos, hoy, ahora), ahora, datos.ajustes.graciaMin).vaSumando}
        rachasDeComunidad={usarRachasDeComunidad(hoy)}
        alarma={alarma}
        sinNadaSuyo={noTieneNada}
        yaSeOfreceCrear={conEjemplos}
        camino={camino}
        reunion={{
          // A function and not an element, because PantallaHoy decides whether the circle is lit.
          corro: encendido => <CorroDeHoy encendido={encendido} />,
          conQuien: conEllos(conQuienEstuve('suceso' in momento ? momento.suceso.sala : undefined, hoy)),
          leer: <LeerLoDeHoy />,
          estaDentro,
          puertaMin: sinAlarma.puertaMin,
          porAbrir: sinAlarma.porAbrir(salaConPuerta),
          sinAlarma: sinAlarma.suceso,
          onAhoraNo: sinAlarma.onAhoraNo,
          // Taking sala and nombre out leaves the rest in suceso, which is what finDeItem needs to
          // work out the end. That end, in minutes, is turned into an hour for entrarYa. An item
          // without a room does nothing.
          async onEntrar({ sala, nombre, ...suceso }) {
            // Loaded on entering, so the account request code does not weigh on the first paint of
            // Hoy.
            const { entrarYa } = await import('../../primerosPasos/pedirCuenta.ts')
            if (sala) entrarYa(sala, nombre, horaDeMinutos(finDeItem(suceso)), true)
          },
        }}
        lectura={
          <PorDondeSeguir momento={momento.es} conReunion={alarma?.suceso.sala === DEVOCIONAL.canal} />
        }
        vuelta={
          vuelta.como && {
            saludo: vuelta.como === 'saludo' ? 'Qué alegría verte. Tu sitio sigue aquí.' : undefined,
            pregunta: vuelta.como === 'pregunta' && <Vuelve alContestar={vuelta.alContestar} />,
          }
        }
        quedaRepaso={datos.planes.some(plan => faltaRepasar(plan, datos, hoy, ahora))}
        logro={usarLogro(fecha)}
        yoInvitado={usarSesion(({ yo }) => yo)}
        onCumplir={suceso => marcarSuceso(suceso, 'cumplido', fecha)}
        onSaltar={(suceso, excusa) => marcarSuceso(suceso, 'saltado', fecha, excusa ? { excusa } : {})}
        onQuitar={suceso => quitarDeEseDia(suceso, fecha)}
        onDeshacer={suceso => deshacerMarca(suceso, fecha)}
        onCambiarDia={cambiarDeDia}
        onNuevaTarea={() => abrirCapa('editor', {})}
        onEditarTarea={({ id, origen, plan }) => {
          // The order decides. A shared alarm opens its own page before anything else, then an
          // item from a plan opens that plan, even if its origin is 'tarea'. After that a task of
          // one's own opens the editor, and whatever remains is a routine block.
          const compartida = alarmaDeTarea(compartidas, id)
          if (compartida) abrirCompartidas(compartida.id)
          else if (plan) irAPantalla('planes', { plan })
          else if (origen === 'tarea') abrirCapa('editor', { tarea: id })
          else irAPantalla('rutina', { bloque: id })
        }}
        onCompartidas={() => abrirCompartidas()}
        onRutina={() => irAPantalla('rutina')}
        onVerPorque={() => irAPantalla('porque')}
        onComprobar={() => irAPantalla('ajustes')}
        onProbarAlarma={async () => (await import('../../../rutina/alarmas/sonar.ts')).probarAlarma()}
      >
        {desfase === 0 && (
          <RepasosDeHoy
            planes={planesPorRepasar(datos, ahora)}
            onRepasar={plan => abrirCapa('repaso', { plan })}
          />
        )}
        {desfase === 0 && <CumplesDeHoy />}
        {/* Dura días: lo que toca va antes. */}
        {desfase === 0 && <InvitarOracion />}
        {desfase !== 0 && <DiosContigo />}
        {seVe('entero') && <BibliaDeHoy plan={datos.biblia?.plan} hoy={fecha} />}
        {(seVe('entero') || (desfase === 0 && empezoLaEscuela())) && <LaEscuela />}
      </PantallaHoy>
      {seVe('asistente') && (
        <div className="grupo">
          {seVe('ideas') && <IdeasDeHoy />}
          <div className="lista corta">
            <VideosDeHoy />
            <BarraAsistente />
          </div>
        </div>
      )}
    </>
  )
}
