/** Lo que mide una foto escrita en su dirección, leído de su cabecera: se sabe sin esperar a pintarla. */
export function medidasDelJpeg(foto: string): { width: number; height: number } | undefined {
  const inicio = foto.indexOf(',') + 1
  const octetos = descifrar(foto.slice(inicio, inicio + 8192))
  const dos = (i: number) => octetos.charCodeAt(i) * 256 + octetos.charCodeAt(i + 1)
  for (let i = 2; octetos.charCodeAt(i) === 0xff; i += 2 + dos(i + 2)) {
    if ([0xc0, 0xc1, 0xc2].includes(octetos.charCodeAt(i + 1)))
      return { width: dos(i + 7), height: dos(i + 5) }
  }
}

/** Un JPEG de un kilobyte puede decir que mide 23 000 píxeles de lado, y el navegador les reserva sitio. */
export function cabeElJpeg(foto: string): boolean {
  const { width, height } = medidasDelJpeg(foto) ?? { width: Infinity, height: Infinity }
  return Math.max(width, height) <= 1024
}

function descifrar(base64: string): string {
  try {
    return atob(base64)
  } catch {
    return ''
  }
}
