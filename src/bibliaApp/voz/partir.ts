/** Trozos de hasta tantas letras, cortados donde se respira, con el sitio de cada uno en el texto. */
export function partir(texto: string, letras: number): { texto: string; desde: number }[] {
  const trozos = []
  let desde = 0
  while (texto.length - desde > letras) {
    const tramo = texto.slice(desde, desde + letras)
    // Tras un signo, si no deja el trozo en nada; si no lo hay, entre dos palabras.
    const [trozo] = tramo.match(/^.{30,}[,.;:?!] |^.+ /) ?? [tramo]
    trozos.push({ texto: trozo, desde })
    desde += trozo.length
  }
  trozos.push({ texto: texto.slice(desde), desde })
  return trozos
}
