import { Boton } from '../../shell/kit/Boton.tsx'
import { TrazoCheck } from '../../shell/kit/marcas.tsx'

interface Props {
  hecha: boolean
  alTerminar: () => void
}

/** Donde acaba lo que tocaba leer hoy. Al marcarlo, un sello ocupa el sitio del botón y la página no se mueve. */
export function FinDeLaLectura({ hecha, alTerminar }: Props) {
  if (!hecha) {
    return (
      <Boton variante="fuerte" ancho className="grupo" onClick={alTerminar}>
        Terminé la lectura de hoy ✓
      </Boton>
    )
  }
  return (
    <p role="status" className="vivo grupo flex min-h-mayor items-center justify-center gap-3 font-medio">
      <span className="snap-ok">
        <TrazoCheck />
      </span>
      Lectura de hoy, ya leída
    </p>
  )
}
