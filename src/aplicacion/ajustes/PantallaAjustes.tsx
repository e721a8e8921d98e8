/*
 * Lays out the settings page from the lists in lista.ts: the search, the settings that are always
 * in view and then the collapsible sections. Both groups go through pintar, so they share the same
 * markup.
 */
import './ajustes.css'
import { Desplegable } from '../../shell/kit/Desplegable.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { BuscadorAjustes } from './BuscadorAjustes.tsx'
import { type Ajuste, PRIMEROS, SECCIONES } from './lista.ts'

export function PantallaAjustes() {
  return (
    <div className="ajustes">
      <h1 className="titulo">Ajustes</h1>
      <BuscadorAjustes />
      <div className="arriba">
        {PRIMEROS.map(pintar)}
        {SECCIONES.map(({ ajustes, ...seccion }) => (
          <Desplegable key={seccion.id} {...seccion}>
            {ajustes.map(pintar)}
          </Desplegable>
        ))}
      </div>
    </div>
  )
}

/**
 * The "ajuste-" id is the one irAlAjuste looks up, so both must change together. A tabIndex of -1
 * lets code focus the section without adding a stop for the Tab key.
 */
function pintar({ id, etiqueta, Contenido }: Ajuste) {
  return (
    <section key={id} id={`ajuste-${id}`} tabIndex={-1}>
      {etiqueta && <Etiqueta como="h2">{etiqueta}</Etiqueta>}
      <Contenido />
    </section>
  )
}
