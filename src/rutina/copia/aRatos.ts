/** Cinco años de marcas no se recorren en un fotograma: cada tanto se deja sitio a quien toca algo. */
const RATO_MS = 10

export const dejarSitio = () => new Promise(seguir => setTimeout(seguir))

/** Como `map`, para objetos con miles de claves. */
export async function pasarARatos<T, U>(
  mapa: Record<string, T>,
  pasar: (valor: T, clave: string) => U,
): Promise<Record<string, U>> {
  const nuevo: Record<string, U> = {}
  let hasta = performance.now() + RATO_MS
  for (const clave in mapa) {
    nuevo[clave] = pasar(mapa[clave], clave)
    if (performance.now() < hasta) continue
    await dejarSitio()
    hasta = performance.now() + RATO_MS
  }
  return nuevo
}

/** El objeto como JSON, en trozos cortos: juntar un texto así de largo también detiene la página. */
export async function escribirARatos(objeto: object): Promise<string[]> {
  const trozos = ['{']
  await pasarARatos(objeto as Record<string, unknown>, (valor, clave) => {
    if (valor === undefined) return
    trozos.push(`${trozos.length > 1 ? ',' : ''}${JSON.stringify(clave)}:${JSON.stringify(valor)}`)
  })
  trozos.push('}')
  return trozos
}
