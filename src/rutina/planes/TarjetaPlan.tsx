/*
 * Draws a plan in two forms: a row with its state for today, and a larger block with a button for
 * the pending review. Both share the streak from usarRacha and the starting text from desdeCuando.
 * The row takes the day's state from estadoDePlan, lets comoVa adjust it by the answers already
 * given, and looks up wording and tone in HOY. Nothing is stored here; what is shown derives from
 * plan, datos and ahora.
 */
import { useMemo } from 'react'
import type { DatosLocales, EstadoPlan, PlanDisciplina, RegistroPlan } from '../../documento/tipos.ts'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { Vela, Velita } from '../../shell/kit/luz.tsx'
import {
  diasDesdeQueEmpezo,
  esDiaEnPie,
  estadoDePlan,
  rachaDePlan,
  registroDePlan,
  seCuenta,
} from './estado.ts'

interface Props {
  plan: PlanDisciplina
  datos: DatosLocales
  ahora: Date
  onAbrir: (planId: string) => void
}

/** Ninguno va en rojo: no es un reproche. */
const HOY: Record<EstadoPlan, [texto: string, tono?: string]> = {
  ganado: ['hoy, cumplido', 'vivo'],
  restaurado: ['hoy, restaurado', 'ahora'],
  fallado: ['hoy falló algo'],
  pendiente: ['pendiente hoy', 'ahora'],
  sinNada: ['sin nada hoy'],
}

/** Un plan en la lista, con su cuenta. */
export function TarjetaPlan({ plan, datos, ahora, onAbrir }: Props) {
  const { id, nombre, emoji, activo } = plan
  const racha = usarRacha(plan, datos, ahora)
  const hoy = claveDeFecha(ahora)
  // The true marks the day as still running, so what is left undone is pending instead of failed.
  const estado = estadoDePlan(plan, hoy, datos, true)
  const sinCuenta = !seCuenta(plan)
  // The order matters: a plan that is not counted gets its own text even when paused, and a paused
  // one takes no wording from HOY.
  const [texto, tono] = sinCuenta
    ? ['para escribir cómo vas']
    : activo
      ? HOY[comoVa(estado, registroDePlan(datos, hoy, id))]
      : ['en pausa']
  return (
    <Fila
      nombre={`${emoji} ${nombre}`}
      detalle={
        <>
          <span className={tono}>{texto}</span>
          <br />
          {desdeCuando(plan, ahora)}
        </>
      }
      acto={
        !sinCuenta && (
          <>
            <Velita encendida={esDiaEnPie(estado)} />
            <b className="racha-plan">{racha}</b>
            <span className="oculto">{racha === 1 ? 'día' : 'días'}</span>
          </>
        )
      }
      onClick={() => onAbrir(id)}
    />
  )
}

/** Quien ya dijo «hoy no» no está pendiente, aunque al plan le quede algo por marcar. */
function comoVa(estado: EstadoPlan, repaso: RegistroPlan | null): EstadoPlan {
  // With a block still unmarked and q answered false, estado is pendiente but the row reads as
  // failed. A restored review keeps its state, as does any state other than pendiente.
  const fallo = !repaso?.restaurado && Object.values(repaso?.puntos ?? {}).includes(false)
  return estado === 'pendiente' && fallo ? 'fallado' : estado
}

/** El que espera su repaso de hoy: lo que hay que hacer en la pantalla. */
export function PlanPorRepasar({
  plan,
  datos,
  ahora,
  onAbrir,
  onRepasar,
}: Props & { onRepasar: (planId: string) => void }) {
  const racha = usarRacha(plan, datos, ahora)
  const seguidos = racha > 0 && `${racha} ${racha === 1 ? 'día seguido' : 'días seguidos'} · `
  return (
    <section className="turno apagado" data-area={plan.categoria}>
      <p className="etiqueta ahora">pendiente hoy · repaso a las {plan.horaExamen}</p>
      <h2 className="nombre">
        <button type="button" onClick={() => onAbrir(plan.id)}>
          {plan.nombre}
        </button>
      </h2>
      <p className="nota">
        {seguidos}
        {desdeCuando(plan, ahora)}
      </p>
      <Vela />
      <Boton variante="fuerte" onClick={() => onRepasar(plan.id)}>
        Hacer el repaso de hoy
      </Boton>
    </section>
  )
}

function usarRacha(plan: PlanDisciplina, datos: DatosLocales, ahora: Date): number {
  // The dependencies are compared by identity, so a new Date or datos object recalculates the
  // streak even if its content is equal.
  return useMemo(() => rachaDePlan(plan, datos, ahora), [plan, datos, ahora])
}

function desdeCuando(plan: PlanDisciplina, ahora: Date): string {
  // Day keys run year, month, day with leading zeros, so comparing them as text follows the
  // calendar.
  if (plan.desde > claveDeFecha(ahora)) return 'empieza mañana'
  const dias = diasDesdeQueEmpezo(plan, ahora)
  return dias === 1 ? 'empezado hoy' : `${dias} días desde que empezaste`
}
