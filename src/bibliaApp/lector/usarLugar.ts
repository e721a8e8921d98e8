import { type RefObject, useEffectEvent, useLayoutEffect } from 'react'
import { paginaDe, seguirLugar } from './seguirLugar.ts'

/** A esta altura de la página están los ojos de quien lee. */
const LINEA = 100
const QUIETA_MS = 600

/** El número de un versículo pintado. */
export const numeroDe = (verso: Element) => Number(verso.id.slice(2))

interface Opciones {
  /** El versículo que se vino a ver: queda en el centro. */
  verso?: number
  /** El que se iba leyendo: queda arriba. */
  seguir?: number
  /** La página se ha quedado quieta en ese versículo. */
  alParar: (verso: number) => void
}

/** Pone la página donde toca al abrirse el texto y, desde entonces, sabe por qué versículo se va leyendo. */
export function usarLugar(texto: RefObject<HTMLElement | null>, { verso, seguir = 1, alParar }: Opciones) {
  const parar = useEffectEvent(alParar)

  useLayoutEffect(() => {
    const capitulo = texto.current
    if (!capitulo?.firstElementChild) return
    const pagina = paginaDe(capitulo)
    const versos = capitulo.getElementsByClassName('verso')
    const elemento = (verso = 0) => capitulo.querySelector(`#v-${verso}`)

    const buscado = elemento(verso)
    const empezado = seguir > 1 ? elemento(seguir) : null
    if (buscado) buscado.scrollIntoView({ block: 'center' })
    else if (empezado) empezado.scrollIntoView()
    else pagina.scrollTop = 0

    let leido: Element | undefined
    let reloj: ReturnType<typeof setTimeout> | undefined
    const avisar = () => {
      reloj = undefined
      if (leido) parar(numeroDe(leido))
    }
    const soltar = seguirLugar(capitulo, {
      partes: versos,
      linea: LINEA,
      desde: buscado ?? empezado ?? versos[0],
      alLeer(verso) {
        leido = verso
        clearTimeout(reloj)
        reloj = setTimeout(avisar, QUIETA_MS)
      },
    })
    return () => {
      soltar()
      if (reloj === undefined) return
      // Se va antes de que la página pare: su sitio también cuenta.
      clearTimeout(reloj)
      avisar()
    }
  }, [texto, verso, seguir])
}
