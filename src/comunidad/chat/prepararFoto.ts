import { abrirImagen } from '../../personas/pantallaCuenta/perfil/recortarFoto.ts'
import { TOPE_FOTO } from './mensaje.ts'

/** La foto a un tamaño que cabe en un mensaje, como dirección `data:`. Falla con «foto-grande». */
export async function prepararFoto(archivo: Blob): Promise<string> {
  const imagen = await abrirImagen(archivo)
  const lienzo = document.createElement('canvas')
  const pincel = lienzo.getContext('2d')
  if (!pincel) throw new Error('sin-lienzo')
  try {
    for (const mayor of [700, 525, 394, 296]) {
      const escala = Math.min(1, mayor / Math.max(imagen.width, imagen.height))
      lienzo.width = Math.max(1, Math.round(imagen.width * escala))
      lienzo.height = Math.max(1, Math.round(imagen.height * escala))
      // Un JPEG no tiene transparencia: lo que no está pintado sale negro.
      pincel.fillStyle = 'white'
      pincel.fillRect(0, 0, lienzo.width, lienzo.height)
      pincel.imageSmoothingQuality = 'high'
      pincel.drawImage(imagen, 0, 0, lienzo.width, lienzo.height)
      const foto = lienzo.toDataURL('image/jpeg', 0.72)
      if (foto.length <= TOPE_FOTO) return foto
    }
  } finally {
    if ('close' in imagen) imagen.close()
  }
  throw new Error('foto-grande')
}
