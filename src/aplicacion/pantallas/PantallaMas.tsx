/*
 * Draws a menu whose entries lead on in several ways: `irAPantalla` changes the screen,
 * `abrirCapa` opens a layer by its key, and `EntradaDeIndice` is handed the page component itself.
 * The greeting, the streak line and the badges come from the hooks at the top of the component,
 * and small functions at the end turn bare counts into Spanish sentences. The only state kept here
 * is whether the private messages are open.
 */
import ChevronRight from 'lucide-react/icons/chevron-right'
import Gamepad2 from 'lucide-react/icons/gamepad-2'
import GraduationCap from 'lucide-react/icons/graduation-cap'
import { useState } from 'react'
import { SalasCongregaciones } from '../../comunidad/congregaciones/PuertaCongregaciones.tsx'
import { usarDocumento } from '../../documento/usarDocumento.ts'
import { abrirEscuela } from '../../escuela/pantalla/vista.ts'
import { usarLineaDeJuegos } from '../../juegos/nucleo/lineaDeJuegos.ts'
import { abrirCompartidas, usarMisAlarmas } from '../../personas/compartidas/misAlarmas.ts'
import { invitacionesDe } from '../../personas/compartidas/respuestas.ts'
import { MensajesPrivados } from '../../personas/privados/MensajesPrivados.tsx'
import { usarMisChats, usarSinLeer } from '../../personas/privados/misChats.ts'
import { usarPuedoEmpezarChats } from '../../personas/privados/privados.ts'
import { usarRachas } from '../../rutina/hoy/usarRachas.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { irAPantalla } from '../../shell/estado/navegacion.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Fila } from '../../shell/kit/Fila.tsx'
import { EntradaDeIndice, Indice, Palabra } from '../../shell/kit/Indice.tsx'
import { ICONOS_MENU } from '../../shell/kit/iconosMenu.tsx'
import { Insignia } from '../../shell/kit/marcas.tsx'
import { Redondo, Redondos } from '../../shell/kit/Redondos.tsx'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { abrirTutoriales } from '../capas/CapaTutoriales.tsx'

/** Sólo la ve quien lleva Pradelo. */
const AccesoPanel = aparte(
  async () => (await import('../../paneles/pantalla/AccesoPanel.tsx')).AccesoPanel,
  () => <div className="min-h-24" />,
)
/**
 * The import sits inside the function, so the manual's code is fetched when the loader runs and
 * does not weigh on this page. No second argument is given, unlike the panel above, which passes
 * an empty block with a minimum height.
 */
const ManualCelulas = aparte(
  async () => (await import('../../comunidad/celulas/manual/ManualCelulas.tsx')).ManualCelulas,
)

