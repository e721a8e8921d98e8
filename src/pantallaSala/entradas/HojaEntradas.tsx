import { useState } from 'react'
import { PideEntrar } from '../../comunidad/comunidades/PanelSolicitudes.tsx'
import type { SolicitudDeEntrada } from '../../comunidad/comunidades/solicitudes.ts'
import { primerNombre } from '../../personas/cuenta/nombreBonito.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { HojaSala } from '../hojas/HojaSala.tsx'
import { cerrarHoja } from '../hojas/hojas.ts'
import { usarEsperan } from './PideEntrar.tsx'

/** Quien lleva la comunidad decide quién entra en ella sin dejar la reunión: de una persona en una. */
export function HojaEntradas() {
  const [primera, ...otras] = usarEsperan()
  const [decidida, setDecidida] = useState<SolicitudDeEntrada>()
  return (
    <HojaSala nombre="Piden entrar en la comunidad">
      {decidida && (
        <p className="mb-5" role="status">
          {comoQuedo(decidida)}
        </p>
      )}
      {primera ? (
        <PideEntrar key={primera.uid} solicitud={primera} alDecidir={setDecidida} />
      ) : (
        <>
          {!decidida && <p>Ya no espera nadie.</p>}
          <Boton ancho className="mt-5" onClick={cerrarHoja}>
            Volver a la sala
          </Boton>
        </>
      )}
      {otras.length > 0 && (
        <p className="nota mt-5">
          {otras.length === 1 ? 'Después espera otra persona.' : `Después esperan ${otras.length} más.`}
        </p>
      )}
    </HojaSala>
  )
}

function comoQuedo({ nombre, estado }: SolicitudDeEntrada): string {
  const quien = primerNombre(nombre) || 'esa persona'
  return estado === 'aprobada' ? `Le abriste a ${quien}.` : `A ${quien} se le dirá que todavía no.`
}
