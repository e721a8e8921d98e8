import { create } from 'zustand'
import type { IdComunidad } from '../comunidades.ts'

/** Lo que puede abrirse encima de la pantalla, con lo que cada cosa necesita para pintarse. */
export interface Capas {
  /** El editor de tareas, con el id de la que se cambia; sin él, para una nueva. `escrito`: lo que se dejó a medias. `dictar`: se viene a decirla. `corto`: la primera, con lo justo. */
  editor: { tarea?: string; escrito?: unknown; dictar?: true; corto?: true }
  /** El repaso de hoy de un plan, por su id. */
  repaso: { plan: string }
  /** La frase que sigue a una marca. `gloria`: se cumplió. `deshacer` quita la marca; `que`, lo que se quita si son varias. */
  frase: { texto: string; fuente?: string; gloria: boolean; que?: string; deshacer?: () => void }
  /** El código que protege la aplicación: mientras está, no se ve nada más. */
  cerradura: true
  sala: SalaAbierta
  /** El tutorial que se mira; «centro», donde se elige, o «videos», los grabados. */
  tutorial: string
  /** La noche, con la pantalla encendida hasta que suene la alarma. */
  velando: true
  /** Los cumpleaños de los seres queridos. */
  cumpleanos: true
  /** Donde alguien se ofrece a guiar una célula. */
  postulacion: true
  compartirApp: true
  /** Los vídeos de Pradelo que se pueden ver y publicar. */
  videos: true
  /** Quien llega por el enlace de una sala y no tiene cuenta ve antes la reunión, y después dice quién es. */
  invitacion: 'reunion' | 'cuenta'
  /** Los juegos; con `enlace`, el que pide: «?jugar=conecta». */
  juegos: { enlace?: string }
  /** El chat de una comunidad. */
  chat: IdComunidad
  /**
   * A quién acudir cuando alguien está en peligro. Se abre desde cualquier sitio, también desde una sala. Con un nombre, es
   * para quien acompaña a esa persona.
   */
  ayuda: true | { acompanar: string }
}

/** La sala en la que se está. Con otro `canal` es otra pantalla. */
export interface SalaAbierta {
  canal: string
  /** Con él, quien puede abre la reunión que aún no está abierta. */
  nombre?: string
  /** «06:00», la hora a la que se espera acabar: pone la campana a quien abre la reunión. */
  fin?: string
  quien: { uid: string; nombre: string; usuario: string; foto?: string }
  /** Entra en la llamada al momento, en vez de quedarse mirando. */
  conVoz?: boolean
  /** La sala principal, si ésta es uno de sus grupos. */
  padre?: string
  /** La sala sigue, y se ve la aplicación. */
  minimizada?: boolean
}

/** Quien está en uno de los grupos de una reunión está en ella: a ésa se vuelve, no se entra otra vez. */
export const esEnLaQueEstoy = (canal: string, { sala }: Partial<Capas>) =>
  sala !== undefined && [sala.canal, sala.padre].includes(canal)

export const usarCapas = create<Partial<Capas>>(() => ({}))

export function abrirCapa<Nombre extends keyof Capas>(nombre: Nombre, datos: Capas[Nombre]) {
  usarCapas.setState({ [nombre]: datos })
}

export function cerrarCapa(nombre: keyof Capas) {
  usarCapas.setState({ [nombre]: undefined })
}
