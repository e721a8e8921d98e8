import { useState } from 'react'

/** Lo que escribe la gente. Si es largo se empieza por el principio: lo de los demás también cabe en la pantalla. */
export function TextoDeGente({ texto }: { texto: string }) {
  const [entero, setEntero] = useState(texto.length <= 450 && texto.split('\n').length <= 8)
  return (
    <>
      <span className={`whitespace-pre-wrap wrap-anywhere ${entero ? '' : 'line-clamp-7'}`}>{texto}</span>
      {!entero && (
        <button
          type="button"
          className="palabra toque font-interfaz text-nota text-tenue"
          onClick={() => setEntero(true)}
        >
          Seguir leyendo
        </button>
      )}
    </>
  )
}
