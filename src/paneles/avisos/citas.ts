/** Con lo que se ora mientras dura la prueba. */
export const CITAS = { oracion: ['Filipenses 4:6'] }
