/*
 * Shows the plan templates on a covering page and lets the reader look inside one before starting
 * it. The list keeps the key of the single open row, and that row mounts PorDentro, which shows
 * the template's purpose, verse and nightly points. A press there hands back an optional hour, the
 * list adds the template it belongs to, and onElegir carries both to the parent. Nothing is
 * created or closed here: the parent does both in its callbacks.
 */
import ChevronDown from 'lucide-react/icons/chevron-down'
import ChevronUp from 'lucide-react/icons/chevron-up'
import X from 'lucide-react/icons/x'
import { useState } from 'react'
import { PaginaEncima } from '../../shell/capas/PaginaEncima.tsx'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { aLaVista } from '../../shell/movimiento/aLaVista.ts'
import { PLANTILLAS_DE_PLAN, type Plantilla } from './plantillas/plantillas.ts'
import { versiculo } from './plantillas/versiculos.ts'
import { Versiculo } from './Versiculo.tsx'

interface Props {
  /** Las plantillas de los planes que ya tiene. */
  yaTiene: string[]
  /**
   * hora is missing when the template suggests no hours, so the receiver must cope with undefined.
   */
  onElegir: (plantilla: Plantilla, hora?: string) => void
  onCerrar: () => void
}

/**
 * yaTiene only adds a note to a row: a template already in use can still be opened and started
 * again.
 */
export function ElegirPlantilla({ yaTiene, onElegir, onCerrar }: Props) {
  // One key for the whole list, so opening a row closes the one before; undefined means all are
  // closed.
  const [abierta, setAbierta] = useState<string>()
  return (
    <PaginaEncima nombre="elige un plan" alCerrar={onCerrar}>
      <div className="pagina">
        <header className="cabeza con-equis">
          <h1 className="titulo">Elige un plan</h1>
          <button type="button" className="solo toque" aria-label="Cerrar" onClick={onCerrar}>
            <X />
          </button>
        </header>
        <ul className="lista corta elegir-plan arriba">
          {PLANTILLAS_DE_PLAN.map(una => {
            const { plantilla, emoji, nombre, resumen } = una
            const estaAbierta = plantilla === abierta
            const Flecha = estaAbierta ? ChevronUp : ChevronDown
            return (
              <li key={plantilla}>
                <Fila
                  breve
                  nombre={`${emoji} ${nombre}`}
                  detalle={resumen}
                  acto={
                    <>
                      {yaTiene.includes(plantilla) && <span className="nota">ya lo tienes</span>}
                      <Flecha className="flecha" />
                    </>
                  }
                  aria-expanded={estaAbierta}
                  onClick={() => setAbierta(estaAbierta ? undefined : plantilla)}
                />
                {estaAbierta && <PorDentro plantilla={una} onElegir={hora => onElegir(una, hora)} />}
              </li>
            )
          })}
        </ul>
      </div>
    </PaginaEncima>
  )
}

function PorDentro({ plantilla, onElegir }: { plantilla: Plantilla; onElegir: (hora?: string) => void }) {
  // The two endings depend on whether horasSugeridas is present, not on its length: a template
  // without hours must leave it out, since an empty array would draw the question with no button
  // under it. The hora values serve as keys, so they must differ from one another.
  const { proposito, cita, puntos, horasSugeridas } = plantilla
  return (
    <div className="dentro asoma" ref={aLaVista}>
      <p>{proposito}</p>
      <Versiculo {...versiculo(cita)} />
      {puntos && (
        <div className="arriba">
          <Etiqueta>lo que repasarás cada noche</Etiqueta>
          <ul className="cada-noche">
            {puntos.map(([texto]) => (
              <li key={texto}>{texto}</li>
            ))}
          </ul>
        </div>
      )}
      {horasSugeridas ? (
        <div className="arriba grid gap-2">
          <Etiqueta>¿a qué hora?</Etiqueta>
          {horasSugeridas.map(({ etiqueta, hora }) => (
            <Boton key={hora} ancho onClick={() => onElegir(hora)}>
              {etiqueta}
            </Boton>
          ))}
          <p className="nota">Podrás cambiarla después.</p>
        </div>
      ) : (
        <Boton variante="fuerte" ancho className="arriba" onClick={() => onElegir()}>
          Empezar este plan
        </Boton>
      )}
    </div>
  )
}
