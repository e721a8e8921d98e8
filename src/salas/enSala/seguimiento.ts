import { verSala } from '../ficha.ts'
import { seguirALosDeLaSala } from '../lista.ts'
import { cambiar, type EnSala, estaSiguiendo, meQuitaron, poner } from './estado.ts'
import { mientras, tras } from './mientras.ts'
import { darmePorSacado, llegoFicha, llegoGente, llegoPresencia, sinFicha, sinLista } from './noticias.ts'

const REINTENTO_MS = 60_000
/** Lo que tarda en volver a salir en la lista quien entró desde otra pantalla. */
const DUDA_MS = 3000

/** Sigue la ficha de la sala y a su gente, también antes de que la abran. */
export function seguirSala() {
  mientras(
    sala => estaAnte(sala) && sala.canal,
    canal =>
      insistir(
        fallar => verSala(canal, ficha => cambiar(sala => llegoFicha(sala, ficha)), fallar),
        () => cambiar(sinFicha),
      ),
  )
  mientras(
    sala => (estaAnte(sala) || sala.salida === 'te-sacaron') && sala.canal,
    canal =>
      insistir(
        fallar =>
          seguirALosDeLaSala(canal, {
            avisar: (gente, miran) => cambiar(sala => llegoGente(llegoPresencia(sala, gente, miran), gente)),
            fallar,
            alNoSaber: () => poner({ sinNoticias: true }),
          }),
        () => cambiar(sinLista),
      ),
  )
  mientras(meQuitaron, () => tras(DUDA_MS, () => cambiar(darmePorSacado)))
}

const estaAnte = (sala: EnSala) => estaSiguiendo(sala) || sala.fase === 'sin-abrir'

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
