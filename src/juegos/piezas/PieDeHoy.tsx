import './juegos.css'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'
import { COMO_FUE, compartirTexto } from '../../shell/compartir/compartir.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { hacerVibrar } from '../../shell/sonido/vibrar.ts'
import { loQueQuedaDelDia } from '../nucleo/dias.ts'

interface Props {
  /** Qué llega mañana: «El siguiente versículo». */
  siguiente: string
  /** Cómo fue, para enseñarlo fuera. */
  resultado: () => string
}

/** Lo que queda de un juego diario ya jugado: enseñarlo, y esperar al de mañana. */
export function PieDeHoy({ siguiente, resultado }: Props) {
  const minutos = usarMinuto(ahora => Math.floor(loQueQuedaDelDia(ahora.getTime()) / 60_000))

  async function compartir() {
    hacerVibrar(10)
    if ((await compartirTexto(resultado())) === 'copiado') mostrarAviso(COMO_FUE.copiado)
  }

  return (
    <>
      <p className="nota mb-4">
        {siguiente}, en {Math.floor(minutos / 60)} h {minutos % 60} min
      </p>
      <Boton variante="fuerte" ancho onClick={compartir}>
        📲 Compartir mi resultado
      </Boton>
    </>
  )
}