export function PantallaMas() {
  // The whole document is taken because the streaks need it and the name comes from its settings,
  // so a change anywhere in it can redraw this page.
  const datos = usarDocumento(datos => datos)
  // The minute clock is reduced to a date key, so the streak is worked out for the current day
  // even if the page stays open past midnight. Until `usarRachas` has a result this is undefined,
  // which `seguidos` reads as 0.
  const racha = usarRachas(datos, usarMinuto(claveDeFecha))?.racha
  const juegos = usarLineaDeJuegos()
  const solicitudes = usarSesion(({ solicitudes }) => solicitudes)
  const invitaciones = usarMisAlarmas(mias => invitacionesDe(mias).length)
  const { nombre } = datos.ajustes
  const yo = usarSesion(({ yo }) => yo)
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const puedeEscribir = usarPuedoEmpezarChats()
  // The default covers the time when the chats have no value yet: they count as none. Whoever may
  // not start chats but already has one still gets the messages entry, since either condition is
  // enough.
  const seEscribe = usarMisChats(({ chats = [] }) => chats.length > 0)
  const sinLeer = usarSinLeer()
  // Being true is not enough to show the messages: `yo` is checked again where they are drawn, so
  // they disappear if the session loses its person.
  const [escribiendo, setEscribiendo] = useState(false)
  return (
    <>
      <h1 className="titulo">{nombre ? `Hola, ${nombre}` : 'Más'}</h1>
      <p className="nota">{seguidos(racha)}</p>
      <nav className="pt-4" aria-label="Más">
        {esDueno && <AccesoPanel />}
        {esDueno && (
          <div className="lista corta">
            <Fila
              breve
              nombre="📣 Campaña"
              detalle="Imágenes por categoría y red, listas para compartir. Hoy toca una nueva."
              onClick={() => irAPantalla('campana')}
            />
          </div>
        )}
        <Redondos>
          <Redondo
            icono={ICONOS_MENU.cuenta}
            nombre="Mi cuenta"
            marca={<Esperan cuantos={solicitudes} porque={quienEspera(solicitudes)} />}
            onClick={() => irAPantalla('cuenta')}
          />
          {yo && (puedeEscribir || seEscribe) && (
            <Redondo
              icono={ICONOS_MENU.privados}
              nombre="Mensajes"
              sigue="privados"
              marca={
                sinLeer > 0 && (
                  <Insignia>
                    {sinLeer}
                    <span className="oculto"> sin leer</span>
                  </Insignia>
                )
              }
              onClick={() => setEscribiendo(true)}
            />
          )}
          <Redondo
            icono={ICONOS_MENU.compartidas}
            nombre="Alarmas"
            sigue="compartidas"
            marca={<Esperan cuantos={invitaciones} porque={quienInvita(invitaciones)} />}
            onClick={() => abrirCompartidas()}
          />
          <Redondo icono={ICONOS_MENU.ajustes} nombre="Ajustes" onClick={() => irAPantalla('ajustes')} />
        </Redondos>
        {/* Lo que es un mundo aparte. */}
        <div className="lista corta arriba">
          <Fila
            margen={<GraduationCap />}
            nombre="Escuela de discipulado"
            breve
            acto={<ChevronRight className="flecha" />}
            onClick={() => abrirEscuela('mas')}
          />
          <Fila
            margen={<Gamepad2 />}
            nombre="Juegos de la Palabra"
            breve
            detalle={juegos}
            acto={<ChevronRight className="flecha" />}
            onClick={() => abrirCapa('juegos', {})}
          />
        </div>
        <Indice nombre="mi camino">
          <Palabra nombre="Planes" onClick={() => irAPantalla('planes')} />
          <Palabra nombre="Progreso" onClick={() => irAPantalla('progreso')} />
          <Palabra nombre="Mi porqué" onClick={() => irAPantalla('porque')} />
          <Palabra nombre="Mensaje" onClick={() => irAPantalla('mensaje')} />
          <Palabra
            larga
            nombre="Cumpleaños de mis seres queridos"
            onClick={() => abrirCapa('cumpleanos', true)}
          />
        </Indice>
        <Indice nombre="ayuda">
          <Palabra nombre="Asistente" onClick={() => irAPantalla('asistente')} />
          <Palabra nombre="Tutoriales" onClick={abrirTutoriales} />
          {configuracion.tutoriales && (
            <Palabra nombre="Vídeos" onClick={() => abrirCapa('tutorial', 'videos')} />
          )}
          <Palabra nombre="Avisar de un fallo" onClick={() => irAPantalla('fallo')} />
          <EntradaDeIndice larga nombre="Manual de las Células Pradelas" Pagina={ManualCelulas} />
        </Indice>
        <Indice nombre="servir">
          <Palabra larga nombre="Compartir la app" onClick={() => abrirCapa('compartirApp', true)} />
          <Palabra larga nombre="Postularme como moderador" onClick={() => abrirCapa('postulacion', true)} />
          <EntradaDeIndice larga nombre="Salas para congregaciones" Pagina={DesdeMas} />
        </Indice>
      </nav>
      {escribiendo && yo && <MensajesPrivados yo={yo} volverA="Más" onCerrar={() => setEscribiendo(false)} />}
    </>
  )
}

/**
 * Draws nothing for zero, so callers can pass the mark without checking the count first. The bare
 * number is hidden from screen readers, which get the sentence instead: 2 requests show "2" and
 * are read as "2 hermanos te están esperando".
 */
function Esperan({ cuantos, porque }: { cuantos: number; porque: string }) {
  if (cuantos === 0) return null
  return (
    <Insignia>
      <span aria-hidden="true">{cuantos}</span>
      <span className="oculto">{porque}</span>
    </Insignia>
  )
}

/**
 * Index pages are given `onCerrar`, so this adds the name to go back to. It must stay outside
 * `PantallaMas`: declared inside, it would be a new component type on every render, and React
 * would mount the page again and lose its state.
 */
const DesdeMas = ({ onCerrar }: { onCerrar: () => void }) => (
  <SalasCongregaciones volverA="Más" onCerrar={onCerrar} />
)

/**
 * The default turns a streak that is not known yet into 0, which gets the general sentence. With 1
 * it says "1 día seguido", and with 5, "5 días seguidos".
 */
function seguidos(racha = 0): string {
  if (racha === 0) return 'Todo lo que no usas cada día.'
  return `Llevas ${racha} ${racha === 1 ? 'día seguido' : 'días seguidos'}. No lo sueltes.`
}

/**
 * Zero would come out as "0 hermanos te están esperando", but `Esperan` returns before using the
 * sentence in that case.
 */
function quienEspera(solicitudes: number): string {
  return solicitudes === 1 ? 'Un hermano te está esperando' : `${solicitudes} hermanos te están esperando`
}

/**
 * Built on every render, even for zero, and then dropped by `Esperan`. One invitation has its own
 * sentence, and 3 give "3 invitaciones esperan tu respuesta".
 */
function quienInvita(invitaciones: number): string {
  return invitaciones === 1
    ? 'Te invitan a una alarma: acéptala o di por qué no'
    : `${invitaciones} invitaciones esperan tu respuesta`
}
