import { guardarLocal, leerLocal } from '../local.ts'
import { hacerVibrar } from '../sonido/vibrar.ts'

const CLAVE = 'pradelo.tacto'

const PATRONES = {
  suave: [12],
  exito: [14, 45, 22],
  aviso: [35],
}

export function instalarToque() {
  addEventListener('pointerdown', marcarToque, { capture: true, passive: true })
  addEventListener('click', descartarRepetido, { capture: true })
}

/** El destello de los botones nace donde toca el dedo: `--x` y `--y` de lo que lleva la clase `toque`. */
function marcarToque({ target, clientX, clientY }: PointerEvent) {
  const tocado = target instanceof Element && target.closest<HTMLElement>('.toque')
  if (!tocado) return
  const { left, top } = tocado.getBoundingClientRect()
  tocado.style.setProperty('--x', `${Math.round(clientX - left)}px`)
  tocado.style.setProperty('--y', `${Math.round(clientY - top)}px`)
}

let pulsado: Element | null = null

/**
 * Quien toca dos veces seguidas quiere una sola cosa: la segunda no es para lo que apareció en su sitio, ni para apagar
 * lo que acaba de encender.
 */
function descartarRepetido(evento: MouseEvent) {
  const control = evento.target instanceof Element ? evento.target.closest('button, a, label') : null
  if (evento.detail > 1 && (control !== pulsado || control?.matches('[role=switch]'))) {
    evento.preventDefault()
    evento.stopPropagation()
  } else {
    pulsado = control
  }
}

export function tactoActivo(): boolean {
  return leerLocal(CLAVE) !== 'no'
}

/** Al encenderlo vibra, para que se note el cambio. */
export function ponerTacto(encendido: boolean) {
  guardarLocal(CLAVE, encendido ? 'si' : 'no')
  if (encendido) darTacto('exito')
}

export function darTacto(tipo: keyof typeof PATRONES = 'suave') {
  if (tactoActivo()) hacerVibrar(PATRONES[tipo])
}
