import { create } from 'zustand'

/** Lo que puede abrirse encima de la pantalla, con lo que cada cosa necesita para pintarse. */
interface Capas {
  /** El editor de tareas, con el id de la que se cambia; sin él, para una nueva. */
  editor: { tarea?: string }
  /** La frase que sigue a una marca. `gloria`: se cumplió. */
  frase: { texto: string; fuente?: string; gloria: boolean }
  /** El código que protege la aplicación: mientras está, no se ve nada más. */
  cerradura: true
  sala: {
    canal: string
    nombre: string
    fin?: string
    conVoz: boolean
    chatGrande: boolean
    quien: { uid: string; nombre: string; usuario: string; foto?: string }
    /** La sala grande, si ésta es uno de sus grupos. */
    padre?: string
  }
}

export const usarCapas = create<Partial<Capas>>(() => ({}))

export function abrirCapa<Nombre extends keyof Capas>(nombre: Nombre, datos: Capas[Nombre]) {
  usarCapas.setState({ [nombre]: datos })
}

export function cerrarCapa(nombre: keyof Capas) {
  usarCapas.setState({ [nombre]: undefined })
}
