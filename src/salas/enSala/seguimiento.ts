import { verSala } from '../ficha.ts'
import { verQuienEsta } from '../gente.ts'
import { cambiar, estaSiguiendo, meQuitaron } from './estado.ts'
import { mientras, tras } from './mientras.ts'
import { darmePorSacado, llegoFicha, llegoGente, sinFicha, sinLista } from './noticias.ts'

const REINTENTO_MS = 60_000
/** Lo que tarda en volver a salir en la lista quien entró desde otra pantalla. */
const DUDA_MS = 3000

/** Sigue la ficha de la sala y a su gente; de una reunión sin abrir, sólo la ficha, por si la abren. */
export function seguirSala() {
  mientras(
    sala => (estaSiguiendo(sala) || sala.fase === 'sin-abrir') && sala.canal,
    canal =>
      insistir(
        fallar => verSala(canal, ficha => cambiar(sala => llegoFicha(sala, ficha)), fallar),
        () => cambiar(sinFicha),
      ),
  )
  mientras(
    sala => (estaSiguiendo(sala) || sala.salida === 'te-sacaron') && sala.canal,
    canal =>
      insistir(
        fallar => verQuienEsta(canal, gente => cambiar(sala => llegoGente(sala, gente)), fallar),
        () => cambiar(sinLista),
      ),
  )
  mientras(meQuitaron, () => tras(DUDA_MS, () => cambiar(darmePorSacado)))
}

/** Si lo que se escucha se corta, lo dice y un rato después vuelve a escuchar. */
function insistir(escuchar: (fallar: () => void) => () => void, alCortarse: () => void) {
  let soltado = false
  let soltar = () => {}
  let reloj: ReturnType<typeof setTimeout>
  const empezar = () => {
    soltar = escuchar(() => {
      if (soltado) return
      alCortarse()
      reloj = setTimeout(empezar, REINTENTO_MS)
    })
  }
  empezar()
  return () => {
    soltado = true
    clearTimeout(reloj)
    soltar()
  }
}
