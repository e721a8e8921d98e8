import { useState } from 'react'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'

interface Props {
  titulo?: string
  /** Fuera de la sala también lo sabrán. */
  salen: boolean
  /** Dice si se pudo poner. */
  onResponder: (avisar: boolean) => Promise<boolean>
  onCancelar: () => void
}

/** Antes de poner un vídeo: si es para todos ya, o sólo una prueba. */
export function AvisarATodos({ titulo, salen, onResponder, onCancelar }: Props) {
  const [como, setComo] = useState<'poniendo' | 'fallo'>()
  async function responder(avisar: boolean) {
    setComo('poniendo')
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
        <Boton variante="fuerte" ancho deshabilitado={poniendo} onClick={() => responder(true)}>
          {poniendo ? 'Poniéndolo…' : 'Sí, avisar a todos'}
        </Boton>
        <Boton ancho deshabilitado={poniendo} onClick={() => responder(false)}>
          No, es una prueba: sólo ponerlo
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
