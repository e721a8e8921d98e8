import type { ComponentType } from 'react'
import type { ActividadTaller } from '../actividades.ts'
import type { Cuaderno } from './cuaderno.ts'
import { HerramientaEepo } from './HerramientaEepo.tsx'
import { MiCompromiso } from './MiCompromiso.tsx'
import { OrdenarBuenasNuevas } from './OrdenarBuenasNuevas.tsx'
import { PracticaTestimonio } from './PracticaTestimonio.tsx'

const HERRAMIENTAS: Partial<Record<ActividadTaller['herramienta'], ComponentType<Cuaderno>>> = {
  testimonio: PracticaTestimonio,
  oracion: OracionPorValor,
  buenas: OrdenarBuenasNuevas,
  eepo: HerramientaEepo,
  compromiso: MiCompromiso,
}

interface Props extends Cuaderno {
  actividad: ActividadTaller
}

/** Lo que cada uno hace por su cuenta en una actividad. */
export function HerramientaTaller({ actividad, ...cuaderno }: Props) {
  const Herramienta = HERRAMIENTAS[actividad.herramienta]
  return (
    Herramienta && (
      <section className="grupo">
        <Herramienta {...cuaderno} />
      </section>
    )
  )
}

function OracionPorValor() {
  return (
    <p className="oracion-del-taller">
      «Señor, dame valor en estos momentos, para tu gloria y para el avance de tu Reino».
    </p>
  )
}
