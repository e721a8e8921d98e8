import './campana.css'
import { useState } from 'react'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import { CalendarioCampana } from './CalendarioCampana.tsx'
import { Laminas } from './Laminas.tsx'
import { leerCatalogo } from './sitio.ts'

const APARTADOS = [
  { valor: 'calendario', texto: 'Calendario de redes' },
  { valor: 'imagenes', texto: 'Imágenes' },
] as const

/** Lo que Pradelo cuenta de sí en las redes: las láminas para compartir, y qué sale cada día. */
export function PantallaCampana() {
  const [apartado, setApartado] = useState<(typeof APARTADOS)[number]['valor']>('calendario')
  const catalogo = usarCarga(leerCatalogo, [])
  return (
    <>
      <h1 className="titulo mb-2">Campaña</h1>
      <Opciones nombre="Apartado" opciones={APARTADOS} valor={apartado} alElegir={setApartado} />
      {apartado === 'calendario' ? <CalendarioCampana /> : <Laminas {...catalogo} />}
    </>
  )
}
