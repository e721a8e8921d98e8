import { comentoYo } from '../../salas/comentario/quien.ts'
import { manosEnOrden } from '../../salas/direccion/quien.ts'
import { type EnSala, esAnfitrion, estaDentro, usarEnSala } from '../../salas/enSala/estado.ts'
import { terminada } from '../../salas/lectura/turno.ts'
import { alternarMano } from '../../salas/voz/micro.ts'
import { callaElVideo } from '../../salas/voz/reglasMicro.ts'
import { Boton } from '../../shell/kit/Boton.tsx'

/** Acabada la lectura, lo que hay que hacer para comentar. */
export const sePidePalabra = (sala: EnSala) =>
  estaDentro(sala) && terminada(sala.ficha?.lectura) && !esAnfitrion(sala) && !comentoYo(sala)

/** Quien la pidió ve qué lugar tiene: la fila va por orden. */
export function MiLugarEnLaFila() {
  const sePide = usarEnSala(sePidePalabra)
  const puesto = usarEnSala(sala => manosEnOrden(sala).findIndex(({ uid }) => uid === sala.yo.uid) + 1)
  // Mientras suena un vídeo no hay quien la dé.
  const callado = usarEnSala(callaElVideo)
  if (!sePide) return null
  if (puesto === 0) {
    if (callado) return null
    return (
      <Boton variante="fuerte" ancho className="min-h-mayor" onClick={alternarMano}>
        Pedir la palabra
      </Boton>
    )
  }
  return (
    <div className="entre">
      <b role="status">En la fila · {puesto}.º</b>
      <button type="button" className="palabra toque" onClick={alternarMano}>
        Bajar la mano
      </button>
    </div>
  )
}
