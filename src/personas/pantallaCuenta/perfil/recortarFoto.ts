const LADO_FOTO = 192

/** El cuadrado del centro, pequeño, como dirección `data:`: es lo único de la imagen que sale del teléfono. */
export async function recortarFoto(archivo: Blob): Promise<string> {
  const imagen = await abrirImagen(archivo)
  const lado = Math.min(imagen.width, imagen.height)
  const lienzo = document.createElement('canvas')
  lienzo.width = lienzo.height = LADO_FOTO
  const pincel = lienzo.getContext('2d')
  if (!pincel) throw new Error('sin-lienzo')

  // Un JPEG no tiene transparencia: lo que no está pintado sale negro.
  pincel.fillStyle = 'white'
  pincel.fillRect(0, 0, LADO_FOTO, LADO_FOTO)
  pincel.imageSmoothingQuality = 'high'
  const [x, y] = [(imagen.width - lado) / 2, (imagen.height - lado) / 2]
  pincel.drawImage(imagen, x, y, lado, lado, 0, 0, LADO_FOTO, LADO_FOTO)
  if ('close' in imagen) imagen.close()
  return lienzo.toDataURL('image/jpeg', 0.75)
}

/** Una imagen del teléfono, lista para pintarla en un lienzo. */
export async function abrirImagen(archivo: Blob): Promise<ImageBitmap | HTMLImageElement> {
  if ('createImageBitmap' in window) return createImageBitmap(archivo)
  const imagen = new Image()
  imagen.src = URL.createObjectURL(archivo)
  try {
    await imagen.decode()
  } catch (causa) {
    throw new Error('no-se-pudo-leer', { cause: causa })
  } finally {
    URL.revokeObjectURL(imagen.src)
  }
  return imagen
}
