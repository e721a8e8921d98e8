import { useState } from 'react'
import { PerfilDeHermano } from '../../personas/actividad/PerfilDeHermano.tsx'
import { Escribirle } from '../../personas/privados/Escribirle.tsx'
import type { Alguien } from '../../personas/privados/privados.ts'
import { Boton } from '../../shell/kit/Boton.tsx'

/** A quien escribió sin ser amigo se le contesta desde su aviso. En su perfil se le añade, o se le bloquea. */
export function Contestar({ a }: { a: Alguien }) {
  const [abierto, setAbierto] = useState<'mensaje' | 'perfil'>()
  const cerrar = () => setAbierto(undefined)
  return (
    <>
      <Boton ancho className="mt-4" onClick={() => setAbierto('mensaje')}>
        Contestar
      </Boton>
      <button type="button" className="palabra toque" onClick={() => setAbierto('perfil')}>
        Su perfil
      </button>
      {abierto === 'mensaje' && <Escribirle otro={a} onCerrar={cerrar} />}
      {abierto === 'perfil' && <PerfilDeHermano uid={a.uid} onCerrar={cerrar} />}
    </>
  )
}
