import { create } from 'zustand'
import { guardarLocal, leerLocalMapa } from '../../shell/local.ts'

const CLAVE = 'pradelo.diario.borradores'

/** El lugar de la nota que aún no existe. */
export const NUEVA = 'nueva'

/**
 * Lo que se está escribiendo, por el id de su nota. Queda en el teléfono con cada letra, y todas las pestañas escriben
 * en el mismo: cambiar de pantalla, cerrar o quedarse sin batería no se lleva nada.
 */
const usarBorradores = create<Record<string, string>>(leerGuardados)
addEventListener('storage', ({ key }) => {
  if (key === CLAVE) usarBorradores.setState(leerGuardados(), true)
})

function leerGuardados(): Record<string, string> {
  const guardados = Object.entries(leerLocalMapa(CLAVE))
  return Object.fromEntries(guardados.filter((uno): uno is [string, string] => typeof uno[1] === 'string'))
}

export function usarBorrador(id: string): string | undefined {
  return usarBorradores(borradores => borradores[id])
}

/** Sin texto, lo olvida: ya está en el diario, o nadie lo quiere. */
export function ponerBorrador(id: string, texto?: string) {
  const { [id]: _anterior, ...otros } = usarBorradores.getState()
  const borradores = texto === undefined ? otros : { ...otros, [id]: texto }
  usarBorradores.setState(borradores, true)
  guardarLocal(CLAVE, Object.keys(borradores).length ? JSON.stringify(borradores) : null)
}
