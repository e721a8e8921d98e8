import { useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { COMO_FUE, compartirTexto } from '../../../shell/compartir/compartir.ts'
import { HojaVideoLeccion, type VideoDeLeccion } from './HojaVideoLeccion.tsx'

/** Lo que comparte una lección, y la hoja que hay que pintar. Sin vídeo no hay nada que elegir: sale el texto. */
export function usarCompartirEscuela() {
  const [elegido, setElegido] = useState<VideoDeLeccion>()
  const cerrar = () => setElegido(undefined)

  async function compartir(texto: string, titulo: string, video?: string) {
    if (video) setElegido({ video, texto, titulo })
    else await enviarTexto(texto, titulo)
  }

  const hoja = elegido && (
    <HojaVideoLeccion
      {...elegido}
      alEnviarEnlace={() => {
        cerrar()
        void enviarTexto(elegido.texto, elegido.titulo)
      }}
      alCerrar={cerrar}
    />
  )
  return { compartir, hoja }
}

async function enviarTexto(texto: string, titulo: string) {
  const como = COMO_FUE[await compartirTexto(texto, titulo)]
  if (como) mostrarAviso(como)
}
