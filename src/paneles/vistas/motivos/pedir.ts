declare global {
  interface AlPortero {
    '/motivos/mios': { solo: 'dueno'; da: { dias: DiaDeMotivos[] } }
    /** Contesta los días que encontró y guardó; ninguno, si no halló de qué día es cada mensaje. */
    '/motivos/pegar': { solo: 'dueno'; pide: { texto: string }; da: { dias: DiaDeMotivos[] } }
    /** La página donde los pega quien los escribe. */
    '/motivos/enlace': { solo: 'dueno'; da: { enlace: string } }
  }
}

/** Por lo que ora el grupo un día. */
export interface DiaDeMotivos {
  fecha: string
  titulo: string
  /** Tal como se escribió. */
  texto: string
}
