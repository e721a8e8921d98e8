import { usarAvisosDeSala } from './estancia/usarAvisosDeSala.ts'
import { usarPresencia } from './estancia/usarPresencia.ts'
import { usarSala } from './estancia/usarSala.ts'
import { usarLectura } from './lectura/usarLectura.ts'
import type { ModeloSala, PropsSala } from './tipos.ts'
import { SalaMinimizada } from './vista/SalaMinimizada.tsx'
import { VistaSala } from './vista/VistaSala.tsx'
import { usarMicro } from './voz/usarMicro.ts'
import { usarVoz } from './voz/usarVoz.ts'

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
  const lectura = usarLectura(sala, presencia, voz)
  return { sala, presencia, voz, micro, avisos, lectura }
}
