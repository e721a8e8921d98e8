import { create } from 'zustand'
import { enSala } from '../../salas/enSala/estado.ts'
import { modoTransmision } from '../../salas/motor/delTelefono.ts'
import { mostrarAviso } from '../../shell/avisos/avisos.ts'

/** La sala en un directo: desde un ordenador se captura una vista hecha para ello; desde el teléfono, su pantalla. */
export const usarEnVivo = create(() => ({
  /** La vista o, en el teléfono, lo que hay que hacer antes. */
  abierto: false,
  /** El teléfono pone la sala a sonar para quien graba su pantalla. */
  transmite: false,
}))

export const abrirEnVivo = () => usarEnVivo.setState({ abierto: true })
export const cerrarEnVivo = () => usarEnVivo.setState({ abierto: false })

export async function transmitir() {
  const { canal } = enSala.getState()
  cerrarEnVivo()
  const sePudo = await modoTransmision(true)
  // Mientras contestaba pudo salirse de la sala.
  if (sePudo && enSala.getState().canal !== canal) return void modoTransmision(false)
  usarEnVivo.setState({ transmite: sePudo })
  if (!sePudo) mostrarAviso('Para transmitir desde el teléfono, actualiza Pradelo a la última versión.')
}

export function dejarDeTransmitir() {
  if (usarEnVivo.getState().transmite) void modoTransmision(false)
  usarEnVivo.setState({ abierto: false, transmite: false })
}
