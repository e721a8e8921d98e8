import { dibujarTarjeta, type Opciones } from './dibujarTarjeta.ts'

/** Un versículo o una frase hechos imagen, para mandarla. */
export const dibujarVersiculo = (texto: string, fuente: string, opciones?: Opciones): Promise<Blob> =>
  // Sólo la Biblia se escribe con su letra.
  dibujarTarjeta({ texto, fuente, cita: true, escritura: /\d:\d/.test(fuente) }, opciones)
