import Bell from 'lucide-react/icons/bell'
import BookOpen from 'lucide-react/icons/book-open'
import BookUp from 'lucide-react/icons/book-up'
import CircleStop from 'lucide-react/icons/circle-stop'
import ClipboardPaste from 'lucide-react/icons/clipboard-paste'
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
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { horaDe } from '../../shell/minutos.ts'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import { irse } from '../paneles/Mandos.tsx'
import { NuevosEnElChat } from './HojaChat.tsx'
import { HojaSala } from './HojaSala.tsx'
import { abrirHoja, type NombreDeHoja } from './hojas.ts'
import { LoDecidido } from './LoDecidido.tsx'
import { usarDosToques } from './usarDosToques.ts'

interface Entrada {
  icono: ComponentType
  nombre: string
  abre: NombreDeHoja
  /** A quién se le ofrece; sin decirlo, a todos. */
  siempreQue?: (sala: EnSala) => unknown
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
  },
  { icono: Users, nombre: 'Hermanos', abre: 'gente' },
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
  { icono: Play, nombre: 'Ver un vídeo juntos', abre: 'poner-video', siempreQue: llevaElVideo },
  { icono: Bell, nombre: 'Campana', abre: 'campana', siempreQue: llevaLaReunion },
  { icono: PhoneCall, nombre: 'Llamar a la comunidad', abre: 'llamar', siempreQue: puedeLlamar },
]

/** Lo demás que hay en la sala: lo de cada uno y, para quien dirige, lo que cambia la de todos. */
export function HojaMas() {
  const mias = usarEnSala(sala => PARA_MI.filter(({ siempreQue }) => !siempreQue || siempreQue(sala)))
  const deTodos = usarEnSala(sala => PARA_TODOS.filter(({ siempreQue }) => siempreQue?.(sala)))
  const grabando = usarEnSala(puedeDejarDeGrabar)
  const termina = usarEnSala(puedeTerminar)
  const leo = usarEnSala(meToca)
  return (
    <HojaSala nombre="En la sala">
      <h2 className="titulo">En la sala</h2>
      <LoDecidido />
      <ul className="lista corta mt-3">
        {mias.map(entrada => (
          <Abre key={entrada.nombre} {...entrada} />
        ))}
        {/* Al leer, en el pie no hay sitio para ello. */}
        {leo && (
          <li>
            <Fila className="peligro" margen={<PhoneOff />} nombre="Salir" onClick={irse} />
          </li>
        )}
      </ul>
      {(deTodos.length > 0 || grabando || termina) && (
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
      )}
      <VerComo />
    </HojaSala>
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
        onClick={() => abrirHoja(abre)}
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
  if (!seOfrece) return null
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
