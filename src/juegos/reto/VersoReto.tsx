import '../piezas/juegos.css'
import { HUECO } from './armar.ts'

/** El versículo del que se pregunta, con la palabra que falta en blanco. */
export function VersoReto({ texto }: { texto: string }) {
  const [antes, despues] = texto.split(HUECO)
  return (
    <blockquote className={texto.length > 110 ? 'versiculo largo' : 'versiculo'}>
      <p>
        «{antes}
        {despues !== undefined && (
          <>
            <b className="hueco">?</b>
            {despues}
          </>
        )}
        »
      </p>
    </blockquote>
  )
}
