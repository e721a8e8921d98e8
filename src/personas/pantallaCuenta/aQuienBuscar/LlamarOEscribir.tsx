import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { abrirEnlace } from '../../../shell/compartir/abrirEnlace.ts'
import { enlaceLlamada, enlaceWhatsapp } from '../../../shell/compartir/whatsapp.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'

interface Props {
  whatsapp: string
  /** Lo que dice el botón de la llamada. */
  llamar: string
  /** Se abrió la llamada o el chat. */
  alAbrir: () => void
}

/** Por dónde hablar con un hermano. */
export function LlamarOEscribir({ whatsapp, llamar, alAbrir }: Props) {
  const llamada = enlaceLlamada(whatsapp)
  const chat = enlaceWhatsapp(whatsapp)

  async function abrir(enlace: string) {
    if (await abrirEnlace(enlace)) alAbrir()
    else mostrarAviso('No se pudo abrir. Prueba otra vez.')
  }

  return (
    <div className="mt-4 grid gap-3">
      {llamada && (
        <Boton variante="fuerte" ancho onClick={() => abrir(llamada)}>
          {llamar}
        </Boton>
      )}
      {chat && (
        <Boton ancho onClick={() => abrir(chat)}>
          Escribirle por WhatsApp
        </Boton>
      )}
    </div>
  )
}
