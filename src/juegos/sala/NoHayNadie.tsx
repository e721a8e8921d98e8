import './sala.css'

interface Props {
  codigo: string
  onCorregir: () => void
}

/** Para quien venía a encontrarse con alguien. Un código mal copiado abre otra sala, vacía. */
export const NoHayNadie = ({ codigo, onCorregir }: Props) => (
  <div className="mt-5">
    <p className="text-fila" role="status">
      En la sala {codigo} no hay nadie ahora. Si te esperan, mira que el código sea el suyo.
    </p>
    <button type="button" className="palabra toque" onClick={onCorregir}>
      Corregir el código
    </button>
  </div>
)
