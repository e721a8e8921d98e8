import { type ReactNode, useState } from 'react'
import { mostrarAviso } from '../../../shell/avisos/avisos.ts'
import { usarDosToques } from '../../../shell/kit/usarDosToques.ts'
import { comoFallo } from '../../cuenta/comoFallo.ts'

interface Props {
  /** Con quién: se oye tras la palabra, que es la misma en todas las filas. */
  nombre: string
  hacer: () => Promise<unknown>
  /** Lo que pregunta tras el primer toque, si hace falta un segundo. */
  seguro?: string
  /** Cómo se ve: al final de una fila, salvo que se diga otra cosa. */
  className?: string
  children: ReactNode
}

/** Una palabra que hace algo con alguien. Mientras se hace no se repite, y si falla lo dice. */
export function ActoConPersona({ nombre, hacer, seguro, className = 'acto nota', children }: Props) {
  const [haciendo, setHaciendo] = useState(false)
  const { armado, tocar } = usarDosToques(hacerlo)

  async function hacerlo() {
    if (haciendo) return
    setHaciendo(true)
    try {
      await hacer()
    } catch (error) {
      const frase = comoFallo(error)
      if (frase) mostrarAviso(frase)
    }
    setHaciendo(false)
  }

  return (
    <button
      type="button"
      className={`${className} toque`}
      aria-description={nombre}
      aria-busy={haciendo}
      onClick={seguro ? tocar : hacerlo}
    >
      {haciendo ? '…' : armado ? seguro : children}
    </button>
  )
}
