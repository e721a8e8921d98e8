import './planes.css'
import { useMemo, useState } from 'react'
import type { DatosLocales, PlanDisciplina } from '../../documento/tipos.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { claveDeFecha } from '../../shell/fechas.ts'
import { Boton } from '../../shell/kit/Boton.tsx'
import { Etiqueta } from '../../shell/kit/Etiqueta.tsx'
import { Vela } from '../../shell/kit/luz.tsx'
import { Subpantalla } from '../../shell/pantallas/Subpantalla.tsx'
import { BarraDeDias, Cifra, Cifras } from './Cifras.tsx'
import { EscribirSobrePlan, HorasDelPlan, MiBatalla, MisPreguntas } from './DentroDelPlan.tsx'
import {
  diasDesdeQueEmpezo,
  diasGuardados,
  diasRestaurados,
  estadoDePlan,
  faltaRepasar,
  puntoMasFallado,
  rachaDePlan,
  recordDePlan,
  seCuenta,
} from './estado.ts'
import { retomar } from './plantillas/empezar.ts'
import { enFrase } from './repaso.ts'
import { Versiculo } from './Versiculo.tsx'

interface Props {
  plan: PlanDisciplina
  datos: DatosLocales
  ahora: Date
  onRepasar: () => void
  onCambiar: (plan: PlanDisciplina) => void
  onAnotar: (texto: string, publicar: boolean) => void
  onEliminar: () => void
  onVolver: () => void
}

export function DetalleDePlan(props: Props) {
  const { plan, datos, ahora, onRepasar, onCambiar, onVolver } = props
  const [eliminando, setEliminando] = useState(false)
  const racha = useMemo(() => rachaDePlan(plan, datos, ahora), [plan, datos, ahora])
  const record = useMemo(() => recordDePlan(plan, datos, ahora), [plan, datos, ahora])
  const hoy = claveDeFecha(ahora)
  const empezo = plan.desde <= hoy
  const pendiente = faltaRepasar(plan, datos, hoy)

  return (
    <Subpantalla volverA="Planes" onVolver={onVolver}>
      <section className="turno apagado sin-raya">
        <h1 className="nombre">{plan.nombre}</h1>
        <p>{plan.proposito}</p>
        <Versiculo {...plan} />
        {pendiente && <Vela />}
        {empezo && plan.puntos.length > 0 && (
          <Boton variante={pendiente ? 'fuerte' : 'normal'} onClick={onRepasar}>
            {pendiente ? 'Hacer el repaso de hoy' : comoQuedo(plan, datos, ahora)}
          </Boton>
        )}
      </section>
      {seCuenta(plan) && (
        <Cifras>
          <Cifra valor={racha} etiqueta="racha" acento />
          <Cifra valor={record} etiqueta="tu récord" />
          <Cifra valor={empezo ? diasDesdeQueEmpezo(plan, ahora) : 0} etiqueta="días en pie" />
        </Cifras>
      )}
      {plan.puntos.length > 0 && <UltimosTreinta plan={plan} datos={datos} ahora={ahora} />}
      <div className="grupo">
        <EscribirSobrePlan {...props} />
        {plan.plantilla === 'personalizado' && <MisPreguntas {...props} />}
        {plan.puntos.length > 0 && <MiBatalla {...props} />}
        <HorasDelPlan plan={plan} onCambiar={onCambiar} />
      </div>
      {plan.activo && racha > 0 && (
        <p className="nota arriba">
          Con un día en pausa termina tu racha de {racha} {racha === 1 ? 'día' : 'días'}.
        </p>
      )}
      <Boton
        ancho
        className="arriba"
        onClick={() => onCambiar(plan.activo ? { ...plan, activo: false } : retomar(plan, new Date()))}
      >
        {plan.activo ? 'Pausar este plan' : 'Retomar este plan'}
      </Boton>
      <Boton variante="fantasma" ancho onClick={() => setEliminando(true)}>
        Eliminar el plan
      </Boton>
      {eliminando && (
        <Eliminar racha={racha} onEliminar={props.onEliminar} onCerrar={() => setEliminando(false)} />
      )}
    </Subpantalla>
  )
}

function comoQuedo(plan: PlanDisciplina, datos: DatosLocales, ahora: Date): string {
  const estado = estadoDePlan(plan, claveDeFecha(ahora), datos, true)
  if (estado === 'restaurado') return 'Hoy quedó restaurado · revisar'
  return estado === 'ganado' ? 'Hoy quedó guardado · revisar' : 'Revisar el repaso de hoy'
}

/** A partir de cuántas veces en un mes se le dice. */
const SON_MUCHAS = 4

function UltimosTreinta({ plan, datos, ahora }: Pick<Props, 'plan' | 'datos' | 'ahora'>) {
  const { guardados, restaurados, peor } = useMemo(
    () => ({
      guardados: diasGuardados(plan, datos, 30, ahora),
      restaurados: diasRestaurados(plan, datos, 30, ahora),
      peor: puntoMasFallado(plan, datos, 30, ahora),
    }),
    [plan, datos, ahora],
  )
  return (
    <section className="grupo">
      <Etiqueta como="h2">los últimos 30 días</Etiqueta>
      <BarraDeDias titulo="Días guardados" valor={guardados} total={30} />
      {plan.admiteRestauracion && (
        <BarraDeDias titulo="Días restaurados por arrepentimiento" valor={restaurados} total={30} />
      )}
      {plan.admiteRestauracion && restaurados >= SON_MUCHAS && (
        <p className="nota">
          Su misericordia no se agota, pero <b className="claro">{restaurados} veces en un mes</b> es un
          aviso. Mira qué te está llevando ahí y quita de en medio lo que haga falta.
        </p>
      )}
      {peor && peor.fallos >= 3 && (
        <p className="nota">
          Donde más te cuesta: <b className="claro">{enFrase(peor.texto)}</b>, {peor.fallos} días de los
          últimos 30.
        </p>
      )}
    </section>
  )
}

interface PropsEliminar {
  racha: number
  onEliminar: () => void
  onCerrar: () => void
}

function Eliminar({ racha, onEliminar, onCerrar }: PropsEliminar) {
  return (
    <Hoja nombre="Eliminar el plan" rol="alertdialog" alCerrar={onCerrar}>
      <h2 className="titulo">¿Eliminar el plan?</h2>
      <p className="mt-3">
        Se va el plan y su historial: {racha} {racha === 1 ? 'día' : 'días'} de racha. Lo que escribiste sigue
        en tu diario.
      </p>
      <p className="nota mt-2">
        Si solo quieres descansar de él, púlsalo en «Pausar» y vuelve cuando quieras.
      </p>
      <div className="dos arriba">
        <Boton onClick={onCerrar}>Mejor no</Boton>
        <Boton variante="borra" onClick={onEliminar}>
          Eliminar
        </Boton>
      </div>
    </Hoja>
  )
}
