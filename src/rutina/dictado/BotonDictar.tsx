import './BotonDictar.css'
import Mic from 'lucide-react/icons/mic'
import Square from 'lucide-react/icons/square'
import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Anuncio } from '../../shell/kit/Anuncio.tsx'
import { type ControlDictado, dictadoDisponible, empezarDictado, unirDictado } from './dictado.ts'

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
  const [hay, setHay] = useState(false)
  const [escuchando, setEscuchando] = useState(false)
  const [oido, setOido] = useState('')
  const [nivel, setNivel] = useState(0)
  const [fallo, setFallo] = useState('')
  const control = useRef<ControlDictado | null>(null)
  // Lo que se teclea mientras tanto también cuenta: se une a lo que haya entonces.
  const unir = useEffectEvent((trozo: string) => onTexto(unirDictado(valor, trozo)))

  useEffect(() => {
    dictadoDisponible().then(setHay)
    return () => void control.current?.cancelar()
  }, [])

  async function tocar() {
    if (escuchando) return control.current?.parar()
    setFallo('')
    setOido('')
    setEscuchando(true)
    control.current = await empezarDictado({
      onTexto: trozo => unir(trozo),
      onParcial: setOido,
      onNivel: setNivel,
      onError: setFallo,
      onFin() {
        control.current = null
        setEscuchando(false)
        setOido('')
        setNivel(0)
      },
    })
  }

  if (!hay) return null
  const Icono = escuchando ? Square : Mic
  return (
    <>
      <button
        type="button"
        className={`dictar toque ${llamativo ? 'palabra' : 'solo'}`}
        aria-label={escuchando ? 'Dejar de dictar' : etiqueta}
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
