const CONTORNO = 'M0 0 11.2-14.6 28-16.8ZM0 0 19-2.2 28-16.8Z'

/** De abajo arriba, a un lado y a otro, cada par algo menor. La séptima es la flor. */
const HOJAS = [1, -1, 0.94, -0.94, 0.85, -0.85]

/** El brote del taller: una hoja por cada día hecho. */
export function Brote({ hechos }: { hechos: number }) {
  return (
    <svg viewBox="0 0 64 200" className="brote" aria-hidden="true">
      <path d="M32 200V56" />
      {hechos > 0 && (
        <path d="M32 200V56" className="vivo" pathLength="7" strokeDasharray={`${hechos + 0.25} 9`} />
      )}
      {HOJAS.map((lado, i) => (
        <g key={lado} transform={`translate(32 ${180 - i * 20}) scale(${lado} ${Math.abs(lado)})`}>
          <path d={CONTORNO} />
          {i < hechos && (
            <g className="verde">
              <path d="M0 0 11.2-14.6 28-16.8Z" />
              <path d="M0 0 19-2.2 28-16.8Z" />
            </g>
          )}
        </g>
      ))}
      <path d="M32 58 22 40 32 22 42 40ZM32 58V22" />
      {hechos >= 7 && (
        <g className="flor">
          <path d="M32 58 22 40 32 22Z" />
          <path d="M32 58 42 40 32 22Z" />
        </g>
      )}
    </svg>
  )
}
