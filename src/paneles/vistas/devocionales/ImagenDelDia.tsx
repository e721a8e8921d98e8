/*
 * Shows the day's announcement image and shares it together with the alert text. The picture is
 * requested directly by the img element, and sharing fetches the same address again to get a Blob
 * to hand over.
 */
import { useState } from 'react'
import { copiar } from '../../../shell/compartir/compartir.ts'
import { compartirImagen } from '../../../shell/compartir/imagen.ts'
import { Boton } from '../../../shell/kit/Boton.tsx'
import { traerDeLaCarpeta } from './carpeta.ts'

interface Props {
  carpeta: string
  dia: number
  /** Va con ella. */
  alerta: string
}

/** La imagen que anuncia el día, si la hay. */
export function ImagenDelDia({ carpeta, dia, alerta }: Props) {
  const direccion = `${carpeta}/imagen.jpg`
  // Assumes the image exists until the browser fails to load it. The component then renders
  // nothing, button included, so a day without an image leaves no gap.
  const [hay, setHay] = useState(true)
  const [dicho, setDicho] = useState('')
  if (!hay) return null

  async function compartir() {
    setDicho('Preparando…')
    try {
      const imagen = await (await traerDeLaCarpeta(direccion)).blob()
      const como = await compartirImagen(imagen, `dia-${dia}.jpg`, `Día ${dia}`, alerta)
      // Any result but a failure goes on to copy the alert as well, for chats that take the image
      // and drop its text. If the copy does not succeed the status is cleared without mentioning
      // it, since the sharing itself did not fail.
      if (como === 'fallo') setDicho('No se pudo compartir.')
      else
        setDicho(
          (await copiar(alerta)) === 'copiado'
            ? 'La alerta también quedó copiada, por si hay que pegarla.'
            : '',
        )
    } catch {
      // Reached when the fetch times out, answers with an error status or its body cannot be read;
      // the message names the image because nothing has been shared yet.
      setDicho('No se pudo traer la imagen.')
    }
  }

  return (
    <>
      <img
        className="mt-4 w-full rounded-boton"
        alt={`Imagen del día ${dia}`}
        onError={() => setHay(false)}
        src={direccion}
      />
      <Boton ancho className="mt-4" onClick={compartir}>
        Compartir la imagen con la alerta
      </Boton>
      <p className="nota mt-2" role="status">
        {dicho}
      </p>
    </>
  )
}
