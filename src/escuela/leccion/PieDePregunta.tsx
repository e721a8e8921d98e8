import { Boton } from '../../shell/kit/Boton.tsx'

interface Props {
  contestada: boolean
  onSeguir: () => void
  children: string
}

/** El botón ocupa su sitio desde antes de verse: al contestar, la página no se mueve. */
export function PieDePregunta({ contestada, onSeguir, children }: Props) {
  return (
    <div className="pie-pregunta">
      <p className={contestada ? 'invisible' : undefined}>Toca la respuesta que creas correcta.</p>
      <Boton variante="fuerte" ancho className={contestada ? '' : 'invisible'} onClick={onSeguir}>
        {children}
      </Boton>
    </div>
  )
}
