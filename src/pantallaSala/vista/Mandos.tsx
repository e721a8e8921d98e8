import Hand from 'lucide-react/icons/hand'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import PhoneOff from 'lucide-react/icons/phone-off'
import Volume2 from 'lucide-react/icons/volume-2'
import VolumeX from 'lucide-react/icons/volume-x'
import type { ComponentType, ReactNode } from 'react'
import type { ModeloSala } from '../tipos.ts'

interface Props extends Pick<ModeloSala, 'sala' | 'micro' | 'lectura'> {
  alVerVolumen: () => void
  alSalir: () => void
}

/** Lo que se puede hacer dentro de la llamada, al alcance del pulgar. */
export function Mandos({ sala, micro, lectura, alVerVolumen, alSalir }: Props) {
  const pideLaPalabra = !sala.habla || (!sala.esAnfitrion && sala.ficha?.tipo !== 'subgrupo')
  const manoArriba = Boolean(sala.miPersona?.mano)
  return (
    <div className="mandos">
      <Mando icono={micro.altavoz ? Volume2 : VolumeX} alTocar={alVerVolumen}>
        Volumen
      </Mando>
      {sala.habla && <MandoMicro micro={micro} llama={lectura.soyLector} />}
      {pideLaPalabra && (
        <Mando icono={Hand} encendido={manoArriba} alTocar={micro.alternarMano}>
          {manoArriba ? 'Bajar la mano' : 'Pedir palabra'}
        </Mando>
      )}
      <Mando icono={PhoneOff} className="peligro" alTocar={alSalir}>
        Salir
      </Mando>
    </div>
  )
}

/** A quien le toca leer, el micrófono cerrado le llama en dorado: es lo que toca hacer. */
function MandoMicro({ micro, llama }: { micro: ModeloSala['micro']; llama: boolean }) {
  const { cerrado, alternar } = micro
  const abierto = micro.abierto && !cerrado
  return (
    <Mando
      icono={abierto ? Mic : MicOff}
      encendido={abierto}
      className={llama && !abierto && !cerrado ? 'llama' : ''}
      alTocar={alternar}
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
