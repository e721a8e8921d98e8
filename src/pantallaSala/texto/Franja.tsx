import { useEffect, useRef } from 'react'
import { ahoraServidor } from '../../nube/reloj.ts'
import { type EnSala, enSala, usarEnSala } from '../../salas/enSala/estado.ts'
import { meToca, seLee } from '../../salas/lectura/quien.ts'
import { configuracion } from '../../shell/configuracion.ts'
import { movimientoReducido } from '../../shell/movimiento/curvas.ts'
import { aprenderRitmo, ritmoDe } from './ritmos.ts'

const PASO_MS = 250
/** Una sílaba basta para que siga un momento, aunque luego calle. */
const GRACIA_MS = 700
/** A quien mueve el texto no se le mueve. */
const TRAS_TOCARLO_MS = 4000
const MISMO_RENGLON_PX = 2

/** Se ofrece a quien lleva la aplicación y a quien diga la configuración, que la enseña a otros mientras se lee. */
const laSigo = ({ derechos, yo }: EnSala) => derechos.dueno || configuracion.sigueLectura === yo.uid

/** Una franja detrás del renglón por el que va quien lee, al ritmo de su voz; el texto sube con ella. */
export function Franja() {
  const turno = usarEnSala(sala => {
    const lectura = sala.ficha?.lectura
    return laSigo(sala) && seLee(sala) && !meToca(sala) && sala.dia && lectura?.lectorUid
      ? `${lectura.trozo}|${lectura.lectorUid}`
      : ''
  })
  const franja = useRef<HTMLDivElement>(null)
  useEffect(() => (turno && franja.current ? seguirVoz(franja.current) : undefined), [turno])
  return turno ? <div key={turno} className="franja" aria-hidden="true" ref={franja} /> : null
}

function seguirVoz(franja: HTMLElement) {
  const texto = franja.parentElement!
  const lectura = enSala.getState().ficha!.lectura!
  const { lectorUid } = lectura
  const ritmo = ritmoDe(lectorUid)
  const desdeElPrincipio = ahoraServidor() - lectura.desde < 3000
  let palabras: Range[] = []
  let puesto = 0
  let segundos = 0
  let renglon = -1
  let hablaba = false
  let empezoAHablar = 0
  let tocado = 0

  function avanzar() {
    const habla = enSala.getState().hablan.includes(lectorUid)
    if (habla && !hablaba) empezoAHablar = Date.now()
    hablaba = habla
    if (!habla && Date.now() - empezoAHablar > GRACIA_MS) return
    // Con otra letra, o un versículo guardado, el texto se pinta otra vez.
    if (!palabras[0]?.startContainer.isConnected) palabras = palabrasDe(texto.querySelector('[aria-current]'))
    if (palabras.length === 0) return
    segundos += PASO_MS / 1000
    puesto = Math.min(palabras.length - 1, puesto + (ritmo * PASO_MS) / 1000)
    colocar(palabras[Math.floor(puesto)].getBoundingClientRect())
  }

  function colocar({ top, height }: DOMRect) {
    const alto = texto.clientHeight
    const aLaVista = top - texto.getBoundingClientRect().top
    const y = aLaVista + texto.scrollTop
    if (height === 0 || Math.abs(y - renglon) < MISMO_RENGLON_PX) return
    renglon = y
    franja.style.transform = `translateY(${y - 3}px)`
    franja.style.height = `${height + 6}px`
    if (Date.now() - tocado < TRAS_TOCARLO_MS || (aLaVista >= 0 && aLaVista <= alto * 0.7)) return
    texto.scrollTo({ top: y - alto * 0.3, behavior: movimientoReducido() ? 'instant' : 'smooth' })
  }

  const alTocar = () => {
    tocado = Date.now()
  }
  const reloj = setInterval(avanzar, PASO_MS)
  for (const gesto of ['touchmove', 'wheel']) texto.addEventListener(gesto, alTocar, { passive: true })
  return () => {
    clearInterval(reloj)
    for (const gesto of ['touchmove', 'wheel']) texto.removeEventListener(gesto, alTocar)
    // Sólo se aprende de quien se oyó de la primera palabra a la última.
    const loAcabo = enSala.getState().ficha?.lectura?.trozo === lectura.trozo + 1
    if (desdeElPrincipio && loAcabo && palabras.length > 15 && segundos > 8)
      aprenderRitmo(lectorUid, palabras.length / segundos)
  }
}

/** Lo que se lee en voz alta: ni los números de los versículos ni lo que la aplicación pone alrededor. */
function palabrasDe(trozo: Element | null): Range[] {
  if (!trozo) return []
  const palabras: Range[] = []
  const nodos = document.createTreeWalker(trozo, NodeFilter.SHOW_TEXT)
  for (let nodo = nodos.nextNode(); nodo; nodo = nodos.nextNode()) {
    if (nodo.parentElement?.closest('sup, h2, button, .oculto')) continue
    for (const { index, 0: palabra } of nodo.textContent!.matchAll(/\S+/g)) {
      const sitio = document.createRange()
      sitio.setStart(nodo, index)
      sitio.setEnd(nodo, index + palabra.length)
      palabras.push(sitio)
    }
  }
  return palabras
}
