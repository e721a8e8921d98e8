import { Casilla } from '../../shell/kit/encender.tsx'

interface Props {
  valor: boolean
  onCambiar: (publicar: boolean) => void
  /** Sin nada escrito no hay qué publicar. */
  hayTexto: boolean
}

export function CasillaPublicar({ valor, onCambiar, hayTexto }: Props) {
  if (!hayTexto) return null
  return (
    <Casilla checked={valor} onChange={({ currentTarget }) => onCambiar(currentTarget.checked)}>
      <b>Publicarla en el muro</b>
      <small>
        La podrá leer <strong className="font-fuerte">cualquiera</strong>, sea hermano tuyo o no, e irá con tu
        nombre. No se publica de qué plan viene ni cómo acabó tu día. Puedes retirarla desde el diario cuando
        quieras.
      </small>
    </Casilla>
  )
}
