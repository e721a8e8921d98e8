/** El lema del taller. */
export const CITAS = { lema: ['Lucas 8:11 :2'] }
