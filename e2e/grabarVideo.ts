import type { Page } from 'playwright-core'

/** Un mp4 de dos minutos, grabado en dos segundos: se le dice al navegador que cada uno dura sesenta. */
export async function grabarVideo(pagina: Page): Promise<Buffer> {
  const bytes = await pagina.evaluate(async () => {
    const lienzo = document.createElement('canvas')
    const pincel = lienzo.getContext('2d')!
    const grabadora = new MediaRecorder(lienzo.captureStream(), { mimeType: 'video/mp4;codecs=avc1.42E01E' })
    const grabado = new Promise<Blob>(bien => {
      grabadora.ondataavailable = ({ data }) => bien(data)
    })
    grabadora.start()
    const empezo = performance.now()
    while (performance.now() - empezo < 2000) {
      pincel.fillStyle = `hsl(${performance.now()} 50% 50%)`
      pincel.fillRect(0, 0, lienzo.width, lienzo.height)
      await new Promise(requestAnimationFrame)
    }
    grabadora.stop()
    return [...new Uint8Array(await (await grabado).arrayBuffer())]
  })
  const video = Buffer.from(bytes)
  for (const caja of ['mvhd', 'mdhd']) {
    const sitio = video.indexOf(caja)
    const ritmo = sitio + (video[sitio + 4] === 1 ? 24 : 16)
    video.writeUInt32BE(video.readUInt32BE(ritmo) / 60, ritmo)
  }
  return video
}
