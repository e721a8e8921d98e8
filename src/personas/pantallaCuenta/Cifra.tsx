interface Props {
  /** Sin él, queda su hueco. */
  valor?: number
  etiqueta: string
  /** Dorado, si no es cero: la luz es de quien la tiene encendida. */
  acento?: boolean
}

/** Un número grande con su nombre debajo. Va dentro de una `dl`. */
export function Cifra({ valor, etiqueta, acento }: Props) {
  return (
    <div className="flex flex-col-reverse gap-1">
      <dt className="nota">{etiqueta}</dt>
      <dd
        className={`text-nombre leading-none font-medio proportional-nums ${acento && valor ? 'ahora' : ''}`}
      >
        {valor ?? '\u00a0'}
      </dd>
    </div>
  )
}
