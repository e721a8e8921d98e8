import Hand from 'lucide-react/icons/hand'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import PhoneOff from 'lucide-react/icons/phone-off'
import Volume2 from 'lucide-react/icons/volume-2'
import VolumeX from 'lucide-react/icons/volume-x'
import type { ComponentType, ReactNode } from 'react'
import {
  type EnSala,
  esAnfitrion,
  estaDentro,
  miPersona,
  puedeTerminar,
  usarEnSala,
} from '../../salas/enSala/estado.ts'
import { puedeQuitarLectura, seLee, soyLector } from '../../salas/lectura/quien.ts'
import { alternarMano, alternarMicro, porAltavoz } from '../../salas/voz/micro.ts'
import { microAbierto, microCerrado } from '../../salas/voz/reglasMicro.ts'
import { salirDeLaSala } from '../capa.ts'
import { abrirHoja } from '../hojas/hojas.ts'

/** Lo que se puede hacer dentro de la llamada, al alcance del pulgar. */
export function Mandos() {
  const dentro = usarEnSala(estaDentro)
  const habla = usarEnSala(({ habla }) => habla)
  const altavoz = usarEnSala(porAltavoz)
  const pideLaPalabra = usarEnSala(
    sala => !sala.habla || (!esAnfitrion(sala) && sala.ficha?.tipo !== 'subgrupo'),
  )
  const manoArriba = usarEnSala(sala => miPersona(sala)?.mano)
  const termina = usarEnSala(puedeTerminarAlgo)
  if (!dentro) return null
  return (
    <div className="mandos">
      <Mando icono={altavoz ? Volume2 : VolumeX} alTocar={() => abrirHoja('volumen')}>
        Volumen
      </Mando>
      {habla && <MandoMicro />}
      {pideLaPalabra && (
        <Mando icono={Hand} encendido={manoArriba} alTocar={alternarMano}>
          {manoArriba ? 'Bajar la mano' : 'Pedir palabra'}
        </Mando>
      )}
      <Mando
        icono={PhoneOff}
        className="peligro"
        alTocar={termina ? () => abrirHoja('salir') : salirDeLaSala}
      >
        Salir
      </Mando>
    </div>
  )
}

const puedeTerminarAlgo = (sala: EnSala) => puedeTerminar(sala) || (seLee(sala) && puedeQuitarLectura(sala))

/** A quien le toca leer, el micrófono cerrado le llama en dorado: es lo que toca hacer. */
function MandoMicro() {
  const abierto = usarEnSala(microAbierto)
  const cerrado = usarEnSala(microCerrado)
  const leo = usarEnSala(soyLector)
  return (
    <Mando
      icono={abierto ? Mic : MicOff}
      encendido={abierto}
      className={leo && !abierto && !cerrado ? 'llama' : ''}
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
  alTocar: () => void
  children: ReactNode
}

function Mando({ icono: Icono, encendido, className = '', alTocar, children }: PropsMando) {
  return (
    <button type="button" className={`${encendido ? 'encendido' : ''} ${className}`} onClick={alTocar}>
      <span className="disco toque">
        <Icono />
      </span>
      <span>{children}</span>
    </button>
  )
}
