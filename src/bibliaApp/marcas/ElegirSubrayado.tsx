/*
 * Draws one row per highlight colour, in the order set by the shared colour list, and a button to
 * remove the highlight when there is one. It keeps no state and changes no marks: it hands the
 * chosen colour, or the wish to remove, to its caller.
 */
import Eraser from 'lucide-react/icons/eraser'
import { Fila } from '../../shell/kit/Fila.tsx'
import { darTacto } from '../../shell/movimiento/tacto.ts'
import {
  COLORES_SUBRAYADO,
  type IdSubrayado,
  ORDEN_COLORES_SUBRAYADO,
} from '../../shell/subrayado/colores.ts'
import '../../shell/subrayado/marcas.css'

interface Props {
  etiqueta: string
  onElegir: (color: IdSubrayado) => void
  /** Sólo si hay algo que quitar. */
  onQuitar?: () => void
}

/** «promesas de Dios»: su nombre no pierde la mayúscula. */
const conMinuscula = (texto: string) => texto[0].toLowerCase() + texto.slice(1)

/**
 * Whether the remove button appears depends only on onQuitar being passed, so a caller with
 * nothing to remove must leave it out.
 */
export function ElegirSubrayado({ etiqueta, onElegir, onQuitar }: Props) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: un `fieldset` no se deja repartir en columnas en todos los teléfonos.
    <div role="group" aria-label={etiqueta}>
      <div className="colores">
        {ORDEN_COLORES_SUBRAYADO.map(color => {
          // Name and meaning also form the spoken label, where the name is put in lower case whole
          // but the meaning only in its first letter, so that "Dios" keeps its capital.
          const { nombre, significa } = COLORES_SUBRAYADO[color]
          return (
            <Fila
              key={color}
              data-marca={color}
              margen={<span className="punto" />}
              nombre={nombre}
              detalle={significa}
              aria-label={`Subrayar en ${nombre.toLowerCase()}: ${conMinuscula(significa)}`}
              onClick={() => {
                darTacto()
                onElegir(color)
              }}
            />
          )
        })}
      </div>
      {onQuitar && (
        <button type="button" className="palabra toque" onClick={onQuitar}>
          <Eraser /> Quitar el subrayado
        </button>
      )}
    </div>
  )
}
