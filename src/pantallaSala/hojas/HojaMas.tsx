import Bell from 'lucide-react/icons/bell'
import BookOpen from 'lucide-react/icons/book-open'
import BookUp from 'lucide-react/icons/book-up'
import CircleStop from 'lucide-react/icons/circle-stop'
import ClipboardPaste from 'lucide-react/icons/clipboard-paste'
import Disc from 'lucide-react/icons/disc'
import GraduationCap from 'lucide-react/icons/graduation-cap'
import ListOrdered from 'lucide-react/icons/list-ordered'
import MessageCircle from 'lucide-react/icons/message-circle'
import Mic from 'lucide-react/icons/mic'
import PhoneCall from 'lucide-react/icons/phone-call'
import PhoneOff from 'lucide-react/icons/phone-off'
import Play from 'lucide-react/icons/play'
import Power from 'lucide-react/icons/power'
import Quote from 'lucide-react/icons/quote'
import Smile from 'lucide-react/icons/smile'
import Sparkles from 'lucide-react/icons/sparkles'
import Split from 'lucide-react/icons/split'
import Star from 'lucide-react/icons/star'
import Users from 'lucide-react/icons/users'
import Volume2 from 'lucide-react/icons/volume-2'
import type { ComponentType } from 'react'
import { dejarDeGrabar } from '../../salas/direccion/decidir.ts'
import {
  echaCandados,
  llevaElVideo,
  llevaLaReunion,
  puedeDejarDeGrabar,
  puedeLlamar,
} from '../../salas/direccion/quien.ts'
import { momentoDeCampana } from '../../salas/enSala/campana.ts'
import {
  cambiar,
  type EnSala,
  estaDentro,
  type Mirada,
  poner,
  puedeTerminar,
  usarEnSala,
} from '../../salas/enSala/estado.ts'
import { finalizar } from '../../salas/enSala/fases.ts'
import { hayLectura, meToca, seLee } from '../../salas/lectura/quien.ts'
import { gruposEnMarcha } from '../../salas/subgrupos/quien.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { horaDe } from '../../shell/minutos.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { pedirTaller } from '../../taller/estado.ts'
import { FilaEnVivo } from '../llegaLuego.tsx'
import { irse } from '../paneles/Mandos.tsx'
import { cambiarDeVista, usarVistaClasica } from '../vista/cual.ts'
import { NuevosEnElChat } from './HojaChat.tsx'
import { HojaSala } from './HojaSala.tsx'
import { abrirHoja, cerrarHoja, type NombreDeHoja } from './hojas.ts'
import { LoDecidido } from './LoDecidido.tsx'

interface Entrada {
  icono: ComponentType
  nombre: string
  abre: NombreDeHoja | (() => void)
  /** A quién se le ofrece; sin decirlo, a todos. */
  siempreQue?: (sala: EnSala) => unknown
  /** En la vista clásica se llega a ello de otra manera. */
  sobraEnClasica?: true
  /** Lo que se lee a su lado. */
  Acto?: ComponentType
}

const conTexto = (sala: EnSala) => hayLectura(sala) && sala.dia

const PARA_MI: Entrada[] = [
  {
    icono: MessageCircle,
    nombre: 'Chat',
    abre: 'chat',
    siempreQue: ({ ficha }) => ficha?.tipo !== 'llamada',
    Acto: NuevosEnElChat,
    sobraEnClasica: true,
  },
  { icono: Users, nombre: 'Hermanos', abre: 'gente', sobraEnClasica: true },
  {
    icono: ListOrdered,
    nombre: 'Orden de lectura',
    abre: 'turnos',
    siempreQue: sala => seLee(sala) && sala.orden,
  },
  { icono: BookOpen, nombre: 'Toda la lectura', abre: 'lectura', siempreQue: conTexto },
  { icono: Star, nombre: 'Mis versículos de hoy', abre: 'versos', siempreQue: conTexto },
  {
    icono: Sparkles,
    nombre: 'Enseñanzas para compartir',
    abre: 'ensenanzas',
    siempreQue: sala => conTexto(sala) && !seLee(sala),
  },
  {
    icono: Quote,
    nombre: 'Palabra de hoy',
    abre: 'palabra',
    siempreQue: ({ ficha }) => ficha?.tipo === 'devocional',
  },
  { icono: Smile, nombre: 'Reaccionar', abre: 'reacciones' },
  { icono: Volume2, nombre: 'Volumen', abre: 'volumen' },
]

const PARA_TODOS: Entrada[] = [
  {
    icono: ClipboardPaste,
    nombre: 'Corregir el devocional de hoy',
    abre: 'devocional',
    siempreQue: sala => sala.derechos.sala && hayLectura(sala) && sala.dia,
  },
  {
    icono: Mic,
    nombre: 'Micrófonos',
    abre: 'micros',
    siempreQue: sala => estaDentro(sala) && (echaCandados(sala) || llevaLaReunion(sala)),
  },
  {
    icono: BookUp,
    nombre: 'Proyectar un versículo a todos',
    abre: 'proyectar',
    siempreQue: ({ derechos }) => derechos.dueno,
  },
  {
    icono: Split,
    nombre: 'Armar subgrupos',
    abre: 'subgrupos',
    siempreQue: sala => estaDentro(sala) && llevaLaReunion(sala) && !gruposEnMarcha(sala),
  },
  {
    icono: GraduationCap,
    nombre: 'Taller Conversaciones',
    abre: pedirTaller,
    siempreQue: ({ derechos }) => derechos.dueno,
  },
  { icono: Play, nombre: 'Ver un vídeo juntos', abre: 'poner-video', siempreQue: llevaElVideo },
  { icono: Bell, nombre: 'Campana', abre: 'campana', siempreQue: llevaLaReunion },
  {
    icono: Disc,
    nombre: 'Grabar la reunión',
    abre: 'grabar',
    siempreQue: sala => enTelefono() && llevaLaReunion(sala),
  },
  { icono: PhoneCall, nombre: 'Llamar a la comunidad', abre: 'llamar', siempreQue: puedeLlamar },
]

