import './BotonDictar.css'
import Mic from 'lucide-react/icons/mic'
import Square from 'lucide-react/icons/square'
import type { CSSProperties } from 'react'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { usarDictado } from './usarDictado.ts'

interface Props {
  /** Lo que hay en el campo. */
  valor: string
  /** Lo que ha de haber, con lo dictado detrás. */
  onTexto: (texto: string) => void
  etiqueta?: string
  /** Con palabras, para que se vea que se puede hablar. */
  llamativo?: boolean
}

/** Escribe lo que se dice. Donde no se puede dictar, no está. */
export function BotonDictar({ valor, onTexto, etiqueta = 'Dictar', llamativo }: Props) {
  const { hay, escuchando, oido, nivel, fallo, tocar } = usarDictado({ valor, onTexto })
  if (!hay) return null
  const Icono = escuchando ? Square : Mic
  return (
    <>
      <button
        type="button"
        className={`dictar toque ${llamativo ? 'palabra' : 'solo'}`}
        aria-label={llamativo ? undefined : escuchando ? 'Dejar de dictar' : etiqueta}
        aria-pressed={escuchando}
        style={{ '--nivel': nivel } as CSSProperties}
        onClick={tocar}
      >
        <Icono />
        {llamativo && (escuchando ? 'Te escucho… toca aquí al terminar' : etiqueta)}
      </button>
      <p className={fallo ? 'oido perdido' : 'oido nota'}>{fallo || (oido && `«${oido}…»`)}</p>
      <Anuncio>{fallo}</Anuncio>
    </>
  )
}
