import type { Aviso } from '../../salas/enSala/avisos.ts'
import { usarEnSala } from '../../salas/enSala/estado.ts'
import { apartarSigno } from '../../shell/kit/signo.ts'
import { fraseDe } from '../frases.ts'
import { QueNoLoAbra } from './Silenciar.tsx'

const DE_DIRIGIR: Aviso[] = [
  'decidido',
  'sin-decidir',
  'palabra-sin-dar',
  'micros-sin-soltar',
  'campana-sin-poner',
  'grabacion-sin-empezar',
  'grabacion-sin-parar',
]

/** Cómo fue lo que se acaba de decidir en una hoja: los avisos de la sala, que ya lo dicen en voz alta, quedan detrás de ella. */
export function LoDecidido() {
  const frase = usarEnSala(sala => {
    const aviso = sala.avisos.findLast(aviso => DE_DIRIGIR.includes(aviso))
    return aviso && fraseDe(aviso, sala)
  })
  return (
    frase && (
      <div className="lo-decidido">
        <p>{apartarSigno(frase)[1]}</p>
        <QueNoLoAbra />
      </div>
    )
  )
}
