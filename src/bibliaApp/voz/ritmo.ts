/** Lo que se tarda en leer tantas letras, según lo que se ha visto tardar. */
export const segundosPara = (caracteres: number, velocidad: number) => caracteres / (13.5 * velocidad)

/** «1:15», «1:02:05». */
export const reloj = (segundos: number) => `${Math.floor(segundos / 60)}:${Math.round(segundos) % 60}`
