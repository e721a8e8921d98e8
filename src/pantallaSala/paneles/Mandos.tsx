import Ellipsis from 'lucide-react/icons/ellipsis'
import Hand from 'lucide-react/icons/hand'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import PhoneOff from 'lucide-react/icons/phone-off'
import Smile from 'lucide-react/icons/smile'
import Users from 'lucide-react/icons/users'
import X from 'lucide-react/icons/x'
import type { ComponentType, ReactNode } from 'react'
import {
  type EnSala,
  enSala,
  esAnfitrion,
  estaDentro,
  miPersona,
  puedeTerminar,
  usarEnSala,
} from '../../salas/enSala/estado.ts'
import { meToca, puedeQuitarLectura, seLee } from '../../salas/lectura/quien.ts'
import { alternarMano, alternarMicro } from '../../salas/voz/micro.ts'
import { callaElVideo, microAbierto, microCerrado } from '../../salas/voz/reglasMicro.ts'
import { usarDosToques } from '../../shell/kit/usarDosToques.ts'
import { salirDeLaSala } from '../capa.ts'
import { sePidePalabra } from '../comentario/MiLugarEnLaFila.tsx'
import { medirMandos } from '../hojas/HojaSala.tsx'
import { abrirHoja, alternarHoja, cerrarHoja, usarHoja } from '../hojas/hojas.ts'

/** Lo que se puede hacer dentro de la llamada, al alcance del pulgar. */
export const Mandos = () => (
  <EnFila>
    <MandoMicro />
    <MandoResponder />
    <Mando icono={Ellipsis} alTocar={() => alternarHoja('mas')}>
      Más<span className="oculto"> en la sala</span>
    </Mando>
    <MandoSalir />
  </EnFila>
)

/** A quien lee le basta con su sitio dorado. */
export function EnFila({ children }: { children: ReactNode }) {
  const dentro = usarEnSala(estaDentro)
  const leo = usarEnSala(sala => meToca(sala) && !microCerrado(sala))
  if (!dentro || leo) return null
  return (
    <div className="mandos" ref={medirMandos}>
      {children}
    </div>
  )
}

/** Con qué se responde a lo que pasa: la mano, las reacciones o, mientras se lee, ver a los demás. */
export function MandoResponder() {
  // Mientras suena un vídeo no hay quien la dé.
  const pideLaPalabra = usarEnSala(
    sala =>
      !callaElVideo(sala) &&
      !sePidePalabra(sala) &&
      (!sala.habla || (!esAnfitrion(sala) && sala.ficha?.tipo !== 'subgrupo')),
  )
  // Mientras se lee se llega a ellas por «Más».
  const enCalma = usarEnSala(sala => !seLee(sala))
  const reaccionando = usarHoja(({ hoja }) => hoja === 'reacciones')
  const manoArriba = usarEnSala(sala => miPersona(sala)?.mano)
  if (reaccionando) {
    return (
      <Mando icono={X} alTocar={cerrarHoja}>
        Cerrar<span className="oculto"> las reacciones</span>
      </Mando>
    )
  }
  if (pideLaPalabra) {
    return (
      <Mando icono={Hand} encendido={manoArriba} alTocar={alternarMano}>
        {manoArriba ? 'Bajar la mano' : 'Pedir palabra'}
      </Mando>
    )
  }
  return enCalma ? (
    <Mando icono={Smile} alTocar={() => abrirHoja('reacciones')}>
      Reaccionar
    </Mando>
  ) : (
    <Mando icono={Users} alTocar={() => alternarHoja('gente')}>
      Hermanos
    </Mando>
  )
}

/** A quien puede terminar algo para todos se le pregunta qué deja. */
const sePregunta = (sala: EnSala) => puedeTerminar(sala) || (seLee(sala) && puedeQuitarLectura(sala))

export function irse() {
  if (sePregunta(enSala.getState())) abrirHoja('salir')
  else salirDeLaSala()
}

/** De la reunión no se sale por un toque sin querer, salvo que antes se pregunte. */
export function MandoSalir() {
  const deUnToque = usarEnSala(sala => sala.ficha?.tipo === 'llamada' || sePregunta(sala))
  const { armado, tocar } = usarDosToques(salirDeLaSala)
  return (
    <Mando icono={PhoneOff} className="peligro" alTocar={deUnToque ? irse : tocar}>
      {armado ? '¿Salir? Otra vez' : 'Salir'}
    </Mando>
  )
}

export function MandoMicro() {
  const habla = usarEnSala(({ habla }) => habla)
  const abierto = usarEnSala(microAbierto)
  const cerrado = usarEnSala(microCerrado)
  if (!habla) return null
  return (
    <Mando
      icono={abierto ? Mic : MicOff}
      encendido={abierto}
      className={cerrado ? 'apagado' : ''}
      alTocar={alternarMicro}
    >
      {cerrado ? 'Cerrado' : abierto ? 'Micro abierto' : 'Abrir micro'}
      {abierto && <span className="oculto">: toca para cerrarlo</span>}
    </Mando>
  )
}

interface PropsMando {
  icono: ComponentType
  /** En verde: está en marcha. */
  encendido?: boolean
  className?: string
  alTocar: (toque: { currentTarget: Element }) => void
  children: ReactNode
}

export function Mando({ icono: Icono, encendido, className = '', alTocar, children }: PropsMando) {
  return (
    <button type="button" className={`${encendido ? 'encendido' : ''} ${className}`} onClick={alTocar}>
      <span className="disco toque">
        <Icono />
      </span>
      <span>{children}</span>
    </button>
  )
}
