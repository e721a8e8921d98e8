/*
 * Shows today's verse as one large button, and opens a quiet page with that same verse when it is
 * tapped. The page is mounted just while `abierto` is true, so its breathing clock and its sound
 * begin on opening and are cleaned up on closing.
 */
import './diosContigo.css'
import { useState } from 'react'
import { EstarConDios } from './EstarConDios.tsx'
import { versiculoDelDia } from './versiculos.ts'

/** El versículo de hoy. Tocarlo es pararse un momento con él. */
export function DiosContigo() {
  const [abierto, setAbierto] = useState(false)
  const versiculo = versiculoDelDia()
  return (
    <>
      <button type="button" className="grupo contigo toque" onClick={() => setAbierto(true)}>
        <span className="etiqueta">dios contigo</span>
        <span className="escritura">«{versiculo.texto}»</span>
        <span className="nota flex justify-between gap-4">
          {versiculo.ref}
          <span className="ahora">Estar con Él ›</span>
        </span>
      </button>
      {abierto && <EstarConDios versiculo={versiculo} alCerrar={() => setAbierto(false)} />}
    </>
  )
}
