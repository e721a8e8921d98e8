import { EscribirleA } from '../../personas/privados/EscribirleA.tsx'
import { usarDecirselo } from '../ayuda/decirselo.ts'

interface Props {
  /** Cómo empieza la frase, que acaba diciendo a quién: «Si quieres volver,». */
  children: string
  /** Lo que se le escribe. */
  pide: string
}

/** A quién decírselo, con su nombre si este teléfono lo sabe, y por dónde. */
export function DiseloAQuienLleva({ children, pide }: Props) {
  const quien = usarDecirselo(({ quien }) => quien)
  return (
    <div>
      <p className="nota">
        {children} díselo a {quien?.nombre ? `${quien.nombre}, que` : 'quien'} lleva las comunidades.
      </p>
      {quien?.nombre && <EscribirleA otro={quien} pide={pide} />}
    </div>
  )
}
