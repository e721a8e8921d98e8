/** Las partes fraccionarias de las raíces de los primeros primos, de donde SHA-256 saca sus constantes. */
const PRIMOS = Array.from({ length: 312 }, (_, n) => n).filter(
  n => n > 1 && !Array.from({ length: n }, (_, d) => d).some(d => d > 1 && n % d === 0),
)
/**
 * Keeps the first 32 bits of the fractional part, as a signed integer. For the prime 2, the root
 * 1.41421356… leaves 0.41421356…, which times 2 ** 32 gives 0x6a09e667.
 */
const fraccion = (raiz: number) => ((raiz % 1) * 2 ** 32) | 0
const INICIO = PRIMOS.slice(0, 8).map(primo => fraccion(Math.sqrt(primo)))
/**
 * There are exactly 64 primes below 312, the last being 311, so there is one constant for each
 * round.
 */
const VUELTAS = PRIMOS.map(primo => fraccion(Math.cbrt(primo)))

const girar = (n: number, cuanto: number) => (n >>> cuanto) | (n << (32 - cuanto))

/** Para donde el navegador no ofrece el suyo: una página que no llega por https. */
export function sha256(octetos: Uint8Array): Uint8Array {
  // The 9 extra bytes are the 0x80 mark and an 8-byte length. 55 bytes of input still fit in one
  // block of 64, while 56 need 128.
  const bloques = new Uint8Array(Math.ceil((octetos.length + 9) / 64) * 64)
  bloques.set(octetos)
  bloques[octetos.length] = 0x80
  const datos = new DataView(bloques.buffer)
  datos.setUint32(bloques.length - 4, octetos.length * 8)

  let estado = INICIO
  for (let bloque = 0; bloque < bloques.length; bloque += 64) {
    const w = Array.from({ length: 16 }, (_, i) => datos.getInt32(bloque + i * 4))
    for (let i = 16; i < 64; i++) {
      const [antigua, reciente] = [w[i - 15], w[i - 2]]
      const s0 = girar(antigua, 7) ^ girar(antigua, 18) ^ (antigua >>> 3)
      const s1 = girar(reciente, 17) ^ girar(reciente, 19) ^ (reciente >>> 10)
      w[i] = (w[i - 16] + s0 + w[i - 7] + s1) | 0
    }
    const fin = VUELTAS.reduce(([a, b, c, d, e, f, g, h], k, i) => {
      const s1 = girar(e, 6) ^ girar(e, 11) ^ girar(e, 25)
      const uno = (h + s1 + ((e & f) ^ (~e & g)) + k + w[i]) | 0
      const s0 = girar(a, 2) ^ girar(a, 13) ^ girar(a, 22)
      const dos = (s0 + ((a & b) ^ (a & c) ^ (b & c))) | 0
      return [(uno + dos) | 0, a, b, c, (d + uno) | 0, e, f, g]
    }, estado)
    estado = estado.map((n, i) => (n + fin[i]) | 0)
  }
  // Uint8Array keeps the low 8 bits of each number, so the shifts need no mask.
  return new Uint8Array(estado.flatMap(n => [n >>> 24, n >>> 16, n >>> 8, n]))
}
