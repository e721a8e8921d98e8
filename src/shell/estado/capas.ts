import { create } from 'zustand'
import type { PropsSala } from '../../pantallaSala/tipos.ts'

/** Lo que puede abrirse encima de la pantalla, con lo que cada cosa necesita para pintarse. */
export interface Capas {
  /** El editor de tareas, con el id de la que se cambia; sin él, para una nueva. */
  editor: { tarea?: string }
  /** La frase que sigue a una marca. `gloria`: se cumplió. */
  frase: { texto: string; fuente?: string; gloria: boolean }
  /** El código que protege la aplicación: mientras está, no se ve nada más. */
  cerradura: true
  sala: Pick<PropsSala, 'canal' | 'nombre' | 'fin' | 'conVoz' | 'quien' | 'padre' | 'minimizada'>
}

export const usarCapas = create<Partial<Capas>>(() => ({}))

export function abrirCapa<Nombre extends keyof Capas>(nombre: Nombre, datos: Capas[Nombre]) {
  usarCapas.setState({ [nombre]: datos })
}

export function cerrarCapa(nombre: keyof Capas) {
  usarCapas.setState({ [nombre]: undefined })
}
