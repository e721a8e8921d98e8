declare global {
  interface AlPortero {
    '/respuestas/lista': { solo: 'dueno'; da: { tarjetas: RespuestaPropuesta[] } }
    /** `propuesta`, sólo si se cambió. */
    '/respuestas/estado': {
      solo: 'dueno'
      pide: { id: string; estado: EstadoRespuesta; propuesta?: string }
    }
  }
}

export type EstadoRespuesta = 'pendiente' | 'enviada' | 'descartada'

/** Un mensaje que llegó a una de las cuentas de quien lleva la aplicación, y lo que podría contestar. */
export interface RespuestaPropuesta {
  id: string
  n: number
  /** Con quién, o en qué grupo. */
  chat: string
  cuenta: string
  grupo: boolean
  telefono?: string
  creada: number
  estado: EstadoRespuesta
  contexto?: string
  /** La captura de la conversación: dirección en el portero, que vale un día. */
  img?: string
  propuesta: string
}
