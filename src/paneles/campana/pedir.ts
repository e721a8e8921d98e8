declare global {
  interface AlPortero {
    '/campana/decisiones': { solo: 'dueno'; da: { decisiones: Record<string, DecisionCampana> } }
    '/campana/decidir': { solo: 'dueno'; pide: { id: string; estado: EstadoDecision; nota: string } }
    '/campana/render': { solo: 'dueno'; da: { render: RenderCampana | null } }
  }
}

export type EstadoDecision = 'aprobada' | 'cambiar' | 'pendiente'

/** Lo que se decidió de una publicación de la campaña. */
export interface DecisionCampana {
  estado: EstadoDecision
  /** Qué hay que cambiar. */
  nota: string
  en: number
  /** Cómo va en cada red: «publicada», «programada», o falló. */
  redes?: Record<string, { estado: string; detalle: string }>
}

/** Cómo va el vídeo que se está haciendo. */
export interface RenderCampana {
  video: string
  fase: string
  en: number
  total?: number
  hechos?: number
  faltanMin?: number
  listoHacia?: string
}
