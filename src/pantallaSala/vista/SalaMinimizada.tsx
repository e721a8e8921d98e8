import './sala.css'
import Mic from 'lucide-react/icons/mic'
import MicOff from 'lucide-react/icons/mic-off'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { AlPie } from '../../shell/capas/AlPie.tsx'
import { Cara } from '../../shell/kit/Cara.tsx'
import { Gema } from '../../shell/kit/luz.tsx'
import { nombreDeSala } from '../estancia/nombres.ts'
import { meToca } from '../lectura/turnos.ts'
import type { ModeloSala } from '../tipos.ts'

/** Lo que queda de la sala mientras se usa la aplicación: quién lee o habla, mi micrófono y cómo volver. */
export function SalaMinimizada({ modelo, onRestaurar }: { modelo: ModeloSala; onRestaurar: () => void }) {
  const { sala, voz, micro, lectura } = modelo
  const dentro = sala.fase === 'dentro'
  const habla = sala.gente.find(({ uid }) => voz.hablan.includes(uid))
  const lee = lectura.enMarcha ? lectura.lector?.persona : undefined
  const luz = lee ?? habla
  return (
    <AlPie nombre="La sala, en marcha" className="sala-minimizada asoma">
      {luz ? <Cara {...luz} lee={luz === lee} habla={voz.hablan.includes(luz.uid)} /> : <Gema pequena />}
      <button type="button" className="cosa toque" onClick={onRestaurar}>
        <b className={meToca(modelo) ? 'ahora' : undefined}>{quePasa(modelo)}</b>
        <small className={sala.error ? 'perdido' : undefined}>{sala.error || 'Toca para volver'}</small>
      </button>
      <p className="oculto" role="status">
        {meToca(modelo) ? 'Te toca leer' : sala.error}
      </p>
      {dentro && sala.habla && (
        <button
          type="button"
          className={`solo toque ${micro.abierto ? 'vivo' : ''}`}
          aria-label={micro.abierto ? 'Cerrar mi micrófono' : 'Abrir mi micrófono'}
          disabled={micro.cerrado}
          onClick={micro.alternar}
        >
          {micro.abierto ? <Mic /> : <MicOff />}
        </button>
      )}
    </AlPie>
  )
}

function quePasa(modelo: ModeloSala): string {
  const { sala, lectura } = modelo
  if (meToca(modelo)) return '¡Te toca leer!'
  if (sala.fase === 'dentro' && lectura.enMarcha) return `Lee ${primerNombre(lectura.lector?.nombre ?? '…')}`
  return nombreDeSala(sala)
}
