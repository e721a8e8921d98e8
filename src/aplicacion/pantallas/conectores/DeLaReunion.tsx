import BookOpen from 'lucide-react/icons/book-open'
import ChevronRight from 'lucide-react/icons/chevron-right'
import UserRound from 'lucide-react/icons/user-round'
import Users from 'lucide-react/icons/users'
import { ultimaPosicion } from '../../../bibliaApp/citas/posicion.ts'
import { TarjetaBibliaDeHoy } from '../../../bibliaApp/plan/TarjetaBibliaDeHoy.tsx'
import { comunidadGuardada } from '../../../comunidad/comunidades/configuracion.ts'
import { horaDeInicioLocal, reunionDe } from '../../../comunidad/comunidades/reuniones.ts'
import { leerDiaGuardado } from '../../../devocional/diasGuardados.ts'
import { abrirDia, cerrarLector, usarSitio } from '../../../devocional/lector/sitio.ts'
import { diaDelPlan } from '../../../devocional/plan.ts'
import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { usarCuenta } from '../../../nube/sesion.ts'
import { usarSoyMenor } from '../../../personas/cuenta/menores.ts'
import type { Momento } from '../../../rutina/hoy/momento.ts'
import { DEVOCIONAL } from '../../../shell/comunidades.ts'
import { abrirBiblia } from '../../../shell/estado/abrirBiblia.ts'
import { irACumplir } from '../../../shell/estado/irACumplir.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { claveDeFecha } from '../../../shell/fechas.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { aparte } from '../../../shell/pantallas/aparte.tsx'
import { CorroDeManana } from '../../primerosPasos/CorroDeManana.tsx'
import { LosQueOraron } from '../../primerosPasos/LosQueOraron.tsx'
import { pedirCuentaPara } from '../../primerosPasos/pedirCuenta.ts'
import { usarConocido } from '../../primerosPasos/usarConocido.ts'
import { usarCuantosVienen } from '../../primerosPasos/usarReunionDe.ts'

/** Lo de la reunión que se ve en Hoy, fuera de ella. */

const LectorDevocional = aparte(
  async () => (await import('../../../devocional/lector/LectorDevocional.tsx')).LectorDevocional,
)

interface PropsCorro {
  encendido?: boolean
  miSitio?: 'libre'
}

/** Encendido, con quién oró esta mañana; la víspera, cuántos vienen: los mismos que vio al decir que iba. */
export function CorroDeHoy({ encendido, miSitio }: PropsCorro) {
  return encendido ? <LosQueOraron /> : <LosQueVienen voy={!miSitio} />
}

const LosQueVienen = ({ voy }: { voy: boolean }) => (
  <CorroDeManana vienen={usarCuantosVienen()} conocido={usarConocido()} voy={voy} />
)

/** El texto del día sólo lo tienen los de la comunidad. */
function usarLoDeHoy() {
  const dia = usarMinuto(() => diaDelPlan())
  return leerDiaGuardado(dia)?.dev
}

/** Para quien no pudo ir, lo que leyeron; a quien no es de la comunidad, la Biblia por donde la dejó. */
export function LeerLoDeHoy() {
  const texto = usarLoDeHoy()
  const que = texto?.capitulos.join(', ')
  return (
    <>
      <p>
        {texto
          ? `Lo que leyeron está aquí${que ? `: ${que}` : ''}. Son unos ${minutosDeLectura(texto.trozos)} minutos.`
          : 'Puedes orar y leer a la hora que quieras.'}
      </p>
      <Boton variante="fuerte" ancho className="arriba" onClick={() => (texto ? abrirDia() : abrirBiblia())}>
        {texto ? 'Leer lo de hoy' : 'Leer la Biblia'}
      </Boton>
      <Lector />
    </>
  )
}

const PALABRAS_POR_MINUTO = 200
const minutosDeLectura = (trozos: { texto: string }[]) =>
  Math.max(2, Math.round(trozos.flatMap(({ texto }) => texto.split(/\s+/)).length / PALABRAS_POR_MINUTO))

interface PropsPorDonde {
  momento: Momento['es']
  /** Lo próximo que suena es el devocional. */
  conReunion: boolean
}

/** Lo que sigue a lo de arriba en las primeras semanas: entrar con su nombre, saber que oran juntos, y qué leer. */
export function PorDondeSeguir({ momento, conReunion }: PropsPorDonde) {
  const menor = usarSoyMenor()
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  const ahora = usarMinuto(ahora => ahora)
  const reunion = reunionDe(DEVOCIONAL, comunidadGuardada().reuniones)
  const suena = usarDocumento(({ rutina }) => rutina.some(({ sala }) => sala === DEVOCIONAL.canal))
  return (
    <>
      {momento === 'vispera' && conReunion && sinCuenta && !menor && (
        <Fila
          margen={<UserRound />}
          nombre="Entra con tu nombre"
          detalle="Para oírlos y orar con ellos"
          acto={FLECHA}
          onClick={() => pedirCuentaPara({ cita: DEVOCIONAL.id })}
        />
      )}
      {momento === 'vispera' && !suena && !menor && reunion && (
        <Fila
          margen={<Users />}
          nombre={`A las ${horaDeInicioLocal(reunion, ahora)} oran juntos`}
          detalle="Por si un día quieres ir"
          acto={FLECHA}
          onClick={() => irACumplir(DEVOCIONAL.id)}
        />
      )}
      <Lectura loDeHoy={momento === 'oraste' || momento === 'leiste'} />
    </>
  )
}

const FLECHA = <ChevronRight className="flecha" />

/** Lo que leyeron juntos o, sin ello, la Biblia: por donde la dejó, o desde Juan. */
function Lectura({ loDeHoy }: { loDeHoy: boolean }) {
  const hoy = usarMinuto(claveDeFecha)
  const plan = usarDocumento(({ biblia }) => biblia?.plan)
  const texto = usarLoDeHoy()
  if (loDeHoy && texto) {
    return (
      <>
        <Fila
          margen={<BookOpen />}
          nombre={texto.capitulos.join(', ') || texto.tema}
          detalle="Lo que leyeron juntos"
          acto={FLECHA}
          onClick={() => abrirDia()}
        />
        <Lector />
      </>
    )
  }
  if (plan || ultimaPosicion()) return <TarjetaBibliaDeHoy plan={plan} hoy={hoy} />
  return (
    <Fila
      margen={<BookOpen />}
      nombre="Juan 1"
      detalle="La Biblia · por aquí se empieza"
      acto={FLECHA}
      onClick={() => abrirBiblia({ cod: 'JOH', cap: 1 })}
    />
  )
}

function Lector() {
  const abierto = usarSitio(({ sitio }) => sitio !== undefined)
  return abierto ? <LectorDevocional onCerrar={cerrarLector} /> : null
}
