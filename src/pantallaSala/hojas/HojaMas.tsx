/*
 * Builds the menu of everything else in the room from tables of entries, each naming the sheet it
 * opens and, if needed, a condition on the room state. usarLasQueHay filters a table against the
 * live store, and EnRedondos or EnIndice draws what remains and opens the chosen sheet. Whether
 * any entry of PARA_TODOS survives decides the layout: those who direct get those entries as round
 * buttons and their own as an index, while the others get their own as round buttons. Several
 * pieces are exported so that other views can use them separately.
 */
import Bell from 'lucide-react/icons/bell'
import BookUp from 'lucide-react/icons/book-up'
import ClipboardPaste from 'lucide-react/icons/clipboard-paste'
import MessageCircle from 'lucide-react/icons/message-circle'
import Mic from 'lucide-react/icons/mic'
import PhoneCall from 'lucide-react/icons/phone-call'
import Play from 'lucide-react/icons/play'
import Smile from 'lucide-react/icons/smile'
import Split from 'lucide-react/icons/split'
import Trophy from 'lucide-react/icons/trophy'
import Users from 'lucide-react/icons/users'
import Volume2 from 'lucide-react/icons/volume-2'
import type { ComponentType } from 'react'
import {
  echaCandados,
  llevaElVideo,
  llevaLaReunion,
  llevaLaSala,
  puedeLlamar,
} from '../../salas/direccion/quien.ts'
import { momentoDeCampana } from '../../salas/enSala/campana.ts'
import { cambiar, type EnSala, estaDentro, puedeTerminar, usarEnSala } from '../../salas/enSala/estado.ts'
import { finalizar } from '../../salas/enSala/fases.ts'
import { hayLectura, meToca, seLee } from '../../salas/lectura/quien.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import { Indice, Palabra } from '../../shell/kit/Indice.tsx'
import type { Nombre } from '../../shell/kit/NombreCorto.tsx'
import { Redondo, Redondos } from '../../shell/kit/Redondos.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { horaDe } from '../../shell/minutos.ts'
import { irse } from '../paneles/Mandos.tsx'
import { Avanzado, usarHayAvanzado } from './HojaAvanzado.tsx'
import { NuevosEnElChat } from './HojaChat.tsx'
import { SilenciarATodos } from './HojaGente.tsx'
import { HojaSala } from './HojaSala.tsx'
import { abrirHoja, type NombreDeHoja } from './hojas.ts'
import { LoDecidido } from './LoDecidido.tsx'

interface Entrada extends Nombre {
  /**
   * Also serves as the React key, so two entries in the same drawn list cannot open the same
   * sheet.
   */
  abre: NombreDeHoja
  /** A quién se le ofrece; sin decirlo, a todos. */
  siempreQue?: (sala: EnSala) => unknown
  /** Cuántos esperan ahí. */
  Marca?: ComponentType
}

interface EntradaRedonda extends Entrada {
  icono: ComponentType
  /** Bajo su nombre. */
  Detalle?: ComponentType
}

const HERMANOS: EntradaRedonda = { icono: Users, nombre: 'Hermanos', abre: 'gente' }

/** Lo que cambia la sala de todos, para quien dirige: delante, lo que puede correr prisa. */
const PARA_TODOS: EntradaRedonda[] = [
  {
    icono: Mic,
    nombre: 'Micrófonos',
    abre: 'micros',
    // Both roles need to be inside the call as well; directing the meeting from outside it does
    // not bring this entry up.
    siempreQue: sala => estaDentro(sala) && (echaCandados(sala) || llevaLaReunion(sala)),
  },
  {
    icono: PhoneCall,
    nombre: 'Llamar',
    sigue: 'a la comunidad',
    abre: 'llamar',
    siempreQue: puedeLlamar,
  },
  { icono: Bell, nombre: 'Campana', abre: 'campana', siempreQue: llevaLaReunion, Detalle: CuandoSuena },
  {
    icono: BookUp,
    empieza: 'Proyectar un',
    nombre: 'versículo',
    sigue: 'a todos',
    abre: 'proyectar',
    siempreQue: ({ derechos }) => derechos.dueno,
  },
  {
    icono: Play,
    empieza: 'Ver un',
    nombre: 'vídeo',
    sigue: 'juntos',
    abre: 'poner-video',
    siempreQue: llevaElVideo,
  },
  {
    icono: Split,
    empieza: 'Armar',
    nombre: 'subgrupos',
    abre: 'subgrupos',
    // Disappears once groups are running, so a second set cannot be started from here.
    siempreQue: sala => estaDentro(sala) && llevaLaReunion(sala) && !gruposEnMarcha(sala),
  },
  { icono: Trophy, nombre: 'Reto', sigue: 'de la Palabra', abre: 'reto', siempreQue: llevaLaSala },
  {
    icono: ClipboardPaste,
    empieza: 'Corregir el',
    nombre: 'devocional',
    sigue: 'de hoy',
    abre: 'devocional',
    // The right alone is not enough: there has to be a reading with its day loaded, or there would
    // be nothing to correct.
    siempreQue: sala => sala.derechos.sala && conTexto(sala),
  },
]

const PARA_MI: EntradaRedonda[] = [
  {
    icono: MessageCircle,
    nombre: 'Chat',
    abre: 'chat',
    // Before ficha arrives its type is undefined, which is not «llamada», so Chat is offered
    // meanwhile.
    siempreQue: ({ ficha }) => ficha?.tipo !== 'llamada',
    Marca: NuevosEnElChat,
  },
  { icono: Smile, nombre: 'Reaccionar', abre: 'reacciones' },
  { icono: Volume2, nombre: 'Volumen', abre: 'volumen' },
]

const AVANZADO: Entrada = { nombre: 'Avanzado', abre: 'avanzado' }

