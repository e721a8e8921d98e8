declare global {
  interface AlPortero {
    '/respaldo/estado': { solo: 'dueno'; da: { d: EstadoRespaldo } }
    /** Contesta cuando está pedida, no cuando está hecha. */
    '/respaldo/pedir': { solo: 'dueno'; da: { d: EstadoRespaldo } }
  }
}

/** Cómo va la copia de todo lo que guarda el servidor. */
export interface EstadoRespaldo {
  /** La última que salió bien. Lo que no se sabe, falta. */
  ultimo_ok?: {
    /** Milisegundos, o una fecha escrita. */
    terminado_en?: number | string
    empezado_en?: number | string
    gb?: number | string
    archivos?: number
    drive?: boolean | string
  }
  horas_desde_ultimo_ok?: number
  ultimo_intento?: { ok: boolean; nota?: string }
  pedido_pendiente: boolean
}
