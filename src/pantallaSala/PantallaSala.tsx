import { SalaMinimizada } from './SalaMinimizada.tsx'
import type { ModeloSala, PropsSala } from './tipos.ts'
import { usarAvisosDeSala } from './usarAvisosDeSala.ts'
import { usarLectura } from './usarLectura.ts'
import { usarMicro } from './usarMicro.ts'
import { usarPresencia } from './usarPresencia.ts'
import { usarSala } from './usarSala.ts'
import { usarVoz } from './usarVoz.ts'
import { VistaSala } from './VistaSala.tsx'

/** Una sala. Minimizada sigue montada: la llamada no se corta. */
export function PantallaSala(props: PropsSala) {
  const modelo = usarModelo(props)
  return props.minimizada ? (
    <SalaMinimizada modelo={modelo} onRestaurar={props.onRestaurar} />
  ) : (
    <VistaSala {...props} modelo={modelo} />
  )
}

function usarModelo(props: PropsSala): ModeloSala {
  const sala = usarSala(props)
  const presencia = usarPresencia(sala)
  const micro = usarMicro(sala)
  const voz = usarVoz(sala, micro.abierto)
  const avisos = usarAvisosDeSala(sala, Boolean(props.minimizada))
  const lectura = usarLectura(sala, presencia, voz, props.onMarcarVerso)
  return { sala, presencia, voz, micro, avisos, lectura }
}
