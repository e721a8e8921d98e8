import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { apuntarCerraduraVista } from './llave.ts'

/** Desde ahora, y hasta que alguien ponga el código, de la aplicación no se ve nada (base.css). */
export function cerrarPuerta() {
  document.documentElement.dataset.cerrada = ''
  abrirCapa('cerradura', true)
}

export function abrirPuerta() {
  apuntarCerraduraVista()
  delete document.documentElement.dataset.cerrada
  cerrarCapa('cerradura')
}

/** Lo hace ya o, si está cerrada, en cuanto se abra. */
export function alAbrirPuerta(hacer: () => void) {
  if (!usarCapas.getState().cerradura) return hacer()
  const soltar = usarCapas.subscribe(({ cerradura }) => {
    if (cerradura) return
    soltar()
    hacer()
  })
}
