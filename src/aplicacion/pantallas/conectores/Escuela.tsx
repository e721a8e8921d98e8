import { usarDocumento } from '../../../documento/usarDocumento.ts'
import { Escuela as PantallaEscuela } from '../../../escuela/pantalla/Escuela.tsx'
import { usarVista } from '../../../escuela/pantalla/vista.ts'
import { irAPantalla } from '../../../shell/estado/navegacion.ts'

export function Escuela() {
  const nombre = usarDocumento(({ ajustes }) => ajustes.nombre)
  const desde = usarVista(({ desde }) => desde)
  return (
    <PantallaEscuela
      nombre={nombre ?? ''}
      volverA={desde === 'hoy' ? 'Hoy' : 'Más'}
      onVolver={() => irAPantalla(desde)}
    />
  )
}
