import { abrirCapa } from '../../shell/estado/capas.ts'

/** Desde ahora, y hasta que alguien ponga el código, de la aplicación no se ve nada (base.css). */
export function cerrarPuerta() {
  document.documentElement.dataset.cerrada = ''
  abrirCapa('cerradura', true)
}
