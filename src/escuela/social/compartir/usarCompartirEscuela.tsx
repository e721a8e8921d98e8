import { useState } from 'react'
import { compartirTexto } from '../../../shell/compartir/compartir.ts'
import { HojaVideoLeccion, type VideoDeLeccion } from './HojaVideoLeccion.tsx'

/** Lo que comparte una lección, y la hoja que hay que pintar. Sin vídeo no hay nada que elegir: sale el texto. */
export function usarCompartirEscuela() {
  const [elegido, setElegido] = useState<VideoDeLeccion>()
  const cerrar = () => setElegido(undefined)

  async function compartir(texto: string, titulo: string, video?: string) {
    if (video) setElegido({ video, texto, titulo })
    else await compartirTexto(texto, titulo)
  }

  const hoja = elegido && (
    <HojaVideoLeccion
      {...elegido}
      alEnviarEnlace={() => {
        cerrar()
        void compartirTexto(elegido.texto, elegido.titulo)
      }}
      alCerrar={cerrar}
    />
  )
  return { compartir, hoja }
}
