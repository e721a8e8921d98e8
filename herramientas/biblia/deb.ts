import { createRequire } from 'node:module'

// El paquete es CommonJS y Node no le encuentra los nombres con `import`.
const { XzReadableStream }: typeof import('xz-decompress') = createRequire(import.meta.url)('xz-decompress')

/** Los archivos de un paquete de Debian, por su ruta, sin necesitar `dpkg` ni `tar`. */
export async function abrirDeb(deb: Buffer): Promise<Map<string, Buffer>> {
  const datos = leerAr(deb).get('data.tar.xz')
  if (!datos) throw new Error('El paquete no trae data.tar.xz')
  const descomprimido = new XzReadableStream(new Blob([new Uint8Array(datos)]).stream())
  return leerTar(Buffer.from(await new Response(descomprimido).arrayBuffer()))
}

/** El archivador `ar`: tras la firma, cada archivo lleva delante 60 letras de cabecera. */
function leerAr(ar: Buffer): Map<string, Buffer> {
  const archivos = new Map<string, Buffer>()
  for (let aqui = '!<arch>\n'.length; aqui + 60 <= ar.length; ) {
    const nombre = ar.toString('latin1', aqui, aqui + 16).trim()
    const largo = Number(ar.toString('latin1', aqui + 48, aqui + 58))
    archivos.set(nombre, ar.subarray(aqui + 60, aqui + 60 + largo))
    aqui += 60 + largo + (largo % 2)
  }
  return archivos
}

/** El archivador `tar`: todo en bloques de 512, el primero de cada archivo con su nombre y su largo en octal. */
function leerTar(tar: Buffer): Map<string, Buffer> {
  const archivos = new Map<string, Buffer>()
  for (let aqui = 0; tar[aqui]; ) {
    const nombre = tar.toString('utf8', aqui, aqui + 100).replace(/\0.*$/s, '')
    const largo = Number.parseInt(tar.toString('latin1', aqui + 124, aqui + 136), 8)
    archivos.set(nombre, tar.subarray(aqui + 512, aqui + 512 + largo))
    aqui += 512 + Math.ceil(largo / 512) * 512
  }
  return archivos
}
