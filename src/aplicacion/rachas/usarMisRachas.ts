import { useEffect, useState } from 'react'
import { cuentaElDia, datosRachaDevocional, rachaDevocional } from '../../devocional/racha.ts'
import type { DatosLocales } from '../../documento/tipos.ts'
import { agendaDelDia } from '../../rutina/agenda.ts'
import { cuentasDelDia } from '../../rutina/hoy/cuentas.ts'
import { usarRachas } from '../../rutina/hoy/usarRachas.ts'
import { esDiaEnPie, estadoDePlan, rachaDePlan } from '../../rutina/planes/estado.ts'
import { usarCarga } from '../../shell/cargar/usarCarga.ts'
import type { PorCumplir } from '../../shell/estado/irACumplir.ts'
import { usarMinuto } from '../../shell/estado/reloj.ts'
import { claveDeFecha, fechaDeClave } from '../../shell/fechas.ts'
import { trasPintar } from '../../shell/movimiento/trasPintar.ts'

export interface MiRacha {
  /** El mismo con que se elige la del icono: `rachaDelWidget`. */
  id: string
  nombre: string
  detalle: string
  /** Falta mientras se cuenta. */
  dias?: number
  /** Hoy ya cuenta. */
  hoy?: boolean
  seCumpleEn: PorCumplir
}

/** Todas las rachas de la persona, la de cada plan también. */
export function usarMisRachas(datos: DatosLocales): MiRacha[] {
  const ahora = usarMinuto(ahora => ahora)
  const hoy = claveDeFecha(ahora)
  const { racha, rachaBiblia, bibliaHoy } = usarRachas(datos, hoy) ?? {}
  const devocional = usarCarga(() => datosRachaDevocional(fechaDeClave(hoy)), [hoy]).valor
  const planes = usarRachasDePlanes(datos, hoy)
  return [
    {
      id: 'biblia',
      nombre: 'Biblia',
      detalle: 'días seguidos leyendo o escuchando',
      dias: rachaBiblia,
      hoy: bibliaHoy,
      seCumpleEn: 'biblia',
    },
    {
      id: 'devocional',
      nombre: 'Devocional',
      detalle: 'días seguidos en la sala o con el devocional leído',
      dias: devocional && rachaDevocional(devocional, ahora),
      hoy: devocional && cuentaElDia(devocional, hoy),
      seCumpleEn: 'voz',
    },
    {
      id: 'disciplina',
      nombre: 'Disciplina',
      detalle: 'días seguidos cumpliendo tu rutina',
      dias: racha,
      hoy: cuentasDelDia(agendaDelDia(datos, hoy), ahora, datos.ajustes.graciaMin).vaSumando,
      seCumpleEn: 'tareas',
    },
    ...datos.planes
      .filter(({ activo }) => activo)
      .map(
        (plan): MiRacha => ({
          id: `plan:${plan.id}`,
          nombre: plan.nombre,
          detalle: 'días seguidos en este plan',
          dias: planes?.get(plan.id),
          hoy: esDiaEnPie(estadoDePlan(plan, hoy, datos, true)),
          seCumpleEn: 'planes',
        }),
      ),
  ]
}

/** Cada una mira cientos de días: se cuentan después de pintar. */
function usarRachasDePlanes(datos: DatosLocales, hoy: string): Map<string, number> | undefined {
  const [rachas, setRachas] = useState<Map<string, number>>()
  useEffect(
    () =>
      trasPintar(() => {
        const empiezaHoy = fechaDeClave(hoy)
        setRachas(new Map(datos.planes.map(plan => [plan.id, rachaDePlan(plan, datos, empiezaHoy)])))
      }),
    [datos, hoy],
  )
  return rachas
}
