import { usarVista } from '../../escuela/pantalla/vista.ts'
import { type IdPantalla, ORDEN_PESTANAS } from '../../shell/estado/navegacion.ts'

/** La pestaña desde la que se abrió lo que se ve, y a la que se vuelve. */
export function pestanaDe(pantalla: IdPantalla): IdPantalla {
  if (ORDEN_PESTANAS.includes(pantalla)) return pantalla
  return pantalla === 'escuela' ? usarVista.getState().desde : 'mas'
}
