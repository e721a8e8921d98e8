/** Lo que mide cada imagen, y la hoja A4 que llena, en puntos. */
export const ANCHO_PAGINA = 1240
export const ALTO_PAGINA = 1754
const HOJA = '595.28 841.89'
const PINTAR = 'q 595.28 0 0 841.89 0 0 cm /Im0 Do Q'

/** Un PDF con una imagen por página. Todo lo que no es imagen es ASCII: sus letras son sus octetos. */
export function pdfDeImagenes(imagenes: Uint8Array<ArrayBuffer>[]): Blob {
  const trozos: (string | Uint8Array<ArrayBuffer>)[] = []
  const dondeEmpiezan: number[] = []
  let escrito = 0
  function escribir(...que: typeof trozos) {
    trozos.push(...que)
    for (const { length } of que) escrito += length
  }
  function objeto(...cuerpo: typeof trozos) {
    dondeEmpiezan.push(escrito)
    escribir(`${dondeEmpiezan.length} 0 obj\n`, ...cuerpo, '\nendobj\n')
  }
  const flujo = (clave: string, datos: string | Uint8Array<ArrayBuffer>) =>
    objeto(`<< ${clave}/Length ${datos.length} >>\nstream\n`, datos, '\nendstream')

  escribir('%PDF-1.4\n%XXXX\n')
  objeto('<< /Type /Catalog /Pages 2 0 R >>')
  // Después van tres objetos por página.
  const paginas = imagenes.map((_, i) => `${3 + 3 * i} 0 R`)
  objeto(`<< /Type /Pages /Kids [${paginas.join(' ')}] /Count ${paginas.length} >>`)
  for (const imagen of imagenes) {
    const esta = dondeEmpiezan.length + 1
    objeto(
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${HOJA}]`,
      ` /Resources << /XObject << /Im0 ${esta + 2} 0 R >> >> /Contents ${esta + 1} 0 R >>`,
    )
    flujo('', PINTAR)
    flujo(
      `/Type /XObject /Subtype /Image /Width ${ANCHO_PAGINA} /Height ${ALTO_PAGINA} /ColorSpace /DeviceRGB /BitsPerComponent 8 /Filter /DCTDecode `,
      imagen,
    )
  }

  const tabla = escrito
  const cuantos = dondeEmpiezan.length + 1
  const entradas = dondeEmpiezan.map(donde => `${`${donde}`.padStart(10, '0')} 00000 n \n`)
  escribir(
    `xref\n0 ${cuantos}\n0000000000 65535 f \n`,
    ...entradas,
    `trailer\n<< /Size ${cuantos} /Root 1 0 R >>\nstartxref\n${tabla}\n%%EOF`,
  )
  return new Blob(trozos, { type: 'application/pdf' })
}
