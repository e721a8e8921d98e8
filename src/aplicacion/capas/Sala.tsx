import { useEffect } from 'react'
import { PantallaSala } from '../../pantallaSala/PantallaSala.tsx'
import { enQueSalaEstoy } from '../../salas/sesion.ts'
import { abrirCapa, cerrarCapa, usarCapas } from '../../shell/estado/capas.ts'
import { recordarAlRecargar } from '../segundoPlano/salaAlRecargar.ts'

/** La sala en la que se está. Minimizada sigue en marcha, y debajo se usa la aplicación. */
export function Sala() {
  const sala = usarCapas(({ sala }) => sala)
  useEffect(() => {
    if (sala)
      return recordarAlRecargar(() => ({ ...sala, conVoz: sala.conVoz || enQueSalaEstoy() === sala.canal }))
  }, [sala])
  if (!sala) return null
  return (
    <PantallaSala
      key={sala.canal}
      {...sala}
      onCerrar={() => cerrarCapa('sala')}
      onMinimizar={() => abrirCapa('sala', { ...sala, minimizada: true })}
      onRestaurar={() => abrirCapa('sala', { ...sala, minimizada: false })}
      onIrA={({ canal, nombre, padre }) =>
        abrirCapa('sala', { canal, nombre, padre, conVoz: true, quien: sala.quien })
      }
    />
  )
}
