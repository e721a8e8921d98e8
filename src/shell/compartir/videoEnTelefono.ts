import { blobEnBase64, Filesystem } from './archivos.ts'
import { type Avanza, bajar, porciento, VIDEO_MIN } from './bajarVideo.ts'

const CARPETA = 'videos'
/** Los que se quedan guardados: quien lo compartió lo comparte a veces otra vez. */
const CABEN = 3
const TROZO = 1_048_576
const directory = 'CACHE'

/** Deja el vídeo en el teléfono, sin que pase entero por la memoria de la página, y dice dónde está. */
export async function traerAlTelefono(direccion: string, nombre: string, avanza: Avanza): Promise<string> {
  const path = `${CARPETA}/${nombre}`
  if (!(await ocupa(path))) {
    const parte = `${path}.parte`
    try {
      await descargarEn(parte, direccion, avanza)
      await Filesystem.rename({ from: parte, to: path, directory, toDirectory: directory })
    } catch (fallo) {
      await borrar(parte)
      throw fallo
    }
    void podar().catch(() => {})
  }
  return (await Filesystem.getUri({ path, directory })).uri
}

const ocupa = (path: string) =>
  Filesystem.stat({ path, directory }).then(
    ({ size }) => size > VIDEO_MIN,
    () => false,
  )

const borrar = (path: string) => Filesystem.deleteFile({ path, directory }).catch(() => {})

/** Lo baja el teléfono. Donde no sabe, la página se lo va dando por trozos. */
async function descargarEn(path: string, url: string, avanza: Avanza) {
  const oyente = await Filesystem.addListener('progress', suceso => {
    if (suceso.url === url) avanza(porciento(suceso.bytes, suceso.contentLength))
  })
  try {
    await Filesystem.downloadFile({ url, path, directory, recursive: true, progress: true })
    if (await ocupa(path)) return
  } catch {
  } finally {
    await oyente.remove()
  }
  await borrar(path)
  await porTrozos(path, url, avanza)
}

async function porTrozos(path: string, url: string, avanza: Avanza) {
  let junto: Uint8Array<ArrayBuffer>[] = []
  let empezado = false
  async function escribir() {
    const data = await blobEnBase64(new Blob(junto))
    junto = []
    if (empezado) await Filesystem.appendFile({ path, data, directory })
    else await Filesystem.writeFile({ path, data, directory, recursive: true })
    empezado = true
  }
  await bajar(url, avanza, async trozo => {
    junto.push(trozo)
    if (junto.reduce((suma, { length }) => suma + length, 0) >= TROZO) await escribir()
  })
  if (junto.length) await escribir()
}

/** Quedan los últimos. */
async function podar() {
  const { files } = await Filesystem.readdir({ path: CARPETA, directory })
  const videos = files.filter(({ name }) => name.endsWith('.mp4'))
  const sobran = videos.sort((uno, otro) => (otro.mtime ?? 0) - (uno.mtime ?? 0)).slice(CABEN)
  for (const { name } of sobran) await borrar(`${CARPETA}/${name}`)
}
