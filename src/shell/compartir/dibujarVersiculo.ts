import { dibujarTarjeta, type Opciones } from './dibujarTarjeta.ts'

/** Un versículo, una frase o un mensaje hechos imagen, para mandarlos. */
export function dibujarVersiculo(texto: string, fuente: string, opciones?: Opciones): Promise<Blob> {
  // Los mensajes empiezan por su título, en mayúsculas y en un párrafo suyo.
  const [, titulo, mensaje] = texto.match(/^(\P{Ll}+?)\n\n(.+)$/su) ?? []
  if (mensaje) return dibujarTarjeta({ titulo, texto: mensaje, fuente }, opciones)
  // Sólo la Biblia se escribe con su letra.
  return dibujarTarjeta({ texto, fuente, cita: true, escritura: /\d:\d/.test(fuente) }, opciones)
}
