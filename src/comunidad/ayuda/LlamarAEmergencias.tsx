import Phone from 'lucide-react/icons/phone'
import { useState } from 'react'
import { usarCuenta } from '../../nube/sesion.ts'
import { leerPerfil } from '../../personas/cuenta/perfil.ts'
import { emergenciasDe } from './emergencias.ts'

/** El número de aquí. No cambia con la hoja abierta: alguien puede estar a punto de tocarlo. */
export const usarEmergencias = () => useState(emergenciasDeAqui)[0]

function emergenciasDeAqui() {
  const yo = usarCuenta.getState()?.uid
  const perfil = yo ? leerPerfil.sabida(yo).carga.valor : undefined
  return emergenciasDe(Intl.DateTimeFormat().resolvedOptions().timeZone, perfil?.pais)
}

/** En oro, si es lo que toca hacer. */
export function LlamarAEmergencias({ fuerte }: { fuerte?: boolean }) {
  const { numero } = usarEmergencias()
  return (
    <a className={fuerte ? 'boton fuerte toque' : 'boton toque'} href={`tel:${numero}`}>
      <Phone /> {fuerte ? `Llamar al ${numero}` : `Emergencias · ${numero}`}
    </a>
  )
}
