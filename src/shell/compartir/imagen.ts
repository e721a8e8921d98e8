/** Un versículo o una frase hechos imagen, para mandarla. */
export async function dibujarVersiculo(
  _texto: string,
  _fuente: string,
  _opciones: { noche?: boolean; fondo?: boolean } = {},
): Promise<Blob> {
  throw new Error('No se pudo crear la imagen')
}

export async function compartirImagen(
  _archivo: Blob,
  _nombre: string,
  _titulo: string,
  _texto?: string,
): Promise<'compartido' | 'descarga' | 'fallo'> {
  return 'fallo'
}