/**
 * Conditions here are only tested for truthiness, so the order entry can return sala.orden itself.
 * «Palabra de hoy» needs a known type and therefore waits for ficha, unlike Chat above.
 */
const LO_DE_HOY: Entrada[] = [
  { nombre: 'Toda la lectura', abre: 'lectura', siempreQue: conTexto },
  { nombre: 'Orden de lectura', abre: 'turnos', siempreQue: sala => seLee(sala) && sala.orden },
  {
    nombre: 'Enseñanzas',
    sigue: 'para compartir',
    abre: 'ensenanzas',
    // The opposite of «Orden de lectura» as regards reading: this one needs the text and nobody
    // reading, that one needs a reading in progress, so the two are not shown together.
    siempreQue: sala => conTexto(sala) && !seLee(sala),
  },
  { nombre: 'Mis versículos', sigue: 'de hoy', abre: 'versos', siempreQue: conTexto },
  { nombre: 'Palabra de hoy', abre: 'palabra', siempreQue: ({ ficha }) => ficha?.tipo === 'devocional' },
]

/**
 * Has to stay a function declaration. LO_DE_HOY uses the name while the module loads, and a const
 * declared down here would not be initialised yet.
 */
function conTexto(sala: EnSala) {
  return hayLectura(sala) && sala.dia !== undefined
}

/**
 * An entry without a condition passes. The type parameter keeps the icon and detail of round
 * entries, which a plain Entrada array would lose.
 */
const usarLasQueHay = <Una extends Entrada>(entradas: Una[]) =>
  usarEnSala(sala => entradas.filter(({ siempreQue }) => !siempreQue || siempreQue(sala)))

/**
 * Lo demás que hay en la sala. Quien dirige tiene en redondos lo que cambia la de todos; los demás, lo suyo. Lo que corre prisa no se
 * busca: callar, arriba; terminar, al pie.
 */
export function HojaMas() {
  // Both tables are filtered whatever the role, because hooks have to run in the same order on
  // each render.
  const deTodos = usarLasQueHay(PARA_TODOS)
  const mias = usarLasQueHay(PARA_MI)
  const hayAvanzado = usarHayAvanzado()
  const dirijo = deTodos.length > 0
  return (
    <HojaSala nombre="En la sala">
      <h2 className="titulo">{dirijo ? 'Para todos' : 'En la sala'}</h2>
      <SilenciarATodos />
      <LoDecidido />
      <EnRedondos entradas={[HERMANOS, ...(dirijo ? deTodos : mias)]} />
      {dirijo && <EnIndice nombre="para mí" entradas={hayAvanzado ? [...mias, AVANZADO] : mias} />}
      <LoDeHoy />
      {!dirijo && (
        <div className="breve">
          <Avanzado />
        </div>
      )}
      <AlPie />
    </HojaSala>
  )
}

/** En la vista clásica, el chat y los hermanos están en sus páginas. */
export const ParaMi = () => <EnRedondos entradas={PARA_MI.filter(({ abre }) => abre !== 'chat')} />

export const ParaTodos = () => <EnRedondos entradas={usarLasQueHay(PARA_TODOS)} />

export const LoDeHoy = () => <EnIndice nombre="lo de hoy" entradas={usarLasQueHay(LO_DE_HOY)} />

/**
 * The spread passes the texts and icon along; Detalle and Marca are component types, so they are
 * turned into elements here, and each can read the store by itself.
 */
const EnRedondos = ({ entradas }: { entradas: EntradaRedonda[] }) => (
  <Redondos>
    {entradas.map(entrada => (
      <Redondo
        key={entrada.abre}
        {...entrada}
        detalle={entrada.Detalle && <entrada.Detalle />}
        marca={entrada.Marca && <entrada.Marca />}
        onClick={() => abrirHoja(entrada.abre)}
      />
    ))}
  </Redondos>
)

const EnIndice = ({ nombre, entradas }: { nombre: string; entradas: Entrada[] }) => (
  <Indice nombre={nombre} como="h3">
    {entradas.map(entrada => (
      <Palabra
        key={entrada.abre}
        {...entrada}
        marca={entrada.Marca && <entrada.Marca />}
        onClick={() => abrirHoja(entrada.abre)}
      />
    ))}
  </Indice>
)

/**
 * A function declaration for the same reason as conTexto: PARA_TODOS refers to it while the module
 * loads. Without ficha or a bell time it draws nothing.
 */
function CuandoSuena() {
  const suena = usarEnSala(({ ficha }) => ficha && momentoDeCampana(ficha))
  return suena ? horaDe(suena) : null
}

/** Por mucho que haya encima, sigue a la vista. */
function AlPie() {
  // «Salir» is repeated here only while it is one's own turn to read.
  const leo = usarEnSala(meToca)
  return (
    <section className="indice-de al-pie-de-la-hoja">
      <div className="indice">
        <Terminar />
        {/* Al leer, los mandos no están. */}
        {leo && (
          <button type="button" className="peligro toque" onClick={irse}>
            Salir
          </button>
        )}
      </div>
    </section>
  )
}

export function Terminar() {
  const puedo = usarEnSala(puedeTerminar)
  // The first touch only arms and changes the label; the second runs finalizar on the room. Both
  // hooks come before the early return, so their order holds if the right to end the room is
  // gained or lost while this is open.
  const { armado, tocar } = usarDosToques(() => cambiar(finalizar))
  if (!puedo) return null
  return (
    <button type="button" className="peligro toque" onClick={tocar}>
      {armado ? (
        <span>
          ¿Terminar para todos? Toca otra vez
          <small className="nota block">A cada uno se le corta la llamada.</small>
        </span>
      ) : (
        'Terminar para todos'
      )}
    </button>
  )
}
