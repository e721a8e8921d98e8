/** Los pares de un formulario, uno a uno: entero y descifrado de una vez ocuparía varias veces lo que pesa. */
export function* leerFormulario(cuerpo: Buffer): Generator<[clave: string, valor: string]> {
  for (let desde = 0; desde < cuerpo.length; ) {
    const fin = buscar(cuerpo, '&', desde, cuerpo.length)
    const igual = buscar(cuerpo, '=', desde, fin)
    yield [descifrar(cuerpo, desde, igual), descifrar(cuerpo, igual + 1, fin)]
    desde = fin + 1
  }
}

function buscar(cuerpo: Buffer, signo: string, desde: number, fin: number): number {
  const lugar = cuerpo.subarray(desde, fin).indexOf(signo)
  return lugar < 0 ? fin : desde + lugar
}

const [MAS, ESPACIO, TANTO] = Buffer.from('+ %')

/** Escribe encima de lo que lee, que nunca es más corto. Con `URLSearchParams`, veinte megas tardan dos segundos. */
function descifrar(cuerpo: Buffer, desde: number, fin: number): string {
  let hasta = desde
  for (let i = desde; i < fin; i++) {
    const octeto = cuerpo[i]
    if (octeto === TANTO) {
      const [alto, bajo] = [cifra(cuerpo[i + 1]), cifra(cuerpo[i + 2])]
      const vale = i + 2 < fin && alto >= 0 && bajo >= 0
      cuerpo[hasta++] = vale ? alto * 16 + bajo : octeto
      if (vale) i += 2
    } else cuerpo[hasta++] = octeto === MAS ? ESPACIO : octeto
  }
  return cuerpo.toString('utf8', Math.min(desde, fin), hasta)
}

/** De un signo a su valor en hexadecimal, o -1. */
function cifra(octeto: number): number {
  if (octeto >= 48 && octeto <= 57) return octeto - 48
  const letra = octeto | 32
  return letra >= 97 && letra <= 102 ? letra - 87 : -1
}
