/**
 * La pone cada persona y la ven todas: sólo vale el JPEG que recorta la aplicación, o la que trajo su cuenta de Google.
 * Otra dirección sabría quién la mira, y hay dibujos de un kilobyte que no se acaban nunca de pintar.
 */
const FOTO = /^(data:image\/jpeg;base64,\/9j\/|https:\/\/lh\d+\.googleusercontent\.com\/)/

/** La dirección con la que se ve la foto de un perfil, si es de fiar. */
export function fotoDeFiar(foto: unknown): string | undefined {
  if (typeof foto !== 'string' || !FOTO.test(foto)) return
  // Las de Google llegan del tamaño que se pida en la dirección.
  if (!foto.startsWith('data:')) return foto.replace(/[=?#].*$|$/s, '=s192-c')
  return cabeElJpeg(foto) ? foto : undefined
}

/** Lo que mide una foto escrita en su dirección, leído de su cabecera: se sabe sin esperar a pintarla. */
export function medidasDelJpeg(foto: string): { width: number; height: number } | undefined {
  const inicio = foto.indexOf(',') + 1
  const octetos = descifrar(foto.slice(inicio, inicio + 8192))
  const dos = (i: number) => octetos.charCodeAt(i) * 256 + octetos.charCodeAt(i + 1)
  for (let i = 2; octetos.charCodeAt(i) === 0xff; i += 2 + dos(i + 2)) {
    const marca = octetos.charCodeAt(i + 1)
    if ([0xc0, 0xc1, 0xc2].includes(marca)) return { width: dos(i + 7), height: dos(i + 5) }
    // Otras no van delante de las medidas, o no dicen cuánto ocupan: el navegador las leería de otra manera.
    if (![0xc4, 0xdb, 0xdd, 0xfe].includes(marca) && (marca < 0xe0 || marca > 0xef)) return
  }
}

/** Un JPEG de un kilobyte puede decir que mide 23 000 píxeles de lado, y el navegador les reserva sitio. */
export function cabeElJpeg(foto: string): boolean {
  const { width, height } = medidasDelJpeg(foto) ?? { width: 0, height: 0 }
  // Con un cero, el tamaño de verdad viene detrás de la imagen.
  return Math.min(width, height) > 0 && Math.max(width, height) <= 1024
}

function descifrar(base64: string): string {
  try {
    return atob(base64)
  } catch {
    return ''
  }
}
