import BellRing from 'lucide-react/icons/bell-ring'
import CalendarCheck from 'lucide-react/icons/calendar-check'
import ChevronRight from 'lucide-react/icons/chevron-right'
import ClipboardPaste from 'lucide-react/icons/clipboard-paste'
import Compass from 'lucide-react/icons/compass'
import Footprints from 'lucide-react/icons/footprints'
import HeartHandshake from 'lucide-react/icons/heart-handshake'
import LifeBuoy from 'lucide-react/icons/life-buoy'
import ListOrdered from 'lucide-react/icons/list-ordered'
import Mail from 'lucide-react/icons/mail'
import RotateCcw from 'lucide-react/icons/rotate-ccw'
import Shapes from 'lucide-react/icons/shapes'
import Users from 'lucide-react/icons/users'
import { type ComponentType, type ReactNode, useState } from 'react'
import { cargarAyuda } from '../../../comunidad/ayuda/contactos.ts'
import { HojaAyuda } from '../../../comunidad/ayuda/HojaAyuda.tsx'
import { postulacionesQueEsperan } from '../../../comunidad/postulaciones/postulaciones.ts'
import { listarPendientes } from '../../../personas/asistencia/restaurar.ts'
import { usarDuenoDentro, usarMisPermisos } from '../../../personas/cuenta/moderar.ts'
import type { Permiso } from '../../../personas/cuenta/permisos.ts'
import { pregunta, usarPregunta } from '../../../shell/cargar/pregunta.ts'
import { usarCarga } from '../../../shell/cargar/usarCarga.ts'
import { Fila } from '../../../shell/kit/Fila.tsx'
import { aparte } from '../../../shell/pantallas/aparte.tsx'

interface Cuidado {
  nombre: string
  margen: ReactNode
  /** Lo que hace falta para verlo; sin esto, llevar la aplicación. */
  permiso?: Permiso
  /** Cuántos esperan ahí. */
  esperan?: () => Promise<number>
  /** Lo que no puede seguir como está. */
  falta?: () => Promise<string | false>
  alCerrar?: () => void
  Pagina: ComponentType<{ onCerrar: () => void }>
}

const TELEFONOS: Cuidado = {
  nombre: 'Teléfonos de ayuda',
  margen: <LifeBuoy />,
  falta: async () => (await faltanTelefonos()) && 'No hay ninguno: ponlos antes que nada',
  alCerrar: () => faltanTelefonos.olvidar(),
  Pagina: HojaAyuda,
}

/** Se sabe que nadie ha puesto ninguno. */
const faltanTelefonos = pregunta(
  async () => {
    const { ayuda, alDia } = await cargarAyuda()
    return alDia && !ayuda?.guardia && !ayuda?.lineas.length
  },
  { dura: 2000 },
)

