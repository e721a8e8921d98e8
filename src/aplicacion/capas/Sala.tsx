import { useEffect } from 'react'
import { cambiarBiblia } from '../../bibliaApp/cambiarBiblia.ts'
import { quitarMarca } from '../../bibliaApp/marcas/marcas.ts'
import { PantallaSala } from '../../pantallaSala/PantallaSala.tsx'
import type { PropsSala } from '../../pantallaSala/tipos.ts'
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
      onMarcarVerso={marcarVerso}
    />
  )
}

/** Lo que se guarda en la sala queda subrayado en su Biblia. */
const marcarVerso: PropsSala['onMarcarVerso'] = (verso, marcado) =>
  cambiarBiblia(biblia => {
    const otras = quitarMarca(biblia.marcas, verso)
    const marcas = marcado ? [...otras, { ...verso, momento: Date.now(), color: 'oro' }] : otras
    return { ...biblia, marcas }
  })