/** Lo demás que hay en la sala: lo de cada uno y, para quien dirige, lo que cambia la de todos. */
export function HojaMas() {
  const leo = usarEnSala(meToca)
  return (
    <HojaSala nombre="En la sala">
      <h2 className="titulo">En la sala</h2>
      <LoDecidido />
      <ul className="lista corta mt-3">
        <ParaMi />
        {/* Al leer, en el pie no hay sitio para ello. */}
        {leo && (
          <li>
            <Fila className="peligro" margen={<PhoneOff />} nombre="Salir" onClick={irse} />
          </li>
        )}
      </ul>
      <ParaTodos />
      <VerComo />
      <QueVista />
    </HojaSala>
  )
}

/** Lo de cada uno. */
export function ParaMi({ enClasica }: { enClasica?: boolean }) {
  const mias = usarEnSala(sala =>
    PARA_MI.filter(
      ({ siempreQue, sobraEnClasica }) => (!siempreQue || siempreQue(sala)) && !(enClasica && sobraEnClasica),
    ),
  )
  return (
    <>
      {mias.map(entrada => (
        <Abre key={entrada.nombre} {...entrada} />
      ))}
      <FilaEnVivo />
    </>
  )
}

/** Lo que cambia la sala de todos, para quien dirige. */
export function ParaTodos() {
  const deTodos = usarEnSala(sala => PARA_TODOS.filter(({ siempreQue }) => siempreQue?.(sala)))
  const grabando = usarEnSala(puedeDejarDeGrabar)
  const termina = usarEnSala(puedeTerminar)
  if (deTodos.length === 0 && !grabando && !termina) return null
  return (
    <section className="mt-6">
      <Etiqueta como="h3">para todos</Etiqueta>
      <ul className="lista corta">
        {deTodos.map(entrada => (
          <Abre key={entrada.nombre} {...entrada} />
        ))}
        {grabando && (
          <li>
            <Fila margen={<CircleStop />} nombre="Parar la grabación" onClick={dejarDeGrabar} />
          </li>
        )}
        {termina && <Terminar />}
      </ul>
    </section>
  )
}

function Abre({ icono: Icono, nombre, abre, Acto }: Entrada) {
  const suena = usarEnSala(({ ficha }) => abre === 'campana' && ficha && momentoDeCampana(ficha))
  return (
    <li>
      <Fila
        margen={<Icono />}
        nombre={nombre}
        acto={Acto ? <Acto /> : suena ? horaDe(suena) : undefined}
        onClick={() => {
          if (typeof abre === 'string') return abrirHoja(abre)
          cerrarHoja()
          abre()
        }}
      />
    </li>
  )
}

function Terminar() {
  const { armado, tocar } = usarDosToques(() => cambiar(finalizar))
  return (
    <li>
      <Fila
        className="peligro"
        margen={<Power />}
        nombre={armado ? '¿Terminar para todos? Toca otra vez' : 'Terminar para todos'}
        detalle={armado && 'A cada uno se le corta la llamada.'}
        onClick={tocar}
      />
    </li>
  )
}

const MIRADAS: { valor: Mirada | 'yo'; texto: string }[] = [
  { valor: 'yo', texto: 'Yo' },
  { valor: 'moderador', texto: 'Moderador' },
  { valor: 'hermano', texto: 'Hermano' },
]

function VerComo() {
  const seOfrece = usarEnSala(({ derechos, ficha }) => derechos.dueno && ficha?.tipo === 'devocional')
  // Con otros ojos se ve la sala de los demás, que es la de ahora.
  const laDeAntes = usarVistaClasica()
  if (!seOfrece || laDeAntes) return null
  return (
    <section className="mt-6">
      <Etiqueta como="h3">ver como</Etiqueta>
      <p className="nota">Cómo ven la sala los demás. Tus permisos no cambian.</p>
      <Opciones
        nombre="Ver la sala como"
        reparto="tres"
        valor="yo"
        alElegir={como => {
          darTacto('suave')
          poner({ verComo: como === 'yo' ? undefined : como })
        }}
        opciones={MIRADAS}
      />
    </section>
  )
}

/** Sólo para quien lleva la aplicación: la sala de ahora, o la de antes. */
export function QueVista() {
  const laDeAntes = usarVistaClasica()
  const seOfrece = usarEnSala(({ derechos, ficha }) => derechos.dueno && ficha?.tipo === 'devocional')
  if (!seOfrece && !laDeAntes) return null
  return (
    <section className="mt-6">
      <Etiqueta como="h3">✦ Sala Pradela</Etiqueta>
      <p className="nota mb-3">
        {laDeAntes
          ? 'Ahora ves la de antes; los demás, la renovada.'
          : 'La sala renovada: la ven todos en el devocional.'}
      </p>
      <Boton
        ancho
        onClick={() => {
          cambiarDeVista()
          cerrarHoja()
        }}
      >
        {laDeAntes ? '✦ Usar Pradela' : 'Volver a la de antes'}
      </Boton>
    </section>
  )
}
