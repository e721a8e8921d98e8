import { createContext, type ReactNode, useContext } from 'react'
import { Volver } from '../pantallas/Subpantalla.tsx'
import { PaginaEncima } from './PaginaEncima.tsx'

interface Props {
  /** De qué es la página: se lee arriba, y es como la anuncia un lector de pantalla. */
  titulo: string
  /** Lo que se lee bajo el título. */
  nota?: ReactNode
  /** A la derecha del título. */
  acto?: ReactNode
  /** Desde dónde se abrió. */
  volverA: string
  deNoche?: boolean
  /** Se queda al pie, a mano. */
  pie?: ReactNode
  alCerrar: () => void
  children: ReactNode
}

/** Lo que hay dentro no tapa la pantalla: es una parte de ella, con su título o bajo uno que ya lo dice. */
export const EnLaPantalla = createContext<'con título' | 'sin título' | undefined>(undefined)

/** Una página entera que se abre desde otra pantalla: arriba, por dónde se vuelve; al pie, lo que toca hacer. */
export function PaginaConVuelta({ titulo, nota, acto, volverA, deNoche, pie, alCerrar, children }: Props) {
  const enLaPantalla = useContext(EnLaPantalla)
  if (enLaPantalla) {
    return (
      // Lo que se abra desde ella vuelve a ser una página.
      <EnLaPantalla.Provider value={undefined}>
        <header className={enLaPantalla === 'con título' ? 'mt-5' : undefined}>
          <div className="flex items-center justify-between gap-3">
            {enLaPantalla === 'con título' && <h2 className="nombre">{titulo}</h2>}
            {acto}
          </div>
          {nota && <p className="nota mt-1">{nota}</p>}
        </header>
        {children}
        {pie}
      </EnLaPantalla.Provider>
    )
  }
  return (
    <PaginaEncima nombre={titulo} deNoche={deNoche} alCerrar={alCerrar}>
      <div className="pagina">
        <Volver onVolver={alCerrar} volverA={volverA} />
        <header className="mt-2">
          <div className="flex items-center justify-between gap-3">
            <h1 className="titulo">{titulo}</h1>
            {acto}
          </div>
          {nota && <p className="nota">{nota}</p>}
        </header>
        {children}
      </div>
      {pie && <footer className="pie">{pie}</footer>}
    </PaginaEncima>
  )
}
