import { Fragment } from 'react'
import type { DatosPanel } from '../../mantenimiento/metricas/datosPanel.ts'
import { Opciones } from '../../shell/kit/Opciones.tsx'
import type { Bloque, SeccionInforme } from '../informe/bloques.ts'
import { BloqueVista } from './bloques/BloqueVista.tsx'
import { IndiceDeFilas } from './bloques/IndiceDeFilas.tsx'
import { CalculadoraGastos } from './gastos/CalculadoraGastos.tsx'
import { TablaGastos } from './gastos/TablaGastos.tsx'
import { HacerLoPrimero } from './HacerLoPrimero.tsx'
import { usarSitio } from './sitio.ts'

interface Props {
  seccion: SeccionInforme
  datos: DatosPanel
}

/** Una parte del panel sin panel propio: los trozos de su informe, uno tras otro. */
export function Informe({ seccion: { id, titulo, bloques }, datos }: Props) {
  const listas =
    id === 'dia' ? bloques.filter((bloque): bloque is Bloque<'filas'> => bloque.t === 'filas') : []
  return (
    <>
      {bloques.map((bloque, i) => {
        if (listas.includes(bloque as Bloque<'filas'>))
          return bloque === listas[0] && <IndiceDeFilas key="listas" listas={listas} />
        // Lo usado sale al final: ahí se elige de cuándo, también si aún no hay nada.
        const deUsos = id === 'personas' && bloques.length > 1 && i === bloques.length - 1
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: el título cambia con lo que cuenta; el sitio, no.
          <Fragment key={`${bloque.t} ${i}`}>
            {deUsos && bloque.t === 'nota' && <PeriodoDeUsos />}
            <BloqueVista bloque={bloque} seccion={titulo}>
              {deUsos && <PeriodoDeUsos />}
            </BloqueVista>
            {id === 'resumen' && i === 0 && <HacerLoPrimero datos={datos} />}
            {id === 'proyeccion' && i === 0 && <CalculadoraGastos datos={datos} />}
            {id === 'proyeccion' && i === 1 && <TablaGastos datos={datos} />}
          </Fragment>
        )
      })}
    </>
  )
}

function PeriodoDeUsos() {
  return (
    <Opciones
      nombre="De cuándo"
      valor={usarSitio(({ periodo }) => periodo)}
      alElegir={periodo => usarSitio.setState({ periodo })}
      opciones={[
        { valor: 'hoy', texto: 'Lo usado hoy' },
        { valor: '7', texto: 'En 7 días' },
      ]}
    />
  )
}
