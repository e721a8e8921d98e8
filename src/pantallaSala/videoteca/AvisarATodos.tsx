/*
 * Asks whether to call the others before a video is put, and stays open while the answer is
 * carried out. `responder` passes the choice to `onResponder`: on false it shows the failure and
 * enables both answers again.
 */
import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'

interface Props {
  /**
   * Missing when the choice was a bare id, as with a pasted link; the text then starts without it.
   */
  titulo?: string
  /** Fuera de la sala también lo sabrán. */
  salen: boolean
  /** Dice si se pudo poner. */
  onResponder: (avisar: boolean) => Promise<boolean>
  onCancelar: () => void
}

/** Antes de poner un vídeo: lo ven los que están, o se llama también a los demás. */
export function AvisarATodos({ titulo, salen, onResponder, onCancelar }: Props) {
  const [como, setComo] = useState<'poniendo' | 'fallo'>()
  async function responder(avisar: boolean) {
    // Also clears an earlier 'fallo', so the alert goes away during a retry.
    setComo('poniendo')
    // On success nothing is reset: the answers stay disabled until the caller closes the sheet,
    // and a second tap can't put the video twice.
    if (!(await onResponder(avisar))) setComo('fallo')
  }
  const poniendo = como === 'poniendo'
  return (
    <HojaSala nombre="Avisar a los hermanos" alCerrar={onCancelar}>
      <h2 className="titulo">¿Avisar a los hermanos?</h2>
      <p className="mt-3">
        {titulo && `«${titulo}». `}
        {salen
          ? 'Les llega un aviso sin sonido para entrar a verlo, y el vídeo se les abre solo en la sala.'
          : 'El vídeo se les abre solo en la sala.'}
      </p>
      <div className="mt-6 grid gap-3">
        <Boton variante="fuerte" ancho deshabilitado={poniendo} onClick={() => responder(false)}>
          {poniendo ? 'Poniéndolo…' : 'Sólo a los que están'}
        </Boton>
        <Boton ancho deshabilitado={poniendo} onClick={() => responder(true)}>
          Sí, avisar a todos
        </Boton>
        <Boton variante="fantasma" ancho onClick={onCancelar}>
          Cancelar
        </Boton>
      </div>
      {como === 'fallo' && (
        <p className="perdido mt-3" role="alert">
          No se pudo poner el video. Mira tu conexión.
        </p>
      )}
    </HojaSala>
  )
}
