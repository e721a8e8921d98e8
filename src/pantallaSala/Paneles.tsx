import type { ComponentType } from 'react'
import { Perdido } from '../shell/kit/estados.tsx'
import { BarreraDeFallo } from '../shell/pantallas/BarreraDeFallo.tsx'

/** Un nombre, para quien arregle sus fallos, y lo que se pinta: nada, si ahora no tiene qué enseñar. */
export type ListaDePaneles = [string, ComponentType][]

/**
 * Varios paneles, uno tras otro. Cada uno elige lo suyo con `usarEnSala` y no recibe nada; el que falla lo dice en su sitio, y
 * los demás y la llamada siguen.
 */
export function Paneles({ lista }: { lista: ListaDePaneles }) {
  return lista.map(([nombre, Panel]) => (
    <BarreraDeFallo
      key={nombre}
      lugar={`sala · ${nombre}`}
      enSuLugar={reintentar => (
        <div className="panel-perdido">
          <Perdido accion={{ texto: 'Reintentar', hacer: reintentar }}>
            Esta parte no se pudo mostrar. La sala sigue.
          </Perdido>
        </div>
      )}
    >
      <Panel />
    </BarreraDeFallo>
  ))
}
