import { dejarSitio } from './aRatos.ts'

/** De poco en poco: los navegadores aprietan en el mismo hilo en que se toca la pantalla. */
export async function apretar(trozos: string[]): Promise<Uint8Array<ArrayBuffer>> {
  const { readable, writable } = new CompressionStream('gzip')
  const apretado = new Response(readable).arrayBuffer()
  const escritor = writable.getWriter()
  for (let i = 0; i < trozos.length; i += 500) {
    await escritor.write(new TextEncoder().encode(trozos.slice(i, i + 500).join('')))
    await dejarSitio()
  }
  await escritor.close()
  return new Uint8Array(await apretado)
}

export function soltar(apretado: Uint8Array): Promise<string> {
  const octetos = apretado as Uint8Array<ArrayBuffer>
  return new Response(new Blob([octetos]).stream().pipeThrough(new DecompressionStream('gzip'))).text()
}
