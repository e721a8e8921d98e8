/**
 * Turns an image file into a JPEG data URL small enough to store. The file is read whole, then
 * opened in up to two ways, and reducir draws each result on a canvas until one gives a usable
 * image. A null from any step means trying the next one.
 */
const LADO = 1100
/**
 * Counts characters of the finished data URL, base64 included, not bytes of the image.
 */
const CABE = 700_000

/** Una captura que cabe en un documento, como «data:»; null si no se pudo preparar. */
export async function encoger(archivo: File): Promise<string | null> {
  const entera = await leer(archivo).catch(() => null)
  if (entera === null) return null
  // The second way runs only if the first can't open the image, comes out black or doesn't fit.
  for (const abrir of [() => comoImagen(entera), () => createImageBitmap(archivo)]) {
    const reducida = await abrir().then(reducir, () => null)
    if (reducida) return reducida
  }
  // Last resort: the untouched file, if it already fits.
  return entera.length <= CABE ? entera : null
}

function leer(archivo: File): Promise<string> {
  return new Promise((listo, fallar) => {
    const lector = new FileReader()
    lector.onload = () => listo(`${lector.result}`)
    lector.onerror = () => fallar(lector.error)
    lector.readAsDataURL(archivo)
  })
}

async function comoImagen(direccion: string) {
  const imagen = new Image()
  imagen.src = direccion
  await imagen.decode()
  return imagen
}

function reducir(imagen: HTMLImageElement | ImageBitmap): string | null {
  // Never enlarges: 1080 × 2400 gives 1100 / 2400 and ends as 495 × 1100.
  const escala = Math.min(1, LADO / Math.max(imagen.width, imagen.height))
  const lienzo = document.createElement('canvas')
  lienzo.width = Math.max(1, Math.round(imagen.width * escala))
  lienzo.height = Math.max(1, Math.round(imagen.height * escala))
  const trazo = lienzo.getContext('2d')
  if (!trazo || !imagen.width) return null
  trazo.drawImage(imagen, 0, 0, lienzo.width, lienzo.height)
  if (esNegra(trazo, lienzo)) return null
  for (const calidad of [0.7, 0.55, 0.4, 0.3]) {
    const direccion = lienzo.toDataURL('image/jpeg', calidad)
    if (direccion.length <= CABE) return direccion
  }
  return null
}

/** Algunos teléfonos, con una captura grande, dan un lienzo negro en vez de un fallo. */
function esNegra(trazo: CanvasRenderingContext2D, { width, height }: HTMLCanvasElement): boolean {
  const { data } = trazo.getImageData(0, 0, width, height)
  // Four bytes per pixel, so this looks at about 400 pixels spread over the image, or every fourth
  // one if it is small.
  const paso = 4 * Math.max(4, Math.floor((width * height) / 400))
  for (let i = 0; i < data.length; i += paso)
    if (data[i] > 12 || data[i + 1] > 12 || data[i + 2] > 12) return false
  return true
}
