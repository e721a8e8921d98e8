import qrcode from 'qrcode-generator'

/** El dibujo de un código que lee cualquier cámara, en un cuadrado de `lado` módulos. Aguanta un hueco en el centro. */
export function codigoQr(texto: string): { lado: number; trazo: string } {
  const qr = qrcode(0, 'H')
  qr.addData(texto)
  qr.make()
  const lado = qr.getModuleCount()
  let trazo = ''
  for (let fila = 0; fila < lado; fila++) {
    for (let columna = 0; columna < lado; columna++) {
      const desde = columna
      while (columna < lado && qr.isDark(fila, columna)) columna++
      if (columna > desde) trazo += `M${desde} ${fila}h${columna - desde}v1h${desde - columna}z`
    }
  }
  return { lado, trazo }
}

/** Cuánto del lado deja libre en el centro, para la llama. */
export const HUECO_QR = 0.22
