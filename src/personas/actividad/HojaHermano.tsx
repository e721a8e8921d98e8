/*
 * Shows a person's profile as a page over the current screen: who they are, ways to connect and
 * write, what they chose to share, and their activity. The profile is loaded by uid and the rest
 * waits for it. The friendship state comes from the caller, which also handles the request through
 * `alAgregar`. On one's own profile the actions towards another person are left out.
 */
import ChevronLeft from 'lucide-react/icons/chevron-left'
import type { ComponentType } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { usarPregunta } from '../../shell/cargar/pregunta.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { DEVOCIONAL } from '../../shell/comunidades.ts'
import { irACumplir } from '../../shell/estado/irACumplir.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { CitaGuardable } from '../../shell/kit/CitaGuardable.tsx'
import { Espera, Perdido } from '../../shell/kit/estados.tsx'
import { Velita } from '../../shell/kit/luz.tsx'
import { leerAsistenciaDe } from '../asistencia/asistencia.ts'
import { InsigniaRacha } from '../asistencia/InsigniaRacha.tsx'
import type { EstadoAmistad } from '../cuenta/amigos.ts'
import { nombreBonito } from '../cuenta/nombreBonito.ts'
import { leerPerfil, type PerfilUsuario } from '../cuenta/perfil.ts'
import { EscribirEnPrivado } from '../privados/EscribirEnPrivado.tsx'
import { ActividadDePerfil } from './ActividadDePerfil.tsx'
import { BotonesContacto } from './BotonesContacto.tsx'
import { DejarDeVer } from './DejarDeVer.tsx'

interface Props {
  uid: string
  /** Quien mira. */
  yo: string
  /** Qué hay entre los dos; «cargando» mientras no se sabe. */
  estado?: EstadoAmistad | 'cargando'
  /**
   * Called both to send a request and to accept one; the caller tells them apart by the state it
   * already holds.
   */
  alAgregar: (otro: PerfilUsuario) => void
  /**
   * Must take this page off the screen; it serves the back button and the jump to the devotional.
   */
  onCerrar: () => void
  /** Lo que se le quiere decir. */
  mensaje?: string
  /** Los dos ya tienen dónde escribirse: el mensaje es para WhatsApp. */
  porFuera?: boolean
  /** Ya se lo dijo, en Pradelo. */
  alEnviar?: () => void
  /** Lo que otros ponen en la ficha de quien no es uno mismo. */
  enPerfil?: ComponentType<{ uid: string; nombre: string }>
}

/** Quién es un hermano y qué está viviendo, sobre la pantalla desde la que se le toca. */
export function HojaHermano(props: Props) {
  const { uid, yo, estado, alAgregar, onCerrar, mensaje, porFuera, alEnviar, enPerfil: Otros } = props
  // Undefined while there is no answer, null when the person has no profile any more. The null
  // case is therefore compared strictly below, or the message would also show during loading.
  const { fase, valor: perfil, repetir } = usarPregunta(leerPerfil, uid)
  const esOtro = uid !== yo
  // The message meant for private writing inside the app. With `porFuera` it is dropped here, yet
  // the contact buttons still get the original `mensaje`, so it goes out by WhatsApp only.
  const aDecirle = porFuera ? undefined : mensaje
  // A message to deliver changes two things: private writing is offered even before the friendship
  // is accepted, and the add button turns to 'normal' so that it does not compete. Without a
  // message, writing needs the state 'aceptada'.
  return (
    <PaginaEncima nombre={perfil ? `Perfil de ${perfil.nombre}` : 'Perfil'} alCerrar={onCerrar}>
      <div className="pagina">
        <button type="button" className="palabra toque -ml-1.5 mb-4" onClick={onCerrar}>
          <ChevronLeft /> Volver
        </button>
        {fase === 'cargando' && <Espera />}
        {fase === 'fallo' && (
          <Perdido accion={{ texto: 'Reintentar', hacer: repetir }}>
            No se pudo cargar su perfil. Mira tu conexión.
          </Perdido>
        )}
        {perfil === null && <p>Alguien que ya no tiene perfil.</p>}
        {perfil && (
          <>
            <Presentacion perfil={perfil} />
            {esOtro && (
              <Hermanarse
                estado={estado}
                variante={aDecirle ? 'normal' : 'fuerte'}
                alAgregar={() => alAgregar(perfil)}
              />
            )}
            {esOtro && (estado === 'aceptada' || aDecirle) && (
              <EscribirEnPrivado
                otro={{ uid, nombre: nombreBonito(perfil.nombre) }}
                mensaje={aDecirle}
                alEnviar={alEnviar}
              />
            )}
            {esOtro && <BotonesContacto uid={uid} nombre={perfil.nombre} mensaje={mensaje} />}
            {esOtro && Otros && <Otros uid={uid} nombre={perfil.nombre} />}
            <Semblanza perfil={perfil} onCerrar={onCerrar} />
            <ActividadDePerfil uid={uid} foto={perfil.foto} />
            {esOtro && <DejarDeVer uid={uid} nombre={perfil.nombre} />}
          </>
        )}
      </div>
    </PaginaEncima>
  )
}