/** Lo que se hace por los demás fuera de la sala, cada cosa en su página. */
const CUIDADOS: Cuidado[] = [
  TELEFONOS,
  {
    nombre: 'El devocional del día',
    margen: <ClipboardPaste />,
    permiso: 'sala',
    Pagina: aparte(async () => (await import('../../../devocional/pegar/PegarElDeHoy.tsx')).PegarElDeHoy),
  },
  {
    nombre: 'Orden de lectura',
    margen: <ListOrdered />,
    permiso: 'miembros',
    Pagina: aparte(async () => (await import('../../../devocional/rueda/EditorRueda.tsx')).EditorRueda),
  },
  {
    nombre: 'Cómo está tu gente',
    margen: <HeartHandshake />,
    permiso: 'miembros',
    Pagina: aparte(async () => (await import('../../../comunidad/cuidar/ComoEstan.tsx')).ComoEstan),
  },
  {
    nombre: 'Asistencia',
    margen: <CalendarCheck />,
    permiso: 'miembros',
    Pagina: aparte(async () => {
      const [{ Asistencia }, { leerOrden }] = await Promise.all([
        import('../../../comunidad/cuidar/Asistencia.tsx'),
        import('../../../devocional/orden.ts'),
      ])
      const traerLectores = async () => (await leerOrden())?.lista ?? []
      return ({ onCerrar }) => <Asistencia onCerrar={onCerrar} traerLectores={traerLectores} />
    }),
  },
  {
    nombre: 'Miembros de las comunidades',
    margen: <Users />,
    permiso: 'miembros',
    Pagina: aparte(async () => (await import('../../../comunidad/cuidar/Miembros.tsx')).Miembros),
  },
  {
    nombre: 'La llamada de las 5',
    margen: <BellRing />,
    permiso: 'llamar',
    Pagina: aparte(async () => (await import('../../../comunidad/llamada/PanelLlamada5.tsx')).PanelLlamada5),
  },
  {
    nombre: 'Células',
    margen: <Shapes />,
    permiso: 'crear',
    Pagina: aparte(async () => (await import('../../../comunidad/celulas/AdminCelulas.tsx')).AdminCelulas),
  },
  {
    nombre: 'Mentores y discípulos',
    margen: <Footprints />,
    permiso: 'crear',
    Pagina: aparte(
      async () => (await import('../../../comunidad/discipulados/AdminDiscipulado.tsx')).AdminDiscipulado,
    ),
  },
  {
    nombre: 'Invitados a la reunión semanal',
    margen: <Mail />,
    Pagina: aparte(async () => (await import('../../../comunidad/cuidar/Invitados.tsx')).Invitados),
  },
  {
    nombre: 'Registro de moderadores',
    margen: <Compass />,
    esperan: postulacionesQueEsperan,
    Pagina: aparte(
      async () =>
        (await import('../../../comunidad/postulaciones/PanelPostulaciones.tsx')).PanelPostulaciones,
    ),
  },
  {
    nombre: 'Restaurar rachas',
    margen: <RotateCcw />,
    esperan: async () => (await listarPendientes()).length,
    Pagina: aparte(async () => (await import('../../../comunidad/cuidar/Restauraciones.tsx')).Restauraciones),
  },
]

/** Delante de todo, mientras falten: a quien los necesite no se le puede hacer esperar. */
export function FaltanTelefonos() {
  const esDueno = usarDuenoDentro() !== undefined
  const { valor: faltan } = usarPregunta(faltanTelefonos)
  if (!esDueno || !faltan) return null
  return (
    <div className="lista corta arriba mb-7">
      <Entrada {...TELEFONOS} />
    </div>
  )
}

export function Cuidar() {
  const permisos = usarMisPermisos()
  const esDueno = usarDuenoDentro() !== undefined
  const { valor: faltan } = usarPregunta(faltanTelefonos)
  const suyos = CUIDADOS.filter(
    cuidado =>
      (cuidado.permiso ? permisos?.[cuidado.permiso] : esDueno) && !(faltan && cuidado === TELEFONOS),
  )
  if (suyos.length === 0) return null
  return (
    <section className="grupo" aria-label="Cuidar de la comunidad">
      <div className="lista corta">
        {suyos.map(cuidado => (
          <Entrada key={cuidado.nombre} {...cuidado} />
        ))}
      </div>
    </section>
  )
}

function Entrada({ nombre, margen, esperan, falta, alCerrar, Pagina }: Cuidado) {
  const [abierta, setAbierta] = useState(false)
  const aviso = usarCarga(async () => {
    if (abierta) return
    const cuantos = await esperan?.()
    return cuantos ? `${cuantos} por revisar` : await falta?.()
  }, [abierta, esperan, falta]).valor
  return (
    <div>
      <Fila
        margen={margen}
        nombre={nombre}
        detalle={aviso}
        acto={<ChevronRight className="flecha" />}
        onClick={() => setAbierta(true)}
      />
      {abierta && (
        <Pagina
          onCerrar={() => {
            setAbierta(false)
            alCerrar?.()
          }}
        />
      )}
    </div>
  )
}
