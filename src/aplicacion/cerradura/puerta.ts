import { cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { apuntarCerraduraVista } from './llave.ts'

export function abrirPuerta() {
  apuntarCerraduraVista()
  delete document.documentElement.dataset.cerrada
  cerrarCapa('cerradura')
}

/** Lo hace ya o, si está cerrada, en cuanto se abra. Por aquí pasa lo que abre algo sin que nadie lo toque. */
export function alAbrirPuerta(hacer: () => void) {
  if (!usarCapas.getState().cerradura) return hacer()
  const soltar = usarCapas.subscribe(({ cerradura }) => {
    if (cerradura) return
    soltar()
    hacer()
  })
}
