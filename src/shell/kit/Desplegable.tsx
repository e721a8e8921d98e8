import ChevronDown from 'lucide-react/icons/chevron-down'
import { type ReactNode, useEffect, useId, useState } from 'react'
import { guardarLocal, leerLocal } from '../local.ts'
import { claveDeDesplegable } from './abrirDesplegable.ts'
import { apartarSigno } from './signo.ts'

interface Props {
  /** Bajo él se recuerda si está abierta. */
  id: string
  titulo: string
  resumen?: ReactNode
  children: ReactNode
  /** Cómo está hasta que alguien la toca. */
  abierta?: boolean
  /** Lo de dentro cuelga de la cabecera, tras una raya, en vez de seguirla. */
  suelta?: boolean
}

/** Una sección que se pliega y recuerda cómo se dejó. Lo de dentro sólo existe mientras está abierta. */
export function Desplegable({ id, titulo, resumen, children, abierta = false, suelta }: Props) {
  const [estaAbierta, setEstaAbierta] = useState(() => {
    const guardado = leerLocal(claveDeDesplegable(id))
    return guardado === null ? abierta : guardado === '1'
  })
  const idCuerpo = useId()
  const [signo, texto] = apartarSigno(titulo)

  function poner(abrir: boolean) {
    guardarLocal(claveDeDesplegable(id), abrir ? '1' : '0')
    setEstaAbierta(abrir)
  }

  useEffect(() => {
    const abrir = ({ detail }: CustomEvent<string>) => {
      if (detail === id) setEstaAbierta(true)
    }
    addEventListener('pradelo:desplegable', abrir)
    return () => removeEventListener('pradelo:desplegable', abrir)
  }, [id])

  return (
    <section className={suelta ? 'plegable suelta' : 'plegable'}>
      <button
        type="button"
        className="toque"
        aria-expanded={estaAbierta}
        aria-controls={estaAbierta ? idCuerpo : undefined}
        onClick={() => poner(!estaAbierta)}
      >
        {signo && (
          <span className="margen signo" aria-hidden="true">
            {signo}
          </span>
        )}
        <span className="cosa">
          <b>{texto}</b>
          {resumen && <small>{resumen}</small>}
        </span>
        <ChevronDown />
      </button>
      {estaAbierta && (
        <div id={idCuerpo} className="asoma">
          {children}
        </div>
      )}
    </section>
  )
}
