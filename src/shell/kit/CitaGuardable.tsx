import { useEffect, useState } from 'react'
import { compartirFrase, type ResultadoCompartir } from '../compartir/compartir.ts'
import { BotonGuardar } from './BotonGuardar.tsx'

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
          {compartible && <BotonGuardar key={texto} texto={texto} fuente={fuente} />}
          {compartible && <Compartir texto={texto} fuente={fuente} />}
        </figcaption>
      )}
    </figure>
  )
}

type Frase = Pick<Props, 'texto' | 'fuente'>

function Compartir({ texto, fuente }: Frase) {
  const [envio, setEnvio] = useState<'preparando' | ResultadoCompartir>()
  const rotulo = envio ? ROTULOS[envio] : 'compartir'

  useEffect(() => {
    if (!envio || envio === 'preparando') return
    const reloj = setTimeout(setEnvio, 2200, undefined)
    return () => clearTimeout(reloj)
  }, [envio])

  return (
    <>
      <button
        type="button"
        className="palabra toque"
        aria-label="Compartir esta frase"
        disabled={envio === 'preparando'}
        onClick={async () => {
          setEnvio('preparando')
          setEnvio(await compartirFrase({ texto, fuente }))
        }}
      >
        {rotulo}
      </button>
      <span className="oculto" role="status">
        {rotulo === 'compartir' ? '' : rotulo}
      </span>
    </>
  )
}

const ROTULOS = {
  preparando: 'preparando…',
  compartido: 'compartir',
  copiado: 'copiada ✓',
  fallo: 'no se pudo',
}
