import Heart from 'lucide-react/icons/heart'
import { useEffect, useState } from 'react'
import { compartirFrase, type ResultadoCompartir } from '../compartir/compartir.ts'
import { alternarFavorita, esFavorita } from '../compartir/favoritas.ts'
import { usarDestelloHecho } from '../movimiento/destellos.ts'

interface Props {
  texto: string
  fuente?: string
  grande?: boolean
  compartible?: boolean
  /** Es de la Biblia, y se escribe con su letra. */
  escritura?: boolean
}

/** Una frase con su fuente, que se puede guardar y compartir. */
export function CitaGuardable({ texto, fuente, grande, compartible = true, escritura }: Props) {
  return (
    <figure className="cita">
      <blockquote className={`${escritura ? 'escritura' : ''} ${grande ? 'grande' : ''}`}>
        «{texto}»
      </blockquote>
      {(fuente || compartible) && (
        <figcaption>
          {fuente && <span className="nota fuente">— {fuente}</span>}
          {compartible && <Guardar key={texto} texto={texto} fuente={fuente} />}
          {compartible && <Compartir texto={texto} fuente={fuente} />}
        </figcaption>
      )}
    </figure>
  )
}

type Frase = Pick<Props, 'texto' | 'fuente'>

function Guardar({ texto, fuente }: Frase) {
  const [guardada, setGuardada] = useState(() => esFavorita(texto))
  const destello = usarDestelloHecho(guardada, texto)
  return (
    <button
      type="button"
      className="solo toque"
      aria-label={guardada ? 'Quitar de guardadas' : 'Guardar esta frase'}
      aria-pressed={guardada}
      onClick={() => setGuardada(alternarFavorita(texto, fuente))}
    >
      <span className={destello ? 'snap-ok' : undefined}>
        <Heart />
      </span>
    </button>
  )
}

function Compartir({ texto, fuente }: Frase) {
  const [resultado, setResultado] = useState<ResultadoCompartir>()
  const rotulo = resultado === 'copiado' ? 'copiada ✓' : resultado === 'fallo' ? 'no se pudo' : 'compartir'

  useEffect(() => {
    if (!resultado) return
    const reloj = setTimeout(setResultado, 2200, undefined)
    return () => clearTimeout(reloj)
  }, [resultado])

  return (
    <>
      <button
        type="button"
        className="palabra toque"
        aria-label="Compartir esta frase"
        onClick={async () => setResultado(await compartirFrase({ texto, fuente }))}
      >
        {rotulo}
      </button>
      <span className="oculto" role="status">
        {rotulo === 'compartir' ? '' : rotulo}
      </span>
    </>
  )
}
