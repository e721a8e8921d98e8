/*
 * Shows the one thing to do now for others and names the rest in a line below. The field que of
 * primero picks the block: opening the meeting, adding help phones, answering a request to join,
 * writing to someone absent, pasting the text, or the summary when nothing is left. Pages are
 * opened through abrir, while opening the room, answering requests and writing are handled right
 * here.
 */
import { type ReactNode, useRef, useState } from 'react'
import { enMinutos } from '../../../comunidad/comunidades/horarios.ts'
import { PideEntrar } from '../../../comunidad/comunidades/PanelSolicitudes.tsx'
import { faltanPara, horaDeFinLocal, type Reunion } from '../../../comunidad/comunidades/reuniones.ts'
import { apuntarEscrito } from '../../../comunidad/cuidar/aQuienEscribir.ts'
import { comoSeLlama } from '../../../comunidad/cuidar/informe.ts'
import type { Resumen } from '../../../comunidad/cuidar/resumen.ts'
import { mensajeTeExtranamos } from '../../../comunidad/juntos/seguimiento.ts'
import { comentaristaDe } from '../../../devocional/rueda.ts'
import type { TextoQueToca } from '../../../devocional/textoQueToca.ts'
import { usarOrden } from '../../../devocional/usarOrden.ts'
import { nombreBonito, primerNombre } from '../../../personas/cuenta/nombreBonito.ts'
import { Escribirle } from '../../../personas/privados/Escribirle.tsx'
import { DEVOCIONAL } from '../../../shell/comunidades.ts'
import { usarMinuto } from '../../../shell/estado/reloj.ts'
import { porDecidir, usarSesion } from '../../../shell/estado/sesion.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { abrirPantallaSala } from '../../acciones/salas.ts'
import { comoSeDice, type QueToca, type Toca } from './usarLoQueToca.ts'

interface Props {
  primero: Toca
  luego: Toca[]
  /** Abre la página donde se hace. */
  abrir: (que: QueToca) => void
}

/** Lo que toca hacer ahora por los demás: una sola cosa, y lo que queda después. */
export function LoPrimero({ primero, luego, abrir }: Props) {
  // Quien pide entrar se ve también cuando lo primero es abrirles.
  const pide = primero.que === 'abrir' ? luego.find(cosa => cosa.que === 'entrar') : undefined
  // A request already shown under the opening must not be named again in the note. When there is
  // none, pide is undefined and nothing is taken out. Just the first request is lifted; a second
  // one stays in the list.
  const despues = luego.filter(cosa => cosa !== pide)
  // Conditions that fail leave false, and the filter drops it. With three things pending, juntar
  // gives «a, b y c»; with one, just «a».
  const nota = [
    primero.que === 'escribir' && 'El mensaje ya va escrito.',
    despues.length > 0 && `Después: ${juntar(despues.map(comoSeDice))}.`,
  ].filter(Boolean)
  // One branch at most matches primero.que, and checking it is what gives TypeScript access to
  // reunion, solicitud, falta or texto. The uid as key gives the next request a fresh panel,
  // without what was half done in the previous one.
  return (
    <section aria-label="Lo primero" className="mb-6">
      {primero.que === 'abrir' && <AbreLa reunion={primero.reunion} />}
      {pide && (
        <div className="mt-6">
          <PideEntrar key={pide.solicitud.uid} solicitud={pide.solicitud} despues />
        </div>
      )}
      {primero.que === 'telefonos' && (
        <Cosa etiqueta="Para quien pida ayuda" titulo="Faltan los teléfonos de ayuda">
          <Boton variante="fuerte" ancho className="mt-5" onClick={() => abrir('telefonos')}>
            Ponerlos
          </Boton>
        </Cosa>
      )}
      {primero.que === 'entrar' && <PideEntrar key={primero.solicitud.uid} solicitud={primero.solicitud} />}
      {primero.que === 'escribir' && <SeLeExtrana {...primero.falta} />}
      {primero.que === 'texto' && (
        <Cosa
          etiqueta={`${primero.texto.cuando} · día ${primero.texto.dia}`}
          titulo={`Falta el texto de ${primero.texto.cuando}`}
        >
          <Boton variante="fuerte" ancho className="mt-5" onClick={() => abrir('texto')}>
            Pegarlo
          </Boton>
        </Cosa>
      )}
      {primero.que === 'nada' && <TodoListo {...primero.texto} />}
      {nota.length > 0 && <p className="nota mt-2">{nota.join(' ')}</p>}
    </section>
  )
}

