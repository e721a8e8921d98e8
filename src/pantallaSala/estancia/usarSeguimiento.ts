import { useEffect } from 'react'
import { verSala } from '../../salas/ficha.ts'
import { verQuienEsta } from '../../salas/gente.ts'
import { type Cambiar, type EstadoSala, estaSiguiendo, meQuitaron } from './estado.ts'
import { darmePorSacado, llegoFicha, llegoGente, sinFicha, sinLista } from './noticias.ts'
import { TE_SACO } from './textosDeSala.ts'

const REINTENTO_MS = 60_000
/** Lo que tarda en volver a salir en la lista quien entró desde otra pantalla. */
const DUDA_MS = 3000

/** Sigue la ficha de la sala y a su gente; de una reunión sin abrir, sólo la ficha, por si la abren. */
export function usarSeguimiento(estado: EstadoSala, cambiar: Cambiar, canal: string, minimizada: boolean) {
  const siguiendo = estaSiguiendo(estado)
  const conFicha = siguiendo || (estado.fase === 'sin-abrir' && !minimizada)
  const conGente = siguiendo || estado.error === TE_SACO
  const quitado = meQuitaron(estado)

  useEffect(() => {
    if (!conFicha) return
    return insistir(
      fallar => verSala(canal, ficha => cambiar(estado => llegoFicha(estado, ficha)), fallar),
      () => cambiar(sinFicha),
    )
  }, [conFicha, canal, cambiar])

  useEffect(() => {
    if (!conGente) return
    return insistir(
      fallar => verQuienEsta(canal, gente => cambiar(estado => llegoGente(estado, gente)), fallar),
      () => cambiar(sinLista),
    )
  }, [conGente, canal, cambiar])

  useEffect(() => {
    if (!quitado) return
    const reloj = setTimeout(() => cambiar(darmePorSacado), DUDA_MS)
    return () => clearTimeout(reloj)
  }, [quitado, cambiar])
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