/**
 * Takes the name twice for different ends: `Cara` gets it as stored, the heading gets it through
 * `nombreBonito`.
 */
function Presentacion({ perfil: { uid, nombre, usuario, foto, ciudad } }: { perfil: PerfilUsuario }) {
  return (
    <header className="grid grid-cols-[80px_minmax(0,1fr)] items-center gap-5">
      <Cara uid={uid} nombre={nombre} foto={foto} lado={80} />
      <div className="grid gap-0.5 wrap-anywhere">
        <h1 className="titulo">{nombreBonito(nombre)}</h1>
        <p className="nota">@{usuario}</p>
        {ciudad && <p className="nota">{ciudad}</p>}
      </div>
    </header>
  )
}

/** Lo que ha querido que los demás sepan de él. */
function Semblanza({ perfil, onCerrar }: { perfil: PerfilUsuario; onCerrar: () => void }) {
  // `muestraRachas` governs the routine streak only. The devotional streak is loaded on its own
  // and appears whenever there is attendance to show.
  const { uid, versiculo, cita, muestraRachas, racha, cumplidos = 0 } = perfil
  // Loads again when the uid changes. Until it arrives, or if there is none, the devotional button
  // is simply missing while the rest is already visible.
  const devocional = usarCarga(() => leerAsistenciaDe(uid), [uid]).valor
  return (
    <>
      {devocional && (
        <button
          type="button"
          className="palabra toque arriba"
          onClick={() => {
            // Closes first, because this page lies on top and would otherwise cover the devotional
            // it leads to.
            onCerrar()
            irACumplir(DEVOCIONAL.id)
          }}
        >
          <InsigniaRacha racha={devocional.racha} mejor={devocional.mejor} grande /> en el devocional
        </button>
      )}
      {muestraRachas && racha !== undefined && (
        <p className="arriba flex items-center gap-2">
          <Velita encendida={racha > 0} /> {racha} días seguidos en su rutina · {cumplidos} cumplidos
        </p>
      )}
      {versiculo && (
        <div className="arriba wrap-anywhere">
          <CitaGuardable texto={versiculo} fuente={cita} compartible={false} escritura />
        </div>
      )}
    </>
  )
}

/**
 * Borrows the type of `estado` from the page's props, so a new friendship state reaches both at
 * once.
 */
interface PropsHermanarse extends Pick<Props, 'estado'> {
  variante: 'normal' | 'fuerte'
  alAgregar: () => void
}

function Hermanarse({ estado, variante, alAgregar }: PropsHermanarse) {
  // Nothing to ask when they are already friends. While the state is unknown the button is also
  // held back, so it cannot invite someone who turns out to be a friend.
  if (estado === 'aceptada' || estado === 'cargando') return null
  // A sent request stays visible but disabled. A received one reads «Aceptar», and any remaining
  // state, undefined included, reads «Añadir».
  return (
    <Boton
      variante={variante}
      ancho
      className="arriba"
      deshabilitado={estado === 'enviada'}
      onClick={alAgregar}
    >
      {estado === 'enviada' ? '✓ Pedido' : estado === 'recibida' ? 'Aceptar' : 'Añadir'}
    </Boton>
  )
}
