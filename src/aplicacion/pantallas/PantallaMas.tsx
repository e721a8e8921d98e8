import Cake from 'lucide-react/icons/cake'
import Compass from 'lucide-react/icons/compass'
import { useState } from 'react'
import { PuertaCongregaciones } from '../../comunidad/congregaciones/PuertaCongregaciones.tsx'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { abrirCompartidas, usarMisAlarmas } from '../../personas/compartidas/misAlarmas.ts'
import { invitacionesDe } from '../../personas/compartidas/respuestas.ts'
import { MensajesPrivados } from '../../personas/privados/MensajesPrivados.tsx'
import { usarMisChats, usarSinLeer } from '../../personas/privados/misChats.ts'
import { usarPuedoEmpezarChats } from '../../personas/privados/privados.ts'
import { usarRachas } from '../../rutina/hoy/usarRachas.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { IconoMenu } from '../../shell/kit/iconosMenu.tsx'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { abrirTutoriales } from '../capas/CapaTutoriales.tsx'

const ManualCelulas = aparte(
  async () => (await import('../../comunidad/celulas/manual/ManualCelulas.tsx')).ManualCelulas,
)

export function PantallaMas() {
  const datos = usarDocumento(datos => datos)
  const racha = usarRachas(datos, usarMinuto(claveDeFecha))?.racha
  const solicitudes = usarSesion(({ solicitudes }) => solicitudes)
  const invitaciones = usarMisAlarmas(mias => invitacionesDe(mias).length)
  const [manual, setManual] = useState(false)
  const { nombre } = datos.ajustes
  const yo = usarSesion(({ yo }) => yo)
  const puedeEscribir = usarPuedoEmpezarChats()
  const seEscribe = usarMisChats(({ chats = [] }) => chats.length > 0)
  const sinLeer = usarSinLeer()
  const [escribiendo, setEscribiendo] = useState(false)
  return (
    <>
      <h1 className="titulo">{nombre ? `Hola, ${nombre}` : 'Más'}</h1>
      <p className="nota">{seguidos(racha)}</p>
      <nav className="corta arriba grid gap-5" aria-label="Más">
        <div>
          <Fila
            margen={<IconoMenu id="cuenta" />}
            nombre="Mi cuenta"
            detalle={quienEspera(solicitudes)}
            acto={solicitudes > 0 && <Insignia>{solicitudes}</Insignia>}
            onClick={() => irAPantalla('cuenta')}
          />
          {yo && (puedeEscribir || seEscribe) && (
            <Fila
              margen={<IconoMenu id="privados" />}
              nombre="Mensajes privados"
              detalle={sinLeer > 0 && `${sinLeer} sin leer`}
              acto={sinLeer > 0 && <Insignia>{sinLeer}</Insignia>}
              onClick={() => setEscribiendo(true)}
            />
          )}
          <Fila
            margen={<IconoMenu id="compartidas" />}
            nombre="Alarmas compartidas"
            detalle={quienInvita(invitaciones)}
            acto={invitaciones > 0 && <Insignia>{invitaciones}</Insignia>}
            onClick={() => abrirCompartidas()}
          />
          <Pantalla id="ajustes" nombre="Ajustes" />
        </div>
        <div>
          <Pantalla id="planes" nombre="Planes" />
          <Pantalla id="progreso" nombre="Progreso" />
          <Pantalla id="porque" nombre="Mi porqué" />
          <Pantalla id="mensaje" nombre="Mensaje" />
          <Fila
            margen={<Cake />}
            nombre="Cumpleaños de mis seres queridos"
            onClick={() => abrirCapa('cumpleanos', true)}
          />
        </div>
        <div>
          <Pantalla id="asistente" nombre="Asistente" />
          <Fila margen={<IconoMenu id="tutoriales" />} nombre="Tutoriales" onClick={abrirTutoriales} />
          <Fila
            margen={<IconoMenu id="manual" />}
            nombre="Manual de las Células Pradelas"
            onClick={() => setManual(true)}
          />
          <PuertaCongregaciones volverA="Más" />
          <Fila
            margen={<Compass />}
            nombre="Postularme como moderador"
            onClick={() => abrirCapa('postulacion', true)}
          />
          <Fila
            margen={<IconoMenu id="pasar" />}
            nombre="Compartir la app"
            onClick={() => abrirCapa('compartirApp', true)}
          />
          <Pantalla id="fallo" nombre="Avisar de un fallo" />
        </div>
      </nav>
      {escribiendo && yo && <MensajesPrivados yo={yo} volverA="Más" onCerrar={() => setEscribiendo(false)} />}
      {manual && <ManualCelulas onCerrar={() => setManual(false)} />}
    </>
  )
}

function Pantalla({
  id,
  nombre,
}: {
  id: 'ajustes' | 'planes' | 'progreso' | 'porque' | 'mensaje' | 'asistente' | 'fallo'
  nombre: string
}) {
  return <Fila margen={<IconoMenu id={id} />} nombre={nombre} onClick={() => irAPantalla(id)} />
}

function seguidos(racha = 0): string {
  if (racha === 0) return 'Todo lo que no usas cada día.'
  return `Llevas ${racha} ${racha === 1 ? 'día seguido' : 'días seguidos'}. No lo sueltes.`
}

/** Sólo las filas en las que alguien espera tienen segunda línea. */
function quienEspera(solicitudes: number): string | undefined {
  if (solicitudes === 0) return
  return solicitudes === 1 ? 'Un hermano te está esperando' : `${solicitudes} hermanos te están esperando`
}

function quienInvita(invitaciones: number): string | undefined {
  if (invitaciones === 0) return
  return invitaciones === 1
    ? 'Te invitan a una alarma: acéptala o di por qué no'
    : `${invitaciones} invitaciones esperan tu respuesta`
}
