import type { TarjetaEnsenanza } from '../../../devocional/ensenanzas/tarjetas.ts'

declare global {
  interface AlPortero {
    '/devocional/mios': { solo: 'dueno'; da: { dias: DiaPreparado[] } }
  }
}

export interface DiaPreparado {
  /** Del plan del grupo, del 1 al 365. */
  dia: number
  fecha?: string
  tema: string
  /**
   * Su carpeta en el portero. De ella se leen, sin cuenta y durante un día, `/datos` (`DatosDelDia`), `/imagen.jpg` y
   * `/ensenanzas` (`EnsenanzasDeUnDia`). Lo que no hay contesta 404.
   */
  enlace: string
}

/** Los textos de un día. El que no está escrito, falta. */
export interface DatosDelDia {
  tema: string
  /** El devocional de las 5. */
  b1?: string
  /** Con qué se pidió la imagen. */
  b2?: string
  /** Lo que aprendió quien lo escribe. */
  b3?: string
  /** La alerta de la noche. */
  b4?: string
}

export interface EnsenanzasDeUnDia {
  tarjetas: TarjetaEnsenanza[]
}
