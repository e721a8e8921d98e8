import { abrirCapa, cerrarCapa, usarCapas } from '../shell/estado/capas.ts'

/** La sala se abre y se cierra como cualquier otra capa, y con ella la llamada. */

export const salirDeLaSala = () => cerrarCapa('sala')

/** Se ve la aplicación, y la llamada sigue. */
export const minimizar = () => verMinimizada(true)
export const restaurar = () => verMinimizada(false)

function verMinimizada(minimizada: boolean) {
  const { sala } = usarCapas.getState()
  if (sala) abrirCapa('sala', { ...sala, minimizada })
}
