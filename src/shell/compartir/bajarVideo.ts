/** Lo que ocupa menos no es un vídeo: suele ser la página con que un servidor dice que no lo tiene. */
export const VIDEO_MIN = 50_000

/** Recibe qué parte ha llegado, de 0 a 99; nada, si no se sabe cuánto ocupa. */
export type Avanza = (porciento?: number) => void

export const porciento = (llegado: number, total: number) =>
  total > 0 ? Math.min(99, Math.round((llegado * 100) / total)) : undefined

/** Así empieza, en lo que se comparte, el párrafo con el enlace de un vídeo. */
export const MIRA_EL_VIDEO = '▶️ Mira el vídeo:'

/** Lo que se lee mientras llega. */
export const preparandoVideo = (porciento?: number) =>
  `Preparando el vídeo…${porciento === undefined ? '' : ` ${porciento} %`}`

/** Entrega el vídeo trozo a trozo. */
export async function bajar(
  direccion: string,
  avanza: Avanza,
  alLlegar: (trozo: Uint8Array<ArrayBuffer>) => Promise<void> | void,
) {
  const respuesta = await fetch(direccion)
  if (!respuesta.ok || !respuesta.body) throw new Error(`vídeo: ${respuesta.status}`)
  const total = Number(respuesta.headers.get('content-length'))
  let llegado = 0
  for (const lector = respuesta.body.getReader(); ; ) {
    const { done, value } = await lector.read()
    if (done) break
    await alLlegar(value)
    llegado += value.length
    avanza(porciento(llegado, total))
  }
  if (llegado < VIDEO_MIN) throw new Error('vídeo vacío')
}
