/*
 * Lists the user's plans and starts new ones. One plan still awaiting today's review is drawn
 * large at the top and the rest follow as cards; both only report a plan id upwards. The start
 * button opens the template picker over the page, and the choice made there is turned into a plan
 * and passed to onCrear, so the new card appears once the parent supplies updated datos.
 */
import './planes.css'
import Plus from 'lucide-react/icons/plus'
import { type ReactNode, useState } from 'react'
import type { DatosLocales, PlanDisciplina } from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Vacio } from '../../shell/kit/estados.tsx'
import { ElegirPlantilla } from './ElegirPlantilla.tsx'
import { faltaRepasar } from './estado.ts'
import { planDesdePlantilla } from './plantillas/empezar.ts'
import { PlanPorRepasar, TarjetaPlan } from './TarjetaPlan.tsx'

interface Props {
  datos: DatosLocales
  ahora: Date
  onCrear: (plan: PlanDisciplina) => void
  onAbrir: (planId: string) => void
  onRepasar: (planId: string) => void
  /** Ya sigue uno de los que otros ponen debajo. */
  leeOtro?: boolean
  /** Lo que otros ponen debajo. */
  children?: ReactNode
}

export function MisPlanes({ datos, ahora, onCrear, onAbrir, onRepasar, leeOtro, children }: Props) {
  const [eligiendo, setEligiendo] = useState(false)
  const { planes } = datos
  const hoy = claveDeFecha(ahora)
  // Only the first match in plan order gets the large card. With plans A, B and C where B and C
  // await review, B goes on top and losDemas is A and C, so C keeps an ordinary card.
  const porRepasar = planes.find(plan => faltaRepasar(plan, datos, hoy))
  // Compares by reference, which works because find returns the very object held in planes; with
  // no match, every plan stays in the list.
  const losDemas = planes.filter(plan => plan !== porRepasar)
  const elegir = () => setEligiendo(true)

  return (
    <>
      <h1 className="titulo">Mis planes</h1>
      <p className="nota">
        Cada plan lleva su propia cuenta. Empieza por uno: más vale uno sostenido que cinco abandonados.
      </p>
      {porRepasar && (
        <PlanPorRepasar
          plan={porRepasar}
          datos={datos}
          ahora={ahora}
          onAbrir={onAbrir}
          onRepasar={onRepasar}
        />
      )}
      {losDemas.length > 0 && (
        <div className="lista corta grupo">
          {losDemas.map(plan => (
            <TarjetaPlan key={plan.id} plan={plan} datos={datos} ahora={ahora} onAbrir={onAbrir} />
          ))}
        </div>
      )}
      {planes.length > 0 || leeOtro ? (
        <Boton ancho className="arriba" onClick={elegir}>
          <Plus /> Empezar un plan
        </Boton>
      ) : (
        <section className="grupo">
          <Vacio>Todavía no tienes ningún plan.</Vacio>
          <Boton variante="fuerte" ancho className="arriba" onClick={elegir}>
            Elegir mi primer plan
          </Boton>
        </section>
      )}
      {children}
      {eligiendo && (
        <ElegirPlantilla
          yaTiene={planes.map(({ plantilla }) => plantilla)}
          onElegir={(plantilla, hora) => {
            setEligiendo(false)
            onCrear(planDesdePlantilla(plantilla, { hora }))
          }}
          onCerrar={() => setEligiendo(false)}
        />
      )}
    </>
  )
}
