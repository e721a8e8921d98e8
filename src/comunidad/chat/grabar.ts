/** Lo más largo que se graba. */
export const SEGUNDOS = 60

const WEBM = ['audio/webm;codecs=opus', 'audio/webm']
/** El primero se oye también en un iPhone con años. Windows lo hace tan grande que un minuto no cabría. */
const FORMATOS = /Windows/.test(navigator.userAgent) ? WEBM : ['audio/mp4', ...WEBM]

export interface Grabacion {
  /** La nota, como dirección `data:`; vacía si no se oyó nada. Suelta el micrófono. */
  acabar: () => Promise<string>
  /** La tira y suelta el micrófono. */
  tirar: () => void
}

/** Empieza a grabar una nota de voz. Falla si no se puede usar el micrófono. */
export async function grabar(): Promise<Grabacion> {
  const microfono = await navigator.mediaDevices.getUserMedia({ audio: true })
  const soltar = () => {
    for (const pista of microfono.getTracks()) pista.stop()
  }
  try {
    const mimeType = FORMATOS.find(formato => MediaRecorder.isTypeSupported(formato))
    const grabadora = new MediaRecorder(microfono, { mimeType, audioBitsPerSecond: 24_000 })
    const trozos: Blob[] = []
    grabadora.ondataavailable = ({ data }) => void trozos.push(data)
    const fin = new Promise(acabar => {
      grabadora.onstop = acabar
    })
    grabadora.start()
    const parar = () => {
      if (grabadora.state !== 'inactive') grabadora.stop()
      soltar()
    }
    return {
      async acabar() {
        parar()
        await fin
        // Sin lo que sigue: Safari lo escribe con un espacio y un punto, que una nota no puede llevar.
        const [type] = (grabadora.mimeType || 'audio/webm').split(';')
        const nota = new Blob(trozos, { type })
        return nota.size ? comoDireccion(nota) : ''
      },
      tirar: parar,
    }
  } catch (fallo) {
    soltar()
    throw fallo
  }
}

function comoDireccion(nota: Blob): Promise<string> {
  return new Promise((cumplir, fallar) => {
    const lector = new FileReader()
    lector.onload = () => cumplir(lector.result as string)
    lector.onerror = () => fallar(lector.error)
    lector.readAsDataURL(nota)
  })
}