/** «esto, aquello y lo otro» */
const juntar = (cosas: string[]) => [cosas.slice(0, -1).join(', '), cosas.at(-1)].filter(Boolean).join(' y ')

function AbreLa({ reunion }: { reunion: Reunion }) {
  const ahora = usarMinuto(ahora => ahora)
  // Recalculated each minute. While time is left the label counts it down; at 0 it turns into «Es
  // la hora».
  const faltan = faltanPara(reunion, ahora)
  return (
    <Cosa etiqueta={faltan ? `Empieza ${enMinutos(faltan)}` : 'Es la hora'} titulo={reunion.nombre}>
      <Boton
        variante="fuerte"
        ancho
        className="mt-5"
        onClick={() =>
          abrirPantallaSala(DEVOCIONAL.canal, reunion.nombre, horaDeFinLocal(reunion, ahora), true)
        }
      >
        Abrir la reunión
      </Boton>
    </Cosa>
  )
}

interface PropsCosa {
  etiqueta: string
  tono?: 'ahora' | 'vivo'
  titulo: string
  children?: ReactNode
}

/**
 * The common shape of these blocks: label, title and action. It adds no wrapper, so the pieces
 * hang directly from the section.
 */
const Cosa = ({ etiqueta, tono = 'ahora', titulo, children }: PropsCosa) => (
  <>
    <p className={`etiqueta ${tono}`}>{etiqueta}</p>
    <h2 className="nombre">{titulo}</h2>
    {children}
  </>
)

/**
 * Offers to write to the person or leave it for another day. «Otro día» calls apuntarEscrito
 * without a uid, while a message sent notes that person's uid.
 */
function SeLeExtrana({ quien, hace }: Resumen['apagandose'][number]) {
  const [escribirA, setEscribirA] = useState<typeof quien>()
  // A ref and not state: it is read on closing and changes nothing on screen, so it needs no new
  // render.
  const escrito = useRef(false)
  const nombre = comoSeLlama(quien)

  // Hasta que se cierra el chat, lo que hay debajo no cambia.
  function cerrar() {
    // Closing without having sent anything notes nothing, so the person is not counted as written
    // to.
    setEscribirA(undefined)
    if (escrito.current) apuntarEscrito(quien.uid)
  }
  return (
    <Cosa etiqueta="Escríbele hoy" titulo={`${primerNombre(nombre)} lleva ${hace} días sin venir`}>
      <div className="con-palabra mt-5">
        <Boton variante="fuerte" onClick={() => setEscribirA(quien)}>
          Escribirle
        </Boton>
        <Boton variante="fantasma" onClick={() => apuntarEscrito()}>
          Otro día
        </Boton>
      </div>
      {escribirA && (
        <Escribirle
          otro={{ uid: escribirA.uid, nombre }}
          mensaje={mensajeTeExtranamos(escribirA.nombre)}
          alEnviar={() => {
            // Sending just leaves the mark. Noting it here could change what comes first and take
            // away this block with the chat still open.
            escrito.current = true
          }}
          onCerrar={cerrar}
        />
      )}
    </Cosa>
  )
}

function TodoListo({ cuando, fecha, texto }: TextoQueToca) {
  // With requests still to decide, the label says the text is ready for that day instead of
  // claiming that everything is done.
  const esperan = usarSesion(({ porAtender }) => porDecidir(porAtender) > 0)
  const orden = usarOrden()
  const comenta = orden && comentaristaDe(orden, fecha)
  // A day without text falls back to empty lists, so the lines below need no checks of their own.
  const { capitulos = [], tema = '', trozos = [] } = texto ?? {}
  const turnos = trozos.length === 1 ? '1 turno' : `${trozos.length} turnos`
  const gente = orden?.lista.length ?? 0
  // With 5 people and 4 pieces it reads «5 personas, 4 turnos»; with one person or no order, just
  // the turns. The commentator appears when the order gives one for that date.
  const detalle = [
    comenta && `Comenta ${primerNombre(nombreBonito(comenta.nombre))}`,
    gente > 1 ? `${gente} personas, ${turnos}` : turnos,
  ]
  // Chapters make the title, as in «Mañana leen …», and the theme in quotes takes their place when
  // the list is empty.
  return (
    <Cosa
      etiqueta={esperan ? `✓ Listo para ${cuando}` : '✓ Todo listo'}
      tono="vivo"
      titulo={`${cuando === 'hoy' ? 'Hoy' : 'Mañana'} leen ${capitulos.join(', ') || `«${tema}»`}`}
    >
      <p className="nota">{detalle.filter(Boolean).join(' · ')}</p>
    </Cosa>
  )
}
