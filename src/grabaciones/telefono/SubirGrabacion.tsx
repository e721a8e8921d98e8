import { Boton } from '../../shell/kit/Boton.tsx'
import { Perdido } from '../../shell/kit/estados.tsx'
import { seSube } from '../enLaNube.ts'
import type { Grabacion } from '../grabacion.ts'
import { subir, usarSubidas } from './subidas.ts'

interface Props {
  grabacion: Grabacion
  /** Cabe junto a otras palabras. */
  corto?: boolean
}

/** Para que la oigan los de su comunidad. Las de una célula o un grupo no son de ninguna, y no se suben. */
export function SubirGrabacion({ grabacion, corto }: Props) {
  const { avance, subida } = usarSubidas(subidas => subidas[grabacion.ruta]) ?? {}
  if (!seSube(grabacion)) return null
  const subiendo = avance !== undefined
  const va = `${Math.round((avance ?? 0) * 100)} %`
  const alTocar = () => !subiendo && subir(grabacion)

  if (subida)
    return (
      <p className="vivo" role="status">
        {corto ? '✓ Subida' : '✓ Subida: los hermanos ya la pueden escuchar'}
      </p>
    )
  if (corto)
    return (
      <button
        type="button"
        className="palabra toque"
        aria-label={subiendo ? `Subiendo: ${va}` : 'Subir para que los hermanos la escuchen'}
        aria-disabled={subiendo}
        onClick={alTocar}
      >
        {subiendo ? va : '☁️ Subir'}
      </button>
    )
  return (
    <Boton ancho deshabilitado={subiendo} onClick={alTocar}>
      {subiendo ? `Subiendo… ${va}` : '☁️ Subir para que los hermanos la escuchen'}
    </Boton>
  )
}

/** Por qué no se subió la última vez. */
export function SinSubir({ grabacion }: Pick<Props, 'grabacion'>) {
  const fallo = usarSubidas(subidas => subidas[grabacion.ruta]?.fallo)
  if (!fallo) return null
  return <Perdido>{fallo}</Perdido>
}
